namespace Games.Painting;

/// <summary>The colours on the blocks of a figure that is to be divided, each as its place in the game's palette.</summary>
public abstract class Colouring(Division division)
{
    private readonly int?[] colors = new int?[division.Grid.Count];

    public Division Division => division;

    /// <summary>Null while it is unpainted.</summary>
    public int? this[int cell]
    {
        get => colors[cell];
        set => colors[cell] = value;
    }

    /// <summary>The colour for a new stroke.</summary>
    public abstract int NextColorFinder();

    /// <summary>Every piece is painted in one colour, and no other piece has it.</summary>
    public bool CheckAnswer()
    {
        HashSet<int> claimed = [];
        return division.Pieces.All(piece =>
            division.CellsOf(piece).Select(cell => colors[cell]).Distinct().ToList() is [{ } color] && claimed.Add(color)
        );
    }

    protected bool Shows(int color) => colors.Contains(color);
}
