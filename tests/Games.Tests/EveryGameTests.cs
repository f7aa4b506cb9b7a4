using System.Diagnostics;
using Brelvox.Questions;
using Core;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Finds the games by itself. Each is played in a process of its own, since a process has one world.</summary>
public class EveryGameTests
{
    public static TheoryData<string> Games =>
        ChosenGames.Among(GameRules.All.Keys.Union(GameTemplate.Qtypes.Where(qtype => !Const.Qtypes.IsMixGame(qtype))));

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
        Assert.True(File.Exists(Path.Combine(folder, "art", "thumbnail.svg")));
        Assert.All([$"コンテンツ/名前/{qtype}", $"コンテンツ/ルール/{qtype}"], key => Assert.True(LocalText.Has(key), key));
    }

    private static async Task<string> Play(string qtype)
    {
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Checker).Assembly.Location, "play", qtype]) { RedirectStandardOutput = true }
        )!;
        return (await process.StandardOutput.ReadToEndAsync()).Trim();
    }
}
