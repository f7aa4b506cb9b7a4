/*
 * Makes sliding puzzles on square ice floors. IceMaker holds what its makers share: the search
 * settings, the placing of start and goal, and the test for a twist. IceFloorMaker adds walls
 * between cells, and its Write moves each of them to the notation of the question, where a cell
 * carries the walls on its upper and left sides.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.IceFloor;
using Games.Kit;

namespace Brelvox.Questions.Falling;

/// <param name="Twists">Slides of more than one cell that end before the rim.</param>
public sealed record IceRecipe(int Size, int Obstacles, int Twists) : MazeRecipe(Twists);

public abstract class IceMaker(IceRules rules) : MazeMaker<IceRecipe, IceBoard>(rules)
{
    public override int ThinkingSeconds => 9;

    protected override int Choice => 1;

    protected override int MostChanges => 1500;

    protected static MazeSketch StartAndGoal(IceRecipe recipe, Random random) =>
        new MazeSketch(new CellGrid(recipe.Size, recipe.Size)).Scatter("P", 1, random).Scatter("G", 1, random);

    protected override bool IsTwist(IceBoard before, Direction way, IceBoard after) =>
        before.Slide(before.Player, way).Steps > 1 && after.Grid.Next(after.Player, way) != null;
}

public sealed class IceFloorMaker() : IceMaker(new IceFloorRules())
{
    protected override IReadOnlyList<Stretch<IceRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(4, 1, 1)),
        new(2, 7, 2, 3, new(4, 3, 1)),
        new(8, 14, 4, 5, new(4, 4, 2)),
        new(15, 29, 4, 6, new(6, 9, 3)) { FewestBlindPresses = 80 },
        new(30, 49, 6, 8, new(6, 12, 4)) { FewestBlindPresses = 80 },
        new(50, 66, 8, 10, new(8, 19, 5)) { FewestBlindPresses = 80 },
        new(67, 83, 10, 13, new(8, 23, 7)),
        new(84, 100, 14, 17, new(8, 25, 9)),
    ];

    protected override MazeSketch[] Sketch(IceRecipe recipe, Random random) =>
        [StartAndGoal(recipe, random).ScatterWalls(recipe.Obstacles, random)];

    /// <summary>A sketch notes a wall in the cell before it, a question in the cell behind it.</summary>
    protected override JsonMap Write(MazeSketch[] floors)
    {
        var (sketch, grid) = (floors[0], floors[0].Grid);
        var walls = new EdgeWalls(CellCodes.ByCommas(sketch.Rows().Cast<string>()));
        // Called for one column and one row beyond the grid, which carry the right and lower rim.
        // A floor of size 4 is written as 5 rows of 5 codes, with a blank in the last corner.
        string Code(int column, int row)
        {
            if (grid.At(column, row) is not { } cell)
                return column < grid.Columns ? "_"
                    : row < grid.Rows ? "|"
                    : " ";
            // Null means that no step leads that way. Blocked above gives "_", blocked on the left
            // "|", and both together "L".
            var wall = (walls.Through(cell, Direction.Up), walls.Through(cell, Direction.Left)) switch
            {
                (null, null) => "L",
                (null, _) => "_",
                (_, null) => "|",
                _ => "",
            };
            // The wall comes before the thing, as in "|G" for a goal with a wall on its left.
            // Padding turns an empty code into a blank.
            return (wall + sketch[cell]).PadRight(1);
        }
        object Row(int row) => string.Join(',', Enumerable.Range(0, grid.Columns + 1).Select(column => Code(column, row)));
        return new() { ["puzzle"] = Enumerable.Range(0, grid.Rows + 1).Select(Row).ToList<object?>() };
    }
}
