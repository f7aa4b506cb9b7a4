using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.Pieces;

/// <summary>A piece is laid on these squares; without any it goes back to the tray.</summary>
public readonly record struct Laying(int Piece, Polyomino? Place)
{
    public override string ToString() => $"{Piece}:{Place}";
}

/// <summary>Pieces that are laid on the free tiles of a board, and can be moved or taken back. The game says when that solves it.</summary>
public abstract class LayingBoard : Board<Laying>
{
    private readonly HashSet<Polyomino>?[] places;
    private Polyomino?[] laid;

    /// <exception cref="FormatException">There are no pieces.</exception>
    protected LayingBoard(CellGrid grid, IEnumerable<Dot> tiles, IReadOnlyList<Polyomino> pieces, Freedom freedom)
    {
        if (pieces.Count == 0)
            throw new FormatException("The question has no pieces.");
        (Grid, Tiles, Pieces, Freedom) = (grid, tiles.ToHashSet(), pieces, freedom);
        laid = new Polyomino?[pieces.Count];
        places = new HashSet<Polyomino>?[pieces.Count];
    }

    public CellGrid Grid { get; }

    /// <summary>The squares that a piece may cover.</summary>
    public IReadOnlySet<Dot> Tiles { get; }

    public IReadOnlyList<Polyomino> Pieces { get; }
    public Freedom Freedom { get; }

    public bool IsAllLaid => Array.TrueForAll(laid, place => place is not null);

    public IEnumerable<Dot> Covered => laid.SelectMany(place => place?.Squares ?? []);

    public override string Key => string.Join<Polyomino?>(';', laid);

    /// <summary>For <see cref="GameRules.Form"/>.</summary>
    public string FormOfPieces
    {
        get
        {
            var forms = Pieces.Select(piece => Forms.OfCells(piece.Squares.Select(at => (at.X, at.Y, ""))));
            return $"{string.Join(' ', forms.Order(StringComparer.Ordinal))} {Freedom}";
        }
    }

    public override IEnumerable<Laying> Moves() =>
        Enumerable.Range(0, Pieces.Count).SelectMany(piece => PlacesOf(piece).Select(place => new Laying(piece, place)));

    /// <summary>The tiles that the piece is leaving count as free.</summary>
    public bool CanDropCheck(int piece, Polyomino place) =>
        PlacesOf(piece).Contains(place)
        && !laid.Where((_, other) => other != piece).Any(other => other?.Squares.Any(place.Squares.Contains) == true);

    public bool IsLaid(int piece) => laid[piece] is not null;

    public bool IsSamePlace(Laying move) => Equals(laid[move.Piece], move.Place);

    public override bool Apply(Laying move)
    {
        if (IsSamePlace(move) || move.Place is { } place && !CanDropCheck(move.Piece, place))
            return false;
        laid = [.. laid];
        laid[move.Piece] = move.Place;
        return true;
    }

    public override LayingBoard Copy() => (LayingBoard)MemberwiseClone();

    /// <param name="mark">What the code of a piece's square begins with.</param>
    protected static List<Polyomino> ReadPieces(JsonMap question, char mark) =>
        CellCodes
            .RowLists(question, "blocks")
            .ConvertAll(rows => new Polyomino(
                CellCodes.ByCommas(rows, cutsLongRows: true).Squares(code => code.StartsWith(mark))
            ));

    /// <exception cref="FormatException">The question does not say whether pieces can be turned.</exception>
    protected static Freedom ReadFreedom(JsonMap question)
    {
        question.Require("rotatebutton");
        return (RotateButton)question.Int("rotatebutton") == RotateButton.None ? Freedom.Fixed : Freedom.Turns;
    }

    /// <summary>What else the game asks of a place on its tiles. It must not depend on the other pieces.</summary>
    protected virtual bool Allows(Polyomino place) => true;

    private HashSet<Polyomino> PlacesOf(int piece) =>
        places[piece] ??= [.. Pieces[piece].Placements(Tiles, Freedom).Where(Allows)];
}
