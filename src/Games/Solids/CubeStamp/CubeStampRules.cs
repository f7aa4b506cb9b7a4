namespace Games.CubeStamp;

public sealed class CubeStampRules : BoardRules<Direction>
{
    public override string Qtype => "cubestamp";

    public override CubeStampBoard Read(JsonMap question) => new(question);

    /// <summary>Hard is a long way past many tiles that it doesn't use, and a stamp whose turn counts.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = Read(question);
        if (board.Solve(limit) is not { } way)
            return null;
        var unused = board.Standing.Count - way.Count;
        return new Solution([.. way.Select(move => $"{move}")], way.Count * Math.Log2(2 + unused) * (board.IsJuji ? 1 : 2));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.Solve()?.Count is { } moves && moves != board.MaxMoveCount)
            yield return $"takes {moves} moves, not {board.MaxMoveCount}";
    }
}
