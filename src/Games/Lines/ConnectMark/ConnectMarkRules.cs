using Games.Kit.Dots;
using Games.Kit.Paths;

namespace Games.ConnectMark;

/// <summary>The solver joins the first and the last dot of each mark: the shipped questions have only pairs.</summary>
public sealed class ConnectMarkRules : ManyPathsRules
{
    public override string Qtype => "connectmark";

    /// <summary>A dot is written as the distance to its mate, so that other colours make no other question.</summary>
    public override string Form(JsonMap question)
    {
        var board = new ConnectMarkQuestion(question);
        static int Span(Dot one, Dot other) => (one.X - other.X) * (one.X - other.X) + (one.Y - other.Y) * (one.Y - other.Y);
        var spans = board.Mates.SelectMany(mates => mates, (mates, dot) => (dot, Span(mates[0], mates[^1]))).ToDictionary();
        return Forms.OfCells(board.mark.Keys.Select(dot => (dot.X, dot.Y, $"{spans.GetValueOrDefault(dot)}")));
    }

    public override ErrandPuzzle Read(JsonMap question)
    {
        var board = new ConnectMarkQuestion(question);
        var grid = new CellGrid(board.yokoSize, board.tateSize);
        int Cell(Dot dot) => grid.At(dot.X, dot.Y)!.Value;
        return new(grid, [.. board.Mates.Select(mates => new Errand(Cell(mates[0]), [Cell(mates[^1])]))]);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        if (new ConnectMarkQuestion(question).Mates.Any(mates => mates.Length != 2))
            yield return "has mittens that are no pair";
    }
}
