using Games.Kit.Solids;

namespace Games.ShadowPicture;

/// <summary>Layers from below, rows from the front, cells from the left. Each line is centred by itself, so cubes may lie half a cell apart.</summary>
public sealed class CubeStack
{
    private readonly List<Cube> indexes = [];
    private readonly List<Vector3> places = [];

    public CubeStack(StringGrids stack)
    {
        if (stack.Grids.Count == 0)
            throw new FormatException("A figure needs at least one layer.");
        var sizes = new HashSet<Cube>();
        foreach (var (y, layer) in stack.Grids.Index())
        {
            foreach (var (z, row) in layer.Rows.Index())
            {
                var size = new Cube(row.Elements.Count, stack.Grids.Count, layer.Rows.Count);
                sizes.Add(size);
                foreach (var x in Enumerable.Range(0, size.X).Where(x => row.Elements[x] == "1"))
                {
                    indexes.Add(new Cube(x, y, z));
                    places.Add(new Vector3(x, y, z) - (size.Centre - Vector3.One) / 2);
                }
            }
        }
        Box = sizes.Count == 1 ? sizes.Single() : null;
    }

    /// <summary>The middles of the cubes, around the point that the figure turns about.</summary>
    public IReadOnlyList<Vector3> Places => places;

    /// <summary>Cells, layers and rows; null when its lines differ in length.</summary>
    public Cube? Box { get; }

    /// <summary>Only true to the picture when it has a <see cref="Box"/>.</summary>
    public CubeFigure Figure => field ??= new CubeFigure(indexes);

    /// <summary>The same for stacks that can be turned into each other. It counts in half cells.</summary>
    public string ShapeKey =>
        field ??=
            places.Count == 0
                ? ""
                : new CubeFigure(
                    places.Select(place => new Cube((int)(place.X * 2), (int)(place.Y * 2), (int)(place.Z * 2)))
                ).ShapeKey;

    /// <summary>From the turning point to the farthest corner.</summary>
    public float Radius => places.Select(place => (Vector3.Abs(place) + new Vector3(0.5f)).Length()).DefaultIfEmpty(1).Max();
}
