using Games.Kit.Paths;

namespace Games.ConnectInOrder;

/// <summary>
/// A loose bead doesn't show its group. So each number looks for any bead with the number before it,
/// and a question is fair only when all such ways put every bead into its own group.
/// </summary>
public sealed class ConnectInOrderRules : ManyPathsRules
{
    private const int ProofLimit = 2000;

    public override string Qtype => "connectinorder";

    /// <summary>One stroke threads several beads.</summary>
    protected override double QuickestPath => 0.75;

    public override string Form(JsonMap question)
    {
        var (grid, nodes) = LevelData.Read(question);
        return Forms.OfCells(grid.Cells.Select(cell => (grid.Column(cell), grid.Row(cell), $"{nodes[cell].Number}")));
    }

    public override ErrandPuzzle Read(JsonMap question) => Puzzle(LevelData.Read(question), keepsGroups: true);

    public override IEnumerable<string> Check(JsonMap question)
    {
        var mixed = Puzzle(LevelData.Read(question), keepsGroups: false);
        if (mixed.Find(ProofLimit) is not null || mixed.WasCutOff)
            yield return "may have a threading that looks right and is refused";
    }

    protected override IEnumerable<int> AsDrawn(int[] path) => Enumerable.Reverse(path);

    private static ErrandPuzzle Puzzle(LevelData level, bool keepsGroups)
    {
        var (grid, nodes) = level;
        var errands =
            from cell in grid.Cells
            where nodes[cell].Number > 1
            orderby nodes[cell].Number
            select new Errand(cell, [.. grid.Cells.Where(before => nodes[before].Number == nodes[cell].Number - 1)]);
        return new(grid, [.. errands])
        {
            Accepts = paths => paths.TrueForAll(path => nodes[path[0]].Group == nodes[path[^1]].Group) == keepsGroups,
        };
    }
}
