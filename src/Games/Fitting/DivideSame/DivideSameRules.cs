using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.DivideSame;

public class DivideSameRules : GameRules
{
    public override string Qtype => "dividesame";

    public virtual Lattice Lattice => Lattice.Squares;

    /// <summary>Each place where a piece fits into the figure is a turn that the child may take.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var division = DivideSameBoard.ReadBlocksInfo(question, Lattice);
        var room = division.Figure.Squares.ToHashSet();
        return Solution.Of(division.Pieces, Lattice.Placements(division.Pieces[0], room, Freedom.TurnsAndFlips).Count());
    }

    /// <summary>Only the stored division is accepted, so it must be the only one that fits what the card shows, flipped pieces included.</summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var division = DivideSameBoard.ReadBlocksInfo(question, Lattice);
        var hint = DivideSameBoard.ReadHint(question);
        var shape = Lattice.Form(hint ?? division.Pieces[0]);
        if (division.Pieces.Any(piece => Lattice.Form(piece) != shape))
            yield return "has a piece of another shape";
        else if (division.Pieces[0].Squares.Count == 1)
            yield return "has pieces of one cell";
        else if ((hint is null ? division.IntoAnyShape() : division.Into(hint)).Take(2).Count() != 1)
            yield return "can be divided in another way";
    }

    public override string Form(JsonMap question) => Lattice.Form(DivideSameBoard.ReadBlocksInfo(question, Lattice).Figure);
}
