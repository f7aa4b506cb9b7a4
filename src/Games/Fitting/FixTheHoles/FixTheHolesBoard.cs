using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Games.FixTheHoles;

/// <summary>A lawn with holes, and pieces that must all lie on it and leave no hole open.</summary>
public sealed class FixTheHolesBoard : LayingBoard
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public FixTheHolesBoard(JsonMap question)
        : this(question, CellCodes.ByCommas(question.Texts("board"))) { }

    private FixTheHolesBoard(JsonMap question, CellCodes codes)
        : base(codes.Grid, codes.Squares(code => !code.Contains('0')), ReadPieces(question, 'b'), ReadFreedom(question)) =>
        Holes = codes.Squares(code => code.Contains('h')).ToHashSet();

    public IReadOnlySet<Dot> Holes { get; }

    public IEnumerable<Dot> OpenHoles => Holes.Except(Covered);

    public override bool IsSolved => IsAllLaid && !OpenHoles.Any();

    /// <summary>Each says where every piece lies.</summary>
    public IEnumerable<Polyomino[]> Ways() => Tiling.All(Tiles, Pieces, Freedom, Holes);
}
