/*
 * Makes square mazes of arrow tiles and barriers, where some barriers stop from one side only.
 * Sketch scatters the marks b and g, the arrows, the one-sided barriers and the walls over a
 * single floor, and Change alters that floor. Write then splits it into two parallel lists, one
 * code per tile for the arrows and one for the closed sides. IsTwist judges single moves on the
 * finished board.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.ArrowBarrierMaze;
using Games.Kit;
using static Games.ArrowBarrierMaze.ArrowBarrierMazeBoard;

namespace Brelvox.Questions.Walking;

/// <param name="Singles">Tiles with one arrow.</param>
/// <param name="Doubles">Tiles with two.</param>
/// <param name="Currents">Barriers that stop from one side only.</param>
/// <param name="Twists">Moves after which other pads work.</param>
public sealed record ArrowBarrierMazeRecipe(int Size, int Singles, int Doubles, int Walls, int Currents, int Twists)
    : MazeRecipe(Twists);

public sealed class ArrowBarrierMazeMaker()
    : MazeMaker<ArrowBarrierMazeRecipe, ArrowBarrierMazeBoard>(new ArrowBarrierMazeRules())
{
    protected override int Choice => 1;

    protected override int MostTries => 512;

    protected override int MostChanges => 1200;

    /// <summary>
    /// The first two numbers of the rows run from 1 to 100 without a gap or an overlap, so a row
    /// that is moved needs its neighbours moved with it.
    /// </summary>
    protected override IReadOnlyList<Stretch<ArrowBarrierMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 3, new(3, 2, 0, 0, 0, 1)),
        new(2, 4, 3, 4, new(3, 3, 0, 0, 0, 2)),
        new(5, 8, 4, 5, new(3, 1, 3, 0, 0, 2)),
        new(9, 14, 5, 6, new(3, 1, 3, 2, 0, 3)),
        new(15, 29, 6, 8, new(4, 2, 4, 3, 0, 3)),
        new(30, 39, 8, 10, new(4, 2, 5, 3, 0, 4)),
        new(40, 42, 6, 8, new(4, 1, 3, 0, 3, 2)),
        new(43, 59, 10, 13, new(5, 3, 7, 5, 1, 5)),
        new(60, 74, 13, 16, new(5, 3, 8, 5, 1, 7)),
        new(75, 89, 16, 19, new(6, 4, 11, 8, 2, 8)),
        new(90, 100, 20, 24, new(6, 4, 12, 8, 2, 10)),
    ];

    protected override MazeSketch[] Sketch(ArrowBarrierMazeRecipe recipe, Random random) =>
        [
            new MazeSketch(new CellGrid(recipe.Size, recipe.Size))
                .Scatter("b", 1, random)
                .Scatter("g", 1, random)
                .ScatterArrows(recipe.Singles, 1, ArrowMarks, random)
                .ScatterArrows(recipe.Doubles, 2, ArrowMarks, random)
                .ScatterArrows(recipe.Currents, 1, BarrierMarks, random)
                .ScatterWalls(recipe.Walls, random),
        ];

    protected override void Change(MazeSketch[] floors, Random random)
    {
        // One change in four turns arrows on the floor, and the other three are left to the base
        // class.
        if (random.Next(4) == 0)
            floors[0].TurnArrows(ArrowMarks, random);
        else
            base.Change(floors, random);
    }

    protected override JsonMap Write(MazeSketch[] floors)
    {
        var sketch = floors[0];
        var walls = new EdgeWalls(CellCodes.ByCommas(sketch.Rows().Cast<string>()));
        List<object?> directions = [],
            barriers = [];
        foreach (var tile in sketch.Grid.Cells)
        {
            // A one-sided barrier is kept in the tile's own code, where an arrow would stand. It
            // is read from this tile alone, so the neighbour's side stays open unless a wall or a
            // mark of its own closes it.
            var current = WaySet.Read(sketch[tile], BarrierMarks);
            var closed = Ways.All.Where(side => current.Has(side) || walls.Blocks(tile, side));
            // A barrier mark is no arrow, so its tile gets the same dot as an empty one.
            directions.Add(sketch[tile] == "" || current.Count > 0 ? "." : sketch[tile]);
            // The letters are picked by the number of the Direction, so their order must match the
            // enum: sides 0 and 3 closed give "il".
            barriers.Add(string.Concat(closed.Select(side => "ikjl"[(int)side])));
        }
        return new()
        {
            ["maze"] = new List<object?> { directions, barriers },
        };
    }

    /// <summary>
    /// A move that solves the maze does not count, even if it changes which pads work.
    /// </summary>
    protected override bool IsTwist(ArrowBarrierMazeBoard before, Direction way, ArrowBarrierMazeBoard after) =>
        !after.IsSolved && after.Allowed != before.Allowed;
}
