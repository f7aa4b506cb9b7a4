/*
 * Dresses the screen and card of the dividing games. The generic base makes the card's nodes and
 * hands them to the game, and a sealed class adds only the game type, the ground colour and the
 * question type.
 */
namespace Games.DivideSame;

public sealed class DivideSameTemplate() : DivideSameScreen<DivideSameController>(Colour.Hex("#d9c6f7"))
{
    public override string Qtype => "dividesame";
}

/// <summary>The card shows the shape of a piece, or a question mark, above the number of pieces.</summary>
public abstract class DivideSameScreen<TGame>(Colour ground)
    : DrawingGameTemplate<TGame>(panel: "panel_cream", cardPanel: "panel_white")
    where TGame : DivideSameController, new()
{
    private const float CountHeight = 120,
        Margin = 45;

    protected override bool HasModel => true;

    protected override void Furnish(TGame game, Node card)
    {
        game.Screen.Tint(ground);
        game.Screen.AddScenery(Folder);
        var inside = card.Size - new Vector2(Margin * 2);
        var shapeAt = new Vector2(0, CountHeight / 2);
        // Leaves a strip of CountHeight at the bottom for the number, and moves up by half of that
        // to stay clear of it.
        game.hintParent = Make.Box(card, "hint", inside - new Vector2(0, CountHeight), shapeAt);
        game.questionMark = Make.Picture(card, GameArt.Get(game, "mystery"), "question mark", new Vector2(250), shapeAt).Node;
        var countAt = new Vector2(0, (CountHeight - inside.Y) / 2);
        // Empty at first, since the count is known only when the game builds a question.
        game.hintCount = Make.Text(card, "", 88, inside with { Y = CountHeight + 10 }, countAt, Make.Ink);
    }
}
