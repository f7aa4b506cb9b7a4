namespace Games.DisappearMaze;

public sealed class DisappearMazeRules : BoardRules<Direction>
{
    public override string Qtype => "disappearmaze";

    public override DisappearMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        var way = board.Solve() ?? [];
        if (!way.Any(step => board.Apply(step) && board.TypeOf(board.Player) == TileType.Secret))
            yield return "needs no X-ray";
    }

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("maze"));
}
