/*
 * Works out a question's offers, form, faults and effort, each from a new MelonPicture, whose
 * constructor throws on a question that can't be read.
 */
namespace Games.MoreMelon;

public sealed class MoreMelonRules : ChoiceRules
{
    public override string Qtype => "moremelon";

    /// <summary>The numbers that look possible at its level.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var picture = new MelonPicture(question);
        // At level 50 these are 1 to 7. None is right if the difference is 0 or above the level's
        // limit.
        return
        [
            .. Enumerable
                .Range(1, picture.Level.MostDifference)
                .Select(count => new Offer($"{count}", count == picture.Difference)),
        ];
    }

    /// <summary>
    /// Melons count by their look, so questions that differ only in which melons are paired have
    /// the same form.
    /// </summary>
    public override string Form(JsonMap question) =>
        Forms.OfCells(
            from child in new MelonPicture(question).Children
            where !MelonPicture.Ornaments.Contains(child.Name)
            select (child.Column, child.Row, MelonPicture.LookOf(child))
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        var picture = new MelonPicture(question);
        var grid = picture.Level;
        // Equal only with as many melons to delete as watermelons: 5 melons, 4 to delete and 3
        // watermelons make a difference of 6, but only 5 would smile.
        if (picture.Count(MelonPicture.Melon) != picture.Difference)
            yield return "shows another number of smiling melons than its answer";
        if (picture.Children.DistinctBy(child => (child.Column, child.Row)).Count() < picture.Children.Count)
            yield return "hides one thing behind another";
        if (
            picture.Children.Any(child =>
                child.Column < 0 || child.Column >= grid.Columns || child.Row < 0 || child.Row >= grid.Rows
            )
        )
            yield return "is too large for its level";
    }

    /// <summary>
    /// Each watermelon has its melon, so this is the number of pairs.
    /// </summary>
    protected override double Effort(JsonMap question) => new MelonPicture(question).Count(MelonPicture.Watermelon);
}
