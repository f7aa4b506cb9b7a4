/*
 * Builds the harbour's meshes from boxes, balls and lines, sized so that they fit together around
 * the deck. The pier, tiles and railings take their places from the grid, so their coordinates are
 * those of the whole scene. The crate and the duckling are built around their own origin, with the
 * ground at height 0, and are placed by whoever uses them. A builder's Colour applies to the
 * shapes added after it is set, so the order of the statements matters.
 */
using Brelvox.Engine.Space;

namespace Games.Bomb2nd;

/// <summary>The things of the harbour. A cell is one unit, and the deck lies at height 0.</summary>
public static class Bomb2ndMeshes
{
    /// <summary>
    /// The piles end here, and the camera frames its nearest corner at this height, so a change
    /// moves both.
    /// </summary>
    public const float WaterLevel = -0.5f;

    private const float Line = 0.022f,
        WallHeight = 0.22f,
        WallHalfWidth = 0.055f,
        WallRounding = 0.04f;

    private static readonly Colour Timber = Colour.Hex("#b9773f"),
        Orange = Colour.Hex("#ff9d2e");

    /// <summary>Puts a picture flat on the deck.</summary>
    public static Node Lay(Node parent, Picture picture, float width, Vector3 at) =>
        StageMeshes.Decal(parent, picture, width, at + new Vector3(0, 0.01f, 0));

    /// <summary>The deck on its piles.</summary>
    public static Mesh Pier(CellGrid grid)
    {
        // A cell reaches 0.5 from its centre, so the deck juts out 0.1 beyond the outer cells.
        var far = grid.InSpace(0) + new Vector3(-0.6f, 0, 0.6f);
        var near = grid.InSpace(grid.Count - 1) + new Vector3(0.6f, 0, -0.6f);
        var mesh = new MeshBuilder { Colour = Timber };
        mesh.RoundedBox(new Vector3(far.X, -0.2f, near.Z), new Vector3(near.X, -0.02f, far.Z), new Vector3(0.05f));
        // Piles stand only along the right and lower rims, the two that the camera sees. The last
        // cell lies on both and gets two.
        foreach (var cell in grid.Cells)
        foreach (var side in ((Direction[])[Direction.Right, Direction.Down]).Where(side => grid.Next(cell, side) is null))
        {
            var pile = grid.InSpace(cell) + side.InSpace() * 0.47f;
            mesh.RoundedBox(
                pile + new Vector3(-0.1f, WaterLevel, -0.1f),
                pile + new Vector3(0.1f, -0.12f, 0.1f),
                new Vector3(0.07f)
            );
        }
        return mesh.Outline(Make.Ink, Line).Build();
    }

    public static Mesh Tiles(CellGrid grid)
    {
        var mesh = new MeshBuilder();
        foreach (var cell in grid.Cells)
        {
            mesh.Colour = Colour.Hex(grid.IsEven(cell) ? "#fff3d6" : "#f7e0b0");
            // Each tile is 0.97 wide, which leaves a gap of 0.03 to the next. Its underside at
            // -0.03 sinks below the deck's top at -0.02, so no space shows between them.
            mesh.Box(
                grid.InSpace(cell) + new Vector3(-0.485f, -0.03f, -0.485f),
                grid.InSpace(cell) + new Vector3(0.485f, 0, 0.485f)
            );
        }
        return mesh.Build();
    }

    public static Mesh Walls(CellGrid grid, IEnumerable<(int Cell, Direction Side)> walls, Colour colour)
    {
        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
        // Each wall goes in as the middle of its cell's side and the vector along that side, both
        // flattened so that Y holds the depth z.
        var lines = MazePictures.Joined(
            walls.Select(wall => (Flat(grid.InSpace(wall.Cell) + wall.Side.InSpace() / 2), Flat(wall.Side.Across())))
        );
        // Their round lower edges are below the deck, where no sliver of the outline shows.
        const float Foot = -WallRounding - Line;
        var mesh = new MeshBuilder { Colour = colour };
        foreach (var (at, span) in lines)
        {
            // Half the length plus half the thickness, so that walls meeting at a corner overlap.
            // A span of (1, 0) gives (0.555, 0.055): a box 1.11 long and 0.11 thick.
            var half = span / 2 + new Vector2(WallHalfWidth);
            var (least, most) = (at - half, at + half);
            mesh.RoundedBox(new(least.X, Foot, least.Y), new(most.X, WallHeight, most.Y), new Vector3(WallRounding));
        }
        return mesh.Outline(Make.Ink, Line).Build();
    }

    public static Mesh Crate()
    {
        // Low enough to hide no wall behind it.
        const float Half = 0.27f,
            Height = 0.34f;
        var mesh = new MeshBuilder { Colour = Colour.Hex("#f0a552") };
        mesh.RoundedBox(new Vector3(-Half, 0, -Half), new Vector3(Half, Height, Half), new Vector3(0.03f));
        mesh.Outline(Make.Ink, 2 * Line);
        mesh.Colour = Colour.Hex("#a85f28");
        // Takes -1 or 1 for x and z, and 1 or 0 for the top or the foot: (1, 0, -1) becomes (0.27,
        // 0.03, -0.27).
        Vector3 Corner(int x, int y, int z) => new(x * Half, y == 1 ? Height : 0.03f, z * Half);
        // Slats frame and cross the three faces that are seen.
        Slats(Corner(-1, 1, -1), Corner(-1, 1, 1), Corner(1, 1, 1), Corner(1, 1, -1));
        // This is the face towards negative z and the next the one towards positive x. They match
        // the camera's angle, so a different angle would need slats on other faces.
        Slats(Corner(-1, 0, -1), Corner(-1, 1, -1), Corner(1, 1, -1), Corner(1, 0, -1));
        Slats(Corner(1, 0, -1), Corner(1, 1, -1), Corner(1, 1, 1), Corner(1, 0, 1));
        return mesh.Build();

        // The line runs round the four corners and on from a to c as one diagonal; the rod adds
        // the other. The corners have to be given in order around the face.
        void Slats(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => mesh.Line(0.045f, a, b, c, d, a, c).Rod(b, d, 0.045f);
    }

    /// <summary>A duckling in a sailor's cap.</summary>
    public static Mesh Duck()
    {
        var mesh = new MeshBuilder();
        mesh.BodyAndHead(Colour.Hex("#4f8dff"), Colour.Hex("#ffe65c"));
        // The sign of side mirrors the wing across the middle.
        foreach (var side in FigureParts.Sides)
            mesh.Ball(new Vector3(0.22f * side, 0.24f, -0.06f), new Vector3(0.06f, 0.1f, 0.14f), 8);
        // The tail is at negative z and the beak at positive z, so the unturned duckling looks
        // towards positive z.
        mesh.Ball(new Vector3(0, 0.28f, -0.33f), new Vector3(0.08f, 0.08f, 0.1f), 8);
        mesh.Colour = Orange;
        mesh.Ball(new Vector3(0, 0.5f, 0.33f), new Vector3(0.14f, 0.05f, 0.12f), 10);
        mesh.Colour = Colour.White;
        mesh.Ball(new Vector3(0, 0.78f, -0.06f), new Vector3(0.19f, 0.08f, 0.17f), 12);
        mesh.Dot(Colour.Hex("#ff5566"), new Vector3(0, 0.88f, -0.07f), 0.055f);
        mesh.FeetAndFace(Orange);
        return mesh.Build();
    }
}
