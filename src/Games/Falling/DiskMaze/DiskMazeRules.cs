using Games.RotateMaze;

namespace Games.DiskMaze;

public sealed class DiskMazeRules : BoardRules<Door>
{
    public override string Qtype => "diskmaze";

    public override SectorBoard Read(JsonMap question) => new Disk(question).Sectors;

    public override string Form(JsonMap question) => RotateMazeRules.FormOfRings(question);
}
