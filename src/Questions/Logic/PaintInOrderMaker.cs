/*
 * Makes a picture by playing its solution forward. Surround finds places on the border for the
 * rollers, and Draw shuffles them, which sets the order in which they paint. Each roller colours
 * the line before it, so where two lines cross the later colour shows. The question holds the
 * finished picture, and the starting floor as well if the recipe has cells painted beforehand.
 * PaintRollerMaker takes its places from Surround too.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.PaintInOrder;

namespace Brelvox.Questions.Logic;

/// <param name="Drains">Cells that take no paint.</param>
/// <param name="Painted">Cells that have a colour from the start.</param>
public sealed record PaintInOrderRecipe(int Side, int Rollers, int Diagonals = 0, int Drains = 0, int Painted = 0);

/// <summary>Sets rollers around the floor and lets them roll in an order drawn by lot; what they leave is the picture.</summary>
public sealed class PaintInOrderMaker() : BoardMaker<PaintInOrderRecipe>(new PaintInOrderRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<PaintInOrderRecipe>> Stretches { get; } =
    [
        Numbers(1, 2, new(5, 2)),
        Numbers(3, 9, new(5, 3)),
        Numbers(10, 12, new(5, 2, Diagonals: 1)),
        Numbers(13, 14, new(5, 3, Diagonals: 1)),
        Numbers(15, 19, new(5, 3, Diagonals: 1), blindPresses: 20),
        Numbers(20, 22, new(5, 4, Drains: 1), blindPresses: 100),
        Numbers(23, 25, new(5, 4, Painted: 2), blindPresses: 100),
        Numbers(26, 39, new(5, 4, Diagonals: 1), blindPresses: 100),
        Numbers(40, 54, new(6, 5, Diagonals: 1, Drains: 1)),
        Numbers(55, 69, new(6, 6, Diagonals: 2, Painted: 2)),
        Numbers(70, 84, new(7, 7, Diagonals: 2, Drains: 2)),
        Numbers(85, 100, new(7, 8, Diagonals: 3, Drains: 2, Painted: 3)),
    ];

    /// <summary>Rollers on the border, the diagonal ones first. No two share a place or a line.</summary>
    /// <returns>Null when there was no room for all.</returns>
    public static List<(int Cell, Heading Heading)>? Surround(CellGrid grid, int count, int diagonals, Random random)
    {
        var places = (
            from cell in grid.Cells
            where Heading.IsBorder(grid, cell)
            from heading in Heading.All
            where heading.Across(grid, cell).Length >= 2
            select (Cell: cell, Heading: heading)
        ).ToArray();
        random.Shuffle(places);
        var rollers = new List<(int Cell, Heading Heading)>();
        // False sorts before true, so diagonals come first, and the sort keeps the shuffled order
        // within both groups.
        foreach (var (cell, heading) in places.OrderBy(place => !place.Heading.IsDiagonal))
        {
            var line = heading.Across(grid, cell);
            // Diagonals are taken until their quota is full, then straight rollers up to the whole
            // count; where a diagonal finds no room, a straight one makes up for it. Two lines may
            // cross in one cell, but lines that have two or more in common are refused.
            if (
                rollers.Count < (heading.IsDiagonal ? diagonals : count)
                && rollers.TrueForAll(other =>
                    other.Cell != cell && other.Heading.Across(grid, other.Cell).Intersect(line).Count() < 2
                )
            )
                rollers.Add((cell, heading));
        }
        return rollers.Count == count ? rollers : null;
    }

    protected override JsonMap? Draw(PaintInOrderRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        if (Surround(grid, recipe.Rollers, recipe.Diagonals, random)?.ToArray() is not { } rollers)
            return null;
        random.Shuffle(rollers);
        var colours = PaintInOrderBoard.ColourLetters.ToCharArray();
        random.Shuffle(colours);
        var first = grid.Cells.Select(cell => Heading.IsBorder(grid, cell) ? "n" : "Pw").ToArray();
        var crossed = rollers.SelectMany(roller => roller.Heading.Across(grid, roller.Cell)).Distinct().ToArray();
        // GetItems may pick a cell twice, so the recipe's number is an upper limit. Drains are
        // drawn from the rollers' lines, where they leave a gap in the paint.
        foreach (var cell in random.GetItems(crossed, recipe.Drains))
            first[cell] = "Pn";
        // Drains no longer hold Pw, so none of them gets a colour here.
        foreach (var cell in random.GetItems(grid.Cells.Where(cell => first[cell] == "Pw").ToArray(), recipe.Painted))
            first[cell] = $"P{random.OneOf(colours)}";

        var picture = first.ToArray();
        // If the first roller is A and the second B, the panel where they cross ends as B. A drain
        // keeps its code however many rollers pass.
        foreach (var (turn, (cell, heading)) in rollers.Index())
        {
            // Colours differ as long as they last; rollers after that repeat one at random.
            var colour = colours[turn < colours.Length ? turn : random.Next(colours.Length)];
            first[cell] = picture[cell] = $"R{colour}{heading.Digit}";
            foreach (var panel in heading.Across(grid, cell).Where(panel => picture[panel] != "Pn"))
                picture[panel] = $"P{colour}";
        }
        List<object?> Rows(string[] codes) => [.. codes.Chunk(recipe.Side).Select(row => string.Join(',', row))];
        return new JsonMap { ["blocks"] = Rows(picture), ["first_blocks"] = recipe.Painted > 0 ? Rows(first) : [] };
    }

    /// <summary>
    /// The roller count fills both values after the range, so they follow the recipe.
    /// </summary>
    private static Stretch<PaintInOrderRecipe> Numbers(int first, int last, PaintInOrderRecipe recipe, int blindPresses = 0) =>
        new(first, last, recipe.Rollers, recipe.Rollers, recipe) { FewestBlindPresses = blindPresses };
}
