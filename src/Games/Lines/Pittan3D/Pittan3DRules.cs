/*
 * Turns a question into a board through LevelData, and gives the rules that judge such questions.
 * Form reduces a figure's six turns to one text. Copies and Check lay the drawn views of the
 * level's block on its paper.
 */
using Games.Kit.Dots;
using Games.Pittan;

namespace Games.Pittan3D;

public sealed class Pittan3DRules : FigureCopyRules
{
    public override string Qtype => "pittan3d";

    public override TracingBoard Read(JsonMap question) => new LevelData(question).NewBoard();

    /// <summary>The slanted paper comes back onto itself after each sixth of a turn.</summary>
    public override string Form(JsonMap question)
    {
        static Dot InHalfSteps(Dot dot) => new(Lattice.Column(dot), (int)(Lattice.Place(dot).Y * 2));
        List<List<(int X, int Y, string What)>> poses =
        [
            [.. CellsOf(Read(question), InHalfSteps)],
        ];
        // Y in half steps keeps a sixth of a turn in whole numbers: (1, 1) goes to (0, 2), then to
        // (-1, 1). The halving is exact while X and Y are both even or both odd, which the turn
        // preserves.
        while (poses.Count < 6)
            poses.Add(poses[^1].ConvertAll(cell => ((cell.X - cell.Y) / 2, (cell.X * 3 + cell.Y) / 2, cell.What)));
        // The least text by ordinal order stands for the six, whichever turn the question came in.
        return poses.Select(pose => Forms.OfCells(pose, Symmetry.Mirror)).Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<HashSet<DotLine>> Copies(JsonMap question)
    {
        var level = new LevelData(question);
        return BlockDrawing.OfAllViews(Blocks.Get(level.block)).SelectMany(view => Lattice.Placements(view, level.Paper));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = new LevelData(question);
        if (!Blocks.Names.Contains(level.block))
            yield return $"names the unknown block \"{level.block}\"";
        var figure = level.NewBoard().Figure.Keys;
        // Without rotation the figure must equal a placement of the one view that BlockDrawing.Of
        // gives.
        if (
            !level.is_rotating
            && !Lattice.Placements(BlockDrawing.Of(Blocks.Get(level.block)), level.Paper).Any(copy => copy.SetEquals(figure))
        )
            yield return "asks for a side of its block that is never shown";
        foreach (var problem in base.Check(question))
            yield return problem;
    }
}
