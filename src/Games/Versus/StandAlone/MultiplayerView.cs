/*
 * Shows a match or a local play for two with the usual bar, score plate, pause and result window.
 * OnCreated makes the overlays, SetContents hands over the play's data and uncovers the countdown
 * if one is wanted, and StartCountdown counts it down before the play loads. Later score changes
 * run through the plate, which Prepare must have made.
 */
namespace BoardGame;

/// <summary>The view of a stand-alone play for two. Leaving it tells no server, and it leaves the back key alone.</summary>
public sealed class MultiplayerView : HudView
{
    private const float PopupSeconds = 0.1f;

    /// <summary>
    /// Made in Prepare; no score can be shown before that.
    /// </summary>
    private ScorePlate plate = null!;
    private OnlineLoadingPopup onlineLoadingPopup = null!;

    protected override string Home => PlayExit.PlanetOf(courseIndex);

    public static MultiplayerView Create(Node scene) => Make.Cover(scene, nameof(MultiplayerView)).Add<MultiplayerView>();

    /// <param name="isMultiplayer">A match begins without the countdown.</param>
    public void SetContents(
        string qtype,
        Stage stage,
        MultiplayerGame controller,
        string bgm,
        int? bestScore,
        int courseIndex,
        bool isFreePlay,
        bool isGameDebug,
        bool isMultiplayer
    )
    {
        // Comes first because SetCountdown reads qtype and courseIndex from the view, not from
        // these parameters.
        SetContents(
            qtype,
            stage,
            gameController: controller,
            bgm,
            bestScore,
            courseIndex,
            isFreePlay,
            isGameDebug,
            isRestore: false
        );
        if (!isMultiplayer)
            SetCountdown();
    }

    /// <summary>
    /// Counts only if SetCountdown has uncovered the overlay; a match skips straight to OnLoad,
    /// which runs either way.
    /// </summary>
    public override async Task StartCountdown()
    {
        // Nothing else would take the overlay away.
        if (Countdown.Node.ActiveSelf)
            await Countdown.Count();
        await OnLoad();
    }

    /// <summary>
    /// Only the new score and the points are used; the counts and the target leave no trace in this
    /// view.
    /// </summary>
    public override Task ChangeScore(
        bool correct,
        int newscore,
        int points,
        int correctCount,
        int targetScore,
        bool isBonusQuestion
    ) => correct ? AddPoint(newscore, points) : DeductPoint(newscore, points);

    /// <summary>
    /// Writes the score at once, without the mark and movement of ChangeScore.
    /// </summary>
    public override void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) =>
        UpdatePointDisplay(newscore);

    /// <param name="text">Empty keeps the last message.</param>
    public void ShowOnlineLoading(bool visible, string text)
    {
        // The text is set before the popup appears, so it does not open with the old message.
        if (text != "")
            onlineLoadingPopup.SetText(text);
        if (visible)
            onlineLoadingPopup.Show(PopupSeconds, null);
        else
            onlineLoadingPopup.Hide(PopupSeconds, null);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Hidden until SetCountdown, so a match never shows it.
        Countdown.Node.SetActive(false);
        onlineLoadingPopup = new OnlineLoadingPopup(Front);
    }

    protected override void Prepare(bool isRestore)
    {
        // The plate has to exist before the next line writes the first 0 on it.
        plate = new ScorePlate(Bar.Middle, "プレイ/スコア", bestScore);
        UpdatePointDisplay(0);
        LetLeaveCountdown(byButton: TutorialStatus.Progress == TutorialStatus.Status.None, byKey: false);
    }

    protected override PauseWindow CreatePauseWindow()
    {
        var window = new NormalViewPauseWindow(Front) { courseIndex = courseIndex };
        window.SetValues(qtype);
        return window;
    }

    protected override void ConnectPauseWindow()
    {
        // The game is connected before the pause window is told that play has started, so it hears
        // of each pause from then on.
        Pause.onPause += game.Pause;
        Pause.onResume += game.Resume;
        Pause.Started();
    }

    protected override void SetResults(int score, IGame gameData)
    {
        PlayResultMusic();
        var resultPopup = new NormalResultPopup(Front);
        resultPopup.SetValues(gameData, stage, courseIndex, isGameDebug);
        resultPopup.Show();
    }

    private void SetCountdown()
    {
        // Filled before it is shown.
        Countdown.ShowCourse(courseIndex, GameTexts.NameOf(qtype));
        Countdown.Node.SetActive(true);
    }

    /// <summary>
    /// The new total is written in the callback given to the plate, not at once; the returned task
    /// is that of the mark.
    /// </summary>
    private Task AddPoint(int newscore, int points) =>
        ShowMark(true, () => plate.Add($"{points}", BaseColors.HIGH_SCORE, () => UpdatePointDisplay(newscore)));

    private Task DeductPoint(int newscore, int points) =>
        ShowMark(false, () => plate.Deduct($"{points}", () => UpdatePointDisplay(newscore)));

    /// <summary>
    /// Without a best score, null or 0, nothing counts as beating it. An equal score does not
    /// either: with a best of 50 it takes 51.
    /// </summary>
    private void UpdatePointDisplay(int newscore) => plate.Show($"{newscore}", beatsBest: bestScore > 0 && newscore > bestScore);
}
