/*
 * Supplies the table of field sizes and the ExSquarePuzzle rules, and leaves the drawing to
 * FieldMaker.
 */
using Games.ExSquarePuzzle;

namespace Brelvox.Questions.Fitting;

public sealed class ExSquarePuzzleMaker() : FieldMaker(new ExSquarePuzzleRules())
{
    /// <summary>
    /// Holes is an upper bound, since FieldMaker may pick one cell twice. Hidden must stay below
    /// the number of beds: the last row leaves at least 44 cells, so five beds of up to 10, and a
    /// sixth is needed to hide five.
    /// </summary>
    protected override IReadOnlyList<Stretch<FieldRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(Side: 3, Largest: 6, Holes: 0, Hidden: 0)),
        new(2, 4, 3, 4, new(Side: 3, Largest: 4, Holes: 1, Hidden: 0)),
        new(5, 8, 2, 4, new(Side: 3, Largest: 6, Holes: 0, Hidden: 1)),
        new(9, 14, 3, 4, new(Side: 3, Largest: 4, Holes: 1, Hidden: 1)),
        new(15, 26, 4, 6, new(Side: 4, Largest: 6, Holes: 2, Hidden: 1)),
        new(27, 38, 4, 6, new(Side: 4, Largest: 6, Holes: 1, Hidden: 2)),
        new(39, 49, 5, 8, new(Side: 5, Largest: 8, Holes: 3, Hidden: 2)),
        new(50, 62, 6, 8, new(Side: 5, Largest: 8, Holes: 2, Hidden: 3)),
        new(63, 76, 7, 10, new(Side: 6, Largest: 9, Holes: 4, Hidden: 3)),
        new(77, 88, 8, 11, new(Side: 6, Largest: 9, Holes: 3, Hidden: 4)),
        new(89, 100, 9, 13, new(Side: 7, Largest: 10, Holes: 5, Hidden: 5)),
    ];
}
