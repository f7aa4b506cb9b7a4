using Games.InGameEditor;

namespace Games.MoaiMaze;

public sealed class MoaiMazeTemplate : PadMazeTemplate<MoaiMazeController, MoaiMazeBoard>
{
    public override string Qtype => "moaimaze";

    protected override AbstractGameController Build(Node root)
    {
        var game = (MoaiMazeController)base.Build(root);
        game.EditorSet = InGameLevelEditor.Create(root);
        return game;
    }
}
