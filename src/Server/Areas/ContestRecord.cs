/*
 * Builds the replies that describe a contest. Of gives one child's view, with a Category for each
 * stage and, if the child has results, an Outcome; Ranking answers with the full lists by age, age
 * group and all. Both start from the contest's results, which Totals sums up to one score per
 * child before Rankings divides them into lists. Children who don't want to be shown are dropped
 * from the lists, except the one who asks, but still count as participants.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>What a child sees of a contest: its games and dates, the own results, and the places once it is over.</summary>
internal static class ContestRecord
{
    /// <summary>
    /// Sent to the game as "type", here and in the contest notice of the main menu, so the numbers
    /// can't change on this side alone.
    /// </summary>
    private const int Monthly = 1,
        WorldCup = 2;

    public static int TypeOf(Contest contest) => contest.IsWorldCup ? WorldCup : Monthly;

    public static JsonObject Of(Contest contest, Call call, Child child)
    {
        var results = contest.Results(call);
        var own = results.Where(result => result.Child == child.Id).ToList();
        // A child can have results in several stages, so participants are counted by child. For a
        // child without any, results is null and Outcome is not called: it needs at least one own
        // result.
        return new JsonObject
        {
            ["type"] = TypeOf(contest),
            ["title"] = contest.Title(call.Language),
            ["subtitle"] = contest.Subtitle(call.Language),
            ["start_date"] = Json.Day(contest.FirstDay),
            ["end_date"] = Json.Day(contest.LastDay),
            ["result_date"] = Json.Day(contest.ResultDay),
            ["participants"] = results.DistinctBy(result => result.Child).Count(),
            ["result_status"] = contest.IsOver ? 1 : 0,
            ["is_monthly_first_play"] = !contest.IsOver && !child.HasSeen(call.Store, "monthly contest"),
            ["is_worldcup_first_play"] = !contest.IsOver && !child.HasSeen(call.Store, "world cup"),
            ["categories"] = Json.List(
                contest
                    .StagesFor(child, own)
                    .Select(stage => Category(contest, call, child, stage, own.Find(result => result.Stage == stage)))
            ),
            ["results"] = own.Count == 0 ? null : Outcome(contest, call, child, results),
        };
    }

    /// <summary>The lists of a world cup: the same age, the age group, and all.</summary>
    public static JsonObject Ranking(Call call)
    {
        var child = Child.Of(call);
        // The month becomes its first day, so "202405" reads as the first of May. The current
        // month therefore passes the check below on any day, while a later one is refused.
        if (!DateOnly.TryParseExact(call.Text("month") + "01", "yyyyMMdd", out var month))
            throw Refusal.BadInput("the month is written as yyyymm");
        if (month > call.Today)
            throw Refusal.NotOpen("this contest has not begun");
        var contest = Contest.Of(call, month);
        var results = contest.Results(call).Where(result => result.ShowRanking || result.Child == child.Id);
        var rankings = new Rankings(child, contest.LastDay, Totals(results));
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
                list.Select(other => new JsonObject
                {
                    ["nickname"] = other.Nickname,
                    ["score"] = other.Score,
                    ["ranking"] = PlaceOf(other),
                })
            );

            // Equal scores share a place and the next place is skipped: 900, 800, 800, 700 get 1,
            // 2, 2, 4.
            int PlaceOf(RankedChild one) => 1 + list.Count(better => better.Score > one.Score);
        }
        return reply;
    }

    /// <summary>
    /// Works without a result too: such a stage is listed with zeros. Points belong to the games by
    /// position, and a game beyond the stored points gets 0. status comes from the contest, not
    /// from the result.
    /// </summary>
    private static JsonObject Category(Contest contest, Call call, Child child, int stage, ContestResult? result) =>
        new()
        {
            ["stage"] = stage,
            ["contents"] = Json.List(
                contest
                    .GamesOf(stage)
                    .Select(
                        (game, index) =>
                            new JsonObject { ["q_type"] = game, ["point"] = result?.Points.ElementAtOrDefault(index) ?? 0 }
                    )
            ),
            ["result"] = result?.Score ?? 0,
            ["status"] = contest.IsPlayed(call, child, stage) ? 1 : 0,
            ["count"] = result?.Answers ?? 0,
            ["avg_second"] = Json.Decimal(result?.Seconds ?? 0),
            ["rate"] = result?.Rating ?? 0,
        };

    /// <summary>A child's result in the whole contest. The places stay 0 until the contest is over.</summary>
    private static JsonObject Outcome(Contest contest, Call call, Child child, List<ContestResult> results)
    {
        // Two sets are needed: places count only the children shown and the one who asks, while
        // the numbers of participants count everybody.
        var ranked = results.Where(result => result.ShowRanking || result.Child == child.Id).ToList();
        var total = new Rankings(child, contest.LastDay, Totals(ranked));
        var everyone = new Rankings(child, contest.LastDay, Totals(results));
        // Single relies on Totals making one row per child and on the filter above keeping the
        // asking child. Without an own result it would throw, as would Max below.
        int score = total.Total.Single(other => other.Id == child.Id).Score;
        // A list in which the child has no place gives 0 as well.
        int Place(List<RankedChild> list) => contest.IsOver ? total.PlaceIn(list) ?? 0 : 0;
        int PlaceInCourse(int stage) => Place([.. Totals(ranked.Where(result => result.Stage == stage))]);
        // grade falls as the score rises: a score of 0 gives LowestAward, every PointsPerAward
        // points take one off, and it stops at 1. A monthly contest sends 0 instead. rank is the
        // best rating of a single stage, not one for the summed score.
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
}
