/*
 * Turns a few made-up values into a running play. Start parses the reply, creates the view that
 * belongs to the game and stage, puts a SampleGame into it, and joins plan, model, view and game
 * through PlayStart before the countdown runs. Content builds the questions and points for the
 * plan's source. The record holds only inputs, and each Start makes new nodes and a new reply, so
 * one instance can be started repeatedly.
 */
using DataController.Json;

namespace Brelvox.Tools;

/// <summary>A play of the <see cref="SampleGame"/> under its real view, ending in a made-up reply of the server.</summary>
/// <param name="Reply">The members of that reply, as JSON without the braces.</param>
public sealed record SamplePlay(string Qtype, Stage Stage, string Reply = "")
{
    public const int Points = 10,
        Penalty = 5,
        Target = 30;

    public const string Contest = """
        "date": "2026-04-07", "taikai": {"title": "4がつ たいかい", "subtitle": "とおりぬけチャンス！", "start_date": "2026-04-01", "end_date": "2026-04-30",
        "categories": [{"stage": 21, "count": 24, "avg_second": 3.456, "rate": 4}, {"count": 9, "avg_second": 12}, {"count": 31, "avg_second": 2.5, "rate": 5}]}
        """;

    public float Seconds { get; init; } = 45;
    public int? BestScore { get; init; } = 15;
    public int CourseIndex { get; init; }
    public bool IsRestore { get; init; }
    public bool IsFreePlay { get; init; }
    public bool IsGameDebug { get; init; }

    /// <summary>The games that a contest's pause window leafs through.</summary>
    public string[] Mix { get; init; } =
    [.. KnownGame.Qtypes.Where(qtype => !Const.Qtypes.IsMixGame(qtype)).Take(3).DefaultIfEmpty("")];

    public HudView Start(Node scene)
    {
        // The outer braces are literal text, so an empty Reply becomes {}, an object without
        // members. Text that doesn't parse throws here, before any node is made.
        var reply = Json.TryParseMap($"{{{Reply}}}") ?? throw new FormatException($"The sample's reply is no JSON: {Reply}");
        reply["q_type"] = Qtype;
        // Filled in only where the reply names no target of its own: one with 120 keeps it, others
        // get 30. The q_type above is overwritten in any case.
        reply.TryAdd("target_score", (long)Target);
        var view = GameViews.Create(scene, PlayParts.ViewName(Qtype, Stage));
        var game = Make.Cover(view.PlaceForGame, "sample").Add(new SampleGame { Result = new JsonGame(reply, Stage) });
        var plan = new PlayPlan(Qtype, Stage, new QuietSource(Qtype, Stage, Content()))
        {
            Seconds = Seconds,
            BestScore = BestScore,
            CourseIndex = CourseIndex,
            IsFree = IsFreePlay,
            IsGameDebug = IsGameDebug,
            Saved = IsRestore ? """{"answers": [{"name": "a"}]}""" : null,
        };
        var model = new Node("model", scene).Add<GameModel>();
        // Connect has to come before the countdown, because SampleGame.StartCountdown already uses
        // both view and model.
        new PlayStart(plan, model, view, game).Connect();
        // By default Mix has one to three entries, as DefaultIfEmpty supplies one when no game is
        // found. The middle index is thus valid: 1 for three entries, 0 for one. An empty Mix set
        // by a caller would throw.
        view.SetQtype(Mix[Mix.Length / 2]);
        model.Run(game.StartCountdown);
        return view;
    }

    /// <summary>
    /// In the strings with two dollar signs, single braces are JSON and double ones insert a value.
    /// The points of a part come out as [10, 10, 5, 20, 10].
    /// </summary>
    private JsonMap Content()
    {
        const string Questions = """[{"sortingnum": 1, "name": "a"}, {"sortingnum": 1, "name": "b"}]""";
        var parts = Mix.Select(qtype =>
            $$"""{"sortingnum": 1, "q_type": "{{qtype}}", "points": [{{Points}}, {{Points}}, {{Penalty}}, {{Points * 2}}, {{Points}}], "questions": {{Questions}}}"""
        );
        // A mix has one part for each entry of Mix, with the questions nested in it; other games
        // hold the questions directly.
        var questions = Const.Qtypes.IsMixGame(Qtype) ? $"[{string.Join(',', parts)}]" : Questions;
        return Json.TryParseMap(
            $$"""
            {
                "add_point": {{Points}}, "hint_point": {{Points}}, "remove_point": {{Penalty}}, "bonus_add_point": {{Points * 2}},
                "bonus_rate": 1, "target_score": {{Target}}, "bgm": "{{AudioName.BGM_SPACE}}", "levels": [0], "questions": {{questions}}
            }
            """
        )!;
    }
}
