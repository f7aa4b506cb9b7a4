/*
 * Draws mazes of several floors joined by stairs. Sketch scatters start, goal, stairs up and walls
 * over one sketch for each floor, the lowest first; Write adds the stairs down and makes the
 * question, and IsTwist tells a change of floor by comparing the boards before and after a step.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.KaidanMaze;
using Games.Kit;

namespace Brelvox.Questions.Climbing;

/// <param name="Stairs">Between two floors.</param>
/// <param name="Walls">On each floor.</param>
/// <param name="Twists">Changes of floor.</param>
public sealed record KaidanMazeRecipe(int Size, int Floors, int Stairs, int Walls, int Twists) : MazeRecipe(Twists)
{
    /// <summary>Floors of start and goal; by chance where none are given.</summary>
    public (int Start, int Goal)? Ends { get; init; }
}

/// <summary>A sketch holds only the stairs up. The stairs down are written above them.</summary>
public sealed class KaidanMazeMaker() : MazeMaker<KaidanMazeRecipe, KaidanMazeBoard>(new KaidanMazeRules())
{
    protected override int MostTries => 256;

    protected override int Choice => 1;

    /// <summary>
    /// The recipe for 9 to 14 has 3 by 3 cells, 2 floors, 2 stairs, 4 walls and 2 changes of floor;
    /// with both ends on floor 0 the way goes up and comes down again.
    /// </summary>
    protected override IReadOnlyList<Stretch<KaidanMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(2, 2, 1, 0, 1) { Ends = (0, 1) }),
        new(2, 3, 3, 4, new(2, 2, 1, 1, 1) { Ends = (1, 0) }),
        new(4, 8, 4, 6, new(3, 2, 2, 3, 1)),
        new(9, 14, 5, 8, new(3, 2, 2, 4, 2) { Ends = (0, 0) }),
        new(15, 29, 8, 11, new(4, 2, 3, 9, 2)),
        new(30, 49, 11, 15, new(4, 3, 3, 9, 3)),
        new(50, 69, 15, 19, new(5, 3, 4, 17, 4)),
        new(70, 87, 19, 24, new(5, 4, 4, 17, 5)),
        new(88, 100, 24, 30, new(6, 4, 5, 27, 6)),
    ];

    protected override MazeSketch[] Sketch(KaidanMazeRecipe recipe, Random random)
    {
        var (start, goal) = recipe.Ends ?? (random.Next(recipe.Floors), random.Next(recipe.Floors));
        return
        [
            .. Enumerable
                .Range(0, recipe.Floors)
                .Select(floor =>
                    new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                        .Scatter("s", floor == start ? 1 : 0, random)
                        .Scatter("g", floor == goal ? 1 : 0, random)
                        .Scatter("u", floor < recipe.Floors - 1 ? recipe.Stairs : 0, random)
                        .ScatterWalls(recipe.Walls, random)
                ),
        ];
    }

    protected override JsonMap Write(MazeSketch[] floors)
    {
        var maze = new List<object?>();
        foreach (var (index, sketch) in floors.Index())
        {
            var floor = sketch.Copy();
            // A "u" in cell 5 of floor 0 puts a "d" into cell 5 of floor 1, but only if that is
            // empty: start, goal and stairs up keep their place. The copy keeps the sketch itself
            // free of stairs down.
            foreach (var cell in floor.Grid.Cells.Where(cell => index > 0 && floors[index - 1][cell] == "u" && floor[cell] == ""))
                floor[cell] = "d";
            // Each floor becomes one flat list: the rows "a,b" and "c,d" give a, b, c, d.
            maze.Add(floor.Rows().SelectMany(row => ((string)row!).Split(',')).ToList<object?>());
        }
        return new() { ["maze"] = maze };
    }

    protected override bool IsTwist(KaidanMazeBoard before, Direction way, KaidanMazeBoard after) =>
        before.CurrentFloorIndex != after.CurrentFloorIndex;
}
