namespace Games.MathMaze;

public sealed class MathMazeTemplate : GameTemplate
{
    public override string Qtype => "mathmaze";

    protected override AbstractGameController Build(Node root) => TapMaze.Build<MathMazeController, MathMazeBoard>(root, Folder);
}
