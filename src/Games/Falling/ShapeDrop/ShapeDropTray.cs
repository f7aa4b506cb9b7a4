/*
 * Builds the still parts of the board as one mesh and gives each cell its place in space. Blocks
 * and water tiles take their places from At too, so all of them agree on where a cell is.
 */
using Brelvox.Engine.Space;

namespace Games.ShapeDrop;

/// <summary>The board in space: a cell is one unit, the floor lies at height 0 around the origin, row 0 is the far one.</summary>
public sealed class ShapeDropTray(ShapeDropBoard board)
{
    public const float WaterLevel = -0.24f,
        OutlineWidth = 0.028f;

    private const float RimWidth = 0.34f,
        RimHeight = 0.2f,
        Bottom = -0.5f,
        StoneHeight = 0.5f;

    private static readonly Colour Stone = Colour.Hex("#aab3cc"),
        Grout = Colour.Hex("#d9b98a");

    /// <summary>
    /// The tray is centred on the origin, so only the height is not a mirror image of Max.
    /// </summary>
    public Vector3 Min => new(-Max.X, Bottom, -Max.Z);

    /// <summary>
    /// With 5 columns X is 2.5 + 0.34 = 2.84, and the tray reaches from -2.84 to 2.84.
    /// </summary>
    public Vector3 Max => new(board.Grid.Columns / 2f + RimWidth, RimHeight, board.Grid.Rows / 2f + RimWidth);

    public Vector3 At(int cell)
    {
        // The flat field's upward axis becomes depth.
        var flat = new CellField(board.Grid.Columns, board.Grid.Rows, 1).At(cell);
        return new Vector3(flat.X, 0, flat.Y);
    }

    /// <summary>All that stands still on it. The ponds are holes.</summary>
    public Mesh Build(MazeColours colours)
    {
        var mesh = new MeshBuilder();
        AddRim(mesh, colours.Wall);
        foreach (var cell in board.Grid.Cells.Where(board.IsStone))
            AddStone(mesh, At(cell));
        // Must come before the floors: at this point the mesh holds only the rim and the stones,
        // so the tiles get no ink line.
        mesh.Outline(Make.Ink, OutlineWidth);
        foreach (var cell in board.Grid.Cells.Where(cell => !board.IsWater(cell)))
            AddFloor(mesh, At(cell), board.Grid.IsEven(cell) ? colours.Floor : Colour.Lerp(colours.Floor, Grout, 0.25f));
        return mesh.Build();
    }

    public static void AddFloor(MeshBuilder mesh, Vector3 at, Colour colour)
    {
        mesh.Colour = Grout;
        // Fills the whole cell, while the tile on it is 0.97 wide: the grout shows in the seams of
        // 0.03. It reaches down to the water level and so forms the bank of a pond.
        mesh.Box(at + new Vector3(-0.5f, WaterLevel, -0.5f), at + new Vector3(0.5f, -0.05f, 0.5f));
        mesh.Colour = colour;
        mesh.RoundedBox(
            at + new Vector3(-0.485f, -0.12f, -0.485f),
            at + new Vector3(0.485f, 0, 0.485f),
            new Vector3(0.07f, 0.04f, 0.07f)
        );
    }

    private static void AddStone(MeshBuilder mesh, Vector3 at)
    {
        mesh.Colour = Stone;
        mesh.RoundedBox(
            at + new Vector3(-0.45f, 0.03f, -0.45f),
            at + new Vector3(0.45f, StoneHeight - 0.12f, 0.45f),
            new Vector3(0.08f)
        );
        // The lighter core runs through the body, whose top is at 0.38, and stands out 0.12 above
        // it.
        mesh.Colour = Colour.Lerp(Stone, Colour.White, 0.3f);
        mesh.RoundedBox(at + new Vector3(-0.27f, 0, -0.27f), at + new Vector3(0.27f, StoneHeight, 0.27f), new Vector3(0.06f));
    }

    private void AddRim(MeshBuilder mesh, Colour colour)
    {
        var round = new Vector3(0.12f);
        mesh.Colour = colour;
        // Four bars that overlap in the corners. Their inner edges meet the outer edges of the
        // cells, as Max lies just one RimWidth beyond them.
        mesh.RoundedBox(Min, Max with { X = Min.X + RimWidth }, round);
        mesh.RoundedBox(Min with { X = Max.X - RimWidth }, Max, round);
        mesh.RoundedBox(Min, Max with { Z = Min.Z + RimWidth }, round);
        mesh.RoundedBox(Min with { Z = Max.Z - RimWidth }, Max, round);
        mesh.Colour = Colour.Lerp(colour, Colour.White, 0.55f);
        foreach (var x in (float[])[Min.X + RimWidth / 2, Max.X - RimWidth / 2])
        foreach (var z in (float[])[Min.Z + RimWidth / 2, Max.Z - RimWidth / 2])
            mesh.Ball(new Vector3(x, RimHeight, z), new Vector3(0.19f));
    }
}
