/*
 * Draws a lawn with holes, water and plain tiles, and the pieces that cover the holes. Draw has
 * TouchingPieces lay the pieces first and derives the board from what they cover, so a solution is
 * known from the start. Each piece is then turned if the recipe has a button for it. The question
 * is read back through FixTheHolesBoard and dropped when it is solved without turning or has too
 * many solutions.
 */
using Brelvox.Engine.Storage;
using Games.FixTheHoles;
using Games.Kit;
using Games.Kit.Polyominoes;
using Games.Pieces;

namespace Brelvox.Questions.Fitting;

/// <param name="Sizes">The squares of each piece.</param>
/// <param name="Plain">Covered tiles that are no holes.</param>
/// <param name="Spare">Tiles that stay uncovered; the rest of the board is water.</param>
public sealed record LawnRecipe(int Side, int[] Sizes, RotateButton Button, int Plain, int Spare);

/// <summary>Lays pieces on a lawn and digs holes below them. Where pieces turn, they cannot all be laid as they come.</summary>
public sealed class FixTheHolesMaker() : BoardMaker<LawnRecipe>(new FixTheHolesRules())
{
    /// <summary>
    /// A third way refuses the board; a second is still accepted.
    /// </summary>
    private const int MostWays = 2;

    public override int ThinkingSeconds => 12;

    /// <summary>
    /// Spare must not exceed the squares that the pieces leave free, or cutting the range in Draw
    /// throws. The last row covers 25 of 36 squares, keeps 2 of the other 11 and turns 9 into
    /// water.
    /// </summary>
    protected override IReadOnlyList<Stretch<LawnRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, [3], RotateButton.None, Plain: 0, Spare: 6)),
        new(2, 4, 2, 2, new(3, [2, 3], RotateButton.None, Plain: 0, Spare: 4)),
        new(5, 7, 2, 2, new(3, [3, 3], RotateButton.None, Plain: 2, Spare: 3)),
        new(8, 8, 1, 1, new(3, [4], RotateButton.Pulses, Plain: 0, Spare: 5)),
        new(9, 14, 2, 2, new(3, [3, 3], RotateButton.Pulses, Plain: 1, Spare: 2)),
        new(15, 29, 2, 2, new(4, [4, 4], RotateButton.Turns, Plain: 3, Spare: 6)),
        new(30, 49, 3, 3, new(4, [3, 4, 4], RotateButton.Turns, Plain: 3, Spare: 3)),
        new(50, 69, 4, 4, new(5, [3, 4, 4, 4], RotateButton.Turns, Plain: 3, Spare: 5)),
        new(70, 89, 5, 5, new(5, [3, 3, 4, 4, 5], RotateButton.Turns, Plain: 3, Spare: 2)),
        new(90, 100, 6, 6, new(6, [3, 4, 4, 4, 5, 5], RotateButton.Turns, Plain: 2, Spare: 2)),
    ];

    protected override JsonMap? Draw(LawnRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        if (TouchingPieces.Lay(grid, recipe.Sizes, random) is not { } places)
            return null;
        var covered = places.SelectMany(place => place.Squares).ToArray();
        var others = grid.Squares().Except(covered).ToArray();
        random.Shuffle(covered);
        random.Shuffle(others);
        // Keeps the order of the blocks from following the order in which they were laid.
        random.Shuffle(places);
        // The first Plain covered squares stay ordinary tiles and the rest become holes: 25
        // covered squares with Plain 2 give 23 holes.
        var (holes, water) = (covered[recipe.Plain..], others[recipe.Spare..]);
        // This query is lazy and rolls the dice as it is read. It is read once, for the blocks; a
        // second reading would turn the pieces differently.
        var pieces = places.Select(place => place.Turned(recipe.Button == RotateButton.None ? 0 : random.Next(4)));
        var question = new JsonMap
        {
            ["board"] = SquareRows.Of(
                grid,
                square =>
                    holes.Contains(square) ? "h"
                    : water.Contains(square) ? "0"
                    : "1"
            ),
            ["blocks"] = pieces
                .Select(object? (piece) => SquareRows.Of(piece.Box, square => piece.Squares.Contains(square) ? "b" : "1"))
                .ToList(),
            ["rotatebutton"] = (int)recipe.Button,
        };
        var board = new FixTheHolesBoard(question);
        // Tries the pieces exactly as they are handed out. Without a button that is the intended
        // solution, so the test is left out there.
        var needsNoTurn =
            recipe.Button != RotateButton.None && Tiling.All(board.Tiles, board.Pieces, Freedom.Fixed, board.Holes).Any();
        return needsNoTurn || board.Ways().Skip(MostWays).Any() ? null : question;
    }
}
