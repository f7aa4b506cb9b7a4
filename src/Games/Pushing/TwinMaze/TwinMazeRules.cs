namespace Games.TwinMaze;

public sealed class TwinMazeRules : BoardRules<Direction>
{
    public override string Qtype => "twinmaze";

    public override TwinMazeBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var mazes = Read(question).Mazes;
        if (mazes.Count is < 2 or > 4)
            yield return "needs two to four mazes";
        if (mazes.Any(maze => maze.Starts != 1))
            yield return "needs one start in each maze";
    }
}
