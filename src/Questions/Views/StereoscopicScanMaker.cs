using Brelvox.Engine.Storage;
using Games.StereoscopicScan;

namespace Brelvox.Questions.Views;

/// <param name="LastModel">Models up to this id take part.</param>
/// <param name="Nearest">The other two are taken from so many of those whose scans are most like the first one's.</param>
public sealed record ScanRecipe(int LastModel, int[] Turns, int Nearest)
{
    /// <summary>The first slice that comes up tells nothing: the child has to look on.</summary>
    public bool BeginsAlike { get; init; } = true;
}

public sealed class StereoscopicScanMaker() : BoardMaker<ScanRecipe>(new StereoscopicScanRules())
{
    private static readonly int[] Upright = [0],
        Standing = [0, 180],
        AlsoLying = [0, 90, 180],
        AnyWay = [0, 90, 180, 270],
        Lying = [90, 270];

    public override int ThinkingSeconds => 7;

    protected override int MostTries => 2048;

    protected override IReadOnlyList<Stretch<ScanRecipe>> Stretches { get; } =
    [
        new(1, 4, 1, 1, new(6, Upright, 6) { BeginsAlike = false }),
        new(5, 14, 1, 1, new(16, Upright, 14) { BeginsAlike = false }),
        new(15, 29, 1, 1, new(28, Standing, 9)),
        new(30, 49, 1, 1, new(40, Standing, 7)),
        new(50, 69, 1, 1, new(26, AlsoLying, 8)),
        new(70, 84, 1, 1, new(40, AnyWay, 4)),
        new(85, 100, 1, 1, new(40, Lying, 4)),
    ];

    protected override JsonMap? Draw(ScanRecipe recipe, Random random)
    {
        var poses = (
            from id in StereoscopicScanModelPool.Ids
            from turn in recipe.Turns
            where id <= recipe.LastModel && (id != StereoscopicScanModelPool.Cup || turn <= 90)
            select new Pose(id, turn)
        ).ToList();
        bool Suits(Pose one, Pose other) => one.Differs(other) && (!recipe.BeginsAlike || one.Print.BeginsLike(other.Print));
        var first = random.OneOf(poses);
        var near = poses
            .Where(pose => Suits(pose, first))
            .OrderByDescending(pose => pose.Print.Likeness(first.Print))
            .Take(recipe.Nearest)
            .ToArray();
        random.Shuffle(near);
        if (near.Length < 2 || !Suits(near[0], near[1]))
            return null;

        // Any of the three may be the hidden one, or the one in the middle of the others would always be right.
        Pose[] three = [first, near[0], near[1]];
        random.Shuffle(three);
        Pose[] models = [three[0], .. three[1..].OrderBy(pose => (pose.Id, pose.Turn))];
        return new JsonMap
        {
            ["models"] = models.Select(pose => (object?)pose.Id).ToList(),
            ["rotates"] = models.Select(pose => (object?)pose.Turn).ToList(),
        };
    }

    private sealed record Pose(int Id, int Turn)
    {
        public ScanPrint Print { get; } = ScanPrint.Of(StereoscopicScanModelPool.Get(Id, Turn));

        public bool Differs(Pose other) => Print.ClearestDifference(other.Print) >= StereoscopicScanRules.LeastDifference;
    }
}
