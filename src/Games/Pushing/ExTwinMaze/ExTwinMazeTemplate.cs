/*
 * Builds the game through the base template, then adds the landscape and wires the side pads, so
 * that pressing one sounds the step and releasing it ends the controller's run of held steps.
 */
namespace Games.ExTwinMaze;

public sealed class ExTwinMazeTemplate : PadMazeTemplate<ExTwinMazeController, ExTwinMazeBoard>
{
    public override string Qtype => "extwinmaze";

    public override int PreviewNumber => 4;

    protected override AbstractGameController Build(Node root)
    {
        var game = (ExTwinMazeController)base.Build(root);
        game.Sky = game.Screen.AddLandscape(Colour.Hex("#ffd9ec"), Pictures.Get(Folder + "/art/landscape"));
        foreach (var pad in game.Screen.Side.AllBelow<LongPressButton>())
        {
            pad.onPointerDown = GameSounds.Get(game, "step");
            pad.onRelease += game.OnRelase;
        }
        return game;
    }
}
