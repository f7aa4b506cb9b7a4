namespace Games.Bomb2nd;

/// <summary>A walker picks up the bombs it steps on, and spends one for each crate that it walks into.</summary>
public sealed class Bomb2ndBoard : PadBoard
{
    private readonly CellCodes codes;
    private CellSet visited;

    public Bomb2ndBoard(JsonMap question)
    {
        codes = CellCodes.ByCommas(WithWallsOnTheRight(question.Texts("maze")));
        Walls = new EdgeWalls(codes);
        CurrentTile = codes.Last("start", code => code.Contains('P'));
        CurrentGoal = codes.Last("goal", code => code.Contains('G'));
    }

    public CellGrid Grid => codes.Grid;

    public EdgeWalls Walls { get; }

    public int CurrentTile { get; private set; }

    public int CurrentGoal { get; }

    public int BombCount { get; private set; }

    /// <summary>Null before the first step.</summary>
    public Direction? LastMove { get; private set; }

    public override bool IsSolved => CurrentTile == CurrentGoal;

    public override string Key => $"{CurrentTile} {visited}";

    /// <summary>This game's questions write "|" in the cell to the right of the wall; the kit reads it in the cell to the left.</summary>
    public static IEnumerable<string> WithWallsOnTheRight(IEnumerable<string> rows) =>
        from row in rows
        let cells = row.Split(',')
        select string.Join(
            ',',
            cells.Select((code, x) => code.Replace("|", "") + (x + 1 < cells.Length && cells[x + 1].Contains('|') ? "|" : ""))
        );

    /// <summary>One lies there still.</summary>
    public bool HasBomb(int tile) => codes.Has(tile, 'a') && !visited.Has(tile);

    /// <summary>One stands there still.</summary>
    public bool HasCrate(int tile) => codes.Has(tile, 'A') && !visited.Has(tile);

    public override bool Apply(Direction move)
    {
        if (Walls.Through(CurrentTile, move) is not { } next || HasCrate(next) && BombCount == 0)
            return false;
        if (HasCrate(next))
            BombCount--;
        if (HasBomb(next))
            BombCount++;
        if (HasCrate(next) || HasBomb(next))
            visited = visited.With(next);
        CurrentTile = next;
        LastMove = move;
        return true;
    }
}
