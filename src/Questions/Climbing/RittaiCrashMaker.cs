/*
 * Searches for a puzzle by hill climbing. Draw starts from a random sketch and changes it step by
 * step; Judge turns each sketch into codes, lets a RittaiCrashSurvey walk them, and picks the
 * block that misses the recipe by least. That miss is the Lack of a Verdict, and Better carries
 * the lower one forward. Only a Lack of 0 becomes a question, with the goal written over the
 * chosen block.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.RittaiCrash;
using static Brelvox.Questions.Climbing.RittaiCrashSketch;

namespace Brelvox.Questions.Climbing;

/// <param name="Steps">Of the shortest way, roughly.</param>
/// <param name="Walls">Runs of bricks, at most.</param>
/// <param name="Breaks">So many of them have to fall.</param>
/// <param name="Spared">On so many the way walks although they could be pushed over: who breaks whatever he meets gets stuck.</param>
/// <param name="Stairs">At most, like the bridges and rocks.</param>
public sealed record RittaiCrashRecipe(int Columns, int Rows, int Steps, int Walls, int Breaks, int Spared, int Stairs)
{
    /// <summary>The way leads over one of them.</summary>
    public int Bridges { get; init; }

    /// <summary>
    /// At most. Above 0, Judge also wants at least one; at 0, the sketch draws a block in place of
    /// a rock.
    /// </summary>
    public int Rocks { get; init; }

    /// <summary>Nothing is built that the way does not need.</summary>
    public bool IsBare { get; init; }
}

/// <summary>Changes a sketch little by little until one of its blocks is as hard to reach as the recipe says. There the goal is put.</summary>
public sealed class RittaiCrashMaker() : BoardMaker<RittaiCrashRecipe>(new RittaiCrashRules())
{
    /// <summary>
    /// A missing idea weighs as much as five steps too many or too few. The weight only steers the
    /// search, since Draw accepts nothing above 0.
    /// </summary>
    private const int MostChanges = 4000,
        StepsAnIdeaIsWorth = 5;

    public override int ThinkingSeconds => 12;

    protected override int MostTries => 320;

    protected override int Choice => 1;

    /// <summary>
    /// The first two numbers of the rows join up from 1 to 100 without gap or overlap. Breaks and
    /// Spared together never exceed Walls, because bricks come only from runs and each run makes
    /// one wall.
    /// </summary>
    protected override IReadOnlyList<Stretch<RittaiCrashRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, new(4, 3, Steps: 4, Walls: 0, Breaks: 0, Spared: 0, Stairs: 1) { IsBare = true }),
        new(2, 3, 4, 6, new(5, 3, Steps: 5, Walls: 1, Breaks: 1, Spared: 0, Stairs: 1) { IsBare = true }),
        new(4, 5, 5, 8, new(5, 4, Steps: 7, Walls: 1, Breaks: 0, Spared: 1, Stairs: 1) { IsBare = true }),
        new(6, 7, 6, 9, new(5, 4, Steps: 7, Walls: 0, Breaks: 0, Spared: 0, Stairs: 1) { Bridges = 1, IsBare = true }),
        new(8, 9, 7, 10, new(5, 4, Steps: 8, Walls: 0, Breaks: 0, Spared: 0, Stairs: 2) { Rocks = 1 }),
        new(10, 22, 9, 14, new(5, 5, Steps: 11, Walls: 2, Breaks: 1, Spared: 1, Stairs: 2) { Rocks = 1 }),
        new(23, 38, 13, 19, new(6, 6, Steps: 16, Walls: 3, Breaks: 1, Spared: 1, Stairs: 3) { Bridges = 1, Rocks = 2 }),
        new(39, 54, 17, 24, new(7, 6, Steps: 20, Walls: 4, Breaks: 1, Spared: 2, Stairs: 3) { Bridges = 1, Rocks = 2 }),
        new(55, 70, 21, 30, new(8, 7, Steps: 25, Walls: 5, Breaks: 2, Spared: 2, Stairs: 4) { Bridges = 1, Rocks = 3 }),
        new(71, 86, 25, 36, new(8, 8, Steps: 30, Walls: 6, Breaks: 2, Spared: 3, Stairs: 4) { Bridges = 2, Rocks = 3 }),
        new(87, 100, 30, 42, new(9, 8, Steps: 36, Walls: 7, Breaks: 3, Spared: 3, Stairs: 5) { Bridges = 2, Rocks = 4 }),
    ];

    protected override JsonMap? Draw(RittaiCrashRecipe recipe, Random random)
    {
        var best = Judge(RittaiCrashSketch.Random(recipe, random), recipe);
        for (var change = 0; change < MostChanges && best.Lack > 0; change++)
            best = Better(best, Judge(best.Sketch.Changed(recipe, random), recipe));
        // Empties the cells one after another and keeps what does not raise the lack. Only the
        // ground is cleared this way; the runs stay.
        for (var cell = 0; recipe.IsBare && cell < best.Sketch.Grid.Count; cell++)
            best = Better(best, Judge(best.Sketch.With(cell, ""), recipe));
        if (best.Lack > 0)
            return null;
        var rows = best.Sketch.Codes().Select((code, cell) => cell == best.Goal ? "g" : code).Chunk(recipe.Columns);
        return new JsonMap { ["puzzle"] = rows.Select(object? (row) => string.Join(',', row)).ToList() };
    }

    /// <summary>
    /// A tie goes to the newcomer, so the order of the arguments matters. This lets the search
    /// drift across equally good sketches, and lets the bare pass drop blocks that make no
    /// difference.
    /// </summary>
    private static Verdict Better(Verdict kept, Verdict found) => found.Lack <= kept.Lack ? found : kept;

    private static Verdict Judge(RittaiCrashSketch sketch, RittaiCrashRecipe recipe)
    {
        var codes = sketch.Codes();
        var survey = new RittaiCrashSurvey(new RittaiCrashMaze(new CellCodes([.. codes.Chunk(recipe.Columns)])));
        var stairs = codes.Count(code => code.StartsWith(Stair, StringComparison.Ordinal));
        var rocks = codes.Count(code => code == Rock);
        // Counts how far stairs and rocks lie outside their range. With Stairs at 3 the range is 2
        // to 3, so five stairs cost 2 and a single one costs 1.
        var clutter =
            Math.Abs(stairs - Math.Clamp(stairs, Math.Min(2, recipe.Stairs), recipe.Stairs))
            + Math.Abs(rocks - Math.Clamp(rocks, Math.Min(1, recipe.Rocks), recipe.Rocks));
        // Only plain blocks that can be reached may hold the goal. Without one the lack is
        // int.MaxValue and the goal 0 means nothing; clutter is left out there, as adding it would
        // overflow.
        return sketch
            .Grid.Cells.Where(cell => codes[cell] == Block && survey.Onto(cell) is not null)
            .Select(cell => new Verdict(sketch, clutter + Shortfall(survey.Onto(cell)!.Value, survey.Breakable, recipe), cell))
            .DefaultIfEmpty(new Verdict(sketch, int.MaxValue, 0))
            .MinBy(verdict => verdict.Lack)!;
    }

    private static int Shortfall(Ascent way, CellSet breakable, RittaiCrashRecipe recipe)
    {
        // A group counts as spared when the shortest way walks on it standing and some other way
        // could push it over.
        var spared = new CellSet(way.Crossed.Bits & breakable.Bits).Count;
        var ideas =
            Math.Max(0, recipe.Breaks - way.Breaks)
            + Math.Max(0, recipe.Spared - spared)
            + (recipe.Bridges > 0 && way.Bridges == 0 ? 1 : 0);
        // A seventh of the steps is forgiven, rounded down. At 16 steps that is 2, so a way of 12
        // lacks 4 - 2 = 2.
        return StepsAnIdeaIsWorth * ideas + Math.Max(0, Math.Abs(recipe.Steps - way.Steps) - recipe.Steps / 7);
    }

    private sealed record Verdict(RittaiCrashSketch Sketch, int Lack, int Goal);
}
