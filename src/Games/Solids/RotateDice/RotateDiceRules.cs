namespace Games.RotateDice;

/// <summary>The move is the number that the tapped button hands in.</summary>
public sealed class RotateDiceRules : ChoiceRules
{
    public override string Qtype => "rotatedice";

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = RotateDicePuzzle.Read(question);
        return [.. puzzle.Choices.Select(number => new Offer($"{number}", puzzle.IsRight(number)))];
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var path = RotateDicePuzzle.Read(question).Path;
        if (path.Ways.Count == 0)
            yield return "has no roll";
        if (path.CrossesItself)
            yield return "has a path that crosses itself";
        if (path.Cells.Any(path.Cells[0].Hides))
            yield return "hides a tile behind the die";
    }

    protected override double Effort(JsonMap question)
    {
        var puzzle = RotateDicePuzzle.Read(question);
        return puzzle.Path.Effort(puzzle.Path.Ways.Count) * (puzzle.ChooseFrom6 ? 1.5 : 1);
    }
}
