using Games.Kit.Solids;

namespace Games.SeeAbove;

/// <summary>A square of wall blocks inside a frame. Row 0 is the far side; places on the ground are x and z, one unit a cell.</summary>
public sealed class SeeAboveMaze
{
    private const string Wall = "1",
        Free = "0",
        Markers = "nesw";

    private readonly List<string> cells;

    /// <param name="cells">Row by row. What lies beyond the largest square is left out.</param>
    public SeeAboveMaze(List<string> cells)
    {
        Size = (int)Math.Sqrt(cells.Count);
        this.cells = cells[..(Size * Size)];
    }

    public int Size { get; }

    /// <summary>A maze with an even side stands half a cell off the origin.</summary>
    public Vector2 Middle => (Place(0, 0) + Place(Size - 1, Size - 1)) / 2;

    /// <summary>One cell behind the last marker, looking at it. An unknown marker is the start itself. Null without any.</summary>
    public DroneFlight? Start
    {
        get
        {
            var marker = cells.FindLastIndex(cell => cell is not (Wall or Free));
            if (marker < 0)
                return null;
            var place = Place(marker % Size, marker / Size);
            var quarters = cells[marker] is [var letter] ? Markers.IndexOf(letter) : -1;
            if (quarters < 0)
                return new DroneFlight(place, 0);
            var onMarker = new DroneFlight(place, quarters * 90);
            return onMarker with { Position = place - Vector2.Round(onMarker.Forward) };
        }
    }

    /// <summary>The cells with those of the frame.</summary>
    public IEnumerable<(int Column, int Row)> Framed =>
        from row in Enumerable.Range(-1, Size + 2)
        from column in Enumerable.Range(-1, Size + 2)
        where Size > 0
        select (column, row);

    /// <summary>Where a drone can be, as a flat figure.</summary>
    public IReadOnlyList<Cube> FreeCells =>
        [.. Framed.Where(cell => !IsWall(cell.Column, cell.Row)).Select(cell => new Cube(cell.Column, 0, -cell.Row))];

    /// <exception cref="FormatException">The question has no such list.</exception>
    public static SeeAboveMaze Read(JsonMap question, string key) =>
        question.GetValueOrDefault(key) is List<object?>
            ? new(question.Texts(key))
            : throw new FormatException($"The question has no list \"{key}\".");

    public bool IsFrame(int column, int row) => column < 0 || row < 0 || column >= Size || row >= Size;

    public bool IsWall(int column, int row) => IsFrame(column, row) ? Size > 0 : cells[row * Size + column] == Wall;

    public Vector2 Place(int column, int row) => new(column - Size / 2, Size / 2 - row);

    public (int Column, int Row) CellAt(Vector2 place) =>
        ((int)MathF.Round(place.X) + Size / 2, Size / 2 - (int)MathF.Round(place.Y));
}
