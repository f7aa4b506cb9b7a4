/*
 * Finds faults in a sheep question and reduces it to a form without the details that mean nothing.
 * Both jobs read the question into a board and go through the flock chain by chain, one chain to a
 * colour.
 */
namespace Games.HungrySheep;

public sealed class HungrySheepRules : BoardRules<SheepStep>
{
    /// <summary>The name of the question in which the parents bounce until one is picked up.</summary>
    public const string Tutorial = "hungrysheep0101";

    public override string Qtype => "hungrysheep";

    public override HungrySheepBoard Read(JsonMap question) => new(question);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        // All is true of an empty flock too, so a question without sheep is reported here.
        if (board.Flock.All(board.IsOnGrass))
            yield return "begins with all sheep on grass";
        foreach (var chain in Chains(board))
        {
            // The two ends are skipped, so a chain of one or two sheep passes whatever it holds.
            if (chain.Skip(1).SkipLast(1).Any(sheep => sheep.IsParent))
                yield return "has a parent in the middle of a chain";
            if (
                chain.Zip(chain.Skip(1)).Any(pair => !board.Grid.Neighbours(pair.First.TileIndex).Contains(pair.Second.TileIndex))
            )
                yield return "has a torn chain";
        }
    }

    /// <summary>Which colour a chain has, and from which end it is numbered, means nothing.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        var grid = board.Grid;
        var tiles = grid.Cells.Select(cell => MazeForm.On(grid, cell, $"{board.Tiles[cell]}{board.SheepAt(cell)?.IsParent}"));
        // A link is the sum of its two tiles' columns and rows: (1, 2) and (2, 2) give (3, 4) from
        // either end. Colour is left out, so neither matters.
        var links =
            from chain in Chains(board)
            from pair in chain.Zip(chain.Skip(1), (one, other) => (One: one.TileIndex, Other: other.TileIndex))
            select (grid.Column(pair.One) + grid.Column(pair.Other), grid.Row(pair.One) + grid.Row(pair.Other), "link");
        return MazeForm.Of(tiles.Concat(links));
    }

    private static IEnumerable<List<Sheep>> Chains(HungrySheepBoard board) =>
        Enum.GetValues<ColorType>().Select(colour => board.Group(colour).Select(sheep => board.Flock[sheep]).ToList());
}
