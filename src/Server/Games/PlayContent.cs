using System.Text.Json.Nodes;
using Brelvox.Server.Web;

namespace Brelvox.Server.Games;

/// <summary>The content of a play, as the client gets it before the start: questions, points, time and music.</summary>
internal static class PlayContent
{
    /// <param name="name">What the client reads the kind of play from.</param>
    public static JsonObject Of(string qtype, string name, StageRule stage, StagePoints points, JsonArray questions) =>
        new()
        {
            ["q_type"] = qtype,
            ["stage"] = name,
            ["is_end"] = false,
            ["add_point"] = points.Right,
            ["hint_point"] = points.AfterHint,
            ["remove_point"] = points.Miss,
            ["target_score"] = stage.TargetScore,
            ["bonus_add_point"] = points.Right * ServerRules.BonusTimes,
            ["bonus_hint_point"] = points.AfterHint * ServerRules.BonusTimes,
            ["bonus_rate"] = Json.Decimal(points.HasBonus ? ServerRules.BonusRate : 0),
            ["bgm"] = MusicFor(questions),
            ["time"] = ServerRules.PlaySeconds,
            ["questions"] = questions,
        };

    /// <summary>A play that mixes games: each has its own points and questions.</summary>
    public static JsonObject OfMix(
        GameShelf shelf,
        string qtype,
        string name,
        StageRule stage,
        IEnumerable<string> games,
        Func<GameQuestions, JsonArray> pick
    )
    {
        string[] points = ["add_point", "hint_point", "remove_point", "bonus_add_point", "bonus_hint_point"];
        var mixed = games.Select(game => shelf.Questions(game)!).ToList();
        var parts = mixed.Select(game =>
        {
            var own = Of(game.QType, name, stage, game.PointsOn(stage), []);
            return new JsonObject
            {
                ["sortingnum"] = 1,
                ["q_type"] = game.QType,
                ["points"] = Json.List(points.Select(point => own[point]!.GetValue<int>())),
                ["questions"] = pick(game),
            };
        });
        bool hasBonus = mixed.TrueForAll(game => game.PointsOn(stage).HasBonus);
        return Of(qtype, name, stage, StagePoints.Of(stage, new Pace()) with { HasBonus = hasBonus }, Json.List(parts));
    }

    /// <summary>Other questions, so another game or another day, bring another tune.</summary>
    private static string MusicFor(JsonArray questions) =>
        ServerRules.PlayMusic[(uint)Seeds.Number(questions.ToJsonString()) % ServerRules.PlayMusic.Length];
}
