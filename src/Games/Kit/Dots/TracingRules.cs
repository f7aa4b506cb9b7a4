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

    /// <summary>Grows with the lines to draw, and with how little help the given ones are.</summary>
    protected virtual double Effort(JsonMap question, TracingBoard board) =>
        board.RemainingLines * (1 + (double)board.RemainingLines / Math.Max(1, board.Figure.Count));
}
