namespace Games.MoaiMaze;

/// <summary>The cell texts of a maze that is being edited. Those beyond a smaller size are kept, and come back when it grows again.</summary>
public sealed class MazeData
{
    private const string Plain = ".";

    private readonly Dictionary<(int X, int Y), string> texts = [];

    public MazeData(CellCodes codes)
    {
        Grid = codes.Grid;
        foreach (var cell in Grid.Cells)
            this[cell] = codes[cell];
    }

    public CellGrid Grid { get; set; }

    public List<object?> Rows =>
        [.. Grid.Cells.Select(cell => this[cell]).Chunk(Grid.Columns).Select(row => string.Join(',', row))];

    private string this[int cell]
    {
        get => texts.GetValueOrDefault((Grid.Column(cell), Grid.Row(cell)), Plain);
        set => texts[(Grid.Column(cell), Grid.Row(cell))] = value;
    }

    public bool Has(int cell, EditType mark) => this[cell].Contains((char)mark);

    /// <summary>It holds nothing but walls.</summary>
    public bool IsBare(int cell) =>
        this[cell].All(mark => (EditType)mark is EditType.Floor or EditType.RightWall or EditType.DownWall);

    public void Add(int cell, EditType mark) => this[cell] = CleanMazeData(this[cell] + (char)mark);

    public void Remove(int cell, EditType mark) => this[cell] = CleanMazeData(this[cell].Replace($"{(char)mark}", ""));

    /// <summary>For a mark that a maze has only once.</summary>
    public void MoveTo(int cell, EditType mark)
    {
        foreach (var other in Grid.Cells.Where(other => Has(other, mark)))
            Remove(other, mark);
        Add(cell, mark);
    }

    private static string CleanMazeData(string text) => text.Replace(Plain, "") is { Length: > 0 } marks ? marks : Plain;
}
