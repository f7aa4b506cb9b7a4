namespace Games.Kit;

/// <summary>Draws what most mazes consist of: a floor of tiles, walls between them, a rim around them, a goal.</summary>
public static class MazePictures
{
    /// <summary>What the rim adds to a board's size, in cells.</summary>
    public const float RimRoom = 0.3f;

    private const float WallThickness = 0.13f,
        WallHeight = 0.06f,
        Outline = 0.025f;

    /// <summary>One of the pictures in Kit/art.</summary>
    public static Picture Art(string name) => Pictures.Get("Games/Kit/art/" + name);

    /// <summary>A chessboard of tiles on a slab.</summary>
    /// <param name="hasTile">Where it says no, the dark slab shows.</param>
    public static void Floor(Node parent, CellField field, MazeColours colours, Func<int, bool>? hasTile = null)
    {
        var floor = new Node("floor", parent);
        // A colour times itself is deeper without turning grey.
        var deeper = colours.Floor * colours.Floor;
        Slab(floor, field.Size, field.Cell, MazeColours.Shade(deeper * deeper, 0.14f));
        foreach (var cell in field.Grid.Cells.Where(hasTile ?? (_ => true)))
            Tile(floor, field, cell, field.Grid.IsEven(cell) ? colours.Floor : deeper);
    }

    /// <summary>A plate for tiles to lie on, with its shadow.</summary>
    public static void Slab(Node parent, Vector2 size, float cell, Colour colour)
    {
        var slab = size + new Vector2(cell * WallThickness);
        Bar(parent, slab + new Vector2(cell * 0.12f), new Vector2(0, -cell * 0.07f), Make.Ink.WithAlpha(0.2f)).Radius =
            cell * 0.16f;
        Bar(parent, slab, Vector2.Zero, colour).Radius = cell * 0.12f;
    }

    public static Image Tile(Node parent, CellField field, int cell, Colour colour)
    {
        var tile = Make.Picture(parent, Art("floor_tint"), "tile", new Vector2(field.Cell), field.At(cell));
        tile.Colour = colour;
        return tile;
    }

    /// <summary>Walls that meet grow together, and free ends are round.</summary>
    /// <param name="withRim">A wall around the whole board too.</param>
    public static void Walls(
        Node parent,
        CellField field,
        IEnumerable<(int Cell, Direction Side)> walls,
        Colour colour,
        bool withRim = true
    )
    {
        var lines = Joined(walls.Select(wall => (field.Side(wall.Cell, wall.Side), Along(wall.Side) * field.Cell)));
        if (withRim)
            lines.AddRange(Ways.All.Select(side => (CellField.Way(side) * field.Size / 2, Along(side) * field.Size)));
        // Layer by layer from the outline to the shine, so that no wall's outline crosses another wall.
        (Colour Colour, Vector2 Thickness, float Lift)[] layers =
        [
            (MazeColours.Shade(colour, 0.8f), new Vector2(WallThickness + 2 * Outline) + new Vector2(0, WallHeight), 0),
            (MazeColours.Shade(colour, 0.3f), new Vector2(WallThickness, WallThickness + WallHeight), 0),
            (colour, new Vector2(WallThickness), WallHeight / 2),
            (Colour.Lerp(colour, Colour.White, 0.5f), new Vector2(WallThickness / 4), WallHeight / 2 + WallThickness / 8),
        ];
        var holder = new Node("walls", parent);
        foreach (var layer in layers)
        foreach (var (at, span) in lines)
            Bar(holder, span + layer.Thickness * field.Cell, at + new Vector2(0, layer.Lift * field.Cell), layer.Colour);
    }

    /// <summary>Marks the goal's cell with a glowing ring; what the walker is after floats above it.</summary>
    /// <returns>The floating thing.</returns>
    public static Image Goal(Node parent, Picture prize, Vector2 at, float cell = CellField.UsualCell)
    {
        var goal = Make.Box(parent, "goal", new Vector2(cell * 0.8f), at);
        Make.Picture(goal, Art("goal_ring"), "ring", new Vector2(cell * 0.88f)).Node.KeepTurning(14);
        var thing = Make.Picture(goal, prize, "prize", new Vector2(cell * 0.8f));
        thing.Node.Hover(cell * 0.07f, 0.8f);
        return thing;
    }

    /// <summary>An arrow on a cell of the border that beckons outwards.</summary>
    public static void Exit(Node parent, CellField field, int cell)
    {
        var way = CellField.Way(Ways.All.First(side => field.Grid.Next(cell, side) is null));
        var arrow = Make.Picture(
            parent,
            Art("exit"),
            "exit",
            new Vector2(field.Cell * 0.7f),
            field.At(cell) - way * field.Cell * 0.06f
        ).Node;
        arrow.Angle = way.Degrees();
        arrow.MoveTo(field.At(cell) + way * field.Cell * 0.1f, 0.5f).Ease(Ease.InOutSine).Loop(Loops.Yoyo);
    }

    /// <summary>Walls that continue each other become one, since round ends are most of what a wall costs to draw.</summary>
    public static List<(Vector2 At, Vector2 Span)> Joined(IEnumerable<(Vector2 At, Vector2 Span)> walls)
    {
        List<(Vector2 At, Vector2 Span)> lines = [];
        foreach (var (at, span) in walls.Distinct().OrderBy(wall => wall.At.X + wall.At.Y))
        {
            var before = lines.FindIndex(line =>
                Vector2.Dot(line.Span, span) > 0 && Vector2.Distance(line.At + line.Span / 2, at - span / 2) < 0.1f
            );
            if (before < 0)
                lines.Add((at, span));
            else
                lines[before] = (lines[before].At + span / 2, lines[before].Span + span);
        }
        return lines;
    }

    private static Vector2 Along(Direction side) => side.IsVertical() ? Vector2.UnitX : Vector2.UnitY;

    private static RoundBox Bar(Node parent, Vector2 size, Vector2 at, Colour colour) =>
        Make.Box(parent, "bar", size, at).Add<RoundBox>(bar => bar.Colour = colour);
}
