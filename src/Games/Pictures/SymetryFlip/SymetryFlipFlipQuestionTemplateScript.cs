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
    /// <summary>Upright, with the right side solid.</summary>
    private static readonly Pole UsualStart = new(2);

    /// <summary>For its author; the play doesn't read it.</summary>
    public string questionName { get; init; } = "";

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

    /// <summary>For the editor: the template takes this name, the usual start, and its two figures as they are written now.</summary>
    /// <exception cref="FormatException">A figure cannot be read.</exception>
    public SymetryFlipFlipQuestionTemplateScript ResetSettingTemplate(
        string name,
        IReadOnlyList<string> figure,
        IReadOnlyList<string> target
    ) => new(UsualStart, correctIndex, FlipFigure.Read(figure), FlipFigure.Read(target)) { questionName = name };

    /// <summary>What <see cref="Read"/> reads.</summary>
    public JsonMap Write()
    {
        var cells = Math.Max(questionFlipObj.Cells, answerFlipObj.Cells);
        return new JsonMap
        {
            ["start"] = flipInitRotataion.Index,
            ["correctIndex"] = correctIndex.Select(object? (pole) => pole.Index).ToList(),
            ["figure"] = questionFlipObj.Write(cells).ToList<object?>(),
            ["target"] = answerFlipObj.Write(cells).ToList<object?>(),
        };
    }

    public bool CompareAnswer(IEnumerable<Pole> answer) => answer.SequenceEqual(correctIndex);

    private static Pole PoleAt(int index) =>
        index is >= 0 and < Pole.Positions ? new Pole(index) : throw new FormatException($"The pole has no position {index}.");
}
