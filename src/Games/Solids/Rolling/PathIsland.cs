using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Rolling;

/// <summary>How a game's island looks. Its plants are pictures that stand about on the free ground.</summary>
public sealed record IslandLook(Colour Ground, Colour Cliff, IReadOnlyList<Picture> Plants);

/// <summary>A round island with the tiles of a path on it, and arrows from tile to tile. It stays wholly in view however it is turned.</summary>
public sealed class PathIsland : Component
{
    private const float LeastRadius = 1.6f,
        Shore = 0.8f,
        CubeHeight = 1.1f;
    private const float PlantSize = 0.5f,
        PlantRoom = 0.95f,
        ArrowSize = 0.36f;

    /// <summary>The camera sees top, front and right side of the cube.</summary>
    private static readonly Vector3 CameraAngles = new(40, -30, 0);

    private readonly Dictionary<FloorCell, MeshView> tiles = [];
    private IslandLook look = null!;

    public Diorama Space { get; private set; } = null!;

    /// <summary>The upright axis through the island's middle.</summary>
    public Node Turntable { get; private set; } = null!;

    /// <summary>Below it a cell's place is its x and z. It is made anew for each path.</summary>
    public Node Floor { get; private set; } = null!;

    public IReadOnlyDictionary<FloorCell, MeshView> Tiles => tiles;

    public static PathIsland Create(Node board, IslandLook look)
    {
        var space = Make.Space(board, board.Size, default, CameraAngles, fieldOfView: 14);
        return space.Node.Add(
            new PathIsland
            {
                Space = space,
                Turntable = new Node("turntable", space.Node),
                look = look,
            }
        );
    }

    public void Show(RollPath path, Colour tileColour)
    {
        Turntable.DestroyChildren();
        Turntable.Rotation = Quaternion.Identity;
        var middle = MiddleOf(path);
        var radius = MathF.Max(LeastRadius, path.Cells.Max(cell => Vector3.Distance(cell.Middle, middle)) + Shore);
        var island = new Island(new Vector2(radius));
        var ground = new Vector3(0, -RollingArt.TileDepth, 0);
        Make.Solid(Turntable, island.Build(look.Ground, look.Cliff, RollingArt.OutlineWidth * 1.3f), Colour.White, ground);
        Floor = new Node("floor", Turntable) { Position = -middle };
        tiles.Clear();
        foreach (var cell in path.Cells.Distinct())
            tiles[cell] = RollingArt.Tile(Floor, cell.Middle, tileColour);
        PaintArrows(path);
        Plant(middle, radius);
        Space.Frame(
            [
                .. island.Rim(ground - Vector3.UnitY * Island.Height, 0.1f),
                .. island.Rim(default),
                .. island.Rim(Vector3.UnitY * CubeHeight, 0.15f),
            ],
            1
        );
    }

    /// <summary>Of the smallest circle around the path, near enough: found by ever smaller steps towards the farthest cell.</summary>
    private static Vector3 MiddleOf(RollPath path)
    {
        var middle = path.Cells[0].Middle;
        for (var step = 2; step <= 200; step++)
            middle += (path.Cells.MaxBy(cell => Vector3.Distance(cell.Middle, middle)).Middle - middle) / step;
        return middle;
    }

    private void PaintArrows(RollPath path)
    {
        var steps = path.Cells.Zip(path.Cells.Skip(1)).ToHashSet();
        foreach (var (from, to) in steps)
        {
            var way = to.Middle - from.Middle;
            // Where the cube comes back the same way, each arrow keeps to its right.
            var aside = steps.Contains((to, from)) ? Vector3.Cross(Vector3.UnitY, way) * ArrowSize * 0.6f : default;
            var arrow = new Node("arrow", Floor) { Position = from.Middle + way / 2 + aside };
            arrow.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(way.X, way.Z));
            RollingArt.Paint(arrow, RollingArt.Get("arrow"), ArrowSize);
        }
    }

    /// <summary>On a spiral like that of a sunflower's seeds, which spreads them evenly and never in rows.</summary>
    private void Plant(Vector3 middle, float radius)
    {
        const float GoldenAngle = 2.39996f;
        var places = (int)(radius * 5);
        var planted = 0;
        for (var i = 0; i < places; i++)
        {
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var at = middle + new Vector3(cos, 0, sin) * (radius - PlantSize * 0.6f) * MathF.Pow((i + 1f) / places, 0.3f);
            if (tiles.Keys.Any(cell => Vector3.Distance(cell.Middle, at) < PlantRoom))
                continue;
            var picture = look.Plants[planted++ % look.Plants.Count];
            Make.Sprite(Floor, picture, PlantSize, at with { Y = PlantSize * 0.4f - RollingArt.TileDepth }, facesCamera: true);
        }
    }
}
