namespace Brelvox.UI.Challenge;

/// <summary>What the captain has to say beside the four steps.</summary>
public static class CaptainMessages
{
    public const string AllSolved = "raveru/タコ船長/メッセージ/全て解決",
        FirstStep = "raveru/モード選択/まずは、トレーニングにちょうせんしてみよう！";

    private const float LongThought = 300,
        Quick = 60;

    /// <param name="current">The step that has just opened, or else the last that is open.</param>
    /// <param name="answer">The one that has just opened it; null when the child comes another way.</param>
    /// <returns>A text key.</returns>
    public static string Choose(CometSubQuestion[] steps, QuestionDifficulty current, CometAnswer? answer)
    {
        var done = steps.Count(step => step.IsDone);
        if (done == steps.Length || (!steps[^1].visible && done == steps.Length - 1))
            return AllSolved;
        if (current == QuestionDifficulty.Easy)
            return FirstStep;
        var comment = answer is null ? null : CommentOn(steps[(int)current - 1], current, answer);
        return comment ?? $"raveru/タコ船長/ランダム/メッセージ{1 + Chance.Below(8)}";
    }

    private static string? CommentOn(CometSubQuestion finished, QuestionDifficulty opened, CometAnswer answer) =>
        opened == QuestionDifficulty.VeryHard ? "raveru/タコ船長/クリア/ウルトラ"
        : !finished.cleared ? $"raveru/タコ船長/不正解/メッセージ{1 + Chance.Below(4)}"
        : answer.thinking_time >= LongThought ? "raveru/タコ船長/メッセージ/長い間考え"
        : answer.sub_question_open_count >= 2 ? "raveru/タコ船長/メッセージ/入り直してから正解"
        : finished.answers_count == 1 ? "raveru/タコ船長/メッセージ/回答1回目で正解"
        : finished.answers_count < 1 ? null
        : answer.thinking_time <= Quick ? "raveru/タコ船長/メッセージ/回答時間が1分未満"
        : "raveru/タコ船長/メッセージ/回答2回目で正解";
}
