using Games.Pieces;

namespace Games.BlockBridge;

/// <summary>A raft in its place on the jetty.</summary>
public sealed class BlockBridgeBlockSet : PieceSlot
{
    private const float CarriedAlpha = 0.9f;

    public required Action<string> Play { get; init; }

    protected override void SetUp(PolyominoPiece piece)
    {
        piece.Drag.CarriedAlpha = CarriedAlpha;
        piece.Drag.Missed += () => Play("drop_failed");
    }
}
