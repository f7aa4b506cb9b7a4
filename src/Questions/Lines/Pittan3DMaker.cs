/*
 * Makes puzzles in which the line drawing of a block of cubes has to be found on a lattice of
 * dots. Draw picks a block and a turn that fit the recipe, lets BlockDrawing turn them into lines,
 * and takes the placement nearest the middle of the lattice. GivenLines then chooses which of
 * these lines the child sees from the start. A null from Draw means that this draw is rejected.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit.Dots;
using Games.Kit.Solids;
using Games.Pittan3D;

namespace Brelvox.Questions.Lines;

/// <summary>How the block is to be drawn: as it stands still, from any side that the turntable shows, or tipped over in the mind.</summary>
public enum BlockView
{
    Still,
    Turned,
    Tipped,
}

public sealed record Pittan3DRecipe(int LeastCubes, int MostCubes, BlockView View, double GivenShare);

public sealed class Pittan3DMaker() : BoardMaker<Pittan3DRecipe>(new Pittan3DRules())
{
    public override int ThinkingSeconds => 12;

    protected override int MostTries => 2000;

    protected override IReadOnlyList<Stretch<Pittan3DRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(1, 1, BlockView.Still, 0.75)),
        new(2, 7, 3, 6, new(1, 3, BlockView.Still, 0.55)),
        new(8, 19, 6, 11, new(3, 4, BlockView.Still, 0.5)),
        new(20, 39, 6, 11, new(3, 4, BlockView.Turned, 0.5)),
        new(40, 59, 9, 16, new(4, 5, BlockView.Turned, 0.38)),
        new(60, 79, 14, 40, new(5, 5, BlockView.Turned, 0.22)),
        new(80, 100, 15, 40, new(5, 5, BlockView.Tipped, 0.15)),
    ];

    protected override JsonMap? Draw(Pittan3DRecipe recipe, Random random)
    {
        // A block's name starts with its number of cubes as one digit: '4' - '0' is 4, so a recipe
        // of 3 to 4 cubes keeps the names that begin with 3 or 4.
        var names = Blocks.Names.Where(name => name[0] - '0' >= recipe.LeastCubes && name[0] - '0' <= recipe.MostCubes).ToList();
        var name = random.OneOf(names);
        var turns = CubeTurn.All.Where(turn => ViewOf(turn) == recipe.View).ToList();
        var block = Blocks.Get(name).Turned(random.OneOf(turns));
        var drawing = BlockDrawing.Of(block);
        var places = Lattice.Placements(drawing, Lattice.Dots).ToList();
        // With a cube wholly hidden it would be the drawing of a smaller block.
        var hidesACube =
            block.Cubes.Count > 1
            && block.Cubes.Any(cube => BlockDrawing.Of(new CubeFigure(block.Cubes.Except([cube]))).SetEquals(drawing));
        // A drawing that fits nowhere on the lattice leaves places empty, and MinBy would then
        // return null.
        if (hidesACube || places.Count == 0)
            return null;

        var figure = places.MinBy(place => Vector2.Distance(Middle(place), Middle(Lattice.Lines)))!;
        var paper = LevelData.PaperAround(figure);
        // The rivals come from all views of the block, not just the one drawn, but only from
        // placements within the paper around the figure.
        var given = GivenLines.Choose(
            figure,
            BlockDrawing.OfAllViews(block).SelectMany(view => Lattice.Placements(view, paper)),
            recipe.GivenShare,
            random
        );
        // Each line takes seven entries: x, y and z of both ends, then 1 if it is given. Sorting
        // keeps the order independent of how the set is stored.
        return new JsonMap
        {
            ["is_new_json"] = true,
            ["is_rotating"] = recipe.View != BlockView.Still,
            ["block"] = name,
            ["line"] = figure
                .Order()
                .SelectMany(line =>
                    new object?[] { line.A.X, line.A.Y, line.A.Z, line.B.X, line.B.Y, line.B.Z, given.Contains(line) ? 1 : 0 }
                )
                .ToList(),
        };
    }

    /// <summary>
    /// Each line adds two ends, hence the division by twice the count. A corner where three lines
    /// meet weighs three times. An empty set would make Aggregate throw.
    /// </summary>
    private static Vector2 Middle(IReadOnlySet<DotLine> lines) =>
        lines.SelectMany(line => line.Ends).Select(Lattice.Place).Aggregate(Vector2.Add) / (lines.Count * 2);

    /// <summary>
    /// The order matters: the unturned block also has the same Up, so it must be caught before the
    /// test for Turned.
    /// </summary>
    private static BlockView ViewOf(CubeTurn turn) =>
        turn == CubeTurn.None ? BlockView.Still
        : turn.Up == CubeTurn.None.Up ? BlockView.Turned
        : BlockView.Tipped;
}
