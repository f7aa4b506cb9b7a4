/*
 * Builds the JSON that shows a child's progress in a game, from the rows of the "best" table and
 * from a play finished today. GameRecord.Of asks Stage.AllOf for the stages and PlayedToday for
 * today's result, then joins both into one record. Nothing is written here: which stages are open
 * is worked out anew from the stars at each call.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>What a child has reached in a game: the record that planets, choices and the records screen show.</summary>
public static class GameRecord
{
    public static JsonObject Of(Call call, Child child, string qtype, string kind)
    {
        var best = Stage.AllOf(call, child, qtype);
        // A closed last stage is left out of the star total, but only for games with the full
        // number of stages; shorter games count all of theirs.
        int shown = best.Count - (best.Count == ServerRules.Stages.Length && !best[^1].IsOpen ? 1 : 0);
        var played = PlayedToday(call, child, qtype);
        return new JsonObject
        {
            ["q_type"] = qtype,
            ["kind"] = kind,
            ["star_cnt"] = Json.List([best.Sum(stage => stage.Stars), shown * ServerRules.StarsPerStage]),
            ["is_new"] = best.All(stage => !stage.IsPlayed),
            ["is_locked"] = false,
            ["can_play"] = played == null,
            ["stages"] = Json.List(best.Select(stage => stage.ToJson())),
            ["played"] = played ?? new JsonObject { ["q_type"] = "" },
        };
    }

    /// <summary>Holds the place of a game that the child has not found.</summary>
    public static JsonObject Unknown() =>
        new()
        {
            ["q_type"] = "",
            ["kind"] = "standard",
            ["star_cnt"] = Json.List([0, 0]),
            ["stages"] = new JsonArray(),
        };

    /// <summary>The result that stands in for the game until tomorrow, when it was played today.</summary>
    public static JsonObject? PlayedToday(Call call, Child child, string qtype)
    {
        // Null also means that the game can be played, as Of derives "can_play" from it; with
        // everything open, a finished play therefore blocks nothing.
        if (call.EverythingOpen || PlayReport.FinishedToday(call, child, PlayArea.Planets, qtype) is not { } play)
            return null;
        var played = play.Recall(
            "score",
            "best_score",
            "before_best_score",
            "best_star",
            "before_best_star",
            "rating",
            "rankings",
            "is_child"
        );
        // A null place becomes 0, so the list holds only integers.
        played["rankings"] = Json.List(played["rankings"]!.AsArray().Select(place => place?.GetValue<int>() ?? 0));
        played["is_end"] = true;
        return played;
    }
}

/// <summary>A stage of a game with the child's best in it.</summary>
public sealed record Stage(int Number, bool IsOpen, bool IsPlayed, int Score, int Stars)
{
    /// <summary>
    /// Numbers start at 1, the array at 0.
    /// </summary>
    public StageRule Rule => ServerRules.Stages[Number - 1];

    public static List<Stage> AllOf(Call call, Child child, string qtype)
    {
        var best = call
            .Store.Rows(
                $"select stage, score, stars from best where child = {child.Id} and q_type = {qtype}",
                row => (Number: row.GetInt32(0), Score: row.GetInt32(1), Stars: row.GetInt32(2))
            )
            .ToDictionary(row => row.Number);
        var stages = new List<Stage>();
        bool isOpen = true;
        for (int number = 1; number <= CountOf(qtype); number++)
        {
            // Without a row the defaults give score 0 and stars 0, which keeps the next stage
            // closed.
            bool isPlayed = best.TryGetValue(number, out var row);
            stages.Add(new Stage(number, isOpen || call.EverythingOpen, isPlayed, row.Score, row.Stars));
            // Only full stars open the next stage; EverythingOpen is applied above and does not
            // enter this chain.
            isOpen = row.Stars == ServerRules.StarsPerStage;
        }
        return stages;
    }

    public static int CountOf(string qtype) => ServerRules.ThreeStages.Contains(qtype) ? 3 : ServerRules.Stages.Length;

    /// <summary>
    /// Unlike the game's own "is_new", a stage's needs it to be open.
    /// </summary>
    public JsonObject ToJson() =>
        new()
        {
            ["number"] = Number,
            ["best_star"] = Stars,
            ["is_new"] = IsOpen && !IsPlayed,
            ["is_locked"] = !IsOpen,
            ["can_play"] = IsOpen,
            ["best_score"] = Score,
            ["target_score"] = Rule.TargetScore,
        };
}
