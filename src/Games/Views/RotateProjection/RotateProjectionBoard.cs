using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.RotateProjection;

/// <summary>A figure on its way along x to a wall with a hole. It turns about its middle, which heads for the middle of the hole.</summary>
public sealed class RotateProjectionBoard : TurningBoard
{
    private readonly HashSet<Vector2> openQuarters;

    /// <summary>The recipe has "cubes" as x, y, z triples and "hole" as rows from the top, as seen from the figure, with "1" for an opening.</summary>
    public RotateProjectionBoard(JsonMap question)
        : base(CubeFigure.Read(RecipeOf(question), "cubes"))
    {
        Hole = new FlatFigure(
            from row in new StringGrid(RecipeOf(question).GetValueOrDefault("hole")).Rows.Index()
            from cell in row.Item.Elements.Index()
            where cell.Item == "1"
            select (cell.Index, -row.Index)
        ).AtCorner();
        openQuarters = [.. Hole.Places.SelectMany(Quarters)];
    }

    public FlatFigure Hole { get; }

    /// <summary>The cubes that would run into the wall.</summary>
    public IEnumerable<Cube> Blocked =>
        Figure.Cubes.Where(cube =>
        {
            var place = cube.Centre - Figure.Middle;
            return !Quarters(new Vector2(-place.Z, place.Y)).All(openQuarters.Contains);
        });

    public override bool Fits => !Blocked.Any();

    private static JsonMap RecipeOf(JsonMap question) => Recipes.Of(question, typeof(RotateProjectionBoard));
}
