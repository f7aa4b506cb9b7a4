using Games.Kit.Solids;

namespace Games.TwoColors;

/// <summary>The pattern of a cut as one sees it who looks straight at it: for each square the unit, 0 or 1, that it belongs to.</summary>
public sealed class CutFace(IEnumerable<KeyValuePair<(int Column, int Row), int>> cells)
{
    public IReadOnlyDictionary<(int Column, int Row), int> Cells { get; } = cells.ToDictionary();

    public FlatFigure Shape => new(Cells.Keys);

    /// <summary>The same for faces that could be taken for each other.</summary>
    public string Form => Forms.OfCells(Cells.Select(cell => (cell.Key.Column, cell.Key.Row, $"{cell.Value}")));

    /// <summary>A quarter turn.</summary>
    public CutFace Turned() => new(Cells.Select(cell => KeyValuePair.Create((-cell.Key.Row, cell.Key.Column), cell.Value)));

    public CutFace Mirrored() => new(Cells.Select(cell => KeyValuePair.Create((-cell.Key.Column, cell.Key.Row), cell.Value)));

    /// <summary>The same but for its place and turn.</summary>
    public bool IsLike(CutFace other)
    {
        var key = Key();
        for (var turns = 0; turns < 4; turns++, other = other.Turned())
            if (other.Key() == key)
                return true;
        return false;
    }

    /// <summary>Also when it is seen on the other half.</summary>
    public bool CouldBeTakenFor(CutFace other) => IsLike(other) || IsLike(other.Mirrored());

    private string Key()
    {
        var shape = Shape;
        return string.Join(
            ' ',
            Cells.Select(cell => (cell.Key.Column - shape.Left, cell.Key.Row - shape.Low, cell.Value)).Order()
        );
    }
}
