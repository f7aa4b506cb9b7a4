/*
 * Supplies the recipes for a square-filling game, while the base class FieldMaker does the
 * drawing. The stretches cover the numbers 1 to 100 without gap or overlap.
 */
using Games.SquarePuzzle;

namespace Brelvox.Questions.Fitting;

public sealed class SquarePuzzleMaker() : FieldMaker(new SquarePuzzleRules())
{
    /// <summary>
    /// Difficulty does not rise in every value at once: at 25 the side falls from 4 back to 3, just
    /// where Hidden first leaves 0.
    /// </summary>
    protected override IReadOnlyList<Stretch<FieldRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(Side: 3, Largest: 6, Holes: 0, Hidden: 0)),
        new(2, 8, 3, 4, new(Side: 3, Largest: 6, Holes: 0, Hidden: 0)),
        new(9, 11, 3, 4, new(Side: 3, Largest: 4, Holes: 1, Hidden: 0)),
        new(12, 24, 4, 6, new(Side: 4, Largest: 6, Holes: 0, Hidden: 0)),
        new(25, 27, 3, 4, new(Side: 3, Largest: 4, Holes: 0, Hidden: 1)),
        new(28, 36, 4, 6, new(Side: 4, Largest: 6, Holes: 1, Hidden: 1)),
        new(37, 49, 6, 8, new(Side: 5, Largest: 8, Holes: 0, Hidden: 0)),
        new(50, 62, 6, 8, new(Side: 5, Largest: 8, Holes: 1, Hidden: 2)),
        new(63, 76, 7, 10, new(Side: 6, Largest: 9, Holes: 0, Hidden: 1)),
        new(77, 88, 8, 10, new(Side: 6, Largest: 9, Holes: 2, Hidden: 3)),
        new(89, 100, 9, 13, new(Side: 7, Largest: 10, Holes: 1, Hidden: 3)),
    ];
}
