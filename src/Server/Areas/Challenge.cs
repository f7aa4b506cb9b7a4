/*
 * Serves the comet questions of the challenge planet, where each comet has several steps to solve.
 * The list and medal routes gather comets and turn each into a reply through Question, which
 * builds SubQuestion, Medal and Image for its steps. Playing takes two calls: Open returns an id
 * for an opened step, and AnswerStep takes such an id, finds child and step by it and records the
 * answer. Marks kept for each child tell whether the tutorial and the arrival of a comet were
 * watched.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Comets;
using Brelvox.Server.Data;
using Brelvox.Server.Pictures;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>The challenge planet: picture questions that come as comets, their medals, and who solved a step how fast.</summary>
internal static class Challenge
{
    private const int Shown = 4;

    public static void Map(Routes routes)
    {
        routes.Get("/users/{user}/comet_questions", List);
        routes.Get("/users/{user}/comet_questions/{comet}", call => Question(call, Child.Of(call), CometOf(call, "comet")));
        routes.Get("/users/{user}/comet_medals", call => Medals(call, Child.Of(call)));
        routes.Post(
            "/comet_read_tutorials",
            call =>
            {
                var child = Child.Of(call);
                child.SeesFirst(call.Store, "challenge");
                // The newest comet counts as arrived along with the tutorial; otherwise Notice
                // would go on asking for its arrival to be watched.
                child.SeesFirst(call.Store, Arrival(Comet.On(call.Today)));
                return new JsonObject();
            }
        );
        routes.Post(
            "/comet_watch_question_arrivals",
            call =>
            {
                var child = Child.Of(call);
                var comet = CometOf(call, "comet_question_id");
                child.SeesFirst(call.Store, Arrival(comet));
                return new JsonObject
                {
                    ["id"] = comet.Number,
                    ["user_id"] = child.Id,
                    ["comet_question_id"] = comet.Number,
                };
            }
        );
        routes.Post("/comet_open_sub_questions", Open);
        routes.Post("/comet_answers", AnswerStep);
    }

    /// <summary>What the main menu shows of the newest comet.</summary>
    public static JsonObject Notice(Call call, Child child)
    {
        var comet = Comet.On(call.Today);
        return new JsonObject
        {
            ["is_available"] = true,
            ["is_first"] = !child.HasSeen(call.Store, "challenge"),
            ["to_be_watched_arrival"] = !child.HasSeen(call.Store, Arrival(comet)),
            ["can_be_answered"] = CometStep.AllOf(call, child, comet).Any(step => step.IsOpen && !step.IsDone),
        };
    }

    public static int MedalCount(Call call, Child child) =>
        (int)call.Store.Number($"select count(*) from comet_step where child = {child.Id} and is_cleared");

    /// <summary>
    /// The mark under which a watched arrival is kept, such as "comet 12". Writers and readers
    /// share it, so a changed text would make watched arrivals count as new.
    /// </summary>
    private static string Arrival(Comet comet) => $"comet {comet.Number}";

    /// <summary>
    /// The bounds run from 1 to today's comet, so a comet still to come can't be reached by its
    /// number.
    /// </summary>
    private static Comet CometOf(Call call, string name) => new(call.Number(name, 1, Comet.On(call.Today).Number));

    private static IEnumerable<Comet> Newest(Call call, int count)
    {
        int newest = Comet.On(call.Today).Number;
        // Newest first, and never below number 1: with newest 2 and count 4 it gives 2 and 1, with
        // newest 10 it gives 10, 9, 8 and 7.
        return Enumerable.Range(0, Math.Min(count, newest)).Select(age => new Comet(newest - age));
    }

    /// <summary>The list is empty until the child has been shown what this planet is about: the game takes that as the first visit.</summary>
    private static JsonObject List(Call call)
    {
        var child = Child.Of(call);
        bool isFirst = !child.HasSeen(call.Store, "challenge");
        return new JsonObject
        {
            ["user"] = child.ToJson(call),
            ["medal_count"] = MedalCount(call, child),
            ["show_tutorial"] = isFirst,
            ["questions"] = Json.List(isFirst ? [] : Newest(call, Shown).Select(comet => Question(call, child, comet))),
        };
    }

    private static JsonObject Medals(Call call, Child child)
    {
        var played = call.Store.Rows(
            $"select distinct comet from comet_step where child = {child.Id} and comet <= {Comet.On(call.Today).Number}",
            row => row.GetInt32(0)
        );
        // The current comet is listed even if the child has not touched it. Union drops it when it
        // was played already, which relies on comets of the same number being equal.
        var comets = played.Select(number => new Comet(number)).Union(Newest(call, 1)).OrderByDescending(comet => comet.Number);
        // A stored row for the last step is enough for very_hard_challenged; it need not be
        // cleared. Steps count from 0, hence the minus 1.
        return new JsonObject
        {
            ["questions"] = Json.List(comets.Select(comet => Question(call, child, comet))),
            ["very_hard_challenged"] =
                call.Store.Number($"select count(*) from comet_step where child = {child.Id} and step = {Comet.Steps - 1}") > 0,
        };
    }

    private static JsonObject Question(Call call, Child child, Comet comet)
    {
        var steps = CometStep.AllOf(call, child, comet);
        var picture = Image(call, CometPictures.CoverName(comet));
        // is_first looks at every comet of the child, not just this one: a single answer anywhere
        // makes it false. An arrival is due only for the current comet, so older ones never ask to
        // be watched.
        return new JsonObject
        {
            ["id"] = comet.Number,
            ["start_date"] = Json.Day(comet.FirstDay),
            ["end_date"] = Json.Day(comet.LastDay),
            ["in_progress"] = comet == Comet.On(call.Today),
            ["to_be_watched_arrival"] = comet == Comet.On(call.Today) && !child.HasSeen(call.Store, Arrival(comet)),
            ["is_first"] = call.Store.Number($"select count(*) from comet_step where child = {child.Id} and answers > 0") == 0,
            ["display_message"] = "",
            ["thumbnail_image"] = picture,
            ["tip_image"] = Image(call, CometPictures.TipName(comet, call.Language)),
            ["comet_medals"] = Json.List(steps.Select(step => Medal(call, step))),
            ["sub_questions"] = Json.List(steps.Select(step => SubQuestion(call, step))),
        };
    }

    private static JsonObject SubQuestion(Call call, CometStep step)
    {
        var puzzle = step.Comet.Puzzle(step.Number);
        // Steps count from 0, so level runs 25, 50, 75 and on. The last step stays hidden until it
        // is open, while the others are visible even when closed. Sheet 0 is the question; a
        // solution with three entries gives the answer sheets 1 to 3, in that sort order.
        return new JsonObject
        {
            ["id"] = step.Id,
            ["level"] = (step.Number + 1) * 25,
            ["cleared"] = step.IsCleared,
            ["visible"] = step.Number < Comet.Steps - 1 || step.IsOpen,
            ["openable"] = step.IsOpen,
            ["opened"] = step.Opens > 0,
            ["question_image"] = Sheet(0),
            ["answer_images"] = Json.List(
                Enumerable
                    .Range(1, puzzle.Solution.Count)
                    .Select(page => new JsonObject { ["image"] = Sheet(page), ["sort"] = page })
            ),
            ["maximum_answers"] = ServerRules.CometAnswers,
            ["answers_count"] = step.Answers,
            ["show_animation"] = false,
            ["answer"] = step.LastAnswer,
            ["comet_medal"] = Medal(call, step),
            ["options"] = puzzle.Options,
        };

        JsonObject Sheet(int page) => Image(call, CometPictures.SheetName(step, page, call.Language));
    }

    private static JsonObject Image(Call call, string name)
    {
        string url = Gallery.Address(call, name);
        return new JsonObject
        {
            ["url"] = url,
            ["thumb"] = new JsonObject { ["url"] = url },
        };
    }

    private static JsonObject Medal(Call call, CometStep step)
    {
        // The consolation prize has its own texts; any other result is named by its stars, so 2
        // stars look up "medal/2" and "medal/2/about".
        string text = step.Prize == CometStep.Consolation ? "medal/tried" : $"medal/{step.Stars}";
        return new JsonObject
        {
            ["id"] = $"{step.Id}",
            ["name"] = Tables.Text(text, call.Language),
            ["code"] = step.Prize,
            ["image"] = Image(call, CometPictures.MedalName(step)),
            ["is_shining"] = step.Stars == ServerRules.BestMedal,
            ["stars"] = step.Stars,
            ["description"] = Tables.Text(text + "/about", call.Language),
        };
    }

    private static JsonObject Open(Call call)
    {
        var child = Child.Of(call);
        var step = CometStep.Find(call, child, call.Number("comet_sub_question_id"));
        // The openable flag in SubQuestion only informs the game, so the rule is enforced here.
        if (!step.IsOpen)
            throw Refusal.NotOpen("the step is not open yet");
        return new JsonObject
        {
            ["id"] = step.Open(call, child),
            ["user_id"] = child.Id,
            ["comet_question_id"] = step.Comet.Number,
        };
    }

    private static JsonObject AnswerStep(Call call)
    {
        int opened = call.Number("comet_open_sub_question_id"),
            answer = call.Number("answer");
        // The child is taken from the opened row, not from the request, and the join limits it to
        // the signed-in account: an id of another family finds no row and is refused as unknown.
        var asked = call.Store.Rows(
            $"""
            select child.*, comet, step from comet_step join child on child.id = comet_step.child
            where comet_step.id = {opened} and account = {call.Account}
            """,
            row => (Child.Read(row), new Comet(row.Get<int>("comet")), row.Get<int>("step"))
        );
        if (asked is not [var (child, comet, number)])
            throw Refusal.UnknownPlay("this question was never opened");
        // The stored step number serves as the index, so AllOf must return the steps in order from
        // 0.
        var step = CometStep.AllOf(call, child, comet)[number];
        // Whoever began before midnight may still answer.
        if (comet != Comet.On(DateOnly.FromDateTime(call.ToLocal(step.OpenedAt))))
            throw Refusal.NotOpen("the comet has gone by");
        // From here on step is the state after the answer, so the cleared flag, the answer count
        // and the medal in the reply include it.
        step = step.Answer(call, child, answer);
        return new JsonObject
        {
            ["id"] = opened,
            ["comet_open_question_id"] = opened,
            ["answer"] = answer,
            ["cleared"] = step.IsCleared,
            ["thinking_time"] = Json.Decimal(step.Seconds),
            ["sub_question_open_count"] = step.Opens,
            ["nth"] = step.Answers,
            ["medal"] = Medal(call, step),
        };
    }
}
