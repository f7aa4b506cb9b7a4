namespace Core;

/// <summary>The view of every ordinary play.</summary>
public sealed class NormalView : HudView
{
    private static readonly Colour Deducted = Colors.rgb(92, 122, 196);

    private BonusSign bonus = null!;
    private NormalResultPopup resultPopup = null!;
    private bool isPlayingBonusAnimation;

    public NormalViewPauseWindow PauseWindow { get; private set; } = null!;

    public override void SetContents(string qtype, Stage stage, AbstractGameController gameController, string bgm, int? bestScore, int courseIndex, bool isFreePlay, bool isGameDebug, bool isRestore)
    {
        base.SetContents(qtype, stage, gameController, bgm, bestScore, courseIndex, isFreePlay, isGameDebug, isRestore);
        ShowScore(0);
        Parts.BestBox.SetActive(bestScore is not null);
        Parts.Best.Text = bestScore > 0 ? $"{bestScore}" : "-";

        var inTutorial = TutorialStatus.Progress != TutorialStatus.Status.None;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(inTutorial ? null : LeaveCountdown);
        Countdown.Prepare(BaseColors.STAGESELECT_BACKGROUNDS[Math.Clamp(courseIndex, 0, 3)], !isRestore && !inTutorial);

        (PauseWindow.isGameDebug, PauseWindow.courseIndex, PauseWindow.isFreePlay) = (isGameDebug, courseIndex, isFreePlay);
        PauseWindow.SetValues(qtype, stage);
        PauseWindow.onResume += game.Resume;
        PauseWindow.onPause += game.Pause;
        PauseWindow.onQuit += game.OnGameStopped;
        Parts.Pause.OnPointerClickFinished += PauseWindow.OnClickedPauseButton;
        game.AddOnSendToBackgroundEvent(PauseWindow.OnBackground);
    }

    public override async Task ChangeScore(bool correct, int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion)
    {
        await Wait.Seconds(0.5);
        Run(() => ShowPoints(correct, points, newscore));
        if (isPlayingBonusAnimation)
        {
            isPlayingBonusAnimation = false;
            bonus.End(correct);
        }
        await (correct ? ShowMark(Parts.Correct, AudioName.SE_CORRECT) : ShowMark(Parts.Incorrect, AudioName.SE_INCORRECT));
        if (!isBonusQuestion) return;
        isPlayingBonusAnimation = true;
        bonus.Start();
    }

    public override void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore)
    {
        ShowScore(newscore);
        PauseWindow.SetPauseCounter(playCount);
    }

    public override void OnResult(int score, IGame gameData) => Run(async () =>
    {
        await Wait.Seconds(1);
        AudioManager.Instance?.PlayBGM(AudioName.BGM_SCORE, 0, AudioManager.BGM_FADE_SPEED_RATE_HIGH);
        resultPopup.SetValues(gameData, stage, courseIndex, isGameDebug);
        resultPopup.Show();
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        bonus = new BonusSign(Parts.Front);
        PauseWindow = NormalViewPauseWindow.Create(Parts.Front);
        resultPopup = NormalResultPopup.Create(Parts.Front);
    }

    protected override void OnStarted()
    {
        PauseWindow.Started();
        AndroidEscapeKeyHandler.Instance.SetOnEscape(PauseWindow.OnClickedPauseButton);
    }

    protected override void OnFinished()
    {
        PauseWindow.Finished();
        TutorialReports.TimeUp(qtype);
    }

    protected override void LeaveCountdown()
    {
        Countdown.Stop();
        DataSerializer.RemoveRecord();
        SceneLoader.Instance.LoadingGradient(true, 0.3f, () => SceneLoader.Instance.Replace(
            isGameDebug ? SceneName.SCENE_GAMEDEBUG : courseIndex == 2 ? SceneName.SCENE_PREMIUM : SceneName.SCENE_ZUVARUVIDE, false));
    }

    private async Task ShowPoints(bool correct, int points, int newscore)
    {
        var label = Parts.AddScore;
        label.Text = (correct ? "+" : "-") + points;
        label.Colour = correct ? BaseColors.HIGH_SCORE : Deducted;
        label.Node.SetActive(true);
        label.Node.KillTweens();
        label.Node.Y = correct ? -110 : -80;
        label.Node.MoveYTo(correct ? -70 : -120, 0.8f).Ease(Ease.OutBack);
        await Wait.Seconds(1);
        label.Node.SetActive(false);
        ShowScore(newscore);
        Parts.Score.Node.PunchScale(0.25f, 0.3f, 2);
    }

    private void ShowScore(int score)
    {
        Parts.Score.Text = score.ToString();
        if (bestScore is { } best) Parts.Score.Colour = best > 0 && score > best ? BaseColors.HIGH_SCORE : Colour.Hex("#ffd24a");
    }
}
