namespace Games.Puzzle;

/// <summary>A piece goes into a cell; without a cell, back to the tray. Both count from 1, and piece n belongs in cell n.</summary>
public readonly record struct PieceDrop(int Piece, int? Cell);

/// <summary>A frame with one or two empty cells, and the pieces on offer for them.</summary>
public class PuzzleBoard : Board<PieceDrop>
{
    /// <summary>For each filled cell its piece.</summary>
    private SortedDictionary<int, int> usePieces = [];
    private CellSet locked;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public PuzzleBoard(JsonMap question)
    {
        (int Side, string[] Keys, int[] WrongPieces) layout = question.Int("level") switch
        {
            5 or 10 or 30 => (2, ["ans1"], [5, 6, 7]),
            50 or 70 => (3, ["ans1", "ans2"], [10, 11, 12, 13]),
            var level => throw new FormatException($"There is no frame for level {level}."),
        };
        Grid = new CellGrid(layout.Side, layout.Side);
        NowAnswerArray = [.. layout.Keys.Select(key => question.Int(key))];
        if (NowAnswerArray.Distinct().Count(cell => cell >= 1 && cell <= Grid.Count) != layout.Keys.Length)
            throw new FormatException($"The missing cells must be different numbers from 1 to {Grid.Count}.");
        WrongPieces = layout.WrongPieces;
    }

    public CellGrid Grid { get; }

    /// <summary>The missing cells.</summary>
    public IReadOnlyList<int> NowAnswerArray { get; }

    public IReadOnlyList<int> WrongPieces { get; }

    public IEnumerable<int> Candidates => WrongPieces.Concat(NowAnswerArray);

    public bool IsFull => usePieces.Count == NowAnswerArray.Count;

    public override bool IsSolved => IsFull && usePieces.All(pair => pair.Key == pair.Value);

    public override string Key => $"{string.Concat(usePieces)} {locked}";

    public int? CellOf(int piece) => usePieces.Where(pair => pair.Value == piece).Select(pair => (int?)pair.Key).FirstOrDefault();

    /// <summary>The pieces that lie in another's cell.</summary>
    public IEnumerable<int> Misplaced => usePieces.Where(pair => pair.Key != pair.Value).Select(pair => pair.Value);

    public bool IsLocked(int piece) => locked.Has(piece);

    public override IEnumerable<PieceDrop> Moves() =>
        from cell in NowAnswerArray
        from piece in Candidates
        select new PieceDrop(piece, cell);

    public override bool Apply(PieceDrop move)
    {
        var from = CellOf(move.Piece);
        if (IsLocked(move.Piece) || move.Cell == from)
            return false;
        if (move.Cell is { } cell && !(NowAnswerArray.Contains(cell) && usePieces.TryAdd(cell, move.Piece)))
            return false;
        if (from is { } old)
            usePieces.Remove(old);
        return true;
    }

    /// <summary>After a wrong board: right pieces stay for good, the others leave.</summary>
    /// <returns>Those that left.</returns>
    public List<int> ResetIncorrectPieces()
    {
        var wrong = Misplaced.ToList();
        wrong.ForEach(piece => usePieces.Remove(CellOf(piece)!.Value));
        locked = usePieces.Values.Aggregate(locked, (pieces, piece) => pieces.With(piece));
        return wrong;
    }

    public override Board<PieceDrop> Copy()
    {
        var copy = (PuzzleBoard)MemberwiseClone();
        copy.usePieces = new(usePieces);
        return copy;
    }
}
