using Games.Pieces;

namespace Games.FixTheHoles;

public sealed class FixTheHolesBlockSet : PieceSlot
{
    /// <summary>Until all holes are closed, a piece on the lawn is paler than one in the tray.</summary>
    private const float AlphaOnBoard = 0.7f;

    /// <summary>The piece was lifted or has come to rest.</summary>
    public required Action Moved { get; init; }

    protected override float TurnSeconds => 0.15f;

    protected override void SetUp(PolyominoPiece piece)
    {
        piece.Drag.CarriedAlpha = AlphaOnBoard;
        piece.Drag.Lifted += Moved;
        piece.Drag.Released += () =>
        {
            piece.Node.Group().Alpha = piece.Drag.IsHome ? 1 : AlphaOnBoard;
            Moved();
        };
    }
}
