namespace Games.BlockMaze;

public sealed class BlockMazeTemplate : PadMazeTemplate<BlockMazeController, BlockMazeBoard>
{
    public override string Qtype => "blockmaze";

    /// <summary>The first questions need no push.</summary>
    public override int PreviewNumber => 6;

    protected override bool WalksOn => true;
}
