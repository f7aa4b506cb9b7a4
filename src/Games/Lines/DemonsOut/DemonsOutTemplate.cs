/*
 * Lays out what stays the same around the field: the landscape behind it and the example picture
 * on the card.
 */
namespace Games.DemonsOut;

public sealed class DemonsOutTemplate() : DrawingGameTemplate<DemonsOutController>(panel: "panel_green", cardPanel: "panel_green")
{
    private static readonly Colour Timber = Colour.Hex("#c98f52");

    /// <summary>
    /// Has to stay the same text as Qtype in DemonsOutRules.
    /// </summary>
    public override string Qtype => "demonsout";

    public override int PreviewNumber => 12;

    /// <summary>The card shows two chicks that are safe, and a wolf outside.</summary>
    protected override void Furnish(DemonsOutController game, Node card)
    {
        game.Background = game.Screen.AddLandscape(Timber, Pictures.Get($"{Folder}/art/field_chick"));
        // Taking 44 off the card's size leaves 22 on either side of the picture.
        Make.Picture(
            card,
            Pictures.Get($"{Folder}/art/example"),
            "example",
            card.Size - new Vector2(44),
            new Vector2(0, 6)
        ).KeepsAspect = true;
    }
}
