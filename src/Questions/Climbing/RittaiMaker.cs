using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Rittai;
using Games.RittaiWarp;

namespace Brelvox.Questions.Climbing;

/// <param name="Twists">So many warps every way to the goal takes; without pads, so many ladders.</param>
/// <param name="Steps">The length of that way in cells, roughly.</param>
/// <param name="Ladders">At most. Where there may be any, the way needs one.</param>
/// <param name="Bridges">So often the way passes over or under one; at 0 none is built.</param>
/// <param name="Stones">Between half of this and all.</param>
public sealed record RittaiRecipe(int Size, int Twists, int Steps, int Ladders, int Bridges, int Stones, int Pairs = 0)
{
    /// <summary>Nothing is built that the way does not need: a child meets the idea alone.</summary>
    public bool IsBare { get; init; }
}

/// <summary>Changes a sketch little by little until one of its posts is as hard to reach as the recipe says. There the goal is put.</summary>
public abstract class BlockMazeMaker(RittaiRules rules) : BoardMaker<RittaiRecipe>(rules)
{
    private const int MostChanges = 5000,
        StepsATwistIsWorth = 14,
        StepsAWantIsWorth = 4;

    /// <summary>So many places can be reached for each step of the way; the others are wrong turns.</summary>
    private const double Breadth = 2;

    public override int ThinkingSeconds => 12;

    protected override int MostTries => 192;

    protected override int Choice => 1;

    protected override JsonMap? Draw(RittaiRecipe recipe, Random random)
    {
        var best = Judge(RittaiSketch.Random(recipe, random), recipe);
        for (var change = 0; change < MostChanges && best.Lack > 0; change++)
            Consider(best.Sketch.Changed(random));
        for (var i = 0; recipe.IsBare && i < 2 * best.Codes.Length; i++)
            Consider(best.Sketch.Without(i % best.Codes.Length));
        if (best.Goal is not { } goal)
            return null;
        best.Codes[goal] = BlockStage.Goal;
        return new JsonMap { ["puzzle"] = best.Codes.ToList<object?>() };

        void Consider(RittaiSketch sketch)
        {
            var found = Judge(sketch, recipe, best);
            if (found.Lack <= best.Lack)
                best = found;
        }
    }

    private static Verdict Judge(RittaiSketch sketch, RittaiRecipe recipe, Verdict? known = null)
    {
        var codes = sketch.Codes();
        if (known is not null && codes.AsSpan().SequenceEqual(known.Codes))
            return known with { Sketch = sketch };
        var stage = RittaiStage.JsonStageReader(codes);
        var survey = new RittaiSurvey(stage);
        var goals = stage.Grid.Cells.Where(cell => survey.ToTop(cell) is not null && sketch.CanBeGoal(codes, cell)).ToList();
        if (goals.Count == 0)
            return new Verdict(sketch, codes, int.MaxValue, null);
        var goal = goals.MinBy(cell => Wants(survey.ToTop(cell)!.Value, recipe) + Detour(survey.ToTop(cell)!.Value, recipe));
        var way = survey.ToTop(goal)!.Value;
        var wants =
            Wants(way, recipe)
            + StepsAWantIsWorth * (sketch.ClosePairs + stage.Warps.Count(pad => RittaiRules.IsShutIn(stage, pad)));
        var narrowness = recipe.IsBare ? 0 : Math.Max(0, (int)(Breadth * recipe.Steps) - survey.Reached) / 2;
        var lack = wants + Detour(way, recipe) + narrowness + Clutter(codes, recipe);
        return new Verdict(sketch, codes, lack, wants == 0 && lack <= recipe.Steps / 6 ? goal : null);
    }

    /// <summary>What the way lacks of the game's ideas. One that has to go back through a pad is a trick, not a way.</summary>
    private static int Wants(RittaiWay way, RittaiRecipe recipe) =>
        StepsATwistIsWorth * Math.Abs(recipe.Twists - way.Twists)
        + StepsAWantIsWorth
            * (
                Math.Max(0, recipe.Bridges - way.Bridges)
                + (recipe.Ladders > 0 && way.Climbs == 0 ? 1 : 0)
                + (recipe.Pairs > 0 ? way.Twists - way.Pairs.Count : 0)
            );

    private static int Detour(RittaiWay way, RittaiRecipe recipe) =>
        Math.Max(0, Math.Abs(recipe.Steps - way.Steps) - recipe.Steps / 8);

    private static int Clutter(string[] codes, RittaiRecipe recipe)
    {
        var ladders = codes.Count(code => code == BlockStage.Ladder);
        var stones = codes.Count(code => code == BlockStage.Stone);
        return Math.Abs(ladders - Math.Clamp(ladders, recipe.Ladders - 1, recipe.Ladders))
            + Math.Abs(stones - Math.Clamp(stones, (recipe.Stones + 1) / 2, recipe.Stones));
    }

    /// <param name="Goal">Null unless the sketch would make a good question.</param>
    private sealed record Verdict(RittaiSketch Sketch, string[] Codes, int Lack, int? Goal);
}

public sealed class RittaiMaker() : BlockMazeMaker(new RittaiRules())
{
    protected override IReadOnlyList<Stretch<RittaiRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(5, 1, 5, Ladders: 1, Bridges: 0, Stones: 0) { IsBare = true }),
        new(2, 3, 2, 5, new(5, 1, 8, Ladders: 1, Bridges: 1, Stones: 0) { IsBare = true }),
        new(4, 5, 3, 7, new(5, 1, 11, Ladders: 2, Bridges: 0, Stones: 1)),
        new(6, 14, 4, 10, new(7, 1, 17, Ladders: 3, Bridges: 2, Stones: 1)),
        new(15, 26, 6, 15, new(7, 3, 21, Ladders: 4, Bridges: 1, Stones: 2)),
        new(27, 40, 8, 20, new(9, 3, 30, Ladders: 5, Bridges: 3, Stones: 3)),
        new(41, 54, 10, 24, new(9, 3, 38, Ladders: 6, Bridges: 4, Stones: 3)),
        new(55, 68, 12, 28, new(11, 3, 46, Ladders: 7, Bridges: 5, Stones: 4)),
        new(69, 84, 15, 34, new(11, 5, 56, Ladders: 8, Bridges: 5, Stones: 5)),
        new(85, 100, 18, 42, new(13, 5, 70, Ladders: 10, Bridges: 7, Stones: 6)),
    ];
}

public sealed class RittaiWarpMaker() : BlockMazeMaker(new RittaiWarpRules())
{
    protected override IReadOnlyList<Stretch<RittaiRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(5, 1, 5, Ladders: 0, Bridges: 0, Stones: 0, Pairs: 1) { IsBare = true }),
        new(2, 2, 2, 5, new(5, 1, 8, Ladders: 1, Bridges: 0, Stones: 0, Pairs: 1) { IsBare = true }),
        new(3, 3, 2, 5, new(5, 1, 8, Ladders: 0, Bridges: 1, Stones: 0, Pairs: 1) { IsBare = true }),
        new(4, 6, 2, 6, new(5, 1, 8, Ladders: 0, Bridges: 0, Stones: 0, Pairs: 2)),
        new(7, 14, 4, 10, new(7, 1, 15, Ladders: 2, Bridges: 1, Stones: 1, Pairs: 2)),
        new(15, 28, 6, 14, new(7, 2, 19, Ladders: 2, Bridges: 1, Stones: 2, Pairs: 3)),
        new(29, 44, 8, 18, new(9, 2, 28, Ladders: 3, Bridges: 2, Stones: 3, Pairs: 3)),
        new(45, 60, 10, 22, new(9, 3, 34, Ladders: 3, Bridges: 2, Stones: 4, Pairs: 4)),
        new(61, 76, 12, 28, new(11, 3, 44, Ladders: 4, Bridges: 3, Stones: 5, Pairs: 5)),
        new(77, 90, 14, 32, new(11, 4, 52, Ladders: 4, Bridges: 4, Stones: 6, Pairs: 5)),
        new(91, 100, 18, 40, new(13, 4, 64, Ladders: 5, Bridges: 5, Stones: 8, Pairs: 6)),
    ];
}
