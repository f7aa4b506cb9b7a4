/*
 * Checks each game in three ways: a child process plays it, its thumbnail and texts must exist,
 * and its sounds must carry on a small speaker. `Games` feeds all three tests, joining the ids
 * that have rules with the known ids that are not mixes. A known id without rules therefore gets
 * its rows too, and fails where a test looks it up in `GameRules.All`.
 */
using System.Diagnostics;
using Brelvox.Questions;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Finds the games by itself. Each is played in a process of its own, since a process has one world.</summary>
public class EveryGameTests
{
    public static TheoryData<string> Games =>
        ChosenGames.Among(GameRules.All.Keys.Union(KnownGame.Qtypes.Where(qtype => !Const.Qtypes.IsMixGame(qtype))));

    [Theory, MemberData(nameof(Games))]
    public async Task A_finger_can_play_it(string qtype)
    {
        var said = await Play(qtype);
        Assert.True(said == $"{qtype}: plays well", said);
    }

    [Theory, MemberData(nameof(Games))]
    public void It_has_a_thumbnail_a_name_and_a_rule(string qtype)
    {
        var folder = Path.GetDirectoryName(Project.QuestionsOf(GameRules.All[qtype]))!;
        Assert.True(File.Exists(Path.Combine(folder, "art", "thumbnail.svg")), "art/thumbnail.svg is missing");
        Assert.All([$"コンテンツ/名前/{qtype}", $"コンテンツ/ルール/{qtype}"], key => Assert.True(LocalText.Has(key), key));
    }

    [Theory, MemberData(nameof(Games))]
    public void Its_effects_are_heard_above_the_music_on_a_small_speaker(string qtype)
    {
        var folder = Project.FolderOf(GameRules.All[qtype]);
        // Takes the texts lying directly in a folder named "sounds", at any depth. The query runs
        // once for `Any` and again for `Join`.
        var unheard =
            from path in Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories)
            where Path.GetFileName(Path.GetDirectoryName(path)) == "sounds"
            let fault = SmallSpeaker.WhyUnheard(path)
            where fault is not null
            select $"{qtype}: {Path.GetFileName(path)} {fault}";
        Assert.True(!unheard.Any(), string.Join('\n', unheard));
    }

    /// <summary>
    /// The verdict is the whole output of the child, read until it closes. One extra line fails the
    /// test and shows in its message.
    /// </summary>
    private static async Task<string> Play(string qtype)
    {
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Checker).Assembly.Location, "play", qtype]) { RedirectStandardOutput = true }
        )!;
        return (await process.StandardOutput.ReadToEndAsync()).Trim();
    }
}
