/*
 * Draws rods along the edges of a cube's grid and picks one of them as the goal. Grow lays them in
 * straight runs, each from a point already reached, so that all hang together with the start; Draw
 * then solves the board for every possible goal and keeps the longest fitting way.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.Kit.Solids;
using Games.LadybugMaze;

namespace Brelvox.Questions.Climbing;

/// <param name="Branching">The chance that a run of rods starts anywhere, not at the end of the last.</param>
/// <param name="Loops">Runs that may end on a point that has a rod already.</param>
public sealed record LadybugMazeRecipe(int Masu, int Rods, double Branching, int Loops, int MostMoves);

public sealed class LadybugMazeMaker() : BoardMaker<LadybugMazeRecipe>(new LadybugMazeRules())
{
    private const int MostRuns = 200;

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<LadybugMazeRecipe>> Stretches { get; } =
    [
        Moves(1, 1, 1, new(1, 3, 0.3, 0, 1)),
        Moves(2, 3, 2, new(1, 4, 0.3, 0, 2)),
        Moves(4, 7, 2, new(2, 5, 0, 0, 3)),
        Moves(8, 14, 3, new(2, 8, 0.3, 0, 4)),
        Moves(15, 29, 4, new(2, 11, 0.35, 0, 5)),
        Moves(30, 49, 5, new(2, 15, 0.4, 1, 6)),
        Moves(50, 69, 5, new(3, 20, 0.4, 1, 7)),
        Moves(70, 87, 7, new(3, 26, 0.4, 2, 9)),
        Moves(88, 100, 8, new(4, 34, 0.4, 3, 11)),
    ];

    protected override JsonMap? Draw(LadybugMazeRecipe recipe, Random random)
    {
        var rods = Grow(recipe, random);
        // Too few rods means that Grow used up its runs. This test comes first, so IsLopsided
        // never divides by zero.
        if (rods.Count < recipe.Rods || IsLopsided(rods, recipe.Masu))
            return null;
        var stages = rods.Select(goal => new RodStage(recipe.Masu, rods, goal));
        // Ways that are missing or too long count as 0: with at most 5 moves, solutions of 3, 5
        // and 7 count 3, 5 and 0, and the second goal wins.
        return stages
            .MaxBy(stage => new LadybugMazeBoard(stage).Solve()?.Count is { } moves && moves <= recipe.MostMoves ? moves : 0)!
            .Write();
    }

    private static Stretch<LadybugMazeRecipe> Moves(int first, int last, int fewest, LadybugMazeRecipe recipe) =>
        new(first, last, fewest, recipe.MostMoves, recipe);

    /// <summary>Rods that crowd on one side of a large cube hide each other.</summary>
    private static bool IsLopsided(List<Rod> rods, int masu)
    {
        var weight = rods.Aggregate(Vector3.Zero, (sum, rod) => sum + rod.Middle) / rods.Count;
        // The middle may be off by 0.5 for a size of 3 and by about 0.67 for 4; smaller cubes
        // always pass.
        return masu >= 3 && Vector3.Distance(weight, new RodStage(masu, rods, default).Center) > masu / 6f;
    }

    private static List<Rod> Grow(LadybugMazeRecipe recipe, Random random)
    {
        var room = Rod.All(recipe.Masu).ToHashSet();
        List<Rod> rods = [];
        List<Cube> points = [new RodStage(recipe.Masu, rods, default).Start];
        var loops = recipe.Loops;
        for (var run = 0; run < MostRuns; run++)
        {
            var at = random.NextDouble() < recipe.Branching ? random.OneOf(points) : points[^1];
            var way = random.OneOf(Cube.Ways);
            for (var left = random.Next(1, recipe.Masu + 1); left > 0 && rods.Count < recipe.Rods; left--)
            {
                var rod = Rod.Between(at, at + way);
                at += way;
                // A rod that is laid already or lies outside the room ends the run. Only reaching
                // a known point uses up a loop: with 1 loop the first such rod is laid, the second
                // ends its run.
                if (!room.Contains(rod) || points.Contains(at) && loops-- <= 0)
                    break;
                room.Remove(rod);
                rods.Add(rod);
                points.Add(at);
            }
        }
        return rods;
    }
}
