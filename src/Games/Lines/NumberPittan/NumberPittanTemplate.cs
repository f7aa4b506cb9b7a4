using Games.InGameEditor;

namespace Games.NumberPittan;

public sealed class NumberPittanTemplate()
    : DrawingGameTemplate<NumberPittanKaizenController>(panel: "panel_blue", cardPanel: "panel_night")
{
    public override string Qtype => "numberpittan";

    /// <summary>The card shows a closed box with its number: three frames are inside, the fourth is not.</summary>
    protected override void Furnish(NumberPittanKaizenController game, Node card)
    {
        SetScene(game, "treetop", "#c98a55", "magpie");
        game.Chest = game.Screen.Panel.Add<TreasureChest>();
        var example = Make.Picture(card, GameArt.Get(game, "example"), "example", new Vector2(300)).Node;
        var number = Make.Text(example, "3", 76, new Vector2(110), new Vector2(-57, 63));
        number.Style = number.Style with { OutlineWidth = 6, OutlineColour = Make.Ink };
        game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
    }
}
