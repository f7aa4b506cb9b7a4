/*
 * Builds the dressing game's scene. The hall and its audience come first, then the model, shelves,
 * photo and balloons on the panel, which are handed to the controller.
 * FashionShowController.Furnish lays out the same things with the same sizes and places, so a
 * change to one belongs in the other too.
 */
using Games.Kit.Dragging;

namespace Games.FashionShow;

public sealed class FashionShowTemplate : GameTemplate
{
    public override string Qtype => "fashionshow";

    public override int PreviewNumber => 6;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        var hall = screen.AddLandscape(Colour.Hex("#ffd98a"), Pictures.Get($"{Folder}/art/stage")).Node;
        var stalls = Make.Box(hall, "stalls", Vector2.Zero, new Vector2(0, -320));
        var heads = Pictures.Get($"{Folder}/art/audience");
        var slots = new SelectAreas
        {
            Places = new CellField(2, FashionShowBoard.Slots / 2, 215),
            Frame = Pictures.Get($"{Folder}/art/shelf"),
            RestScale = 0.8f,
        };
        // Initializers run in the order written, so the photo is made after the model and the
        // shelves and covers them, with the balloons on top.
        return root.Add(
            new FashionShowController
            {
                useRestart = true,
                Screen = screen,
                audiences = Make.Picture(stalls, heads, "audience", heads.Size).Node.Add<FashionShowAudiences>(),
                player = FashionShowPlayer.Create(screen.Panel, new Vector2(0, 15)),
                selectAreas = Make.Box(screen.Panel, "slots", Vector2.Zero, new Vector2(425, 30)).Add(slots),
                photo = Make.Box(screen.Panel, "photo", new Vector2(520, 760)).Add<FashionShowPhoto>(),
                balloonArea = new Node("balloons", screen.Panel),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
