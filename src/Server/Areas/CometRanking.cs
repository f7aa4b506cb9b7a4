/*
 * Answers three requests for pages of one step's ranking: around the asking child, after a given
 * row and before it. Each request reads the whole ranking anew through All, cuts its page out and
 * lets Page write the reply. The key of seconds and answer id links the pages: a reply carries it
 * for each row, and a request for more names the neighbour by it.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>
/// Who solved a step of a comet, fastest first. The first page holds the child who asks; the others are named by the time and answer of their neighbour.
/// </summary>
internal static class CometRanking
{
    public static void Map(Routes routes)
    {
        const string Step = "/comet_sub_questions/{step}/";
        routes.Get(
            Step + "result_around",
            call =>
            {
                long child = Child.Of(call).Id;
                var all = All(call, child);
                int own = all.FindIndex(solver => solver.Child == child);
                // With 10 a page and the child at index 20, rows 15 to 24 are shown. A negative
                // skip skips nothing, so a child near the top, or one not in the list (index -1),
                // gets the first rows.
                return Page(all.Skip(own - (Size(call) / 2)).Take(Size(call)));
            }
        );
        routes.Get(
            Step + "result_after",
            call =>
            {
                var neighbour = Neighbour(call);
                // Tuples compare by seconds and then by id, the same order as the query's, and the
                // strict comparison leaves the neighbour itself out.
                return Page(All(call, call.ChildAtMenu).Where(solver => solver.Key.CompareTo(neighbour) > 0).Take(Size(call)));
            }
        );
        routes.Get(
            Step + "result_before",
            call =>
            {
                var neighbour = Neighbour(call);
                // TakeLast keeps the rows directly ahead of the neighbour, still fastest first;
                // Take would jump to the top of the ranking.
                return Page(
                    All(call, call.ChildAtMenu).Where(solver => solver.Key.CompareTo(neighbour) < 0).TakeLast(Size(call))
                );
            }
        );
    }

    private static int Size(Call call) => call.Number("per", 1, 100);

    private static (int Seconds, long Answer) Neighbour(Call call) => (call.Number("elapsed_time"), call.Number("answer_id"));

    /// <summary>The children who want to be shown, and always the one who asks. It counts only in its own family.</summary>
    private static List<Solver> All(Call call, long asking)
    {
        // The id stands for comet * IdsPerComet + step, and the query takes it apart by division
        // and remainder. Places are numbered after the filter, so hidden children leave no gaps,
        // and of equal times the lower id comes first.
        int step = call.Number("step");
        return call.Store.Rows(
            $"""
            select comet_step.id, child, nickname, seconds, row_number() over (order by seconds, comet_step.id) as place,
                (select count(*) from comet_step own where own.child = child.id and own.is_cleared) as medals
            from comet_step join child on child.id = comet_step.child
            where comet = {step / CometStep.IdsPerComet} and step = {step % CometStep.IdsPerComet} and is_cleared
                and (show_ranking or child = {asking} and account = {call.Account})
            order by place
            """,
            row => new Solver(
                row.Get<int>("place"),
                row.Get<long>("child"),
                row.Get<string>("nickname"),
                row.Get<int>("medals"),
                (row.Get<int>("seconds"), row.Get<long>("id"))
            )
        );
    }

    private static JsonObject Page(IEnumerable<Solver> solvers) =>
        new()
        {
            ["cleared_users"] = Json.List(
                solvers.Select(solver => new JsonObject
                {
                    ["nickname"] = solver.Nickname,
                    ["medals"] = solver.Medals,
                    ["elapsed_time"] = solver.Key.Seconds,
                    ["answer_id"] = solver.Key.Answer,
                    ["index"] = solver.Place,
                })
            ),
        };

    private sealed record Solver(int Place, long Child, string Nickname, int Medals, (int Seconds, long Answer) Key);
}
