namespace Core;

/// <summary>The view of the weekly game. Three stages fill a bar towards their target; the omega stage keeps its score secret until the result.</summary>
public sealed class VazirorerezView : HudView
{
    private const string HiddenScore = "????",
        HiddenPoints = "???";

    /// <summary>The bar with its star and its crown, before it is fitted into the header.</summary>
    private const float BarRoom = 900;

    private TargetBar bar = null!;
    private Node rectProgressStar = null!;
    private ScorePlate plate = null!;

    protected override string Home => SceneName.SCENE_VAZIROREREZ;

    private bool IsOmegaStage => stage == Stage.ex_veryhard;

    public override Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    ) =>
        ShowMark(
            correct,
            () =>
            {
                var progress = TargetBar.Progress(newscore, targetScore);
                if (IsOmegaStage && correct)
                    plate.Add(HiddenPoints, new Colour(1, 0, 0), HideScore);
                else if (IsOmegaStage)
                    plate.Deduct(HiddenPoints, HideScore);
                else if (correct)
                    Advance(progress);
                else
                    bar.Gauge.FillTo(progress, MarkSeconds);
            }
        );

    public override void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore)
    {
        Pause.SetPauseCounter(playCount);
        if (IsOmegaStage)
            return;
        bar.Gauge.Fill = TargetBar.Progress(newscore, targetScore);
        rectProgressStar.X = Gauge.EdgeAt(bar.Gauge.Fill);
    }

    public override void OnCleared() => End(EndBanner.Finish(Front));

    protected override void Prepare(bool isRestore)
    {
        Countdown.Sky.ShowDawn();
        LetLeaveCountdown(byButton: !isRestore, byKey: !isRestore);
        if (IsOmegaStage)
        {
            plate = new ScorePlate(Bar.Middle, "プレイ/スコア", bestScore);
            HideScore();
            return;
        }
        var zoom = MathF.Min(Bar.Middle.Size.X / BarRoom, 0.8f);
        bar = new TargetBar(Bar.Middle, new Vector2(-40 * zoom, 0));
        bar.Gauge.Node.Zoom = zoom;
        rectProgressStar = Make.Ornament(bar.Gauge.Node, "icons/star_happy", 130, new Vector2(Gauge.EdgeAt(0), 4)).Node;
    }

    protected override PauseWindow CreatePauseWindow() => new VazirorerezViewPauseWindow(Front, qtype);

    protected override void SetResults(int score, IGame gameData)
    {
        PlayResultMusic();
        WeeklyResultPopup popup = IsOmegaStage ? new VazirorerezOmegaResultPopup(Front) : new VazirorerezResultPopup(Front);
        popup.SetValues(gameData, stage, isGameDebug);
        popup.Show();
    }

    private void HideScore() => plate.Show(HiddenScore);

    private void Advance(float progress)
    {
        bar.Gauge.Glow.FadeTo(0.5f, 0.25f).From(0).Loop(4, Loops.Yoyo);
        // The star leaps ahead and the bar follows it.
        rectProgressStar.X = Gauge.EdgeAt(progress);
        rectProgressStar.ScaleTo(1, 0.4f).From(1.6f).Ease(Ease.OutBack);
        rectProgressStar.SpinTo(-360, MarkSeconds).From(0);
        bar.Grow(progress, MarkSeconds)
            .OnComplete(() =>
            {
                if (progress >= 1)
                    bar.ShowCrown();
            });
    }
}
