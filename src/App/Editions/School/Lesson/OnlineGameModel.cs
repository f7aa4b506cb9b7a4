using Brelvox.HTTP;

namespace Brelvox.UI.School;

/// <summary>A play of an online lesson: it tells the teacher how it stands after every answer, and at its end.</summary>
public sealed class OnlineGameModel : GameModel
{
    private OnlineLessonSocket? onlineLessonSocket;

    public override Task StartTimer(OnTimeUpdate onUpdate, OnTimesUp onTimesUp, OnCleared onCleared, OnResult onResult)
    {
        onlineLessonSocket = OnlineLessonSocket.Instance;
        onlineLessonSocket.OnGameStart(OnAnswer);
        return base.StartTimer(onUpdate, onTimesUp, onCleared, onResult);
    }

    public override Points Answer(bool correct, string? answerContents) => Told(base.Answer(correct, answerContents));

    public override Points Answer(bool correct, string? answerContents, int gamePoints) =>
        Told(base.Answer(correct, answerContents, gamePoints));

    protected override AnswerData OnGameFinished()
    {
        OnAnswer();
        return base.OnGameFinished();
    }

    private Points Told(Points points)
    {
        OnAnswer();
        return points;
    }

    private void OnAnswer() =>
        onlineLessonSocket?.SendQuestionUpdate(timesUp, newScore, questionsAnswered, correctCount, UsualTime - playTime);
}

public sealed class SchoolOnlineGameScene : ScreenTemplate
{
    public override string Name => SceneName.SCHOOL_ONLINE_GAME;

    public override void Build(Node root)
    {
        // The teacher's start comes at any moment, also between two scenes.
        SceneLoader.Instance.LoadingGradient(false, 0);
        SceneLoader.Instance.LoadingBlack(false, 0);
        root.Add<OnlineGameModel>();
        root.Add<GameLoader>();
    }
}
