namespace Games.DigMaze;

public enum TileState
{
    Rock,
    Block,
    Goal,
    Pickaxe,
    NoPickaxe,
}

/// <summary>One thing in a mine. It keeps its name while it falls.</summary>
/// <param name="Cells">In reading order.</param>
public sealed record DigTile(string Name, TileState State, int[] Cells)
{
    /// <summary>Stands before the name of a pickaxe once it is taken.</summary>
    public const string TakenMark = "u";
}

/// <summary>What both digging mazes have: a mine seen from the side, whose top row is the open air, and a miner with his pickaxes.</summary>
public abstract class DigBoard : PadBoard
{
    private const int MostColumns = 8;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    protected DigBoard(JsonMap question)
    {
        Codes = CellCodes.ByCommas(question.Texts("maze"));
        PickelCount = question.Int("pickel", -1);
        if (PickelCount < 0 || Grid.Columns > MostColumns)
            throw new FormatException($"A mine needs \"pickel\", and has {MostColumns} columns at most.");
    }

    public CellGrid Grid => Codes.Grid;

    /// <summary>The miner's cell.</summary>
    public int Player { get; protected set; }

    public int PickelCount { get; protected set; }

    /// <summary>The question before anything has fallen.</summary>
    public DigBoard AsWritten { get; private set; } = null!;

    /// <summary>The names of what has come down on the miner. While there is any, the game is lost.</summary>
    public IReadOnlyList<string> Crushers { get; protected set; } = [];

    public abstract IEnumerable<DigTile> Tiles { get; }

    protected CellCodes Codes { get; }

    /// <summary>What lies on a cell that is not empty.</summary>
    public DigTile GetTargetTile(int cell) => Tiles.First(tile => tile.Cells.Contains(cell));

    /// <summary>A rock lies there that a pickaxe would break.</summary>
    public abstract bool CanBreakActionTile(int cell);

    public bool FacesRock(Direction way) => Grid.Next(Player, way) is { } next && CanBreakActionTile(next);

    public override bool Apply(Direction move)
    {
        if (Crushers.Count > 0 || !Moves().Contains(move) || Grid.Next(Player, move) is not { } target)
            return false;
        if (CanMoveActionTile(target))
            Player = target;
        else if (CanBreakActionTile(target) && PickelCount > 0)
        {
            DestroyRock(target);
            PickelCount--;
        }
        else
            return false;
        Fall();
        return true;
    }

    /// <summary>The end of a constructor: lets fall what the question leaves hanging.</summary>
    protected void Begin()
    {
        AsWritten = (DigBoard)Copy();
        Fall();
        if (Crushers.Count > 0)
            throw new FormatException("A rock falls on the miner before he has moved.");
    }

    protected abstract bool CanMoveActionTile(int cell);

    protected abstract void DestroyRock(int cell);

    /// <summary>Brings everything to rest, the miner too.</summary>
    protected abstract void Fall();

    /// <exception cref="FormatException">It is no number of 16 bits.</exception>
    protected static short RockNumber(string text) =>
        short.TryParse(text, out var number) ? number : throw new FormatException($"\"{text}\" is nothing in a mine.");
}
