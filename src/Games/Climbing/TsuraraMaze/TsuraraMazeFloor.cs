namespace Games.TsuraraMaze;

/// <summary>One sheet of ice, seen from above at a slant, with all that stands on it.</summary>
public sealed class TsuraraMazeFloor : Component
{
    /// <summary>A cell is wider than deep, and each row lies a little further right than the one before it.</summary>
    private const float Width = 200,
        Depth = 104,
        Slant = 36;

    private const float GlowZoom = 1.3f;

    /// <summary>Of the pictures that lie on a cell; its middle is theirs.</summary>
    private static readonly Vector2 Sheet = new(270, 200);

    private static readonly Colour ShadeTint = Colour.Hex("#c2caee"),
        Lamplight = Colour.Hex("#ffe27a");

    private readonly List<(Image Image, Colour Colour)> pictures = [];
    private readonly Dictionary<int, Image> marks = [];
    private ILookup<int, (int Cell, Direction Side)> walls = null!;
    private Colour wallColour;
    private CellGrid grid;

    /// <summary>Null on the floor without the goal.</summary>
    public Image? Goal { get; private set; }

    public static Vector2 SizeOf(CellGrid grid) => new(grid.Columns * Width + grid.Rows * Slant, grid.Rows * Depth);

    /// <summary>What a floor's light does to the things on it.</summary>
    public static Colour Light(bool inFocus) => inFocus ? Colour.White : ShadeTint;

    /// <summary>The middle of a cell, as the floor's parent sees it.</summary>
    public Vector2 At(int cell) => Node.Anchored + Within(cell);

    public void Build(TsuraraMazeBoard board, Floor floor, MazeColours colours)
    {
        grid = board.Grid;
        wallColour = colours.Wall;
        walls = board.Walls(floor).All.ToLookup(wall => grid.Row(wall.Cell));
        foreach (var cell in grid.Cells)
            Put("ice_tint", cell, grid.IsEven(cell) ? colours.Floor * colours.Floor : colours.Floor);
        foreach (var cell in grid.Cells)
            marks[cell] = Put(null, cell);
        // From the back to the front, so that what is nearer covers what is further away.
        foreach (var row in grid.Cells.GroupBy(grid.Row))
        {
            foreach (var wall in walls[row.Key].Where(wall => wall.Side == Direction.Right))
                Put("wall_right_tint", wall.Cell, wallColour);
            foreach (var cell in row.Where(cell => board.Has(floor, cell, 'h')))
                Put(floor == Floor.Upper ? "stair_down" : "stair_up", cell);
            if (board.Goal.Floor == floor && row.Contains(board.Goal.Cell))
                Goal = PutIgloo(board.Goal.Cell);
            foreach (var wall in walls[row.Key].Where(wall => wall.Side == Direction.Down))
                Put("wall_down_tint", wall.Cell, wallColour);
        }
    }

    /// <summary>What is seen in the cell's ice: a hole, an icicle's head. Null for plain ice.</summary>
    public void Mark(int cell, string? art) => marks[cell].Picture = Art(art);

    /// <summary>Draws the walls on the near side of a cell's row once more, so that they cover the feet of who stands behind them.</summary>
    public void RepeatWallsBefore(int cell, Node over)
    {
        foreach (var wall in walls[grid.Row(cell)].Where(wall => wall.Side == Direction.Down))
            Make.Picture(over, Art("wall_down_tint"), "wall", Sheet, At(wall.Cell)).Colour = wallColour;
    }

    public void SetFocus(bool inFocus)
    {
        foreach (var (image, colour) in pictures)
            image.Colour = colour * Light(inFocus);
    }

    private Vector2 Within(int cell)
    {
        var place = new CellField(grid.Columns, grid.Rows, 1).At(cell);
        return new Vector2(place.X * Width + place.Y * Slant, place.Y * Depth);
    }

    private Picture? Art(string? art) => art is null ? null : GameArt.Get(this, art);

    /// <summary>Home is lit from within: no shade falls on it.</summary>
    private Image PutIgloo(int cell)
    {
        Make.Picture(Node, "effects/glow", Sheet * GlowZoom, Within(cell)).Colour = Lamplight;
        return Make.Picture(Node, Art("igloo"), "igloo", Sheet, Within(cell));
    }

    private Image Put(string? art, int cell, Colour? colour = null)
    {
        var image = Make.Picture(Node, Art(art), art ?? "mark", Sheet, Within(cell));
        pictures.Add((image, colour ?? Colour.White));
        return image;
    }
}
