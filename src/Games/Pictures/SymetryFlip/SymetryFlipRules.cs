namespace Games.SymetryFlip;

public sealed class SymetryFlipRules : BoardRules<FlipMove>
{
    /// <summary>In quarters: half a cell and its mirror image.</summary>
    private const int LeastDifference = 4;

    /// <summary>A wrong flip costs only time, and eight are soon tried. Most of the second stage lies beyond this number.</summary>
    private const int TwoFlipsFrom = 25;

    public override string Qtype => "symetryflip";

    public override SymetryFlipBoard Read(JsonMap question) => new(question);

    /// <summary>Turning is no effort; telling the target from what other flips would give is.</summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        if (base.Solve(question, limit) is not { } solution)
            return null;
        var template = Read(question).Template;
        var target = template.answerFlipObj;
        var likeness = Rivals(template).Select(rival => 1.0 / (1 + rival.Difference(target))).OrderDescending().Take(4).Sum();
        var diagonals = template.correctIndex.Count(pole => pole.Index % 2 == 1);
        return solution with { Effort = template.flipCount * (2 + diagonals + likeness * target.Quarters.Count / 8) };
    }

    public override string Form(JsonMap question)
    {
        var template = Read(question).Template;
        return Forms.OfCells([
            (0, 0, "pivot"),
            .. template.questionFlipObj.Quarters.Select(quarter => (quarter.X, quarter.Y, "figure")),
            .. template.answerFlipObj.Quarters.Select(quarter => (quarter.X, quarter.Y, "target")),
        ]);
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var template = Read(question).Template;
        var (figure, target) = (template.questionFlipObj, template.answerFlipObj);
        if (figure.After(template.correctIndex).Difference(target) > 0)
            yield return "has a target that its flips don't give";
        if (Rivals(template).Any(rival => rival.Difference(target) < LeastDifference))
            yield return "has other flips that seem to give the target too";
        if (figure.Difference(target) < LeastDifference)
            yield return "looks like its target from the start";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number) =>
        number >= TwoFlipsFrom && Read(question).Template.flipCount == 1 ? ["is one flip among eight"] : [];

    /// <summary>What all other flips give. They count as wrong, so they must look wrong.</summary>
    private static IEnumerable<FlipFigure> Rivals(SymetryFlipFlipQuestionTemplateScript template)
    {
        var answers =
            template.flipCount == 1
                ? Pole.All.Select(pole => new[] { pole })
                : from first in Pole.All
                from second in Pole.All
                select new[] { first, second };
        return answers.Where(answer => !template.CompareAnswer(answer)).Select(template.questionFlipObj.After);
    }
}
