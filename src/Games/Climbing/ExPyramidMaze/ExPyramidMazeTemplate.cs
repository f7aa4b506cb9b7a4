/*
 * Takes the pad maze screen that the base template builds, lowers its undo button and sets a
 * hammer button among the same pads, so that breaking a block has a button and a key of its own.
 */
using Games.PyramidMaze;

namespace Games.ExPyramidMaze;

public sealed class ExPyramidMazeTemplate : PadMazeTemplate<ExPyramidMazeController, PyramidMazeBoard>
{
    public override string Qtype => "expyramidmaze";

    protected override Node Pads(GameScreen screen, Action<Direction> onPress) =>
        GamePads.SlantedArrows(screen, onPress, leavesRoom: true);

    protected override AbstractGameController Build(Node root)
    {
        var game = (ExPyramidMazeController)base.Build(root);
        var undo = game.UndoButton!.Node;
        // Undo is a child of the pads itself, so its siblings' lowest Y is the row it has to
        // reach.
        var pads = undo.Parent!;
        // The hammer takes the middle, and undo goes between the two lower pads.
        undo.Y = pads.Children.Min(pad => pad.Y);
        game.HammerButton = GamePads.Beside(
            pads,
            ExPyramidMazeBoard.Break,
            GameArt.Get(game, "hammer"),
            Vector2.Zero,
            game.OnClickedBreak,
            Key.Enter
        );
        return game;
    }
}
