/*
 * Builds the plane game's screen and controller on a root node. The undo button is wired in two
 * ways: its action winds the trail back, while its press and release events hold the plane still
 * and let it go again.
 */
namespace Games.JunbanPlane;

public sealed class JunbanPlaneTemplate : GameTemplate
{
    public override string Qtype => "junbanplane";

    public override int PreviewNumber => 15;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        return root.Add<JunbanPlaneController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Buddy = Buddy.Create(screen.Side);
            game.Sky = screen.AddLandscape(Colour.Hex("#e8f6ff"), Pictures.Get(Folder + "/art/land")).AddGround();
            game.UndoButton = GamePads.Undo(screen, game.UndoBack);
            game.UndoButton.onPress += game.UndoIsClicked;
            game.UndoButton.onRelease += game.UndoIsReleased;
            Onlooker.AboveUndo(game, "goose");
        });
    }
}
