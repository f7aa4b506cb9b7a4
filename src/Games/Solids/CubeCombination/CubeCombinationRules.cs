/*
 * Judges questions in which a part lands on a figure: which choices are right, whether the part
 * can land, and whether the cubes can be made out. The puzzle holds the part where it lands, so
 * Check compares places directly, while CanBeRead raises it to judge the view as it hovers. Sight
 * is judged along ToViewer, from the view that the scene and the cards share.
 */
using Games.Kit.Solids;

namespace Games.CubeCombination;

public sealed class CubeCombinationRules : ChoiceRules
{
    private static readonly Vector3 ToViewer = Sight.ToViewer(CubeCombinationPuzzle.View);

    public override string Qtype => "cubecombination";

    public override bool IsShuffled => true;

    /// <summary>The cards show no board, so a figure that only stands elsewhere on it is right too.</summary>
    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var choices = CubeCombinationPuzzle.Read(question).Choices;
        return
        [
            .. choices.Select(
                (choice, i) => new Offer(CubeCombinationPuzzle.Keys[i], choice.Key == choices[0].Key).MadeOf(choice.Cubes)
            ),
        ];
    }

    public override string Form(JsonMap question)
    {
        var puzzle = CubeCombinationPuzzle.Read(question);
        return CubeForms.Standing(puzzle.Choices[0].Cubes.Select(cube => (cube, puzzle.Part.Has(cube) ? "part" : "figure")));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        foreach (var fault in base.Check(question))
            yield return fault;
        var (_, figure, part, _, choices) = CubeCombinationPuzzle.Read(question);
        if (part.Cubes.Any(low => figure.Cubes.Any(high => (high.X, high.Z) == (low.X, low.Z) && high.Y > low.Y)))
            yield return "has a cube of the figure in the way of the part";
        // At height 0 the board holds the part. Higher up, some cube of it needs one of the figure
        // right beneath, as (2,1,0) needs (2,0,0).
        if (part.Min.Y > 0 && !part.Cubes.Any(cube => figure.Has(cube with { Y = cube.Y - 1 })))
            yield return "has a part that lands on nothing";
        if (!part.IsConnected())
            yield return "has a part that falls apart";
        if (!CanBeRead(figure, part))
            yield return "hides a cube while the part hovers";
        if (!choices.All(choice => choice.CanBeMadeOut(ToViewer)))
            yield return "hides a cube of a choice";
        // Compares each pair once: the first with the second and third, then the second with the
        // third.
        if (choices.Index().Any(one => choices.Skip(one.Index + 1).Any(other => !DifferInSight(one.Item, other))))
            yield return "has choices that look alike";
    }

    protected override double Effort(JsonMap question)
    {
        var puzzle = CubeCombinationPuzzle.Read(question);
        // Wrong choices count by the cubes they share, place for place, with the true shape: a
        // part of 2, a true shape of 6 and wrong ones sharing 5 and 4 give 4 + 6 + 5 + 4 = 19.
        return puzzle.Part.Cubes.Count * 2 + puzzle.Choices.Sum(choice => choice.Cubes.Count(puzzle.Choices[0].Has));
    }

    /// <summary>Judged a little below the height at which the part begins to sink.</summary>
    public static bool CanBeRead(CubeFigure figure, CubeFigure part)
    {
        var raised = part.Moved(new Cube(0, (int)HangingPart.StartHeight, 0));
        var both = new CubeFigure([.. figure.Cubes, .. raised.Cubes]);
        // A cube of the figure with another on top may be hidden.
        var tops = figure.Cubes.Where(cube => !figure.Has(cube with { Y = cube.Y + 1 }));
        return part.ShowsAll(ToViewer) && tops.Concat(raised.Cubes).All(cube => both.Shows(cube, ToViewer));
    }

    /// <summary>
    /// Different keys aren't enough: one of the two must show a cube where the other has none, or
    /// the difference would lie out of sight.
    /// </summary>
    private static bool DifferInSight(CubeFigure one, CubeFigure other) =>
        one.Key != other.Key && (ShowsMore(one, other) || ShowsMore(other, one));

    private static bool ShowsMore(CubeFigure one, CubeFigure other) =>
        one.Cubes.Any(cube => !other.Has(cube) && one.Shows(cube, ToViewer));
}
