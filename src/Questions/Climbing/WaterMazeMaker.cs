using Brelvox.Engine.Storage;
using Games.Kit;
using Games.WaterMaze;

namespace Brelvox.Questions.Climbing;

/// <param name="Changes">So often any way to the goal changes between the ground and the rafts.</param>
/// <param name="Steps">The length of that way in cells, roughly.</param>
/// <param name="Spare">Crystals and ladders beyond those that such a way needs.</param>
/// <param name="IsIsland">Nothing stands on the outermost cells, so that a small maze lies in the middle.</param>
/// <param name="Teaches">The code of the one thing that the way needs, beside blocks and ladders. Nothing else is built.</param>
public sealed record WaterMazeRecipe(int Size, int Changes, int Steps, int Spare, bool IsIsland = false, string? Teaches = null);

/// <summary>Changes a sketch little by little until its hardest post is as hard to reach as the recipe says, and no way ends in a trap. There the goal is put.</summary>
public sealed class WaterMazeMaker() : BoardMaker<WaterMazeRecipe>(new WaterMazeRules())
{
    private const int MostChanges = 8000,
        StepsAChangeIsWorth = 25,
        StepsATrapIsWorth = 4;

    public override int ThinkingSeconds => 15;

    protected override int MostTries => 96;

    protected override IReadOnlyList<Stretch<WaterMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 3, new(7, 0, 7, 0, IsIsland: true, Teaches: WaterMazeStage.Ladder)),
        new(2, 2, 1, 4, new(7, 0, 9, 0, IsIsland: true, Teaches: WaterMazeStage.Bridge)),
        new(3, 4, 2, 5, new(7, 1, 10, 0, IsIsland: true)),
        new(5, 10, 4, 9, new(7, 1, 18, 0)),
        new(11, 24, 7, 14, new(7, 1, 26, 1)),
        new(25, 35, 8, 20, new(9, 2, 34, 1)),
        new(36, 46, 11, 26, new(9, 2, 44, 2)),
        new(47, 57, 12, 28, new(11, 2, 52, 2)),
        new(58, 68, 14, 30, new(11, 3, 58, 2)),
        new(69, 78, 16, 34, new(11, 3, 66, 3)),
        new(79, 88, 18, 38, new(11, 3, 76, 4)),
        new(89, 100, 22, 46, new(13, 3, 92, 4)),
    ];

    protected override JsonMap? Draw(WaterMazeRecipe recipe, Random random)
    {
        var best = Judge(WaterMazeSketch.Random(recipe.Size, random), recipe);
        for (var change = 0; change < MostChanges && best.Lack > 0; change++)
        {
            var changed = best.Sketch.Changed(random);
            var found = changed.Codes().SequenceEqual(best.Sketch.Codes())
                ? best with
                {
                    Sketch = changed,
                }
                : Judge(changed, recipe);
            if (found.Lack <= best.Lack)
                best = found;
        }
        if (recipe.Spare == 0)
            best = Tidied(best, recipe);
        if (best.Goal is not { } goal)
            return null;
        var codes = best.Sketch.Codes();
        if (recipe.Teaches is { } thing && !codes.Contains(thing))
            return null;
        codes[goal] = WaterMazeStage.Goal;
        return new JsonMap { ["stage"] = codes.Chunk(recipe.Size).Select(row => (object?)row.ToList<object?>()).ToList() };
    }

    /// <summary>Without all that can be left out: on the first boards a child should meet nothing but the idea.</summary>
    private static Verdict Tidied(Verdict best, WaterMazeRecipe recipe)
    {
        foreach (var cell in Enumerable.Range(0, recipe.Size * recipe.Size * 2).Select(i => i % (recipe.Size * recipe.Size)))
        {
            var found = Judge(best.Sketch.Without(cell), recipe);
            if (found.Lack <= best.Lack)
                best = found;
        }
        return best;
    }

    private static Verdict Judge(WaterMazeSketch sketch, WaterMazeRecipe recipe)
    {
        var codes = sketch.Codes();
        var survey = new WaterMazeSurvey(new WaterMazeStage(new CellCodes([.. codes.Chunk(recipe.Size)])));
        var goals = Enumerable
            .Range(0, codes.Length)
            .Where(cell => sketch.CanBeGoal(codes, cell) && survey.ToTop(cell) is not null)
            .ToList();
        if (goals.Count == 0)
            return new Verdict(sketch, int.MaxValue, null);
        var goal = goals.MinBy(Shortfall);
        var traps = survey.Traps(goal);
        var isFair = traps == 0 && survey.ToTop(goal)!.Value.Changes >= recipe.Changes;
        return new Verdict(
            sketch,
            Shortfall(goal) + Clutter(codes, recipe) + (traps == 0 ? 0 : StepsATrapIsWorth + traps / recipe.Size),
            isFair ? goal : null
        );

        int Shortfall(int cell)
        {
            var toil = survey.ToTop(cell)!.Value;
            return StepsAChangeIsWorth * Math.Abs(recipe.Changes - toil.Changes)
                + Math.Max(0, Math.Abs(recipe.Steps - toil.Steps) - recipe.Steps / 8);
        }
    }

    private static int Clutter(string[] codes, WaterMazeRecipe recipe)
    {
        var grid = new CellGrid(recipe.Size, recipe.Size);
        var ashore = recipe.IsIsland
            ? grid.Cells.Count(cell => codes[cell] != WaterMazeStage.Water && Ways.All.Any(way => grid.Next(cell, way) is null))
            : 0;
        var untaught = recipe.Teaches is { } thing
            ? codes.Count(code =>
                code != thing && code is not (WaterMazeStage.Water or WaterMazeStage.Block or WaterMazeStage.Ladder)
            )
            : 0;
        return ashore
            + StepsAChangeIsWorth * untaught
            + Beyond(WaterMazeStage.Crystal, recipe.Changes + recipe.Spare)
            + Beyond(WaterMazeStage.Ladder, (recipe.Changes + 2) / 2 + recipe.Spare)
            + Beyond(WaterMazeStage.Stone, recipe.Spare * 2);

        int Beyond(string thing, int most) => Math.Max(0, codes.Count(code => code == thing) - most);
    }

    /// <param name="Goal">Null unless the sketch would make a fair question.</param>
    private sealed record Verdict(WaterMazeSketch Sketch, int Lack, int? Goal);
}
