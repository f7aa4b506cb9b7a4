/*
 * Sets up the tinted screen with its scenery, then adds a controller to the root and hands it that
 * screen, a field on its board and a buddy at its side.
 */
namespace Games.PictureDetective;

public sealed class PictureDetectiveTemplate : GameTemplate
{
    public override string Qtype => "picturedetective";

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.CreateWide(root);
        screen.Tint(Colour.Hex("#cfc6f7"));
        screen.AddScenery(Folder);
        return root.Add(
            new PictureDetectiveController
            {
                useRestart = true,
                Screen = screen,
                Field = Make.Box(screen.Board, "field", PictureDetectiveController.StageSize),
                Buddy = Buddy.Create(screen.Side),
            }
        );
    }
}
