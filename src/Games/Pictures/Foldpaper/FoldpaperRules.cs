/*
 * Judges paper-folding questions as a choice among three pictures. Offers folds the sheet about
 * its own fold line and marks the pictures that match, while Check compares this with the
 * question's angles and its first picture. Form and Effort look only at the open sheet. A question
 * that cannot be read makes FoldPaperPuzzle.Read throw.
 */
namespace Games.Foldpaper;

/// <summary>An answer is named by the end of its picture's name.</summary>
public sealed class FoldpaperRules : ChoiceRules
{
    public override string Qtype => "foldpaper";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = FoldPaperPuzzle.Read(question);
        // Uses the sheet's computed fold instead of the question's angles, so Check can test the
        // two independently.
        var folded = puzzle.Paper.WithFlapTurned(puzzle.Paper.Fold);
        return
        [
            .. puzzle.Pictures.Zip(
                FoldPaperPuzzle.PictureNames,
                (picture, name) =>
                    new Offer(name, picture.LooksLike(folded)) { Size = Math.Round(picture.FlapArea, 1) }.MadeOf(
                        picture.Corners.Select(corner => Vector2.Round(corner * 4))
                    )
            ),
        ];
    }

    /// <summary>How far each corner is from the fold line's two ends: no turn and no mirror changes that.</summary>
    public override string Form(JsonMap question)
    {
        var paper = FoldPaperPuzzle.Read(question).Paper;
        // Corners on a half-unit grid give whole numbers: 1.5 apart is 4 * 2.25 = 9.
        static int Far(Vector2 one, Vector2 other) => (int)MathF.Round(4 * Vector2.DistanceSquared(one, other));
        // Sorting the pairs makes the order of the corners irrelevant.
        string Seen(Vector2[] outline, Index from, Index to) =>
            string.Concat(outline.Select(corner => (Far(corner, paper.Flap[from]), Far(corner, paper.Flap[to]))).Order());
        // Either end of the fold line may come first, so both readings are written and the lesser
        // one is the form.
        string[] forms =
        [
            $"{Seen(paper.Body, 0, ^1)} {Seen(paper.Flap, 0, ^1)}",
            $"{Seen(paper.Body, ^1, 0)} {Seen(paper.Flap, ^1, 0)}",
        ];
        return forms.Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = FoldPaperPuzzle.Read(question);
        if (!puzzle.Outcome.LooksLike(puzzle.Pictures[0]))
            yield return "has angles that do not fold it into its right picture";
        if (!Offers(question)[0].IsRight)
            yield return "calls a picture right that is not the folded sheet";
        // A picture matches itself, so a count of 1 is normal.
        if (puzzle.Pictures.Any(one => puzzle.Pictures.Count(one.LooksLike) > 1))
            yield return "offers one picture twice";
    }

    protected override double Effort(JsonMap question)
    {
        var paper = FoldPaperPuzzle.Read(question).Paper;
        var line = Vector2.Abs(paper.Flap[^1] - paper.Hinge);
        var isSlanted = MathF.Min(line.X, line.Y) > 0.1f;
        // A slanted line with 4 flap corners and 6 body corners gives 4 + 3 + 2 = 9.
        return paper.Flap.Length + paper.Body.Length / 2.0 + (isSlanted ? 2 : 0);
    }
}
