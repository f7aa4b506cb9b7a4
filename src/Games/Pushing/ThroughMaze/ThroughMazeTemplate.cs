using Games.InGameEditor;

namespace Games.ThroughMaze;

public sealed class ThroughMazeTemplate : PadMazeTemplate<ThroughMazeController, ThroughMazeBoard>
{
    public override string Qtype => "throughmaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = (ThroughMazeController)base.Build(root);
        game.EditorSet = InGameLevelEditor.Create(root);
        return game;
    }
}
