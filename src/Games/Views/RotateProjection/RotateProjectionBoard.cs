using Games.Kit.Dots;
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

/// <summary>A figure on its way along x to a wall with a hole. It turns about its middle, which heads for the middle of the hole.</summary>
public sealed class RotateProjectionBoard : Board<Move>
{
    private readonly CubeFigure start;
    private readonly HashSet<Vector2> openQuarters;
    private bool isThrough;

    /// <summary>The recipe has "cubes" as x, y, z triples and "hole" as rows from the top, as seen from the figure, with "1" for an opening.</summary>
    public RotateProjectionBoard(JsonMap question)
    {
        var recipe = Recipes.Of(question, typeof(RotateProjectionBoard));
        start = Figure = new CubeFigure(recipe.Runs("cubes", 3).Select(place => new Cube(place[0], place[1], place[2])));
        Hole = new FlatFigure(
            from row in new StringGrid(recipe.GetValueOrDefault("hole")).Rows.Index()
            from cell in row.Item.Elements.Index()
            where cell.Item == "1"
            select (cell.Index, -row.Index)
        ).AtCorner();
        openQuarters = [.. Hole.Places.SelectMany(Quarters)];
    }

    public FlatFigure Hole { get; }

    public CubeTurn Pose { get; private set; } = CubeTurn.None;

    /// <summary>As it is turned now.</summary>
    public CubeFigure Figure { get; private set; }

    /// <summary>The cubes that would run into the wall.</summary>
    public IEnumerable<Cube> Blocked =>
        Figure.Cubes.Where(cube =>
        {
            var place = cube.Centre - Figure.Middle;
            return !Quarters(new Vector2(-place.Z, place.Y)).All(openQuarters.Contains);
        });

    public bool Fits => !Blocked.Any();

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
        Figure = start.Turned(Pose);
        return true;
    }

    public override Board<Move> Copy() => (RotateProjectionBoard)MemberwiseClone();

    /// <summary>Figure and hole may lie half a cell apart, so they are compared in quarters of a square.</summary>
    private static Vector2[] Quarters(Vector2 middle) =>
        [
            middle + new Vector2(-0.25f, -0.25f),
            middle + new Vector2(-0.25f, 0.25f),
            middle + new Vector2(0.25f, -0.25f),
            middle + new Vector2(0.25f, 0.25f),
        ];
}
