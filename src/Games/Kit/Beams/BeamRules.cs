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

    /// <summary>How the pieces stand at first makes no new puzzle.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        string What(int cell) =>
            cell == board.Start ? board.Heading.ToString()[..1]
            : cell == board.Goal ? "g"
            : board[cell] is null ? "."
            : "p";
        return MazeForm.Of(board.Grid.Cells.Select(cell => MazeForm.On(board.Grid, cell, What(cell))), "URDL");
    }
}
