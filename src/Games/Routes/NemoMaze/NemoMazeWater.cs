namespace Games.NemoMaze;

/// <summary>Shows a <see cref="WaterFlow"/>. Each puddle is a sheet of water that is seen only within its cell, or its half of a wheel.</summary>
public sealed class NemoMazeWater : Component
{
    private const float WaterFlowTime = 0.085f;

    /// <summary>Neighbours overlap a little, so that no seam shows.</summary>
    private const float SheetSize = CellField.UsualCell + 4;

    private static readonly Colour Blue = Colour.Hex("#5cc6f7");

    /// <summary>By the number of columns.</summary>
    private static readonly ColourBands<float> WaterScaleTime = new((3, 0.45f), (4, 0.65f), (5, 0.85f), (6, 1), (7, 1.2f));

    public required NemoMazeBoard Board { get; init; }

    private CellField Cells => new(Board.Grid);

    /// <summary>Level after level, the water slides into each cell from where it came.</summary>
    /// <param name="reached">Called with each cell when it is full.</param>
    public Sequence StartWaterFlow(WaterFlow flow, Action<int> reached)
    {
        var show = Tween.Sequence(this);
        foreach (var (level, puddles) in flow.Levels.Index())
        foreach (var puddle in puddles)
        {
            var sheet = CreateSheet(puddle);
            Make.Picture(sheet, GameArt.Get(this, "ripples"), "ripples", sheet.Size);
            var mask = sheet.GetAbove<ClipBox>()!;
            mask.Node.SetActive(false);
            sheet.Position = new Vector3(Entry(puddle) * SheetSize, 0);
            Tween fill = level == 0 ? sheet.ScaleTo(1, WaterFlowTime).From(0) : sheet.MoveTo(Vector2.Zero, WaterFlowTime);
            show.Call(level * WaterFlowTime, () => mask.Node.SetActive(true));
            // A full cell needs no clipping, and each clipped one is drawn by itself.
            show.Call((level + 1) * WaterFlowTime, () => mask.Enabled = false);
            show.Insert(level * WaterFlowTime, fill.Ease(Ease.Linear).OnComplete(() => reached(puddle.Cell)));
        }
        return show;
    }

    /// <summary>All sheets grow from the fountain at once.</summary>
    public Sequence StartWaterFlowScale(WaterFlow flow, Action<int> reached)
    {
        var show = Tween.Sequence(this);
        var wholeBoard = 2 * Math.Max(Board.Grid.Columns, Board.Grid.Rows);
        foreach (var puddle in flow.Levels.SelectMany(level => level))
        {
            var sheet = CreateSheet(puddle);
            sheet.Position = new Vector3(Cells.At(Board.FountainIndex) - Cells.At(puddle.Cell), 0);
            var grow = sheet.ScaleTo(wholeBoard, WaterScaleTime[Board.Grid.Columns]).From(0);
            show.Insert(0, grow.Ease(Ease.Linear).OnComplete(() => reached(puddle.Cell)));
        }
        return show;
    }

    /// <summary>Of two opposite sides, the left and the upper one count.</summary>
    private static Vector2 Entry(Puddle puddle) =>
        puddle
            .Sources.Order()
            .DistinctBy(side => side.IsVertical())
            .Aggregate(Vector2.Zero, (sum, side) => sum + CellField.Way(side));

    private Node CreateSheet(Puddle puddle)
    {
        var mask = Make.Box(Node, "puddle", new Vector2(SheetSize), Cells.At(puddle.Cell));
        mask.Add<ClipBox>();
        if (Board[puddle.Cell] == TileState.Wheel)
            mask = CreateHalfMask(mask, puddle);
        return Make.Box(mask, "sheet", new Vector2(SheetSize)).Add(new Fill { Colour = Blue }).Node;
    }

    /// <summary>The left half of a wheel is a triangle; the right half is all but that triangle.</summary>
    private Node CreateHalfMask(Node cell, Puddle puddle)
    {
        const float Edge = SheetSize / 2;
        var half = Make.Box(cell, "half", cell.Size);
        half.Add<Polygon>(triangle => triangle.Enabled = false)
            .Set(new(-Edge, Edge), new(-Edge, -Edge), new(Edge, Board.IsRotateRight(puddle.Cell) ? -Edge : Edge));
        half.Add(new ClipShape { IsInverted = puddle.Half == 1 });
        return half;
    }
}
