namespace Games.Archery;

/// <summary>A piece is carried; null stands for the palette.</summary>
public readonly record struct Placing(Piece Piece, int? To, int? From = null)
{
    public override string ToString() => $"{Piece}@{To}";
}

/// <summary>A square board on which all pieces must be placed so that their volley bursts every balloon but the good ones.</summary>
public class ArcheryBoard : Board<Placing>
{
    /// <summary>A burst good balloon counts for more than any arrow can gain.</summary>
    private const int LostGoodBalloon = 100;

    private Piece?[] pieces;

    /// <param name="arrows">Null where they never run out, and every free cell needs one.</param>
    /// <exception cref="FormatException">The cells are no square of an allowed size, or the pieces have no room.</exception>
    public ArcheryBoard(IReadOnlyList<Spot> spots, int? arrows, int bombs = 0, int smallestSide = 5)
    {
        Grid = CellGrid.Square(spots.Count, smallestSide, 7);
        (Spots, Arrows, Bombs) = (spots, arrows, bombs);
        pieces = new Piece?[spots.Count];
        if (arrows < 0 || bombs < 0 || arrows + bombs > With(Ground.Free).Count())
            throw new FormatException($"The board has no room for {arrows} arrows and {bombs} bombs.");
    }

    public CellGrid Grid { get; }
    public IReadOnlyList<Spot> Spots { get; }
    public int? Arrows { get; }
    public int Bombs { get; }

    /// <summary>The ways in which arrows can be had.</summary>
    public virtual IReadOnlyList<Piece> Aims => Pieces.FourArrows;

    public int? ArrowsLeft => Arrows - pieces.Count(piece => piece is not (null or Piece.Bomb));

    public int BombsLeft => Bombs - pieces.Count(piece => piece == Piece.Bomb);

    /// <summary>Nothing is left to place.</summary>
    public bool IsComplete => Arrows is null ? !EmptyCells.Any() : ArrowsLeft == 0 && BombsLeft == 0;

    public override bool IsSolved => IsComplete && HitsMissing() == 0;

    public override string Key => string.Join(',', pieces);

    private IEnumerable<int> EmptyCells => With(Ground.Free).Where(cell => pieces[cell] is null);

    public Piece? this[int cell] => pieces[cell];

    /// <summary>A count that a question must have.</summary>
    /// <exception cref="FormatException">It is missing, or no number.</exception>
    public static int Count(JsonMap question, string key) =>
        question.Int(key, -1) is var count and >= 0 ? count : throw new FormatException($"The question has no \"{key}\".");

    public IEnumerable<int> With(Ground ground) => Grid.Cells.Where(cell => Spots[cell].Ground == ground);

    public bool HasInStock(Piece piece) =>
        piece == Piece.Bomb ? BombsLeft > 0 : ArrowsLeft is null or > 0 && Aims.Contains(piece);

    public bool IsNearBomb(int cell) =>
        Grid.Around(cell).Any(near => Spots[near].Ground == Ground.Bomb || pieces[near] == Piece.Bomb);

    public Volley Shoot() => new(Grid, Spots, pieces);

    /// <summary>How far the pieces as they stand are from clearing the board.</summary>
    public int HitsMissing()
    {
        var volley = Shoot();
        return With(Ground.Balloon).Sum(cell => Math.Max(0, Spots[cell].Hp - volley.HitsOn(cell)))
            + With(Ground.GoodBalloon).Count(cell => volley.HitsOn(cell) > 0) * LostGoodBalloon;
    }

    public override IEnumerable<Placing> Moves() =>
        from piece in Aims.Append(Piece.Bomb)
        where HasInStock(piece)
        from cell in EmptyCells
        select new Placing(piece, cell);

    /// <summary>A piece that lies on the cell already goes back to the stock.</summary>
    public override bool Apply(Placing move)
    {
        var isAtHand = move.From is { } lifted ? pieces[lifted] == move.Piece : HasInStock(move.Piece);
        if (!isAtHand || move.From == move.To || move.To is { } target && Spots[target].Ground != Ground.Free)
            return false;
        if (move.From is { } from)
            pieces[from] = null;
        if (move.To is { } to)
            pieces[to] = move.Piece;
        return true;
    }

    public override ArcheryBoard Copy()
    {
        var copy = (ArcheryBoard)MemberwiseClone();
        copy.pieces = [.. pieces];
        return copy;
    }

    /// <summary>Looks for places for all pieces, as if none had been placed yet.</summary>
    public virtual Found<Placing> Explore(int limit) => new CoverSearch(this, limit).Run();

    public override IReadOnlyList<Placing>? Solve(int limit = 200_000) => Explore(limit).Way;
}
