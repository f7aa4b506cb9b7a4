using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>Two units fitted together, and where the blade goes through them.</summary>
/// <param name="Units">For each cube the unit, 0 or 1, that it belongs to.</param>
/// <param name="Cut">The first layer of the upper half: a height, or with an upright cut a place along x.</param>
public sealed record TwoColorSolid(IReadOnlyDictionary<Cube, int> Units, int Cut, bool IsHorizontal)
{
    public CubeFigure Whole => new(Units.Keys);

    /// <summary>From the lower half to the upper one.</summary>
    public Cube Across => IsHorizontal ? new Cube(0, 1, 0) : new Cube(1, 0, 0);

    /// <summary>The cubes of the lower half that the blade touches.</summary>
    public IEnumerable<Cube> AtCut => Units.Keys.Where(cube => LayerOf(cube) == Cut - 1);

    public CutFace Face =>
        new(AtCut.Select(cube => KeyValuePair.Create(IsHorizontal ? (cube.X, cube.Z) : (cube.Z, cube.Y), Units[cube])));

    public static TwoColorSolid Read(JsonMap recipe, bool isHorizontal)
    {
        var units = new Dictionary<Cube, int>();
        for (var unit = 0; unit < 2; unit++)
            foreach (var cube in ReadCubes(recipe, $"unit{unit}"))
                units[cube] = unit;
        var solid = new TwoColorSolid(units, recipe.Int("cut"), isHorizontal);
        return solid.AtCut.Any() ? solid : throw new FormatException("The blade misses the object.");
    }

    public static IEnumerable<Cube> ReadCubes(JsonMap recipe, string key) =>
        recipe.Runs(key, 3).Select(place => new Cube(place[0], place[1], place[2]));

    public bool IsUpper(Cube cube) => LayerOf(cube) >= Cut;

    public IEnumerable<Cube> CubesOf(int unit) => Units.Keys.Where(cube => Units[cube] == unit);

    private int LayerOf(Cube cube) => IsHorizontal ? cube.Y : cube.X;
}
