using Games.RotateMaze;

namespace Games.DiskMaze;

public sealed class DiskMazeRules : BoardRules<Door>
{
    /// <summary>A finger leads a fish along its lane and through the next opening.</summary>
    private const double SecondsPerOpening = 1.2;

    public override string Qtype => "diskmaze";

    public override SectorBoard Read(JsonMap question) => new Disk(question).Sectors;

    public override BlindChild Blind(JsonMap question)
    {
        var disk = new Disk(question);
        return BlindChild.On(disk.Sectors.Showing(disk.Shown), SecondsPerOpening);
    }

    public override string Form(JsonMap question) => RotateMazeRules.FormOfRings(question);
}
