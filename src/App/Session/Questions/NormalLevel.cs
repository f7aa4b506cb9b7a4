namespace Core;

/// <summary>The questions of one difficulty. Each is asked once before any is asked again.</summary>
public interface IQuestionLevel
{
    void AddQuestion(Question question);

    /// <summary>By place, without marking it as asked.</summary>
    Question GetQuestion(int questionNumber);

    /// <summary>The one that was on screen when a play was interrupted.</summary>
    Question GetLastAnsweredQuestion();
    Question GetRandomQuestion();
    Question GetEasiestQuestion();
    bool AnsweredAllQuestions();
    int LevelNumber();
    void SetLevelNumber(int level);

    /// <summary>Those not yet asked in this round.</summary>
    int NumberOfQuestions();

    /// <returns>False when no question of this name is waiting to be asked.</returns>
    bool SetAnsweredQuestion(string answeredQuestionName);
}

public sealed class NormalLevel : IQuestionLevel
{
    private List<Question> questions = [];
    private readonly List<Question> answeredQuestions = [];
    private int levelNum;

    public void AddQuestion(Question question)
    {
        question.predict_score = question.question.TryGetValue("predict_score", out _)
            ? (float)question.question.Number("predict_score")
            : 1;
        questions.Add(question);
    }

    public Question GetQuestion(int questionNumber)
    {
        StartOverWhenAllAsked();
        return questions[questionNumber];
    }

    public Question GetLastAnsweredQuestion() => answeredQuestions.Count == 0 ? GetRandomQuestion() : answeredQuestions[^1];

    public Question GetRandomQuestion()
    {
        StartOverWhenAllAsked();
        return Record(questions[Chance.Below(questions.Count)]);
    }

    public Question GetEasiestQuestion()
    {
        StartOverWhenAllAsked();
        questions = [.. questions.OrderByDescending(question => question.predict_score)];
        return Record(questions[0]);
    }

    public bool AnsweredAllQuestions() => questions.Count == 0;

    public int LevelNumber() => levelNum;

    public void SetLevelNumber(int level) => levelNum = level;

    public int NumberOfQuestions() => questions.Count;

    public bool SetAnsweredQuestion(string answeredQuestionName)
    {
        if (questions.Find(question => question.name == answeredQuestionName) is not { } found)
            return false;
        Record(found);
        return true;
    }

    /// <summary>Asked or not; null when the level has no such question.</summary>
    public Question? Find(string name) =>
        answeredQuestions.FindLast(question => question.name == name) ?? questions.Find(question => question.name == name);

    private Question Record(Question question)
    {
        answeredQuestions.Add(question);
        questions.Remove(question);
        return question;
    }

    private void StartOverWhenAllAsked()
    {
        if (!AnsweredAllQuestions())
            return;
        questions = [.. answeredQuestions];
        answeredQuestions.Clear();
    }
}
