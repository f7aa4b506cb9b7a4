/*
 * Holds the sheep puzzle as a state that can be copied and stepped. The constructor reads tiles
 * and sheep from the cell codes and sorts the sheep of each colour into a chain. Moves lists the
 * steps open to the parents, and Apply carries one out, drawing the whole chain along. After
 * construction only flock and hasStepped change. A sheep keeps its place in flock for good, so
 * groups can hold indices instead of sheep.
 */
namespace Games.HungrySheep;

/// <summary>
/// The controller lower-cases these names to find the tile pictures, so renaming one changes the
/// picture it asks for.
/// </summary>
public enum TileType
{
    Dirt,
    Grass,
    Stump,
}

/// <summary>
/// The values index groups, so they have to run from 0 without gaps.
/// </summary>
public enum ColorType
{
    Red,
    Blue,
    Yellow,
    Green,
}

/// <param name="IsParent">Only a parent can be picked up.</param>
/// <param name="IndexInColorType">Its place in the chain of its colour.</param>
public readonly record struct Sheep(ColorType ColorType, bool IsParent, int TileIndex, int IndexInColorType = 0);

/// <summary>The head of a chain goes from one tile to the next.</summary>
public readonly record struct SheepStep(int From, int To)
{
    public override string ToString() => $"{From}>{To}";
}

/// <summary>Chains of sheep that follow their head, tile by tile, until all of them stand on grass.</summary>
public sealed class HungrySheepBoard : Board<SheepStep>
{
    private readonly int[][] groups;
    private Sheep[] flock;
    private bool hasStepped;

    public HungrySheepBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("maze"), cutsLongRows: true);
        Grid = codes.Grid;
        Tiles = [.. Grid.Cells.Select(cell => GetTileType(codes[cell]))];
        flock = ReadFlock(codes);
        groups =
        [
            .. from colour in Enum.GetValues<ColorType>()
            select Enumerable
                .Range(0, flock.Length)
                .Where(sheep => flock[sheep].ColorType == colour)
                .OrderBy(sheep => flock[sheep].IndexInColorType)
                .ToArray(),
        ];
    }

    public CellGrid Grid { get; }

    public IReadOnlyList<TileType> Tiles { get; }

    /// <summary>In the order of the question.</summary>
    public IReadOnlyList<Sheep> Flock => flock;

    public override bool IsSolved => hasStepped && Array.TrueForAll(flock, IsOnGrass);

    /// <summary>
    /// The last mark tells a start with all sheep on grass, which is not yet solved, from the same
    /// places reached by stepping.
    /// </summary>
    public override string Key => new([.. flock.Select(sheep => (char)sheep.TileIndex), IsSolved ? '!' : '?']);

    /// <summary>The places in <see cref="Flock"/> of one colour's sheep, from one end of their chain to the other.</summary>
    public IReadOnlyList<int> Group(ColorType colour) => groups[(int)colour];

    public bool IsOnGrass(Sheep sheep) => Tiles[sheep.TileIndex] == TileType.Grass;

    public Sheep? SheepAt(int tile)
    {
        foreach (var sheep in flock)
            if (sheep.TileIndex == tile)
                return sheep;
        return null;
    }

    /// <summary>
    /// The tail of a chain blocks its own head, although the tail would leave that tile in the same
    /// step.
    /// </summary>
    public bool IsPassable(int tile) => Tiles[tile] != TileType.Stump && SheepAt(tile) is null;

    /// <summary>The tiles that a head on this one may enter.</summary>
    public IEnumerable<int> GetCheckTargets(int tile)
    {
        foreach (var way in Ways.All)
            if (Grid.Next(tile, way) is { } next && IsPassable(next))
                yield return next;
    }

    public override IEnumerable<SheepStep> Moves() =>
        from sheep in flock
        where sheep.IsParent
        from target in GetCheckTargets(sheep.TileIndex)
        select new SheepStep(sheep.TileIndex, target);

    public override bool Apply(SheepStep move)
    {
        if (SheepAt(move.From) is not { } head || !GetCheckTargets(move.From).Contains(move.To))
            return false;
        var group = Group(head.ColorType);
        // The end that stands on move.From leads. A chain on tiles 5, 6, 7 goes to 4, 5, 6 by 5>4,
        // and to 6, 7, 8 by 7>8, where the group is walked in reverse.
        var isLedByFirst = flock[group[0]].TileIndex == move.From;
        var vacant = move.To;
        // Copy shares the array between boards, so it is replaced before it is written to;
        // otherwise the step would show in the copies too.
        flock = [.. flock];
        foreach (var sheep in isLedByFirst ? group : group.Reverse())
            (flock[sheep], vacant) = (flock[sheep] with { TileIndex = vacant }, flock[sheep].TileIndex);
        hasStepped = true;
        return true;
    }

    public override HungrySheepBoard Copy() => (HungrySheepBoard)MemberwiseClone();

    private static TileType GetTileType(string code) =>
        code.Where(IsTileLetter).ToList() switch
        {
            ['d'] => TileType.Dirt,
            ['w'] => TileType.Grass,
            ['s'] => TileType.Stump,
            _ => throw new FormatException($"The cell \"{code}\" needs exactly one of the letters d, w and s."),
        };

    private static Sheep[] ReadFlock(CellCodes codes)
    {
        List<Sheep> flock = [];
        foreach (var cell in codes.Grid.Cells)
        foreach (var mark in codes[cell].Where(mark => mark != ' ' && !IsTileLetter(mark)))
        {
            // A letter opens a new sheep, and a digit goes to the sheep read last. The code "wr2"
            // is a red lamb at place 2 on grass; in "wr12" the 2 overwrites the 1, so places end
            // at 9.
            if (!char.IsAsciiDigit(mark))
                flock.Add(new Sheep(GetColorType(mark), char.IsUpper(mark), cell));
            else if (flock.Count > 0)
                flock[^1] = flock[^1] with { IndexInColorType = mark - '0' };
        }
        return [.. flock];
    }

    private static bool IsTileLetter(char mark) => mark is 'd' or 'w' or 's';

    private static ColorType GetColorType(char mark) =>
        mark switch
        {
            'R' or 'r' => ColorType.Red,
            'B' or 'b' => ColorType.Blue,
            'Y' or 'y' => ColorType.Yellow,
            _ => ColorType.Green,
        };
}
