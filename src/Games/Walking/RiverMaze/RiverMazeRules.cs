namespace Games.RiverMaze;

public sealed class RiverMazeRules : BoardRules<TilePosition>
{
    public override string Qtype => "rivermaze";

    public override RiverMazeBoard Read(JsonMap question) => new(question);
}
