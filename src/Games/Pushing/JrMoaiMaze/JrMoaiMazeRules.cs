using Games.MoaiMaze;

namespace Games.JrMoaiMaze;

public sealed class JrMoaiMazeRules : MoaiMazeRules
{
    public override string Qtype => "jrmoaimaze";

    public override GameKind Kind => GameKind.Junior;

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (
            board.Walls.Steps(board.Player, cell => cell == board.GoalPos, cell => board.SearchMoai(cell) is not null) is not null
        )
            yield return "needs no push";
    }
}
