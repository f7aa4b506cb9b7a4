using Games.Kit.Polyominoes;

namespace Games.DivideBlockKaizen;

public sealed class DivideBlockKaizenRules : GameRules
{
    public override string Qtype => "divideblockkaizen";

    /// <summary>Each place where the shape fits into the figure is a turn that the child may take.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var division = DivideSameBoard.ReadDivision(question);
        var places = DivideSameBoard.ReadShape(question).Placements(division.Figure.Squares.ToHashSet(), Freedom.Turns);
        return Solution.Of(division.Pieces, places.Count());
    }

    /// <summary>Only the stored division is accepted, so there must be no other that a child could mean.</summary>
    public override IEnumerable<string> Check(JsonMap question)
    {
        var division = DivideSameBoard.ReadDivision(question);
        var shape = DivideSameBoard.ReadShape(question);
        if (!division.Pieces.All(piece => piece.IsLike(shape, Freedom.Turns)))
            yield return "has a piece of another shape";
        else if (division.Into(shape).Skip(1).Any())
            yield return "can be divided in another way";
        else if (!question.Flag("show_correct") && division.IntoAnyShape().Skip(1).Any())
            yield return "can be divided into another shape";
    }

    public override string Form(JsonMap question) =>
        Forms.OfCells(DivideSameBoard.ReadDivision(question).Figure.Squares.Select(at => (at.X, at.Y, "")));
}
