/*
 * Builds the scene under a root node and hands its parts to a new controller. The landscape and
 * the wiring of the pads repeat what the controller's Furnish does, so a change to one has to be
 * made in the other.
 */
using Games.InGameEditor;

namespace Games.LadybugMaze;

public sealed class LadybugMazeTemplate : GameTemplate
{
    public override string Qtype => "ladybugmaze";

    public override int PreviewNumber => 4;

    protected override AbstractGameController Build(Node root)
    {
        var screen = GameScreen.Create(root);
        screen.AddLandscape(Colour.Hex("#9bdc6e"), Pictures.Get($"{Folder}/art/meadow"));
        return root.Add<LadybugMazeController>(game =>
        {
            game.useRestart = true;
            game.Screen = screen;
            game.Field = new Node("field", screen.Board);
            game.Buddy = Buddy.Create(screen.Side, small: true);
            game.inGameLevelEditor = InGameLevelEditor.Create(game.Node);
            foreach (var pad in GamePads.SlantedArrows(screen, game.Move).AllBelow<LongPressButton>())
            {
                pad.LeastHold = float.PositiveInfinity;
                // Clears isPressing, which Animate reads after the turn to decide on the second
                // sound.
                pad.onRelease += game.ReleaseMoveButton;
            }
        });
    }
}
