using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>Builds what is seen of a figure: only outer faces, each with a darker rim, so that every cube can be counted.</summary>
public static class CubeMesh
{
    private const float Rim = 0.045f;

    private static readonly Colour RimShade = new(0.55f, 0.58f, 0.68f);

    // For each side: where it looks, and its corners clockwise as seen from outside.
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
            var colour = colourOf?.Invoke(cube) ?? Colour.White;
            foreach (var (way, right, up) in Sides)
                if (!figure.Has(cube + way)) Face(builder, cube.Centre - figure.Middle + way.Centre / 2, right / 2, up / 2, colour);
        }
        return builder.Build();
    }

    private static void Face(MeshBuilder builder, Vector3 middle, Vector3 right, Vector3 up, Colour colour)
    {
        Vector3 Corner(int x, int y, float size) => middle + right * x * size + up * y * size;
        const float Inner = 1 - Rim * 2;
        builder.Colour = colour;
        builder.Face(Corner(-1, -1, Inner), Corner(-1, 1, Inner), Corner(1, 1, Inner), Corner(1, -1, Inner));
        builder.Colour = colour * RimShade;
        ReadOnlySpan<(int X, int Y)> round = [(-1, -1), (-1, 1), (1, 1), (1, -1), (-1, -1)];
        for (var i = 0; i < 4; i++)
        {
            var (from, to) = (round[i], round[i + 1]);
            builder.Face(Corner(from.X, from.Y, 1), Corner(to.X, to.Y, 1), Corner(to.X, to.Y, Inner), Corner(from.X, from.Y, Inner));
        }
    }
}
