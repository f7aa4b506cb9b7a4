using Games.Kit.Solids;

namespace Games.RotateProjection;

/// <summary>A quarter turn, named by its axis, or the push through the wall.</summary>
public enum Move
{
    XPlus,
    XMinus,
    YPlus,
    YMinus,
    ZPlus,
    ZMinus,
    Decide,
}

/// <summary>A figure that is turned by quarters until it fits, and then sent off.</summary>
public abstract class TurningBoard(CubeFigure start) : Board<Move>
{
    private CubeFigure? turned;
    private bool isThrough;

    public CubeTurn Pose { get; private set; } = CubeTurn.None;

    /// <summary>As it is turned now.</summary>
    public CubeFigure Figure => turned ?? start;

    public abstract bool Fits { get; }

    public override bool IsSolved => isThrough;

    public override string Key => $"{Pose} {isThrough}";

    public static CubeTurn TurnOf(Move move) =>
        move switch
        {
            Move.XPlus => CubeTurn.AboutX,
            Move.XMinus => CubeTurn.AboutX.Back(),
            Move.YPlus => CubeTurn.AboutY,
            Move.YMinus => CubeTurn.AboutY.Back(),
            Move.ZPlus => CubeTurn.AboutZ,
            Move.ZMinus => CubeTurn.AboutZ.Back(),
            _ => CubeTurn.None,
        };

    public override IEnumerable<Move> Moves() => Enum.GetValues<Move>();

    public override bool Apply(Move move)
    {
        if (isThrough)
            return false;
        if (move == Move.Decide)
            return isThrough = Fits;
        Pose = Pose.Then(TurnOf(move));
        turned = start.Turned(Pose);
        return true;
    }

    public override Board<Move> Copy() => (TurningBoard)MemberwiseClone();

    /// <summary>Figure and hole may lie half a cell apart, so they are compared in quarters of a square.</summary>
    protected static Vector2[] Quarters(Vector2 middle) =>
        [
            middle + new Vector2(-0.25f, -0.25f),
            middle + new Vector2(-0.25f, 0.25f),
            middle + new Vector2(0.25f, -0.25f),
            middle + new Vector2(0.25f, 0.25f),
        ];
}
