namespace Games.DoubleLaserBeam;

public sealed class DoubleLaserBeamRules : BoardRules<int>
{
    public override string Qtype => "doublelaserbeam";

    public override DoubleLaserBeamBoard Read(JsonMap question) => new(question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var search = new MirrorSearch(Read(question), limit);
        return search.FewestTaps is { } taps ? Solution.Of(taps, search.Positions) : null;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var taps = board.Solve() ?? [];
        if (question.Int("sortingnum") == 1 && !taps.SequenceEqual(board.Moves().Take(DoubleLaserBeamTutorial.Turns)))
            yield return "is not solved by turning its first two mirrors, as the tutorial says it is";
        foreach (var cell in taps)
            board.Apply(cell);
        var figures = board.Lasers.SelectMany(laser => new[] { laser.Beamer, laser.Goal });
        if (board.Lasers.Any(laser => board.Path(laser).Cells.SkipLast(1).Intersect(figures).Any()))
            yield return "needs a beam to pass through a figure, which a child would not expect";
    }

    /// <summary>How the mirrors stand at first makes no new puzzle, nor does it which laser has which colour.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        string Numbered(IEnumerable<Laser> lasers)
        {
            var marks = board.Grid.Cells.Select(cell => board[cell] is null ? "." : "m").ToArray();
            foreach (var (number, laser) in lasers.Index())
                (marks[laser.Beamer], marks[laser.Goal]) = ($"{number}{laser.Heading.ToString()[0]}", $"{number}g");
            return MazeForm.Of(board.Grid.Cells.Select(cell => MazeForm.On(board.Grid, cell, marks[cell])), "URDL");
        }
        return new[] { Numbered(board.Lasers), Numbered(board.Lasers.Reverse()) }.Min(StringComparer.Ordinal)!;
    }
}
