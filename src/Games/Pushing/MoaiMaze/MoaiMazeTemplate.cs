/*
 * Builds the maze game through the base template, then sets a level editor made on the same root;
 * controllers derived from MoaiMazeController can share this step.
 */
using Games.InGameEditor;

namespace Games.MoaiMaze;

public sealed class MoaiMazeTemplate : MoaiMazeTemplate<MoaiMazeController>
{
    public override string Qtype => "moaimaze";
}

public abstract class MoaiMazeTemplate<TGame> : PadMazeTemplate<TGame, MoaiMazeBoard>
    where TGame : MoaiMazeController, new()
{
    protected override AbstractGameController Build(Node root)
    {
        var game = (MoaiMazeController)base.Build(root);
        game.EditorSet = InGameLevelEditor.Create(root);
        return game;
    }
}
