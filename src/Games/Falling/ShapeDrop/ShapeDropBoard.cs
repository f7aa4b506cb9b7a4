namespace Games.ShapeDrop;

/// <summary>One block's way in a tilt.</summary>
/// <param name="To">The block where it stopped.</param>
public sealed record Slide(int Block, Shape To, int Steps);

/// <summary>
/// A tray with stones and ponds. A tilt slides every block until something stops it;
/// a block that stands wholly over water sinks there, and the water is free again.
/// </summary>
public class ShapeDropBoard : PadBoard
{
    /// <summary>A block that stopped at one that had not moved yet follows it in the second pass. There is no third.</summary>
    private const int Passes = 2;

    private readonly CellCodes codes;

    public ShapeDropBoard(JsonMap question)
        : this(CellCodes.ByCommas(question.Texts("board")))
    {
        if (Blocks.Count == 0)
            throw new FormatException("The board has no block.");
    }

    protected ShapeDropBoard(CellCodes codes)
    {
        this.codes = codes;
        Blocks =
        [
            .. Grid
                .Cells.Where(cell => KeyAt(cell) == Keys.player)
                .GroupBy(IdAt)
                .Select(cells => new Shape(cells.Key, [.. cells])),
        ];
    }

    public CellGrid Grid => codes.Grid;

    /// <summary>In the order in which they first occur on the board.</summary>
    public IReadOnlyList<Shape> Blocks { get; private set; }

    public override bool IsSolved => Blocks.All(block => block.HasSunk);

    public override string Key => string.Concat(Blocks.Select(block => (char)(block.HasSunk ? 0 : block.Cells[0] + 1)));

    public bool IsWater(int cell) => KeyAt(cell) == Keys.goal;

    /// <summary>A block could sink here now.</summary>
    public bool IsOpenWater(int cell) => IsOpenWater(cell, Blocks);

    public bool IsStone(int cell) => KeyAt(cell) == Keys.block;

    /// <summary>What a tilt would move, in the order in which it happens.</summary>
    public List<Slide> Slides(Direction way)
    {
        var blocks = Blocks.ToArray();
        var taken = new bool[Grid.Count];
        foreach (var block in blocks)
            Mark(taken, block, true);
        var order = Enumerable.Range(0, blocks.Length).OrderByDescending(index => Lead(blocks[index], way)).ToList();
        var slides = new List<Slide>();
        for (var pass = 0; pass < Passes; pass++)
        {
            foreach (var index in order)
            {
                Mark(taken, blocks[index], false);
                var steps = 0;
                for (; Stepped(blocks[index], way, taken, blocks) is { } next; steps++)
                    blocks[index] = next;
                Mark(taken, blocks[index], true);
                if (steps > 0)
                    slides.Add(new Slide(index, blocks[index], steps));
            }
        }
        return slides;
    }

    public override bool Apply(Direction move)
    {
        var slides = Slides(move);
        var blocks = Blocks.ToArray();
        foreach (var slide in slides)
            blocks[slide.Block] = slide.To;
        Blocks = blocks;
        return slides.Count > 0;
    }

    /// <param name="blocks">As they stand at this moment of a tilt.</param>
    protected virtual bool IsOpenWater(int cell, IReadOnlyList<Shape> blocks) => IsWater(cell);

    private static void Mark(bool[] taken, Shape block, bool isTaken)
    {
        if (block.HasSunk)
            return;
        foreach (var cell in block.Cells)
            taken[cell] = isTaken;
    }

    private Keys KeyAt(int cell) => codes[cell] is [var first, ..] ? (Keys)first : Keys.normal;

    private int IdAt(int cell) =>
        codes[cell] is [_, >= '1' and <= '9' and var digit, ..]
            ? digit - '0'
            : throw new FormatException($"\"{codes[cell]}\" names no block: they are p1 to p9.");

    /// <summary>How far downhill a block's front and its back are.</summary>
    private (int Front, int Back) Lead(Shape block, Direction way)
    {
        var (columns, rows) = way.Step();
        var downhill = Array.ConvertAll(block.Cells, cell => Grid.Column(cell) * columns + Grid.Row(cell) * rows);
        return (downhill.Max(), downhill.Min());
    }

    private Shape? Stepped(Shape block, Direction way, bool[] taken, Shape[] blocks)
    {
        if (block.HasSunk)
            return null;
        var cells = new int[block.Cells.Length];
        for (var i = 0; i < cells.Length; i++)
        {
            if (Grid.Next(block.Cells[i], way) is not { } next || taken[next] || IsStone(next))
                return null;
            cells[i] = next;
        }
        return new Shape(block.Id, cells, cells.All(cell => IsOpenWater(cell, blocks)));
    }
}
