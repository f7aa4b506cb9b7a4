using Games.Kit.Dots;
using Games.Kit.Solids;

namespace Games.Pittan3D;

/// <summary>The edges of a block that are seen from above, front and right. Where two cubes lie flush there is no edge.</summary>
public static class BlockDrawing
{
    /// <summary>From a cube's nearest corner into the cube: the way behind each of the three faces that are seen, and the two ways along that face.</summary>
    private static readonly (Cube Behind, Cube One, Cube Other)[] Faces =
    [
        (new(0, -1, 0), new(-1, 0, 0), new(0, 0, 1)),
        (new(0, 0, 1), new(-1, 0, 0), new(0, -1, 0)),
        (new(-1, 0, 0), new(0, -1, 0), new(0, 0, 1)),
    ];

    /// <summary>On the <see cref="Lattice"/>, somewhere about its first dot.</summary>
    public static HashSet<DotLine> Of(CubeFigure block)
    {
        // Each face covers two triangles of the paper; nearer cubes paint over farther ones.
        var planes = new Dictionary<(Dot, Dot, Dot), (Cube Behind, float Depth)>();
        foreach (var cube in block.Cubes.OrderBy(cube => cube.X + cube.Y - cube.Z))
        {
            var nearest = cube + new Cube(1, 1, 0);
            foreach (var (behind, one, other) in Faces)
            {
                var plane = (behind, Vector3.Dot(nearest.Centre, behind.Centre));
                planes[Triangle(nearest, nearest + one, nearest + one + other)] = plane;
                planes[Triangle(nearest, nearest + other, nearest + one + other)] = plane;
            }
        }
        // A line is seen unless the same plane lies on both its sides.
        return
        [
            .. planes
                .SelectMany(triangle => Sides(triangle.Key), (triangle, side) => (side, triangle.Value))
                .CountBy(side => side)
                .Where(side => side.Value == 1)
                .Select(side => side.Key.side),
        ];
    }

    /// <summary>However it is turned and tipped.</summary>
    public static IEnumerable<HashSet<DotLine>> OfAllViews(CubeFigure block) =>
        CubeTurn.All.Select(block.Turned).DistinctBy(turned => turned.Key).Select(Of);

    private static (Dot, Dot, Dot) Triangle(params Cube[] corners)
    {
        var dots = corners.Select(corner => Lattice.Seen(corner.X, corner.Z, corner.Y)).Order().ToArray();
        return (dots[0], dots[1], dots[2]);
    }

    private static DotLine[] Sides((Dot A, Dot B, Dot C) triangle) =>
        [new(triangle.A, triangle.B), new(triangle.B, triangle.C), new(triangle.A, triangle.C)];
}
