/*
 * Makes mazes with pairs of doors in the outer edge, kept apart from the maze while it is being
 * changed. Sketch gives both sketches in a fixed order, maze first and doors second, and Change
 * and Write rely on that order. Only Write brings them together, as extra letters on the cells of
 * the top row and left column.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.OppositeMaze;

namespace Brelvox.Questions.Walking;

/// <param name="Doors">Pairs of them.</param>
/// <param name="Twists">Moves through a door.</param>
public sealed record OppositeMazeRecipe(int Size, int Doors, int Walls, int Twists) : MazeRecipe(Twists);

/// <summary>The second sketch holds the doors: its upper row stands for the maze's columns, its lower row for the maze's rows.</summary>
public sealed class OppositeMazeMaker() : MazeMaker<OppositeMazeRecipe, OppositeMazeBoard>(new OppositeMazeRules())
{
    /// <summary>One change in so many moves a pair of doors.</summary>
    private const int DoorChanges = 6;

    public override int ThinkingSeconds => 6;

    protected override int Choice => 1;

    /// <summary>
    /// A maze has one door slot for each column and each row, so Doors has to stay within twice
    /// Size: the last recipe fills 8 of 18 slots.
    /// </summary>
    protected override IReadOnlyList<Stretch<OppositeMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 1, 3, 1)),
        new(2, 6, 3, 5, new(3, 1, 4, 1)),
        new(7, 14, 5, 7, new(4, 2, 10, 2)),
        new(15, 29, 7, 10, new(5, 3, 18, 2)),
        new(30, 49, 10, 14, new(6, 4, 28, 3)),
        new(50, 69, 14, 18, new(7, 5, 39, 3)),
        new(70, 87, 18, 22, new(8, 6, 52, 4)),
        new(88, 100, 22, 27, new(9, 8, 68, 5)),
    ];

    protected override MazeSketch[] Sketch(OppositeMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("s", 1, random)
                .Scatter("g", 1, random)
                .ScatterWalls(recipe.Walls, random),
            new MazeSketch(new CellGrid(recipe.Size, 2)).Scatter("door", recipe.Doors, random),
        ];

    protected override void Change(MazeSketch[] floors, Random random) =>
        floors[random.Next(DoorChanges) == 0 ? 1 : 0].Stir(random);

    protected override JsonMap Write(MazeSketch[] floors)
    {
        // The maze is copied because the letters are appended to its cells; without the copy they
        // would stay in the sketch and pile up with each further call.
        var (maze, doors) = (floors[0].Copy(), floors[1]);
        var size = maze.Grid.Columns;
        for (var line = 0; line < size; line++)
        {
            // With size 3, a door in slot 1 adds "t" to cell 1, at the top of the middle column. A
            // door in slot 5, which is 3 + 2, adds "l" to cell 6, at the left of the last row.
            // Cell 0 can get both.
            maze[line] += doors[line] == "" ? "" : "t";
            maze[line * size] += doors[size + line] == "" ? "" : "l";
        }
        return new() { ["maze"] = maze.Rows() };
    }

    protected override bool IsTwist(OppositeMazeBoard before, Direction way, OppositeMazeBoard after) =>
        before.IsPhantom(before.Player, way);
}
