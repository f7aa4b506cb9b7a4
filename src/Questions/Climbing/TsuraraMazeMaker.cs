using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.TsuraraMaze;

namespace Brelvox.Questions.Climbing;

/// <param name="Walls">On each floor.</param>
/// <param name="Twists">Steps onto a hole that an icicle has filled.</param>
public sealed record TsuraraMazeRecipe(int Columns, int Rows, int Stairs, int Icicles, int Holes, int Walls, int Twists)
    : MazeRecipe(Twists);

public sealed class TsuraraMazeMaker() : MazeMaker<TsuraraMazeRecipe, TsuraraMazeBoard>(new TsuraraMazeRules())
{
    public override int ThinkingSeconds => 11;

    protected override int MostChanges => 1000;

    protected override int SearchLimit => 1500;

    protected override IReadOnlyList<Stretch<TsuraraMazeRecipe>> Stretches { get; } =
    [
        // The stairs alone, then the first icicle.
        new(1, 1, 3, 3, new(3, 3, 1, 0, 0, 0, 0)),
        new(2, 2, 4, 4, new(3, 3, 1, 1, 3, 0, 1)),
        new(3, 9, 5, 8, new(3, 3, 1, 1, 2, 2, 1)),
        new(10, 24, 7, 11, new(3, 3, 1, 2, 2, 2, 1)),
        new(25, 44, 11, 17, new(4, 4, 1, 4, 3, 5, 2)),
        new(45, 64, 17, 23, new(4, 4, 2, 4, 3, 6, 2)),
        new(65, 84, 23, 31, new(5, 5, 2, 6, 4, 9, 3)),
        new(85, 100, 31, 46, new(6, 5, 3, 7, 4, 13, 3)),
    ];

    protected override MazeSketch[] Sketch(TsuraraMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var upper = new MazeSketch(grid)
            .Scatter("s", 1, random)
            .Scatter("h", recipe.Stairs, random)
            .Scatter("t", recipe.Icicles, random);
        var lower = new MazeSketch(grid);
        // Some icicles begin above a hole; the others are traps.
        var filled = grid.Cells.Where(cell => upper[cell] == "t").Take(recipe.Twists).ToList();
        foreach (var cell in filled)
            lower[cell] = "*";
        lower.Scatter("g", 1, random).Scatter("*", recipe.Holes - filled.Count, random);
        return [upper.ScatterWalls(recipe.Walls, random), lower.ScatterWalls(recipe.Walls, random)];
    }

    /// <summary>Now and then a cell changes places on both floors, so that an icicle stays above its hole.</summary>
    protected override void Change(MazeSketch[] floors, Random random)
    {
        if (random.Next(3) > 0)
        {
            base.Change(floors, random);
            return;
        }
        var one = random.Next(floors[0].Grid.Count);
        var other = random.Next(floors[0].Grid.Count);
        foreach (var floor in floors)
            (floor[one], floor[other]) = (floor[other], floor[one]);
    }

    /// <summary>Only the upper sketch holds the stairs; here they get their lower ends.</summary>
    protected override JsonMap Write(MazeSketch[] floors)
    {
        var lower = floors[1].Copy();
        foreach (var cell in lower.Grid.Cells.Where(cell => floors[0][cell] == "h"))
            lower[cell] += "h";
        return new JsonMap
        {
            ["maze"] = new List<object?> { floors[0].Rows(), lower.Rows() },
        };
    }

    protected override bool IsTwist(TsuraraMazeBoard before, Direction way, TsuraraMazeBoard after) =>
        after.Floor == Floor.Lower && after.IsHole(after.Player);
}
