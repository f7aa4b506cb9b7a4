using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Games;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>
/// The contest of the month: a monthly contest with a course for each age and one scored play a day, or a world cup with three challenges played once each.
/// </summary>
internal static class Contests
{
    private const string Area = "contest";
    private const int Monthly = 1,
        WorldCup = 2;
    private const int IsOpen = 1,
        HasResults = 3;

    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/menu/3", Top);
        routes.Get("/taikai/{q_type}/{stage}/{user}", Prepare);
        routes.Get("/taikai/{user}/{month}", Ranking);
        routes.Post("/taikai/start", Start);
        routes.Post("/taikai/stop", call => PlayReport.Stop(call, Child.Of(call), Area));
        routes.Post("/taikai/finish", Finish);
    }

    /// <summary>What the main menu shows of this month's contest.</summary>
    public static JsonObject Notice(Call call)
    {
        var contest = Contest.Of(call, call.Today);
        return new JsonObject
        {
            ["status"] = contest.IsOver ? HasResults : IsOpen,
            ["type"] = contest.IsWorldCup ? WorldCup : Monthly,
            ["title"] = contest.Title(call.Language),
            ["end_date"] = Day(contest.LastDay),
            ["result_date"] = Day(contest.ResultDay),
        };
    }

    /// <summary>All contests a child has played in, oldest first: the records open on the last year of the list.</summary>
    public static List<JsonObject> History(Call call, Child child) =>
        call
            .Store.Rows(
                $"select distinct month from contest_result where child = {child.Id} order by month",
                row => row.GetString(0)
            )
            .Select(month => Record(Contest.Of(call, DateOnly.ParseExact(month + "01", "yyyyMMdd")), call, child))
            .ToList();

    private static string Day(DateOnly day) => day.ToString("yyyy-MM-dd");

    private static JsonObject Top(Call call)
    {
        var child = Child.Of(call);
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["date"] = Day(call.Today),
            ["taikai"] = Record(Contest.Of(call, call.Today), call, child),
        };
    }

    private static JsonObject Record(Contest contest, Call call, Child child)
    {
        var results = contest.Results(call);
        var own = results.Where(result => result.Child == child.Id).ToList();
        var categories = contest
            .StagesFor(child, own)
            .Select(stage =>
            {
                var result = own.Find(result => result.Stage == stage);
                bool isPlayed = contest.IsWorldCup ? result != null : HasPlayedToday(call, child);
                return (JsonNode)
                    new JsonObject
                    {
                        ["stage"] = stage,
                        ["contents"] = Json.List(
                            contest
                                .GamesOf(stage)
                                .Select(
                                    (game, index) =>
                                        (JsonNode)
                                            new JsonObject
                                            {
                                                ["q_type"] = game,
                                                ["point"] = result?.Points.ElementAtOrDefault(index) ?? 0,
                                            }
                                )
                        ),
                        ["result"] = result?.Score ?? 0,
                        ["status"] = isPlayed ? 1 : 0,
                        ["count"] = result?.Answers ?? 0,
                        ["avg_second"] = Json.Decimal(result?.Seconds ?? 0),
                        ["rate"] = result?.Rating ?? 0,
                    };
            });
        return new JsonObject
        {
            ["type"] = contest.IsWorldCup ? WorldCup : Monthly,
            ["title"] = contest.Title(call.Language),
            ["subtitle"] = contest.Subtitle(call.Language),
            ["start_date"] = Day(contest.FirstDay),
            ["end_date"] = Day(contest.LastDay),
            ["result_date"] = Day(contest.ResultDay),
            ["participants"] = results.DistinctBy(result => result.Child).Count(),
            ["result_status"] = contest.IsOver ? 1 : 0,
            ["is_monthly_first_play"] = !child.HasSeen(call.Store, "monthly contest"),
            ["is_worldcup_first_play"] = !child.HasSeen(call.Store, "world cup"),
            ["categories"] = Json.List(categories),
            ["results"] = own.Count == 0 ? null : Outcome(contest, call, child, results),
        };
    }

    /// <summary>A child's result in the whole contest. The places stay 0 until the contest is over.</summary>
    private static JsonObject Outcome(Contest contest, Call call, Child child, List<ContestResult> results)
    {
        var ranked = results.Where(result => result.ShowRanking || result.Child == child.Id).ToList();
        var total = new Rankings(child, call.Today, Totals(ranked));
        var everyone = new Rankings(child, call.Today, Totals(results));
        int score = total.Total.Single(other => other.Id == child.Id).Score;
        int Place(List<RankedChild> list) => contest.IsOver ? total.PlaceIn(list) ?? 0 : 0;
        int PlaceInCourse(int stage) => Place([.. Totals(ranked.Where(result => result.Stage == stage))]);
        return new JsonObject
        {
            ["rankings"] = new JsonObject
            {
                ["monthly1_ranking_num"] = PlaceInCourse(20),
                ["monthly2_ranking_num"] = PlaceInCourse(21),
                ["monthly3_ranking_num"] = PlaceInCourse(22),
                ["age_ranking_num"] = Place(total.SameAge),
                ["age_group_ranking_num"] = Place(total.AgeGroup),
                ["total_ranking_num"] = Place(total.Total),
                ["is_child"] = total.IsChild,
            },
            ["result"] = score,
            ["rank"] = results.Where(result => result.Child == child.Id).Max(result => result.Rating),
            ["grade"] = contest.IsWorldCup
                ? Math.Clamp(ServerRules.LowestAward - (score / ServerRules.PointsPerAward), 1, ServerRules.LowestAward)
                : 0,
            ["count"] = new JsonObject
            {
                ["total"] = everyone.Total.Count,
                ["adult"] = everyone.Total.Count - everyone.Children.Count,
                ["child"] = everyone.Children.Count,
            },
        };
    }

    /// <summary>The children of a contest with the sum of their scores.</summary>
    private static IEnumerable<RankedChild> Totals(IEnumerable<ContestResult> results) =>
        results
            .GroupBy(result => result.Child)
            .Select(own => new RankedChild(own.Key, own.First().Nickname, own.First().Birthday, own.Sum(result => result.Score)));

    private static JsonObject Ranking(Call call)
    {
        var child = Child.Of(call);
        if (!DateOnly.TryParseExact(call.Text("month") + "01", "yyyyMMdd", out var month))
            throw Refusal.BadInput("the month is written as yyyymm");
        var results = Contest.Of(call, month).Results(call).Where(result => result.ShowRanking || result.Child == child.Id);
        var rankings = new Rankings(child, call.Today, Totals(results));
        var reply = new JsonObject { ["user"] = child.ToJson(call), ["is_child"] = rankings.IsChild };
        foreach (
            var (name, list) in new[]
            {
                ("age_ranking", rankings.SameAge),
                ("age_group_ranking", rankings.AgeGroup),
                ("total_ranking", rankings.Total),
            }
        )
        {
            // Here a child without rivals has a place too: it finds its own row by it.
            reply[name + "_num"] = list.Find(other => other.Id == child.Id) is { } own ? PlaceOf(own) : 0;
            reply[name] = Json.List(
                list.Select(other =>
                    (JsonNode)
                        new JsonObject
                        {
                            ["nickname"] = other.Nickname,
                            ["score"] = other.Score,
                            ["ranking"] = PlaceOf(other),
                        }
                )
            );

            int PlaceOf(RankedChild one) => 1 + list.Count(better => better.Score > one.Score);
        }
        return reply;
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
        return Play.Mix(
            call,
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
        bool isOffered = call.EverythingOpen ? ServerRules.ContestStages.ContainsKey(stage) : contest.Stages.Contains(stage);
        return isOffered ? stage : throw Refusal.NotOpen("this month's contest has no such stage");
    }

    private static bool HasPlayedToday(Call call, Child child) =>
        call.Store.Number(
            $"select count(*) from play where child = {child.Id} and area = {Area} and day = {call.Today} and state = 'finished'"
        ) > 0;

    private static JsonObject Start(Call call)
    {
        var child = Child.Of(call);
        var contest = Contest.Of(call, call.Today);
        int stage = StageOf(call, contest);
        return PlayReport.Start(
            call,
            child,
            Area,
            contest.QType,
            stage,
            takesLife: false,
            check: () =>
            {
                child.MustHaveFound(call, Planets.Contests);
                if (call.EverythingOpen)
                    return;
                if (contest.IsOver)
                    throw Refusal.NotOpen("the contest is over");
                bool isPlayed = contest.IsWorldCup
                    ? contest.Results(call).Exists(result => result.Child == child.Id && result.Stage == stage)
                    : HasPlayedToday(call, child);
                if (isPlayed)
                    throw Refusal.NotOpen("the scored play was made");
            }
        );
    }

    private static JsonObject Finish(Call call)
    {
        var child = Child.Of(call);
        int score = Play.Score(call);
        var answers = Answer.AllOf(call);
        return PlayReport.Finish(
            call,
            child,
            Area,
            play =>
            {
                var contest = Contest.Of(call, play.Day);
                var before = contest.Results(call).Find(result => result.Child == child.Id && result.Stage == play.Stage);
                int rating = ServerRules.ContestRule.Rating(score);
                if (before == null || score > before.Score)
                    contest.Keep(call, child, play.Stage, score, rating, answers);
                child.SeesFirst(call.Store, contest.IsWorldCup ? "world cup" : "monthly contest");

                var played = contest.Results(call).Where(result => result.Child == child.Id).Select(result => result.Stage);
                var reply = new PlayResult(score, before?.Score ?? 0, rating, before?.Rating ?? 0)
                {
                    AllStars = child.Stars(call.Store),
                    UnplayedStages = contest.IsWorldCup ? contest.Stages.Except(played) : [],
                }.ToJson();
                reply["date"] = Day(call.Today);
                reply["taikai"] = Record(contest, call, child);
                return reply;
            }
        );
    }
}
