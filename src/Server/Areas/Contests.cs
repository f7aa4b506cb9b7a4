/*
 * Runs the contest of the month from the menu to the kept result. Prepare hands out the questions,
 * Start begins a scored play with its checks, and Finish turns the reported score into a result,
 * with PlayReport keeping track of the play itself. Prepare and Start take the contest of today,
 * Finish that of the play's own day. Notice and History describe contests for other screens, and
 * ContestRecord writes out the details for a child.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>
/// The contest of the month: a monthly contest with a course for each age and one scored play a day, or a world cup with three challenges played once each.
/// </summary>
internal static class Contests
{
    private const int IsOpen = 1,
        HasResults = 3,
        IsToCome = 4;

    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/menu/3", Top);
        routes.Get("/taikai/{q_type}/{stage}/{user}", Prepare);
        routes.Get("/taikai/{user}/{month}", ContestRecord.Ranking);
        routes.Post("/taikai/start", Start);
        routes.Post("/taikai/stop", call => PlayReport.Stop(call, Child.Of(call), PlayArea.Contests));
        routes.Post("/taikai/finish", Finish);
    }

    /// <summary>What the main menu shows of this month's contest. Once it is over, only those who took part have something to look at.</summary>
    public static JsonObject Notice(Call call, Child child)
    {
        var contest = Contest.Of(call, call.Today);
        return new JsonObject
        {
            ["status"] =
                !contest.IsOver ? IsOpen
                : contest.IsJoinedBy(call, child) ? HasResults
                : IsToCome,
            ["type"] = ContestRecord.TypeOf(contest),
            ["title"] = contest.Title(call.Language),
            ["end_date"] = Json.Day(contest.LastDay),
            ["result_date"] = Json.Day(contest.ResultDay),
        };
    }

    /// <summary>
    /// The contests a child has played in, then the one it can join now and the next. They come oldest first: the records open on the last year of the list.
    /// </summary>
    public static List<JsonObject> History(Call call, Child child)
    {
        // Months are kept as yyyyMM text, which sorts by time, and are read back as the first day
        // of the month. Those after the current month are left out.
        var played = call
            .Store.Rows(
                $"""
                select distinct month from contest_result
                where child = {child.Id} and month <= {call.Today.ToString("yyyyMM")} order by month
                """,
                row => DateOnly.ParseExact(row.GetString(0) + "01", "yyyyMMdd")
            )
            .Select(month => Contest.Of(call, month));
        // AddMonths never runs past the next month: January 31 gives the last day of February. A
        // contest that is over is listed only if it was played, and nothing lies ahead until the
        // child has found the contest planet.
        var ahead = new[] { call.Today, call.Today.AddMonths(1) }
            .Select(day => Contest.Of(call, day))
            .Where(contest => !contest.IsOver && child.HasFound(call, Planets.Contests));
        // The current contest is in both lists once the child has a result in it; DistinctBy
        // leaves one of them and keeps the order.
        return
        [
            .. played
                .Concat(ahead)
                .DistinctBy(contest => contest.FirstDay)
                .Select(contest => ContestRecord.Of(contest, call, child)),
        ];
    }

    private static JsonObject Top(Call call)
    {
        var child = Child.Of(call);
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = Json.Day(call.Today),
            ["taikai"] = ContestRecord.Of(Contest.Of(call, call.Today), call, child),
        };
    }

    private static JsonObject Prepare(Call call)
    {
        var child = Child.Of(call);
        string qtype = call.Text("q_type");
        if (qtype is not ("monthly" or "monthlypractice" or "worldcup" or "worldcuppractice"))
            throw Refusal.NotFound("no such contest play");
        var contest = Contest.Of(call, call.Today);
        int number = StageOf(call, contest);
        var stage = ServerRules.ContestStages[number];
        // The text given to Pick names play, game, stage and day, so it differs between practice
        // and scored play and from one day to the next.
        return PlayContent.OfMix(
            call.Games,
            qtype,
            stage.Name,
            ServerRules.ContestRule,
            contest.GamesOf(number),
            game => QuestionPicker.Pick(game, stage.From, stage.To, $"{qtype} {game.QType} {number} {call.Today:yyyyMMdd}")
        );
    }

    private static int StageOf(Call call, Contest contest)
    {
        int stage = call.Number("stage");
        // With everything open, any stage of ContestStages will do, otherwise only those of this
        // contest. The key check also serves Prepare, which indexes ContestStages by the returned
        // number.
        bool isOffered = call.EverythingOpen ? ServerRules.ContestStages.ContainsKey(stage) : contest.Stages.Contains(stage);
        return isOffered ? stage : throw Refusal.NotOpen("this month's contest has no such stage");
    }

    private static JsonObject Start(Call call)
    {
        var child = Child.Of(call);
        var contest = Contest.Of(call, call.Today);
        int stage = StageOf(call, contest);
        return PlayReport.Start(
            call,
            child,
            PlayArea.Contests,
            contest.QType,
            stage,
            takesLife: false,
            check: () =>
            {
                // This stands before the shortcut, so EverythingOpen waives here only the end of
                // the contest and the limit on scored plays.
                child.MustHaveFound(call, Planets.Contests);
                if (call.EverythingOpen)
                    return;
                if (contest.IsOver)
                    throw Refusal.NotOpen("the contest is over");
                if (contest.IsPlayed(call, child, stage))
                    throw Refusal.NotOpen("the scored play was made");
            }
        );
    }

    private static JsonObject Finish(Call call)
    {
        var child = Child.Of(call);
        int score = PlayReport.Score(call);
        var answers = Answer.AllOf(call);
        return PlayReport.Finish(
            call,
            child,
            PlayArea.Contests,
            play =>
            {
                // The play's own day decides, not today: a play of the 31st reported after
                // midnight still counts for the old month.
                var contest = Contest.Of(call, play.Day);
                // Read before Keep, as the reply sets the former score and rating beside the new
                // ones.
                var before = contest.Results(call).Find(result => result.Child == child.Id && result.Stage == play.Stage);
                int rating = ServerRules.ContestRule.Rating(score);
                // An equal score leaves the earlier result and its answers in place.
                if (before == null || score > before.Score)
                    contest.Keep(call, child, play.Stage, score, rating, answers);
                // Marked before the record below is built, so the first-play flag for this kind of
                // contest is already off in this reply.
                child.SeesFirst(call.Store, contest.IsWorldCup ? "world cup" : "monthly contest");

                // Without an earlier result the former score and rating are 0. Stages left to play
                // are named only in a world cup; a monthly contest sends none.
                var reply = new PlayResult(score, before?.Score ?? 0, rating, before?.Rating ?? 0)
                {
                    AllStars = child.Stars(call.Store),
                    UnplayedStages = contest.IsWorldCup
                        ? contest.Stages.Where(stage => !contest.IsPlayed(call, child, stage))
                        : [],
                }.ToJson();
                reply["date"] = Json.Day(call.Today);
                reply["taikai"] = ContestRecord.Of(contest, call, child);
                return reply;
            }
        );
    }
}
