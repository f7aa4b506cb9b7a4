namespace Games.Kit.Dots;

/// <summary>The rules of a game on a <see cref="TracingBoard"/>. Only one figure is accepted, so what the child sees must leave no other.</summary>
public abstract class TracingRules : GameRules
{
    /// <exception cref="FormatException">The question cannot be read.</exception>
    public abstract TracingBoard Read(JsonMap question);

    public override Solution Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        return new Solution([.. board.Solve().Select(line => line.ToString())], Effort(question, board));
    }

    /// <summary>The figure's dots and lines for <see cref="Forms.OfCells"/>, at doubled coordinates.</summary>
    /// <param name="place">Null: a dot's column and row.</param>
    protected static IEnumerable<(int X, int Y, string What)> CellsOf(TracingBoard board, Func<Dot, Dot>? place = null)
    {
        var lines = board.Figure.ToDictionary(line => line.Key.Map(place ?? (dot => dot)), line => line.Value);
        var dots = lines.Keys.SelectMany(line => line.Ends).Distinct().Select(dot => (dot.X * 2, dot.Y * 2, "."));
        return dots.Concat(lines.Select(line => (line.Key.A.X + line.Key.B.X, line.Key.A.Y + line.Key.B.Y, $"{line.Value}")));
    }

    /// <summary>Grows with the lines to draw, and with how little help the given ones are.</summary>
    protected virtual double Effort(JsonMap question, TracingBoard board) =>
        board.RemainingLines * (1 + (double)board.RemainingLines / Math.Max(1, board.Figure.Count));
}
