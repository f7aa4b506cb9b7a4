using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.SeeAbove;

/// <summary>The maze in space: hedges on a sand floor, inside a brick wall. Its maps wear the same three pictures.</summary>
public sealed class MazeScene : Component
{
    /// <summary>The height of the floor, and of the top of the blocks.</summary>
    public const float Ground = -0.25f,
        Top = 0.62f;

    private const float Sharpness = 2,
        MeadowHalf = 60,
        NarrowestView = 84;

    /// <summary>The light is painted on, so that a wall keeps its shade while the drone turns.</summary>
    private static readonly Colour Sunny = new(0.97f, 0.97f, 0.97f),
        Shady = new(0.88f, 0.83f, 0.86f),
        Meadow = Colour.Hex("#a5e39a");

    /// <summary>The name of the picture that a cell wears.</summary>
    public static string LookOf(SeeAboveMaze maze, int column, int row) =>
        maze.IsFrame(column, row) ? "bricks"
        : maze.IsWall(column, row) ? "hedge"
        : "floor";

    /// <summary>A view among clouds, for the maze and who flies in it.</summary>
    public static Diorama CreateWindow(Node window)
    {
        const int Clouds = 9;
        var size = SpaceWindow.Inside(window);
        var sky = Make.Box(window, "sky", size);
        sky.Add<Fill>();
        sky.Add(new Gradient { Top = Colour.Hex("#58b8ff"), Bottom = Colour.White });
        // Wide enough to see the openings on both sides, whatever the window's shape.
        var upright = float.RadiansToDegrees(
            2 * MathF.Atan(MathF.Tan(float.DegreesToRadians(NarrowestView / 2)) * size.Y / size.X)
        );
        var space = SpaceWindow.Create(window, MathF.Max(72, upright));
        space.Near = 0.03f;
        for (var i = 0; i < Clouds; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Clouds);
            Make.Sprite(
                space.Node,
                Make.Art($"scenery/cloud_{i % 3 + 1}"),
                9,
                new Vector3(sin * 40, 11 + i % 2 * 4, cos * 40),
                facesCamera: true
            ).FixedSharpness = 1;
        }
        return space;
    }

    public void Show(SeeAboveMaze maze)
    {
        Node.DestroyChildren();
        foreach (var cells in maze.Framed.GroupBy(cell => LookOf(maze, cell.Column, cell.Row)))
        {
            var builder = new MeshBuilder();
            foreach (var (column, row) in cells)
                AddCell(builder, maze, column, row);
            var view = Add(builder, Colour.White);
            view.Texture = GameArt.Get(this, cells.Key);
            view.FixedSharpness = Sharpness;
        }
        Add(AddLying(new MeshBuilder(), new Vector3(0, Ground - 0.05f, 0), MeadowHalf), Meadow);
    }

    private static void AddCell(MeshBuilder builder, SeeAboveMaze maze, int column, int row)
    {
        var place = maze.Place(column, row);
        var foot = new Vector3(place.X, Ground, place.Y);
        var isWall = maze.IsWall(column, row);
        builder.Colour = Colour.White;
        AddLying(builder, isWall ? foot with { Y = Top } : foot, 0.5f);
        if (!isWall)
            return;
        foreach (var way in Ways.All)
        {
            var (right, down) = way.Step();
            if (maze.IsWall(column + right, row + down))
                continue;
            var outwards = new Vector3(right, 0, -down);
            var along = Vector3.Cross(outwards, Vector3.UnitY);
            var corner = foot + (outwards - along) / 2;
            builder.Colour = way.IsVertical() ? Sunny : Shady;
            builder.Face(corner, corner with { Y = Top }, (corner + along) with { Y = Top }, corner + along);
        }
    }

    private static MeshBuilder AddLying(MeshBuilder builder, Vector3 middle, float half) =>
        builder.Face(
            middle + new Vector3(-half, 0, -half),
            middle + new Vector3(-half, 0, half),
            middle + new Vector3(half, 0, half),
            middle + new Vector3(half, 0, -half)
        );

    private MeshView Add(MeshBuilder builder, Colour colour)
    {
        var view = Make.Solid(Node, builder.Build(), colour);
        view.Lit = false;
        return view;
    }
}
