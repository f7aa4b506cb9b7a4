using Brelvox.Server.Comets;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>One step of a comet with what a child has done in it.</summary>
public sealed record CometStep(
    Comet Comet,
    int Number,
    bool IsOpen,
    DateTime OpenedAt,
    int Opens,
    int Answers,
    int LastAnswer,
    int Seconds,
    bool IsCleared
)
{
    public const int IdsPerComet = 10;
    public const string NoPrize = "null",
        Consolation = "tried";

    public int Id => (Comet.Number * IdsPerComet) + Number;

    public bool IsDone => IsCleared || Answers >= ServerRules.CometAnswers;

    /// <summary>Five at the first try, one less for each try more.</summary>
    public int Stars => IsCleared ? ServerRules.BestMedal + 1 - Answers : 0;

    /// <summary>The code of its medal. A step that was lost brings a badge, which counts as no medal.</summary>
    public string Prize =>
        IsCleared ? $"stars{Stars}"
        : IsDone ? Consolation
        : NoPrize;

    /// <summary>
    /// Each step opens when the one before is done; the last one only when the one before was solved.
    /// Of a comet that has gone by, the first three can be looked at in any order.
    /// </summary>
    public static List<CometStep> AllOf(Call call, Child child, Comet comet)
    {
        var known = call.Store.Rows(
            $"select * from comet_step where child = {child.Id} and comet = {comet.Number}",
            row => new CometStep(
                comet,
                row.Get<int>("step"),
                IsOpen: false,
                row.Get<DateTime>("opened_at"),
                row.Get<int>("opens"),
                row.Get<int>("answers"),
                row.Get<int>("answer"),
                row.Get<int>("seconds"),
                row.Get<bool>("is_cleared")
            )
        );
        var steps = new List<CometStep>();
        bool isOpen = true,
            isPast = comet != Comet.On(call.Today);
        for (int number = 0; number < Comet.Steps; number++)
        {
            var step = (
                known.Find(other => other.Number == number) ?? new CometStep(comet, number, false, default, 0, 0, 0, 0, false)
            ) with
            {
                IsOpen = isOpen,
            };
            steps.Add(step);
            isOpen = isOpen && (number == Comet.Steps - 2 ? step.IsCleared : step.IsDone || isPast);
        }
        return steps;
    }

    public static CometStep Find(Call call, Child child, int id)
    {
        int comet = id / IdsPerComet,
            number = id % IdsPerComet;
        if (comet < 1 || comet > Comet.On(call.Today).Number || number >= Comet.Steps)
            throw Refusal.NotOpen("there is no such question yet");
        return AllOf(call, child, new Comet(comet))[number];
    }

    /// <summary>Notes that the child looks at the question again, and gives the number its answers are sent under.</summary>
    public long Open(Call call, Child child)
    {
        call.Store.Run(
            $"""
            insert into comet_step (child, comet, step, opened_at, opens)
            values ({child.Id}, {Comet.Number}, {Number}, {call.UtcNow}, 1)
            on conflict do update set opened_at = {call.UtcNow}, opens = opens + 1
            """
        );
        return call.Store.Number(
            $"select id from comet_step where child = {child.Id} and comet = {Comet.Number} and step = {Number}"
        );
    }

    /// <summary>Counts an answer. The same number sent twice counts once: it may be the retry of a request whose answer got lost.</summary>
    public CometStep Answer(Call call, Child child, int answer)
    {
        if (IsDone || (Answers > 0 && answer == LastAnswer))
            return this;
        var answered = this with
        {
            Answers = Answers + 1,
            LastAnswer = answer,
            IsCleared = answer == Comet.Puzzle(Number).Answer,
            Seconds = OpenedAt <= call.UtcNow ? (int)(call.UtcNow - OpenedAt).TotalSeconds : ServerRules.UnknownThinkingTime,
        };
        call.Store.Run(
            $"""
            update comet_step set answers = {answered.Answers}, answer = {answer}, is_cleared = {answered.IsCleared}, seconds = {answered.Seconds}
            where child = {child.Id} and comet = {Comet.Number} and step = {Number}
            """
        );
        return answered;
    }
}
