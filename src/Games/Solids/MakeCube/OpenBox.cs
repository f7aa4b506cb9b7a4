using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.MakeCube;

/// <summary>The figure on its board, inside the outline of the box that it is to become.</summary>
public sealed class OpenBox
{
    private const float DashWidth = 0.045f,
        DashInset = 0.14f;

    private static readonly Colour BoardColour = Colour.Hex("#a9dcff");

    public OpenBox(CubeScene scene, LevelData level, Colour colour)
    {
        var last = new Cube(level.Side - 1, level.CubeMaxHeight - 1, level.Side - 1);
        Middle = last.Centre / 2;
        Node = new Node("question", scene.Space.Node) { Position = Middle };
        Grid = new Node("grid", Node) { Position = -Middle };
        var board = CubeScene.AddBoard(Grid, level.Side, BoardColour);
        var figure = level.Figure;
        CubeScene.Add(Grid, figure, colour);
        Make.Solid(Grid, Outline(last, figure), Colour.White).Lit = false;
        scene.Frame(board.Concat(level.Pieces[0].Corners()).Concat(figure.Corners()));
    }

    /// <summary>Its origin is the middle of the box.</summary>
    public Node Node { get; }

    /// <summary>In here the cubes have the places that the question gives them.</summary>
    public Node Grid { get; }

    public Vector3 Middle { get; }

    /// <summary>A dash for each cube that is missing along an edge of the box.</summary>
    private static Mesh Outline(Cube last, CubeFigure figure)
    {
        var builder = new MeshBuilder { Colour = Colour.White };
        Cube[] axes = [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1)];
        foreach (var corner in Enumerable.Range(0, 8).Select(i => new Cube(i & 1, i >> 1 & 1, i >> 2)))
        {
            var start = new Cube(corner.X * last.X, corner.Y * last.Y, corner.Z * last.Z);
            foreach (var axis in axes.Where(axis => Vector3.Dot(axis.Centre, corner.Centre) == 0))
            {
                var cube = start;
                for (var step = 0; step <= Vector3.Dot(axis.Centre, last.Centre); step++, cube += axis)
                {
                    var from = cube.Centre + corner.Centre - new Vector3(0.5f);
                    if (!figure.Has(cube))
                        builder.Rod(from + axis.Centre * DashInset, from + axis.Centre * (1 - DashInset), DashWidth);
                }
            }
        }
        return builder.Build();
    }
}
