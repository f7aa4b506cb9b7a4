/*
 * Builds the boards of a jigsaw game in which a few pieces wait in the tray. The recipe for a
 * question number fixes the level and the tray size, and Draw then gives the cells their sides one
 * after the other. LookUp turns each finished set of sides into a piece key and a number of turns,
 * which is how the question names it.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.SimplePuzzle;

namespace Brelvox.Questions.Fitting;

/// <param name="Waiting">Pieces in the tray.</param>
public sealed record JigsawRecipe(int Level, int Waiting);

/// <summary>Gives each inner edge a tab to one side or the other, and looks the pieces up.</summary>
public sealed class SimplePuzzleMaker() : BoardMaker<JigsawRecipe>(new SimplePuzzleRules())
{
    public override int ThinkingSeconds => 12;

    protected override IReadOnlyList<Stretch<JigsawRecipe>> Stretches { get; } =
    [
        Numbers(1, 1, level: 0, waiting: 1),
        Numbers(2, 2, level: 10, waiting: 2),
        Numbers(3, 3, level: 10, waiting: 3),
        Numbers(4, 4, level: 20, waiting: 4),
        Numbers(5, 10, level: 30, waiting: 2),
        Numbers(11, 19, level: 30, waiting: 3),
        Numbers(20, 31, level: 30, waiting: 4),
        Numbers(32, 44, level: 40, waiting: 5),
        Numbers(45, 57, level: 40, waiting: 6),
        Numbers(58, 69, level: 40, waiting: 7),
        Numbers(70, 79, level: 40, waiting: 9),
        Numbers(80, 100, level: 50, waiting: 8),
    ];

    /// <summary>
    /// "set" counts the pieces that do not wait: 16 cells with 3 waiting give 13.
    /// </summary>
    protected override JsonMap Draw(JigsawRecipe recipe, Random random)
    {
        var length = SimplePuzzleSize.Of(recipe.Level).Length;
        var grid = new CellGrid(length, length);
        var pieces = new Sides[grid.Count];
        foreach (var cell in grid.Cells)
        {
            int Cut(Direction way) => grid.Next(cell, way) is null ? 0 : random.Next(2) * 2 - 1;
            // Takes the negative of the side that the neighbour already has, so a 1 there becomes
            // -1 here. The left and upper neighbours must therefore be filled before this cell.
            int Meet(Direction way) => grid.Next(cell, way) is { } next ? -pieces[next][way.Opposite()] : 0;
            // Cut draws 1 or -1 for an inner edge, and the rim gets 0.
            pieces[cell] = new Sides(Meet(Direction.Left), Meet(Direction.Up), Cut(Direction.Right), Cut(Direction.Down));
        }
        var found = Array.ConvertAll(pieces, LookUp);
        return new JsonMap
        {
            ["level"] = recipe.Level,
            ["set"] = grid.Count - recipe.Waiting,
            ["piece"] = found.Select(piece => (object?)piece.Key).ToList(),
            ["pt"] = found.Select(piece => (object?)piece.Turn).ToList(),
        };
    }

    /// <summary>
    /// The tray size is both the fewest and the most moves, so a stretch accepts a single move
    /// count.
    /// </summary>
    private static Stretch<JigsawRecipe> Numbers(int first, int last, int level, int waiting) =>
        new(first, last, waiting, waiting, new(level, waiting));

    /// <summary>
    /// The lowest index wins, then the smallest turn, so a piece that looks the same after a turn
    /// has one answer. First throws if no shape fits.
    /// </summary>
    private static (long Key, long Turn) LookUp(Sides sides) =>
        (
            from shape in Sides.PieceInfo.Index()
            from turn in Enumerable.Range(0, 4)
            where shape.Item.Turned(turn) == sides
            select (shape.Index, turn)
        ).First();
}
