/*
 * Reads and checks the lake questions. On top of the common ice rules, the question with
 * sortingnum 1 must open with the slide that the finger points to.
 */
using Games.IceFloor;

namespace Games.IceFloor2nd;

public sealed class IceFloor2ndRules : IceRules
{
    /// <summary>The pad that the guiding finger shows. It lies at the lower left.</summary>
    public const Direction FirstSlide = Direction.Down;

    public override string Qtype => "icefloor2nd";

    public override IceFloor2ndBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// A question without a solution fails the pattern too. If this check fails, its message is the
    /// only one, as the base checks don't run.
    /// </summary>
    public override IEnumerable<string> Check(JsonMap question) =>
        question.Int("sortingnum") == 1 && Read(question).Solve() is not [FirstSlide, ..]
            ? ["does not begin with the pad that the finger shows"]
            : base.Check(question);

    public override string Form(JsonMap question) => Forms.OfRows(question.Texts("puzzle"));
}
