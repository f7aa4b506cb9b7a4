using Games.Kit.Solids;

namespace Games.RotateDice;

/// <summary>The move is the number that the tapped button hands in.</summary>
public sealed class RotateDiceRules : ChoiceRules
{
    /// <summary>Of shorter paths there are so few that one may come again with another die.</summary>
    private const int ManyPathsFrom = 7;

    public override string Qtype => "rotatedice";

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var puzzle = RotateDicePuzzle.Read(question);
        return
        [
            .. puzzle.Choices.Select(number => new Offer($"{number}", puzzle.IsRight(number))
            {
                Size = Prominence(puzzle, number),
            }),
        ];
    }

    public override string Form(JsonMap question)
    {
        var (path, dice, chooseFrom6) = RotateDicePuzzle.Read(question);
        var marked = path.Ways.Count < ManyPathsFrom ? Enum.GetValues<Face>() : [];
        return path.Form(marked.Select(side => (side, $"{dice[side]}"))) + chooseFrom6;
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

    /// <summary>How much a button's number stands out on the die at the start: on top, on a side in sight, or not at all.</summary>
    private static int Prominence(RotateDicePuzzle puzzle, int number)
    {
        bool IsOn(Face side) => puzzle.Dice[side] == number || !puzzle.ChooseFrom6 && puzzle.Dice[side] == Dice.Sum - number;
        return IsOn(Face.Top) ? 2
            : IsOn(Face.Front) || IsOn(Face.Right) ? 1
            : 0;
    }

    protected override double Effort(JsonMap question)
    {
        var puzzle = RotateDicePuzzle.Read(question);
        return puzzle.Path.Effort(puzzle.Path.Ways.Count) * (puzzle.ChooseFrom6 ? 1.5 : 1);
    }
}
