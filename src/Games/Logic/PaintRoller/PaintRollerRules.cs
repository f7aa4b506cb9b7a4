/*
 * Checks and compares the questions in which a picture has to be foretold. Offers works out what
 * the rollers paint and holds each picture against it, so the rules don't take the name of the
 * right answer on trust. Check builds on that, while Form and Effort look only at the question's
 * floor and rollers.
 */
using Games.PaintInOrder;

namespace Games.PaintRoller;

public sealed class PaintRollerRules : ChoiceRules
{
    public const string QuestionArea = "question_area";

    /// <summary>The keys of the pictures; the right one is first.</summary>
    public static IReadOnlyList<string> AnswerNames { get; } = ["correct_answer", "wrong_answer1", "wrong_answer2"];

    public override string Qtype => "paintroller";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var outcome = RollerArea.Read(question, QuestionArea).Outcome;
        return
        [
            .. from name in AnswerNames
            let painted = RollerArea.Read(question, name).PaintedSquares
            select new Offer(name, outcome.SetEquals(painted)).MadeOf(painted),
        ];
    }

    public override string Form(JsonMap question)
    {
        var area = RollerArea.Read(question, QuestionArea);
        // A roller is written as its direction with one '+' for each point of KillingPower, such
        // as "2++". FormOf turns the digits along with the board and leaves the other marks as
        // they are.
        return Heading.FormOf(
            area.Grid,
            cell =>
                area.Rollers.FirstOrDefault(roller => roller.Cell == cell) is { } roller
                    ? roller.Heading.Digit + new string('+', roller.KillingPower)
                    : $"{(area.IsPainted(cell) ? RollerArea.Painted : "")}"
        );
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var offers = Offers(question);
        if (!offers[0].IsRight)
            yield return "names a picture as right that the rollers don't paint";
        // Compares all three pairs. If the first picture is right and none are alike, the other
        // two must be wrong, so that needs no check of its own.
        if (offers[0].Parts!.SetEquals(offers[1].Parts!) || offers.Take(2).Any(offer => offer.Parts!.SetEquals(offers[2].Parts!)))
            yield return "has two pictures that are alike";
    }

    protected override double Effort(JsonMap question)
    {
        var area = RollerArea.Read(question, QuestionArea);
        // A contact of a diagonal roller counts one and a half times: four contacts make 6,
        // against 4 for a straight one.
        return area.Rollers.Sum(roller => area.Contacts(roller).Count() * (roller.Heading.IsDiagonal ? 1.5 : 1));
    }
}
