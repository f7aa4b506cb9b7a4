using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.Kit;

namespace Brelvox.Tests;

/// <summary>Small boards written by hand, each with its shortest solution, pin the rules that a player would stumble over.</summary>
public static class HandMade
{
    /// <returns>The moves with blanks between them, or "none".</returns>
    public static string Solution(string qtype, string question) =>
        GameRules.All[qtype].Solve(Json.TryParseMap(question)!) is { } solution ? string.Join(' ', solution.Moves) : "none";

    /// <returns>The play of a mix that has just come to this game for the second time. Its first one was solved.</returns>
    public static TestPlayer LaterInMix(string qtype, JsonMap question)
    {
        question.TryAdd("sortingnum", 2L);
        var player = new TestPlayer(qtype, [question], Stage.easy, mix: true);
        player.WaitUntil(() => player.Game is IPlaysMoves { IsReady: true });
        var first = player.Game;
        player.Solve();
        Assert.True(player.WaitUntil(() => player.Game != first));
        return player;
    }

    /// <summary>Adds the keys that a question has once it is in its file.</summary>
    public static JsonMap Complete(JsonMap question)
    {
        foreach (var key in QuestionKeys.Common)
            question.TryAdd(key, 2L);
        return question;
    }
}
