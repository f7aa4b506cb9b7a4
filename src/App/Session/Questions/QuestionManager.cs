namespace Core;

/// <summary>The questions of one play, in levels of rising difficulty.</summary>
public interface IQuestionManager
{
    void AddQuestion(Question question);
    int NumberOfLevels();

    /// <param name="levelNum">Place in the list of levels; 0 is the easiest.</param>
    IQuestionLevel GetLevel(int levelNum);

    /// <summary>Marks questions of an interrupted play as asked.</summary>
    void SetQuestionAnsweredData(IEnumerable<string> answeredQuestionNames);
}

public sealed class QuestionManager : IQuestionManager
{
    private List<IQuestionLevel> levels = [];

    public void AddQuestion(Question question)
    {
        var level = levels.Find(level => level.LevelNumber() == question.sortingnum);
        if (level is null)
        {
            level = new NormalLevel();
            level.SetLevelNumber(question.sortingnum);
            levels = [.. levels.Append(level).OrderBy(other => other.LevelNumber())];
        }
        level.AddQuestion(question);
    }

    public int NumberOfLevels() => levels.Count;

    public IQuestionLevel GetLevel(int levelNum) => levels[levelNum];

    public void SetQuestionAnsweredData(IEnumerable<string> answeredQuestionNames)
    {
        foreach (var name in answeredQuestionNames) _ = levels.Any(level => level.SetAnsweredQuestion(name));
    }
}

/// <summary>A play made of several games, each with its own questions and points.</summary>
public sealed class MixQuestionManager : IQuestionManager
{
    private const int PointKinds = 5;

    private readonly List<string> qtypes = [];
    private readonly List<int[]> points = [];
    private readonly List<IQuestionManager> questionManagers = [];
    private int gamePointer;

    /// <summary>Adds one game: an entry with "q_type", "points" and a list "questions".</summary>
    public void AddQuestion(Question question)
    {
        var entry = question.question;
        var manager = QuestionLists.Fill(new QuestionManager(), Required<List<object?>>(entry, "questions"));
        if (manager.NumberOfLevels() == 0) throw new FormatException("A game of the mix has no questions.");
        var given = Required<List<object?>>(entry, "points");
        if (given.Count > PointKinds) throw new FormatException($"A game of the mix has {given.Count} points; {PointKinds} are known.");
        var row = new int[PointKinds];
        for (var i = 0; i < given.Count; i++) row[i] = checked((short)Question.ParseInt(given[i]));
        questionManagers.Add(manager);
        qtypes.Add(Required<string>(entry, "q_type"));
        points.Add(row);
    }

    public int NumberOfLevels() => questionManagers[gamePointer].NumberOfLevels();

    public IQuestionLevel GetLevel(int levelNum) => questionManagers[gamePointer].GetLevel(levelNum);

    /// <summary>A name belongs to the first game whose qtype it contains.</summary>
    public void SetQuestionAnsweredData(IEnumerable<string> answeredQuestionNames)
    {
        var names = answeredQuestionNames.ToLookup(name => qtypes.FindIndex(name.Contains));
        for (var i = 0; i < questionManagers.Count; i++) questionManagers[i].SetQuestionAnsweredData(names[i]);
    }

    public void SetPointer(int pointer) => gamePointer = pointer;

    public string[] Qtypes() => [.. qtypes];

    public int[][] Points() => [.. points];

    private static T Required<T>(JsonMap entry, string key) where T : class =>
        entry.GetValueOrDefault(key) as T ?? throw new FormatException($"A game of the mix has no \"{key}\".");
}
