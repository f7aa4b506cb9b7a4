/*
 * Runs the play screen of one dungeon tower, from the countdown to the result. SetDungeonNums has
 * to come before SetContents, which paints the room number, and SetContents before StartCountdown,
 * because it supplies the game and the pause window. ChangeScore then closes each room and raises
 * currentRoomNum, which the header, its colour and the background all follow. ToggleTimer is the
 * switch between room animation and play, and its flag is also read on resuming from a pause.
 * OnResult ends the visit, either straight back on the map or through ShowResults.
 */
using ButtonStatus = Core.ViewButtonManager.ButtonStatus;

namespace Brelvox.UI.Dungeon;

/// <summary>What surrounds a game in the dungeon. It counts rooms, not points, and its clock stands still between two rooms.</summary>
public sealed class DungeonView : Component, GameView
{
    public const string Music = "dungeon_play";

    private AbstractGameController game = null!;
    private NormalViewPauseWindow pauseWindow = null!;
    private DungeonCountdown countdown = null!;
    /// <summary>
    /// Parent of the header, the countdown, the pause window, the banner and the result popup.
    /// </summary>
    private Node front = null!;
    /// <summary>
    /// Stays null unless the time ran out, so ShowResults removes it with a null check.
    /// </summary>
    private Node? rectTimesUp;
    /// <summary>
    /// showingRoomAnimation mirrors the last call of ToggleTimer: true means that the timer is
    /// covered and the game paused for an animation.
    /// </summary>
    private bool isGameDebug,
        playAfterReset,
        showingRoomAnimation;

    /// <summary>The last question was answered right, and scored.</summary>
    public event Action? RoomCleared;

    public int currentRoomNum { get; private set; } = 1;
    public int totalCount { get; private set; } = DungeonLoader.RoomsPerTower;
    public DungeonBackground background { get; private set; } = null!;
    public DungeonHeader Header { get; private set; } = null!;

    /// <summary>Where the game's objects stand: on the paper, below the header.</summary>
    public Node PlaceForGame { get; private set; } = null!;

    /// <summary>
    /// Worked out anew at each read, so it follows currentRoomNum without being updated.
    /// </summary>
    private ColorName currentColor => DungeonColorTable.CalculateColor(currentRoomNum);

    public void SetDungeonNums(int currentRoomNum, int totalQuestionCount, bool playAfterReset) =>
        (this.currentRoomNum, totalCount, this.playAfterReset) = (currentRoomNum, totalQuestionCount, playAfterReset);

    public void SetContents(
        string qtype,
        Stage stage,
        AbstractGameController gameController,
        string bgm,
        int? bestScore,
        int courseIndex,
        bool isFreePlay,
        bool isGameDebug,
        bool isRestore
    )
    {
        game = gameController;
        this.isGameDebug = isGameDebug;
        // Starts at 0, below the default first room, so that the first question is drawn. The
        // handler captures it: in room 3 the first event finds 2, draws and stores 3, and a
        // restart then finds 3 and draws nothing.
        var shownRoom = 0;
        game.AddOnQuestionLoadedEvent(
            (question, _) =>
            {
                // The event also comes for a restart, and in some games after every move.
                if (shownRoom != currentRoomNum)
                    background.SetQuestion(question, shownRoom = currentRoomNum);
            }
        );
        Header.Restart.OnUse(AudioName.SE_HAJIMEKARA, game.Restart);
        SetNextNumber();
        countdown.SetCountdown(showBackButton: !isRestore);
        if (isGameDebug)
            AddDeveloperButtons();

        pauseWindow = new NormalViewPauseWindow(front) { courseIndex = courseIndex, isGameDebug = isGameDebug };
        pauseWindow.SetValues(qtype);
        pauseWindow.Control(game);
        // OnResumeFromPause calls game.Resume itself, so the direct handler has to go, or one
        // resume would run it twice. This stands after Control(game), so that a handler attached
        // there is removed as well.
        pauseWindow.onResume -= game.Resume;
        pauseWindow.onResume += OnResumeFromPause;
    }

    public async Task StartCountdown()
    {
        await countdown.Countdown();
        // The game is paused before the question comes into sight; the callback given to
        // ShowQuestion lets it go again.
        ToggleTimer(true);
        // Not awaited: OnLoad opens the veil and starts the music while this animation is under
        // way. The last argument is true in room 1 alone.
        background.Run(() => background.ShowQuestion(false, () => ToggleTimer(false), currentRoomNum == 1));
        await OnLoad();
    }

    /// <summary>Only a right answer comes here: the room is cleared.</summary>
    public async Task ChangeScore(bool correct, int newscore, int points, int correctCount, int targetScore, bool isBonusQuestion)
    {
        // Raised before the first wait, so listeners still find the number of the cleared room in
        // currentRoomNum.
        RoomCleared?.Invoke();
        await Wait.Seconds(0.5);
        AudioManager.Instance?.PlaySE(AudioName.SE_CORRECT);
        Header.ScaleScore();
        ToggleTimer(true);
        await Wait.Seconds(0.5);
        // Raised before the comparison. With 50 rooms, clearing room 49 gives 50 and the paper is
        // emptied; clearing room 50 gives 51 and the board stays.
        currentRoomNum++;
        // The last board stays in sight until the server has answered, or a slow one would leave an empty paper.
        if (currentRoomNum <= totalCount)
            await background.ClearQuestion(false);
    }

    /// <summary>
    /// Raising currentRoomNum does not repaint the header; this call does.
    /// </summary>
    public void SetNextNumber() => Header.ShowRoom(currentRoomNum, totalCount, currentColor);

    /// <summary>
    /// True covers the timer and pauses the game, false undoes both. The flag is stored as well, so
    /// that a resume from the pause window can tell whether an animation still needs the game
    /// halted.
    /// </summary>
    public void ToggleTimer(bool disabled)
    {
        Header.CoverTimer(disabled);
        showingRoomAnimation = disabled;
        if (disabled)
            game.Pause();
        else
            game.SoftResume();
    }

    public void RestoreScoreAndPlayCount(int newscore, int correctCount, int playCount, int targetScore) =>
        pauseWindow.SetPauseCounter(playCount);

    public void OnTimeUpdate(float playtime) => Header.Timer.Show(playtime);

    public void OnTimesUp()
    {
        BackKey.Set(null);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_TIMEUP);
        // Kept so that ShowResults can take the banner away before it shows the ending.
        rectTimesUp = EndBanner.TimesUp(front, seconds: 0.4f);
    }

    public void OnResult(int score, IGame gameData)
    {
        // Missing results and a total of 0 both fail this pattern; the player then goes back to
        // the map without a popup.
        if (gameData.DungeonResults() is not { total_count: > 0 } result)
        {
            PlayExit.To(SceneName.SCENE_DUNGEONMAP, isGameDebug);
            return;
        }
        // When playAfterReset is set, the next tower named in the result is not passed on to the
        // final animation.
        var (nextQtype, nextNumber) = playAfterReset ? ("", 0) : (result.next_q_type, result.next_number);
        Run(() =>
            ShowResults(
                result.q_type,
                result.number,
                result.current_clear_count,
                result.last_current_count,
                result.total_count,
                nextQtype,
                nextNumber
            )
        );
    }

    public void SetRestartStatus(ButtonStatus status, bool force) => Header.SetRestartStatus(status, force);

    public void OnClickedStopCountdownBtn()
    {
        // Stopped before leaving, so that the countdown does not go on while the scene changes.
        countdown.Stop();
        PlayExit.To(SceneName.SCENE_DUNGEONMAP, isGameDebug);
    }

    /// <summary>Opens the pause window and stops time, without using up a pause.</summary>
    public void Show() => ShowPauseWindow(true);

    public void Hide() => ShowPauseWindow(false);

    /// <summary>Leaves without a report.</summary>
    public void Quit()
    {
        game.OnGameFinished();
        PlayExit.To(SceneName.SCENE_DUNGEONMAP);
    }

    // The dungeon has no title, no background colour, no hint and no skip.
    public void SetQtype(string qtype) { }

    public void SetBackgroundColor(Colour? colour) { }

    public void SetTitle(string title) { }

    public void SetSubtitle(string subtitle) { }

    public void ToggleTitleActive(bool active) { }

    public void OnCleared() { }

    public void SetHintStatus(ButtonStatus status, bool force) { }

    public void SetSkipStatus(ButtonStatus status, bool force) { }

    public void HintProgress(float progress) { }

    public void SkipProgress(float progress) { }

    protected override void OnCreated()
    {
        background = new DungeonBackground(Node, this);
        PlaceForGame = Make.Cover(Node, "game");
        PlaceForGame.Add<Layer>();
        front = Make.Cover(Node, "front");
        front.Add<Layer>();
        // The lambda looks up pauseWindow at the click. It is still null here, as SetContents
        // creates it later, so its method could not be handed over directly.
        Header = new DungeonHeader(Make.Cover(front, "room number"), () => pauseWindow.OnClickedPauseButton());
        countdown = new DungeonCountdown(front, OnClickedStopCountdownBtn);
    }

    private async Task OnLoad()
    {
        await Wait.Frame();
        SceneLoader.Instance.LoadingGradient(false, 0.3f);
        AudioManager.Instance?.PlayBGM(Music);
        game.OnStartedGame();
        pauseWindow.Started();
    }

    /// <summary>
    /// Resumes first, because that call yields the number of pauses left, then halts the game again
    /// if a room animation is still running. Without the second step the clock would run during the
    /// animation; ToggleTimer(false) starts it later.
    /// </summary>
    private int OnResumeFromPause()
    {
        var pausesLeft = game.Resume();
        if (showingRoomAnimation)
            game.Pause();
        return pausesLeft;
    }

    /// <summary>
    /// Has two endings. When all rooms are cleared, such as 50 of 50, the board is wiped and the
    /// final animation plays; with 47 of 50 the result popup opens instead.
    /// </summary>
    private async Task ShowResults(
        string qtype,
        int dungeonNum,
        int correctCount,
        int lastCount,
        int totalCount,
        string newUnlockableQtype,
        int newUnlockableNum
    )
    {
        BackKey.Set(null);
        pauseWindow.Finished();
        if (correctCount == totalCount)
        {
            // The time may have run out while the last answer was scored.
            rectTimesUp?.Destroy();
            await background.ClearQuestion(true);
            game.Node.SetActive(false);
            await background.ShowFinalAnimation(isGameDebug, lastCount, qtype, dungeonNum, newUnlockableQtype, newUnlockableNum);
            return;
        }
        // Leaves the time's up banner, if there is one, in sight for two seconds before it is
        // removed.
        await Wait.Seconds(2);
        rectTimesUp?.Destroy();
        Header.Node.SetActive(false);
        background.HideBackground();
        new DungeonResultPopup(front).Show(qtype, dungeonNum, correctCount, lastCount, totalCount, isGameDebug);
    }

    private void ShowPauseWindow(bool shown)
    {
        pauseWindow.Node.SetActive(shown);
        // Closing sets the scale to 1 whatever it was before, so another slowdown of time would be
        // lost here.
        GameTime.Scale = shown ? 0 : 1;
    }

    private void AddDeveloperButtons()
    {
        var size = new Vector2(170, 60);
        Make.Button(Header.Node, "white", "skip room", size, new Vector2(-380, 32), OnStgSkip);
        Make.Button(Header.Node, "white", "top room", size, new Vector2(-380, -32), OnStgClear);
    }

    private void OnStgSkip()
    {
        if (!showingRoomAnimation)
            Run(() => game.SubmitAnswer(true, null));
    }

    private void OnStgClear()
    {
        if (showingRoomAnimation)
            return;
        ToggleTimer(true);
        // Sample figures: 50 of 50 takes the branch for a full clear, with 45 as the count reached
        // before.
        Run(() => ShowResults("onestroke", 0, 50, 45, 50, "onestroke", 2));
    }
}
