namespace Games.RiverMaze;

public sealed class RiverMazeTemplate : GameTemplate
{
    public override string Qtype => "rivermaze";

    protected override AbstractGameController Build(Node root) =>
        TapMaze.Build<RiverMazeController, RiverMazeBoard>(root, Folder);
}
