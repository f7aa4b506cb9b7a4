using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.FixTheHoles;

/// <summary>A piece is laid on these squares; without any it goes back to the tray.</summary>
public readonly record struct Laying(int Piece, Polyomino? Place)
{
    public override string ToString() => $"{Piece}:{Place}";
}

/// <summary>A lawn with holes, and pieces that must all lie on it and leave no hole open.</summary>
public sealed class FixTheHolesBoard : Board<Laying>
{
    private const int NoRotateButton = 1;

    private Polyomino?[] laid;

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FixTheHolesBoard(JsonMap question)
    {
        var codes = CellCodes.ByCommas(question.Texts("board"));
        Grid = codes.Grid;
        Tiles = codes.Squares(code => !code.Contains('0')).ToHashSet();
        Holes = codes.Squares(code => code.Contains('h')).ToHashSet();
        Pieces = CellCodes
            .RowLists(question, "blocks")
            .ConvertAll(rows => new Polyomino(CellCodes.ByCommas(rows).Squares(code => code.StartsWith('b'))));
        if (Pieces.Count == 0)
            throw new FormatException("The question has no pieces.");
        Freedom = question.Int("rotatebutton") == NoRotateButton ? Freedom.Fixed : Freedom.Turns;
        laid = new Polyomino?[Pieces.Count];
    }

    public CellGrid Grid { get; }

    /// <summary>With the holes.</summary>
    public IReadOnlySet<Dot> Tiles { get; }

    public IReadOnlySet<Dot> Holes { get; }
    public IReadOnlyList<Polyomino> Pieces { get; }
    public Freedom Freedom { get; }

    public bool IsAllLaid => Array.TrueForAll(laid, place => place is not null);

    public IEnumerable<Dot> OpenHoles => Holes.Except(laid.SelectMany(place => place?.Squares ?? []));

    public override bool IsSolved => IsAllLaid && !OpenHoles.Any();

    public override string Key => string.Join<Polyomino?>(';', laid);

    /// <summary>Each says where every piece lies.</summary>
    public IEnumerable<Polyomino[]> Ways() => Tiling.All(Tiles, Pieces, Freedom, Holes);

    public override IEnumerable<Laying> Moves() =>
        Pieces.SelectMany((piece, index) => piece.Placements(Tiles, Freedom).Select(place => new Laying(index, place)));

    /// <summary>The tiles that the piece is leaving count as free.</summary>
    public bool CanDropCheck(int piece, Polyomino place) =>
        place.FitsIn(Tiles)
        && Pieces[piece].IsLike(place, Freedom)
        && !laid.Where((_, other) => other != piece).Any(other => other?.Squares.Intersect(place.Squares).Any() == true);

    public bool IsSamePlace(Laying move) => Equals(laid[move.Piece], move.Place);

    public override bool Apply(Laying move)
    {
        if (IsSamePlace(move) || move.Place is { } place && !CanDropCheck(move.Piece, place))
            return false;
        laid = [.. laid];
        laid[move.Piece] = move.Place;
        return true;
    }

    public override Board<Laying> Copy() => (FixTheHolesBoard)MemberwiseClone();
}
