/*
 * Draws a still example from the game's own panels and number, two panels selected and two left
 * plain, so that the card looks just like play.
 */
namespace Games.HexagonPaint;

/// <summary>For the card: a bee that wants two cells of honey, and has them.</summary>
public sealed class HoneyExample : Component
{
    public static readonly Vector2 Size = new(620, 430);

    private static readonly Hex Bee = Hex.At(0, 1);

    private static readonly Hex[] Honey = [Hex.At(0, 0), Hex.At(1, 0)],
        Empty = [Hex.At(-1, 1), Hex.At(1, 1)];

    /// <summary>Between the two rows.</summary>
    private static readonly Vector2 Middle = Bee.Place * new Vector2(1, 0.5f);

    protected override void OnStart()
    {
        foreach (var at in Empty)
            AddPanel(at);
        foreach (var at in Honey)
            AddPanel(at).Select();
        Cell(Bee).Add(new HexagonPaintNumber { Clue = new Clue(Bee, Honey.Length, []) }).Show(Honey.Length);
    }

    /// <summary>
    /// The empty handler keeps a tap on the card from doing anything.
    /// </summary>
    private HexagonPaintPanel AddPanel(Hex at) => Cell(at).Add(new HexagonPaintPanel { OnPointerClicked = () => { } });

    /// <summary>
    /// Taking Middle off each place centres the two rows on the card.
    /// </summary>
    private Node Cell(Hex at) =>
        Make.Box(Node, "cell", HexagonPaintController.PanelSize, (at.Place - Middle) * HexagonPaintController.Step);
}
