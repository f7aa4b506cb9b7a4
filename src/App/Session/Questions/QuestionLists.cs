namespace Core;

/// <summary>From the "questions" of a play's content to the manager that hands them out.</summary>
public static class QuestionLists
{
    public static IQuestionManager Read(string qtype, List<object?> questions) =>
        Const.Qtypes.IsMixGame(qtype) ? Fill(new MixQuestionManager(), questions) : Fill(new QuestionManager(), questions);

    /// <summary>Adds all that are in use: a negative number takes a question out.</summary>
    internal static IQuestionManager Fill(IQuestionManager manager, List<object?> questions)
    {
        foreach (var item in questions)
        {
            var question = new Question();
            question.Parse(item as JsonMap ?? throw new FormatException("Among the questions is something that is none."));
            if (question.sortingnum >= 0)
                manager.AddQuestion(question);
        }
        return manager;
    }
}
