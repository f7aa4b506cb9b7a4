namespace Games.RiverMaze;

public sealed class RiverMazeRules : BoardRules<TilePosition>
{
    public override string Qtype => "rivermaze";

    public override RiverMazeBoard Read(JsonMap question) => new(question);

    /// <summary>Rivers begin by flowing to the right, so only top and bottom may change places: rows and columns are swapped for the mirror.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var tiles = board.Tiles.Select(tile => (2 * tile.Key.Y, 2 * tile.Key.X, $"{tile.Value}"));
        var paths = board.Paths.Select(path => (path.Start.Y + path.End.Y, path.Start.X + path.End.X, "path"));
        return Forms.OfCells(tiles.Concat(paths), Symmetry.Mirror);
    }
}
