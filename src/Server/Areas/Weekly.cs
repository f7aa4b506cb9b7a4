/*
 * Runs the weekly game from its menu to the stored result, with Week supplying the game, the
 * targets, the bests and the places. Top shows the current week, Prepare hands out questions,
 * Start checks that the child may play, and Finish keeps the score through Week.Keep. Content
 * describes a week with its stages and is shared by the menu and the records screen. The last
 * stage, OmegaStage, is the only one with a place; for the others the reply carries NoPlace.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>
/// The weekly content: one game a week, one play a day. Three stages are cleared by their target score, each opening the next;
/// the fourth is played for a score and a place among the children of this computer.
/// </summary>
internal static class Weekly
{
    /// <summary>
    /// Used for a stage and for a result without a place. The menu's last_week_ranking and
    /// best_ranking use 0 for that instead.
    /// </summary>
    private const int NoPlace = -1;

    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/menu/7", Top);
        routes.Post(
            "/users/{user}/menu/7/open",
            call =>
            {
                // Only the mark matters here, not the result. Asking again is harmless, since a
                // mark that exists is ignored, and from then on is_first is false for this week's
                // cards.
                Child.Of(call).SeesFirst(call.Store, Week.Of(call, call.Today).Cards);
                return new JsonObject();
            }
        );
        routes.Get("/extra_play/{q_type}/{stage}/{user}", Prepare);
        routes.Post("/extra_play/start", Start);
        routes.Post("/extra_play/stop", call => PlayReport.Stop(call, Child.Of(call), PlayArea.Weekly));
        routes.Post("/extra_play/finish", Finish);
    }

    /// <summary>The weeks of the records screen.</summary>
    public static IEnumerable<JsonNode> Records(Call call, Child child) =>
        Week.AllOf(call, child).Select(week => Content(call, child, week));

    /// <summary>
    /// is_first asks about this week's cards, is_tutorial about any mark that begins with "cards ".
    /// For best_ranking, Min skips the weeks without a place: none, 4 and 2 give 2, and if no week
    /// has a place the answer is 0.
    /// </summary>
    private static JsonObject Top(Call call)
    {
        var child = Child.Of(call);
        var week = Week.Of(call, call.Today);
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = Json.Day(call.Today),
            ["is_first"] = !child.HasSeen(call.Store, week.Cards),
            ["is_tutorial"] =
                call.Store.Number($"select count(*) from seen where child = {child.Id} and what like 'cards %'") == 0,
            ["dummy_contents"] = Json.List(week.OtherCards()),
            ["last_week_content"] = week.Before.KnownGame ?? "",
            ["last_week_best_score"] = week.Before.Best(child, ServerRules.OmegaStage),
            ["last_week_ranking"] = week.Before.Place(child) ?? 0,
            ["best_ranking"] = Week.AllOf(call, child).Min(played => played.Place(child)) ?? 0,
            ["content"] = Content(call, child, week),
            ["played"] = PlayedToday(call, child) ?? new JsonObject { ["q_type"] = "" },
        };
    }

    /// <summary>
    /// can_play is true for the game as a whole; what is still locked is told by each stage.
    /// </summary>
    private static JsonObject Content(Call call, Child child, Week week) =>
        new()
        {
            ["q_type"] = week.Game(),
            ["kind"] = "standard",
            ["can_play"] = true,
            ["stages"] = Json.List(
                Enumerable
                    .Range(ServerRules.FirstWeeklyStage, ServerRules.Stages.Length)
                    .Select(stage => StageOf(call, child, week, stage))
            ),
        };

    private static JsonObject StageOf(Call call, Child child, Week week, int number)
    {
        bool isOmega = number == ServerRules.OmegaStage,
            isOpen = week.IsOpen(child, number);
        // Best of this one week. For the last stage weekly_best_score looks over all weeks
        // instead, so the two can differ there; for the others they are the same number.
        int best = week.Best(child, number);
        return new JsonObject
        {
            ["number"] = number,
            ["best_score"] = best,
            ["target_score"] = Week.Target(number),
            ["can_play"] = isOpen,
            ["is_locked"] = !isOpen,
            ["weekly_best_score"] = isOmega ? BestOfAllWeeks(call, child) : best,
            ["ranking"] = isOmega ? week.Place(child) ?? NoPlace : NoPlace,
        };
    }

    private static long BestOfAllWeeks(Call call, Child child) =>
        call.Store.Number($"select max(score) from weekly_best where child = {child.Id} and stage = {ServerRules.OmegaStage}");

    /// <summary>
    /// Null means that nothing stands in the way of a play: either none was finished today, or
    /// everything is open. Start relies on this too, so the open mode lifts the limit of one play a
    /// day there as well.
    /// </summary>
    private static JsonObject? PlayedToday(Call call, Child child)
    {
        if (call.EverythingOpen || PlayReport.FinishedToday(call, child, PlayArea.Weekly) is not { } play)
            return null;
        var played = play.Recall("score", "best_score", "before_best_score", "rating", "ranking");
        // The same number under a second name. It has to be cloned, because a node that already
        // has a parent cannot be added again.
        played["weekly_best_score"] = played["best_score"]!.DeepClone();
        return played;
    }

    private static int StageAsked(Call call) => call.Number("stage", ServerRules.FirstWeeklyStage, ServerRules.OmegaStage);

    private static JsonObject Prepare(Call call)
    {
        var child = Child.Of(call);
        int stage = StageAsked(call);
        var game = call.Games.Questions(call.Text("q_type")) ?? throw Refusal.NotFound("no such game");
        var rule = Week.Rule(stage);
        // The leading "week" keeps this seed apart from the one the planets use for the same
        // child, game, stage and day.
        var questions = QuestionPicker.Pick(
            game,
            rule.From,
            rule.To,
            $"week {child.Id} {game.QType} {stage} {call.Today:yyyyMMdd}"
        );
        var content = PlayContent.Of(game.QType, "ex_" + rule.Name, rule, game.PointsOn(rule), questions);
        content["target_score"] = Week.Target(stage);
        // The best of the current week only, so it starts afresh with each week.
        content["best_score"] = Week.Of(call, call.Today).Best(child, stage);
        return content;
    }

    private static JsonObject Start(Call call)
    {
        var child = Child.Of(call);
        string game = call.Text("q_type");
        int stage = StageAsked(call);
        return PlayReport.Start(
            call,
            child,
            PlayArea.Weekly,
            game,
            stage,
            takesLife: true,
            check: () =>
            {
                // The open mode does not skip these checks as it does on the planets; within this
                // method only PlayedToday looks at it.
                child.MustHaveFound(call, Planets.Weekly);
                var week = Week.Of(call, call.Today);
                if (game != week.Game())
                    throw Refusal.NotOpen("this is not the week's game");
                if (!week.IsOpen(child, stage))
                    throw Refusal.NotOpen("the stage is not open yet");
                if (PlayedToday(call, child) != null)
                    throw Refusal.NotOpen("the game was played today");
            }
        );
    }

    private static JsonObject Finish(Call call)
    {
        var child = Child.Of(call);
        int score = PlayReport.Score(call);
        return PlayReport.Finish(
            call,
            child,
            PlayArea.Weekly,
            play =>
            {
                // Taken from the day of the play, not from today: a play opened on the last day of
                // a week and finished after midnight still counts for that week.
                var week = Week.Of(call, play.Day);
                bool isOmega = play.Stage == ServerRules.OmegaStage;
                // This best and the place below must be read before Keep stores the new score, or
                // the reply would compare the result with itself.
                int before = week.Best(child, play.Stage);
                int? placeBefore = week.Place(child);
                week.Keep(child, play.Stage, score);
                // Place is asked again after Keep, so it includes the new score. For a stage with
                // a target of 50, a score of 60 after a best of 40 is rated 2, and the earlier
                // best 1.
                return new PlayResult(score, before, Rating(score), Rating(before))
                {
                    AllStars = child.Stars(call.Store),
                    Place = isOmega ? week.Place(child) ?? NoPlace : NoPlace,
                    PlaceBefore = isOmega ? placeBefore ?? NoPlace : NoPlace,
                }.ToJson();

                // The first three stages know two ratings: on the way, and there.
                int Rating(int points) =>
                    isOmega ? Week.Rule(play.Stage).Rating(points)
                    : points >= Week.Target(play.Stage) ? 2
                    : 1;
            }
        );
    }
}
