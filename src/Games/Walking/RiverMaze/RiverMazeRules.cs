using Games.Tiles;

namespace Games.RiverMaze;

public sealed class RiverMazeRules : BoardRules<TilePosition>
{
    public override string Qtype => "rivermaze";

    public override RiverMazeBoard Read(JsonMap question) => new(question);

    /// <summary>Rivers begin by flowing to the right, so only top and bottom may change places: rows and columns are swapped for the mirror.</summary>
    public override string Form(JsonMap question) =>
        Forms.OfCells(Read(question).Map.Parts().Select(part => (part.Y, part.X, part.What)), Symmetry.Mirror);
}
