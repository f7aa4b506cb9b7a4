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
        foreach (var name in answeredQuestionNames)
            _ = levels.Any(level => level.SetAnsweredQuestion(name));
    }
}
