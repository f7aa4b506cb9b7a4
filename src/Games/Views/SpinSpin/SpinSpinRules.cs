/*
 * Judges questions that ask what a set of plates looks like when it spins. Figures reads the asked
 * figure first and then the two wrong ones, and the other methods rely on that order to mark the
 * right offer, name the form, reject a question and rate its effort. Nothing is kept between
 * calls, so each method reads the figures anew.
 */
namespace Games.SpinSpin;

public sealed class SpinSpinRules : ChoiceRules
{
    public override string Qtype => "spinspin";

    public override bool IsShuffled => true;

    /// <summary>The question's own figure, then the two wrong ones, each with its address.</summary>
    /// <exception cref="FormatException">One of them is unknown.</exception>
    public static List<(string Name, SpinFigure Figure)> Figures(JsonMap question) =>
        [
            (question.Text("name"), SpinFigure.Read(Recipes.Of(question, typeof(SpinSpinRules)))),
            .. from key in (string[])["fakeAnsA", "fakeAnsB"]
            let name = question.Text(key)
            select (name, SpinFigure.Read(Recipes.Named(name, question, typeof(SpinSpinRules)))),
        ];

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var figures = Figures(question);
        // Figure 0 is compared with itself too. The parts are passed on with Turn 0, so how the
        // plates are turned doesn't show in them.
        return figures.ConvertAll(offer =>
            new Offer(offer.Name, offer.Figure.SpinsLike(figures[0].Figure)) { Size = offer.Figure.Bulk }.MadeOf(
                offer.Figure.Parts.Select(part => part with { Turn = 0 })
            )
        );
    }

    public override string Form(JsonMap question)
    {
        var figures = Figures(question).ConvertAll(offer => offer.Figure);
        // Sorted, so that swapping the two wrong pictures gives the same form.
        var fakes = figures.Skip(1).Select(fake => fake.Key).Order(StringComparer.Ordinal);
        // There are only a few single plates, so the wrong pictures have to make the difference.
        return figures[0].Parts.Count > 1 ? figures[0].Key : string.Join(' ', fakes.Prepend(figures[0].Key));
    }

    public override IEnumerable<string> Check(JsonMap question) =>
        Figures(question) is [_, var a, var b] && a.Figure.SpinsLike(b.Figure)
            ? ["has two wrong pictures that look alike"]
            : base.Check(question);

    protected override double Effort(JsonMap question)
    {
        var figures = Figures(question).ConvertAll(offer => offer.Figure);
        var parts = figures[0].Parts;
        var nearest = figures.Skip(1).Min(fake => MathF.Abs(fake.Bulk - figures[0].Bulk));
        // Three plates in two different turns, with the nearest wrong bulk 0.5 away, give 6 + 2 -
        // 0.5 = 7.5.
        return 2 * parts.Count + parts.DistinctBy(part => part.Turn).Count() - nearest;
    }
}
