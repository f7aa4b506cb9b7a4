/*
 * Supplies the recipes and the rules for figures made of equal pieces, while the drawing itself is
 * done by DivisionMaker.
 */
using Games.DivideSame;

namespace Brelvox.Questions.Fitting;

/// <summary>
/// The rules passed here also steer the drawing: the base takes its lattice from them, and with it
/// the neighbours and turns of a piece.
/// </summary>
public sealed class DivideSameMaker() : DivisionMaker(new DivideSameRules())
{
    /// <summary>
    /// Pieces times Cells must leave room to spare in the tray, or too many draws fail. The fullest
    /// row takes 5 * 6 = 30 of 49 cells. Where the shape is first hidden after being shown, the
    /// number of pieces drops.
    /// </summary>
    protected override IReadOnlyList<Stretch<DivisionRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(Pieces: 2, Cells: 3, Tray: new(4, 3), Snugness: 2, ShowsShape: true)),
        new(2, 7, 2, 2, new(Pieces: 2, Cells: 4, Tray: new(5, 4), Snugness: 2, ShowsShape: true)),
        new(8, 14, 2, 2, new(Pieces: 2, Cells: 5, Tray: new(5, 4), Snugness: 4, ShowsShape: true)),
        new(15, 24, 3, 3, new(Pieces: 3, Cells: 4, Tray: new(5, 5), Snugness: 8, ShowsShape: true)),
        new(25, 28, 2, 2, new(Pieces: 2, Cells: 4, Tray: new(5, 5), Snugness: 3, ShowsShape: false)),
        new(29, 39, 3, 3, new(Pieces: 3, Cells: 5, Tray: new(6, 5), Snugness: 16, ShowsShape: true)),
        new(40, 49, 2, 2, new(Pieces: 2, Cells: 6, Tray: new(5, 5), Snugness: 12, ShowsShape: false)),
        new(50, 61, 4, 4, new(Pieces: 4, Cells: 5, Tray: new(6, 6), Snugness: 40, ShowsShape: true)),
        new(62, 73, 3, 3, new(Pieces: 3, Cells: 5, Tray: new(6, 6), Snugness: 20, ShowsShape: false)),
        new(74, 83, 5, 5, new(Pieces: 5, Cells: 6, Tray: new(7, 7), Snugness: 80, ShowsShape: true)),
        new(84, 92, 3, 3, new(Pieces: 3, Cells: 7, Tray: new(6, 6), Snugness: 40, ShowsShape: false)),
        new(93, 100, 4, 4, new(Pieces: 4, Cells: 6, Tray: new(7, 7), Snugness: 70, ShowsShape: false)),
    ];
}
