/*
 * Draws boards with an exit, moles and rocks, and sets the number of holes the player gets to the
 * fewest that Tunnels finds. Draw puts the pieces one by one on free ground in a single array of
 * values, then hands the finished board to the search. It returns null if a piece finds no place
 * or the search finds no answer.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Logic;
using Games.MoguraRescue;

namespace Brelvox.Questions.Logic;

public sealed record MoguraRescueRecipe(int Side, int Moles, int Rocks = 0);

public sealed class MoguraRescueMaker() : BoardMaker<MoguraRescueRecipe>(new MoguraRescueRules())
{
    protected override IReadOnlyList<Stretch<MoguraRescueRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(3, 1)),
        new(2, 4, 1, 3, new(3, 2)),
        new(5, 9, 2, 4, new(4, 2)),
        new(10, 14, 3, 4, new(4, 2, Rocks: 2)),
        new(15, 29, 3, 5, new(4, 4, Rocks: 1)),
        new(30, 44, 4, 6, new(5, 4, Rocks: 1)),
        new(45, 59, 5, 8, new(6, 5, Rocks: 2)),
        new(60, 79, 7, 10, new(7, 6, Rocks: 4)),
        new(80, 100, 9, 13, new(8, 7, Rocks: 6)),
    ];

    protected override JsonMap? Draw(MoguraRescueRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var values = new int[grid.Count];
        // Next stays below Side, so the exit lies in the first row. The untouched zeros of the
        // array have to count as ground.
        values[random.Next(recipe.Side)] = MoguraRescueBoard.Exit;
        bool IsGround(int cell) => values[cell] == MoguraRescueBoard.Ground;
        // Moles go first because they need ground on all sides, their neighbours included. Rocks
        // need only a free cell and may end up beside a mole or the exit.
        foreach (
            var thing in Enumerable
                .Repeat(MoguraRescueBoard.Mole, recipe.Moles)
                .Concat(Enumerable.Repeat(MoguraRescueBoard.Rock, recipe.Rocks))
        )
        {
            // Moles side by side would be one mole.
            int[] free =
            [
                .. grid.Cells.Where(cell =>
                    IsGround(cell) && (thing == MoguraRescueBoard.Rock || grid.Neighbours(cell).All(IsGround))
                ),
            ];
            if (free.Length == 0)
                return null;
            values[random.OneOf(free)] = thing;
        }
        // The 1 only fills the place of the hole count while the board is searched. The count
        // found replaces it below.
        var board = new MoguraRescueBoard(NumberBoard.Write(grid, values, 1));
        return Tunnels.Fewest(board) is { } holes ? NumberBoard.Write(grid, values, holes.Count) : null;
    }
}
