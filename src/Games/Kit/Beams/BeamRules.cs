namespace Games.Kit.Beams;

/// <summary>The rules of a game on a <see cref="BeamBoard"/>. A move is the number of the tapped cell.</summary>
public abstract class BeamRules : BoardRules<int>
{
    public abstract override BeamBoard Read(JsonMap question);

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var routes = Read(question).Routes(limit);
        return routes.FewestTaps is { } taps ? Solution.Of(taps, routes.Positions) : null;
    }

    /// <summary>How the pieces stand at first makes no new puzzle, nor does it which of two lasers has which colour.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        string Numbered(IEnumerable<Laser> lasers)
        {
            var marks = board.Grid.Cells.Select(cell => board[cell] is null ? "." : "p").ToArray();
            foreach (var (number, laser) in lasers.Index())
                (marks[laser.Start], marks[laser.Goal]) = ($"{number}{laser.Heading.ToString()[0]}", $"{number}g");
            return MazeForm.Of(board.Grid.Cells.Select(cell => MazeForm.On(board.Grid, cell, marks[cell])), "URDL");
        }
        return new[] { Numbered(board.Lasers), Numbered(board.Lasers.Reverse()) }.Min(StringComparer.Ordinal)!;
    }
}
