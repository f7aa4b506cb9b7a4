/*
 * Enters a random pattern thirty times on a player with three clips and records which clip starts.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Tweens;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

public class RandomPatternTests
{
    [Fact]
    public void Each_entry_plays_one_of_three_variants_also_the_same_one_again()
    {
        _ = new World();
        // A fixed seed makes the draws repeatable.
        Chance.Seed(1);
        var played = new List<string>();
        var clips = new Node("figure").Add<ClipPlayer>();
        foreach (var (pattern, name) in ((string[])["a", "b", "c"]).Index())
            clips.Add(name, _ => played.Add(name)).When(RandomPattern.Parameter, pattern, name);
        for (var i = 0; i < 30; i++)
            RandomPattern.Enter(clips);
        // Thirty plays for thirty entries: drawing the running variant again must start it anew.
        Assert.Equal((30, 3), (played.Count, played.Distinct().Count()));
    }
}
