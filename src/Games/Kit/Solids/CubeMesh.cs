using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>Builds what is seen of a figure: its outer faces, around the figure's middle. Show it with <see cref="Make.Cubes"/>.</summary>
public static class CubeMesh
{
    // For each side: where it looks, and what is right and up for someone who looks at it.
    private static readonly (Cube Way, Vector3 Right, Vector3 Up)[] Sides =
    [
        (new(0, 0, -1), Vector3.UnitX, Vector3.UnitY),
        (new(0, 0, 1), -Vector3.UnitX, Vector3.UnitY),
        (new(-1, 0, 0), -Vector3.UnitZ, Vector3.UnitY),
        (new(1, 0, 0), Vector3.UnitZ, Vector3.UnitY),
        (new(0, 1, 0), Vector3.UnitX, Vector3.UnitZ),
        (new(0, -1, 0), Vector3.UnitX, -Vector3.UnitZ),
    ];

    /// <param name="colourOf">A colour for each cube; null leaves all white, to be coloured by the view.</param>
    public static Mesh Build(CubeFigure figure, Func<Cube, Colour>? colourOf = null)
    {
        var builder = new MeshBuilder();
        foreach (var cube in figure.Cubes)
        {
            builder.Colour = colourOf?.Invoke(cube) ?? Colour.White;
            foreach (var (way, right, up) in Sides)
            {
                if (figure.Has(cube + way))
                    continue;
                var corner = cube.Centre - figure.Middle + (way.Centre - right - up) / 2;
                builder.Face(corner, corner + up, corner + up + right, corner + right);
            }
        }
        return builder.Build();
    }
}
