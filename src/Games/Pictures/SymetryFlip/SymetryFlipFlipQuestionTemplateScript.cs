namespace Games.SymetryFlip;

/// <summary>The puzzle that a question names.</summary>
/// <param name="flipInitRotataion">Where the pole stands at first.</param>
/// <param name="correctIndex">Where it has to stand for each flip.</param>
public sealed record SymetryFlipFlipQuestionTemplateScript(
    Pole flipInitRotataion,
    IReadOnlyList<Pole> correctIndex,
    FlipFigure questionFlipObj,
    FlipFigure answerFlipObj
)
{
    public int flipCount => correctIndex.Count;

    public static SymetryFlipFlipQuestionTemplateScript Read(JsonMap recipe)
    {
        var poles = recipe.Ints("correctIndex").ConvertAll(PoleAt);
        if (poles.Count is not (1 or 2))
            throw new FormatException("\"correctIndex\" must name one or two flips.");
        return new(
            PoleAt(recipe.Int("start")),
            poles,
            FlipFigure.Read(recipe.Texts("figure")),
            FlipFigure.Read(recipe.Texts("target"))
        );
    }

    public bool CompareAnswer(IEnumerable<Pole> answer) => answer.SequenceEqual(correctIndex);

    private static Pole PoleAt(int index) =>
        index is >= 0 and < Pole.Positions ? new Pole(index) : throw new FormatException($"The pole has no position {index}.");
}
