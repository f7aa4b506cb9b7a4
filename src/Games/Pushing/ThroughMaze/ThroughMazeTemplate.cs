namespace Games.ThroughMaze;

public sealed class ThroughMazeTemplate : PadMazeTemplate<ThroughMazeController, ThroughMazeBoard>
{
    public override string Qtype => "throughmaze";
}
