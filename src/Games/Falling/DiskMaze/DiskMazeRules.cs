using Games.RotateMaze;

namespace Games.DiskMaze;

public sealed class DiskMazeRules : BoardRules<Door>
{
    /// <summary>A finger leads a fish along its lane and through the next opening.</summary>
    private const double SecondsPerOpening = 1.2;

    public override string Qtype => "diskmaze";

    public override SectorBoard Read(JsonMap question) => new Disk(question).Sectors;

    public override BlindChild Blind(JsonMap question) => BlindChild.On(Read(question), SecondsPerOpening);

    public override string Form(JsonMap question) => RotateMazeRules.FormOfRings(question);
}
