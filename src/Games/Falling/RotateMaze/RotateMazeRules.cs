namespace Games.RotateMaze;

public sealed class RotateMazeRules : BoardRules<Door>
{
    private const int FramesToRest = 90;

    public override string Qtype => "rotatemaze";

    public override SectorBoard Read(JsonMap question) => new(new RingMaze(question));

    public override IEnumerable<string> Check(JsonMap question)
    {
        var maze = new RingMaze(question);
        if (maze.Rings[^1].Arcs.Count != 2 || question.Texts("holes")[^1].Contains(','))
            yield return "needs one hole in the outermost ring, neither the first nor the last";
        if (maze.CorridorOf(default(RollingBall).After(FramesToRest, maze, turn: 0).Position) > 0)
            yield return "lets the ball fall out of the hub before the child has begun";
        if (!maze.Rings.SelectMany(ring => ring.SavePoints).All(maze.HasRoomAt))
            yield return "has a save point in a wall";
    }
}
