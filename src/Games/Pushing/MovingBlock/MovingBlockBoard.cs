namespace Games.MovingBlock;

public enum HoleType
{
    /// <summary>No floor.</summary>
    None,
    Normal,
    A,
    B,
    C,
    D,
}

public enum BlockType
{
    None,
    A,
    B,
    C,
    D,
    Obstacle,
}

/// <summary>One drag: it takes a block along any free way, round corners too.</summary>
public readonly record struct Slide(int From, int To);

/// <summary>Blocks that slide over a floor with gaps and walls. One that enters the hole of its own shape stays there.</summary>
public sealed class MovingBlockBoard : Board<Slide>
{
    private const string HoleCodes = "sabcd*",
        BlockCodes = "ABCDX";

    private readonly HoleType[] holes;
    private readonly int[] answerHoles;

    /// <summary>For each cell the floor next to it that no wall shuts off.</summary>
    private readonly int[][] exits;

    private BlockType[] blocks;
    private bool hasMoved;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public MovingBlockBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("blocks"));
        Walls = new EdgeWalls(codes);
        holes = [.. Grid.Cells.Select(cell => ReadHole(codes[cell]))];
        blocks =
        [
            .. Grid.Cells.Select(cell =>
                (BlockType)(BlockCodes.AsSpan().IndexOf(BlockCodes.FirstOrDefault(codes[cell].Contains)) + 1)
            ),
        ];
        answerHoles = [.. Grid.Cells.Where(cell => holes[cell] >= HoleType.A)];
        int[] ExitsOf(int cell) =>
            [.. Ways.All.Select(way => Walls.Through(cell, way)).OfType<int>().Where(next => holes[next] != HoleType.None)];
        exits = [.. Grid.Cells.Select(ExitsOf)];
    }

    public EdgeWalls Walls { get; }

    public CellGrid Grid => Walls.Grid;

    /// <summary>A board is only looked at after a move, even one that has nothing to fill.</summary>
    public override bool IsSolved => hasMoved && answerHoles.All(cell => IsCorrectAnswer(cell, blocks[cell]));

    public override string Key =>
        string.Create(
            blocks.Length,
            blocks,
            static (key, blocks) =>
            {
                for (var cell = 0; cell < key.Length; cell++)
                    key[cell] = (char)('0' + (int)blocks[cell]);
            }
        );

    public HoleType HoleAt(int cell) => holes[cell];

    public BlockType BlockAt(int cell) => blocks[cell];

    public bool IsCorrectAnswer(int cell, BlockType block) =>
        holes[cell] >= HoleType.A && holes[cell] - HoleType.A == block - BlockType.A;

    /// <summary>Whether the block lifted at <paramref name="from"/>, having come as far as <paramref name="cell"/>, may go on to the next.</summary>
    public bool CanMove(int from, int cell, int next) =>
        !IsCorrectAnswer(cell, blocks[from]) && exits[cell].Contains(next) && (next == from || blocks[next] == BlockType.None);

    /// <summary>The cells of a shortest way, with both ends.</summary>
    public List<int> Way(Slide slide)
    {
        var cameFrom = Reach(slide.From);
        List<int> way = [slide.To];
        while (way[0] != slide.From)
            way.Insert(0, cameFrom[way[0]]);
        return way;
    }

    public override IEnumerable<Slide> Moves() =>
        Grid
            .Cells.Where(cell => blocks[cell] != BlockType.None)
            .SelectMany(from => Reach(from).Keys.Select(to => new Slide(from, to)));

    public override bool Apply(Slide move)
    {
        if (blocks[move.From] == BlockType.None || !Reach(move.From).ContainsKey(move.To))
            return false;
        (blocks[move.To], blocks[move.From]) = (blocks[move.From], BlockType.None);
        hasMoved = true;
        return true;
    }

    public override Board<Slide> Copy()
    {
        var copy = (MovingBlockBoard)MemberwiseClone();
        copy.blocks = [.. blocks];
        return copy;
    }

    private static HoleType ReadHole(string code) =>
        HoleCodes.FirstOrDefault(code.Contains) switch
        {
            '\0' => throw new FormatException($"The cell \"{code}\" has no floor code."),
            's' => HoleType.None,
            '*' => HoleType.Normal,
            var letter => HoleType.A + (letter - 'a'),
        };

    /// <returns>Each cell that the block can get to, with the one before it on the way.</returns>
    private OrderedDictionary<int, int> Reach(int from)
    {
        var cameFrom = new OrderedDictionary<int, int>();
        for (var done = -1; done < cameFrom.Count; done++)
        {
            var cell = done < 0 ? from : cameFrom.GetAt(done).Key;
            foreach (var next in exits[cell])
                if (next != from && CanMove(from, cell, next))
                    cameFrom.TryAdd(next, cell);
        }
        return cameFrom;
    }
}
