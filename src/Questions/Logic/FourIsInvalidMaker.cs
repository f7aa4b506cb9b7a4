/*
 * Draws square boards with two kinds of mark and some holes. Draw seeds a few random marks, lets
 * the solver complete them, and then digs holes in random order, undoing each one that makes the
 * filling ambiguous or, for easier recipes, makes the search try things out. The board works on
 * the same cells array that Draw writes to, so a hole dug in the array is at once seen by the
 * board and by FillSearch. Only the numbers 0, 1 and 2 leave the method.
 */
using Brelvox.Engine.Storage;
using Games.FourIsInvalid;
using Games.Kit;

namespace Brelvox.Questions.Logic;

/// <param name="ThinksAhead">Forced marks need not be enough to fill it.</param>
public sealed record BoxRecipe(int Side, int Holes, bool ThinksAhead);

/// <summary>Fills a box, and then takes marks out for as long as there is only one way to put them back.</summary>
public sealed class FourIsInvalidMaker() : BoardMaker<BoxRecipe>(new FourIsInvalidRules())
{
    public override int ThinkingSeconds => 14;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<BoxRecipe>> Stretches { get; } =
    [
        Numbers(1, 2, side: 4, holes: 1),
        Numbers(3, 7, side: 4, holes: 2),
        Numbers(8, 14, side: 4, holes: 3),
        Numbers(15, 22, side: 4, holes: 6, blindPresses: 71),
        Numbers(23, 32, side: 4, holes: 7, blindPresses: 103),
        Numbers(33, 49, side: 5, holes: 8, blindPresses: 125),
        Numbers(50, 66, side: 5, holes: 9, thinksAhead: true),
        Numbers(67, 84, side: 5, holes: 11, thinksAhead: true),
        Numbers(85, 100, side: 6, holes: 14, thinksAhead: true),
    ];

    protected override JsonMap? Draw(BoxRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var cells = new Status[grid.Count];
        var board = new FourIsInvalidBoard(grid, cells);
        var order = grid.Cells.ToArray();
        random.Shuffle(order);
        // A third of the cells, rounded down, is seeded: 5 of 16 at side 4, 8 of 25 at side 5. The
        // solver may find no filling for these, and then the draw is given up.
        foreach (var cell in order.Take(grid.Count / 3))
            board.Apply(new MarkMove(Statuses.Dropped[random.Next(2)], cell));
        if (board.Solve(SearchLimit) is not { } filling)
            return null;
        foreach (var move in filling)
            board.Apply(move);

        random.Shuffle(order);
        // The holes are counted anew before each cell, so a mark that was put back does not count
        // towards the recipe.
        foreach (var cell in order.TakeWhile(_ => board.Holes.Count() < recipe.Holes))
        {
            var mark = cells[cell];
            cells[cell] = Status.Hole;
            // Two solutions suffice to show that a filling is not the only one. That is refused
            // for every recipe, while trials are refused only where ThinksAhead is false.
            var search = new FillSearch(board, 2);
            if (search.Solutions > 1 || search.Trials > 0 && !recipe.ThinksAhead)
                cells[cell] = mark;
        }
        // The search prefers O, so the lot says which shape is written as which.
        var asCross = random.Next(2) == 0 ? Status.Batsu : Status.Maru;
        // The shape drawn as asCross is written 1 and the other 2, for the whole board alike. A
        // hole has no shape and becomes 0.
        var rows = cells
            .Select(status => Code(status, asCross))
            .Chunk(recipe.Side)
            .Select(row => (object?)string.Join(',', row))
            .ToList();
        return new JsonMap { ["board"] = new List<object?> { rows } };
    }

    private static int Code(Status status, Status asCross) =>
        status.Shape() switch
        {
            null => 0,
            var shape when shape == asCross => 1,
            _ => 2,
        };

    /// <summary>
    /// The holes serve as both counts of the stretch and as the recipe's target, so the three
    /// cannot drift apart.
    /// </summary>
    private static Stretch<BoxRecipe> Numbers(
        int first,
        int last,
        int side,
        int holes,
        bool thinksAhead = false,
        int blindPresses = 0
    ) => new(first, last, holes, holes, new(side, holes, thinksAhead)) { FewestBlindPresses = blindPresses };
}
