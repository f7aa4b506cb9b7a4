namespace Games.MagicMaze;

public sealed class MagicMazeTemplate : PadMazeTemplate<MagicMazeController, MagicMazeBoard>
{
    public override string Qtype => "magicmaze";
}
