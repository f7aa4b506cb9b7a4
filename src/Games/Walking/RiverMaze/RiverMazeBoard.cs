namespace Games.RiverMaze;

public readonly record struct TilePosition(int X, int Y)
{
    public override string ToString() => $"{X}-{Y}";
}

public enum TileTypes
{
    Empty,
    Floor,
    Switch,
    Start,
    Goal,
}

public enum RiverDirection
{
    Left,
    Right,
}

/// <summary>
/// Tiles joined by bridges (up and down, free both ways) and rivers (only with the flow).
/// The first arrival on a switch turns all rivers round. A move is a tap on a joined tile.
/// </summary>
public sealed class RiverMazeBoard : Board<TilePosition>
{
    private readonly ILookup<TilePosition, TilePosition> joined;
    private UInt128 pressed;

    public RiverMazeBoard(JsonMap question)
    {
        var rows = question.Texts("maze").ConvertAll(row => row.Split(','));
        if (rows.Count == 0)
            throw new FormatException("The question has no maze.");
        Columns = rows[0].Length;
        Tiles = rows.SelectMany((row, y) => row.Select((cell, x) => (Position: new TilePosition(x, y), Type: TypeOf(cell))))
            .ToDictionary(tile => tile.Position, tile => tile.Type);
        Paths = question.Texts("path").ConvertAll(ReadPath);
        joined = Paths
            .Concat(Paths.Select(path => (Start: path.End, End: path.Start)))
            .ToLookup(path => path.Start, path => path.End);
        var starts = Tiles.Where(tile => tile.Value == TileTypes.Start).ToList();
        Player = starts.Count > 0 ? starts[^1].Key : throw new FormatException("The maze has no start.");
    }

    private RiverMazeBoard(RiverMazeBoard from) =>
        (joined, pressed, Columns, Tiles, Paths, Player) = (
            from.joined,
            from.pressed,
            from.Columns,
            from.Tiles,
            from.Paths,
            from.Player
        );

    /// <summary>The number of tiles in the first row.</summary>
    public int Columns { get; }

    /// <summary>In reading order.</summary>
    public IReadOnlyDictionary<TilePosition, TileTypes> Tiles { get; }

    /// <summary>A river starts at its left end, a bridge at the end written second.</summary>
    public IReadOnlyList<(TilePosition Start, TilePosition End)> Paths { get; }

    public TilePosition Player { get; private set; }

    public RiverDirection Flow => UInt128.PopCount(pressed) % 2 == 0 ? RiverDirection.Right : RiverDirection.Left;

    public override bool IsSolved => Tiles[Player] == TileTypes.Goal;

    public override string Key => $"{Player}{pressed:x}";

    public bool AlreadyPushed(TilePosition tile) => (pressed & Bit(tile)) != 0;

    /// <summary>Can the character try to go there? Against the flow it will only try.</summary>
    public bool IsJoined(TilePosition target) =>
        target != Player && Tiles[Player] != TileTypes.Empty && joined[Player].Contains(target);

    public bool BackFlow(TilePosition target) => Flow == RiverDirection.Right ? target.X < Player.X : target.X > Player.X;

    public override IEnumerable<TilePosition> Moves() => joined[Player];

    public override bool Apply(TilePosition move)
    {
        if (!IsJoined(move) || BackFlow(move))
            return false;
        Player = move;
        if (Tiles[move] == TileTypes.Switch)
            pressed |= Bit(move);
        return true;
    }

    public override RiverMazeBoard Copy() => new(this);

    /// <summary>Paths name their ends by one digit each, so only the first ten rows and columns can be reached.</summary>
    private static UInt128 Bit(TilePosition tile) => UInt128.One << (tile.Y * 10 + tile.X);

    private static TileTypes TypeOf(string cell) =>
        cell switch
        {
            "n" => TileTypes.Floor,
            "w" => TileTypes.Switch,
            "s" => TileTypes.Start,
            "g" => TileTypes.Goal,
            _ => TileTypes.Empty,
        };

    private (TilePosition Start, TilePosition End) ReadPath(string text)
    {
        if (text.Length < 5)
            throw new FormatException($"\"{text}\" is no path.");
        var (first, second) = (new TilePosition(text[0] - '0', text[1] - '0'), new TilePosition(text[3] - '0', text[4] - '0'));
        if (!Tiles.ContainsKey(first) || !Tiles.ContainsKey(second))
            throw new FormatException($"The path \"{text}\" leaves the board.");
        return first.X >= second.X ? (second, first) : (first, second);
    }
}
