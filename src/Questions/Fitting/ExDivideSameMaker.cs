/*
 * Supplies wider trays and its own rules to DivisionMaker, which draws the figures of equal
 * pieces.
 */
using Games.ExDivideSame;

namespace Brelvox.Questions.Fitting;

/// <summary>
/// The base reads its lattice from the rules as DivideSameRules, so the rules given here have to be
/// of that type or derive from it.
/// </summary>
public sealed class ExDivideSameMaker() : DivisionMaker(new ExDivideSameRules())
{
    /// <summary>
    /// Trays are about twice as wide as they are tall and stay emptier than half: the fullest row
    /// takes 3 * 7 = 21 of 50 cells. A larger Snugness makes Copies compare more places for each
    /// further piece.
    /// </summary>
    protected override IReadOnlyList<Stretch<DivisionRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(Pieces: 2, Cells: 3, Tray: new(6, 3), Snugness: 1, ShowsShape: true)),
        new(2, 5, 2, 2, new(Pieces: 2, Cells: 4, Tray: new(7, 3), Snugness: 1, ShowsShape: true)),
        new(6, 14, 2, 2, new(Pieces: 2, Cells: 5, Tray: new(8, 4), Snugness: 2, ShowsShape: true)),
        new(15, 24, 3, 3, new(Pieces: 3, Cells: 4, Tray: new(8, 4), Snugness: 4, ShowsShape: true)),
        new(25, 29, 2, 2, new(Pieces: 2, Cells: 5, Tray: new(8, 4), Snugness: 2, ShowsShape: false)),
        new(30, 41, 3, 3, new(Pieces: 3, Cells: 5, Tray: new(9, 4), Snugness: 10, ShowsShape: true)),
        new(42, 49, 2, 2, new(Pieces: 2, Cells: 6, Tray: new(9, 4), Snugness: 6, ShowsShape: false)),
        new(50, 63, 3, 3, new(Pieces: 3, Cells: 7, Tray: new(10, 5), Snugness: 30, ShowsShape: true)),
        new(64, 75, 2, 2, new(Pieces: 2, Cells: 8, Tray: new(10, 5), Snugness: 20, ShowsShape: false)),
        new(76, 87, 3, 3, new(Pieces: 3, Cells: 6, Tray: new(10, 5), Snugness: 20, ShowsShape: false)),
        new(88, 100, 3, 3, new(Pieces: 3, Cells: 8, Tray: new(11, 6), Snugness: 50, ShowsShape: false)),
    ];
}
