namespace Games.ShapeInDark;

/// <summary>The look of the room. The finder's lens shrinks from each to the next.</summary>
public enum Level
{
    VeryEasy,
    Easy,
    Normal,
    Hard,
    VeryHard,
}

/// <param name="answer">Empty when any of the choices may be hidden.</param>
public readonly record struct LevelData(int sortingnum, IReadOnlyList<string> choices, string answer)
{
    public const int MostChoices = 3;
    private const int NumbersPerLevel = 20;

    public Level Level => (Level)Math.Clamp(sortingnum / NumbersPerLevel, 0, (int)Level.VeryHard);

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static LevelData Read(JsonMap question)
    {
        var data = new LevelData(question.Int("sortingnum"), question.Texts("choices"), question.Text("answer"));
        if (data.choices.Count is 0 or > MostChoices)
            throw new FormatException($"\"choices\" must name 1 to {MostChoices} shapes.");
        if (data.answer != "" && !data.choices.Contains(data.answer))
            throw new FormatException($"\"{data.answer}\" is none of the choices.");
        return data;
    }
}
