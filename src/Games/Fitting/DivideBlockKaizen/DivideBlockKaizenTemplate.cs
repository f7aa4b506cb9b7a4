/*
 * Furnishes the dividing game's card with a mystery picture and its words, a frame for the model
 * shape and a large count below. Sizes and places match those in DivideSameController.Furnish, so
 * change both together.
 */
namespace Games.DivideBlockKaizen;

public sealed class DivideBlockKaizenTemplate()
    : DrawingGameTemplate<DivideSameController>(panel: "panel_cream", cardPanel: "panel_white")
{
    private const float CountHeight = 110;

    public override string Qtype => "divideblockkaizen";

    protected override bool HasModel => true;

    protected override void Furnish(DivideSameController game, Node card)
    {
        game.Screen.Tint(Colour.Hex("#ffd9df"));
        game.Screen.AddScenery(Folder);
        // Taking 110 off the height and moving the middle up by 55 keeps a strip free at the
        // bottom for the count.
        var room = card.Size - new Vector2(90, 90 + CountHeight);
        var above = new Vector2(0, CountHeight / 2);
        game.hintFrame = Make.Box(card, "hint frame", room, above);
        game.qText = Make.Box(card, "question", room, above);
        Make.Picture(game.qText, Pictures.Get($"{Folder}/art/mystery"), "mystery", new Vector2(210), new Vector2(0, 34));
        var words = LocalText.Get("コンテンツ/divideblockkaizen/どんなかたち");
        Make.Text(game.qText, words, 40, room with { Y = 60 }, new Vector2(0, -110), Make.Ink);
        game.hintCountText = Make.Text(card, "", 88, room with { Y = 130 }, new Vector2(0, -room.Y / 2 - 5), Make.Ink);
    }
}
