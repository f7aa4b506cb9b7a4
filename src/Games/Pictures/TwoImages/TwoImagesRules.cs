namespace Games.TwoImages;

/// <summary>An answer is named by the end of its picture's address.</summary>
public sealed class TwoImagesRules : ChoiceRules
{
    public override string Qtype => "twoimages";

    public override bool IsShuffled => true;

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = TwoImagesPuzzle.Read(question);
        return
        [
            .. puzzle.Choices.Zip(
                TwoImagesPuzzle.ChoiceNames,
                (choice, name) => new Offer(name, puzzle.Overlap.SetEquals(choice)).MadeOf(choice)
            ),
        ];
    }

    /// <summary>The overlap, whatever its colours and however it is split.</summary>
    public override string Form(JsonMap question) =>
        Forms.Of(
            TwoImagesPuzzle.Read(question).Overlap.ToList(),
            marks => marks.ConvertAll(mark => mark.Turned()),
            marks => marks.ConvertAll(mark => mark.Mirrored(0)),
            marks => Forms.OfCells(marks.Select(mark => (mark.X, mark.Y, $"{mark.Art}{mark.Turn}")), symmetry: 0)
        );

    public override IEnumerable<string> Check(JsonMap question)
    {
        var puzzle = TwoImagesPuzzle.Read(question);
        if (!puzzle.Overlap.SetEquals(puzzle.Choices[0]))
            yield return "calls a picture correct that is not the overlap";
        if (puzzle.Choices[1].ToHashSet().SetEquals(puzzle.Choices[2]))
            yield return "offers one picture twice";
        if (puzzle.Pieces.Any(piece => puzzle.Overlap.SetEquals(piece)))
            yield return "shows the answer on one piece";
    }

    protected override double Effort(JsonMap question)
    {
        var puzzle = TwoImagesPuzzle.Read(question);
        return puzzle.Overlap.Count * puzzle.Pieces.Count;
    }
}
