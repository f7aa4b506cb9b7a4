/*
 * Shows one world cup challenge and what may be done with it. SetValues fills the card from the
 * category and a prepared action state; it can be called again, as it first stops the running
 * tweens. The area below holds both the buttons and the result, and the state decides which of
 * them is visible. Focus is set at once by SetFocused, or in animated steps by FadeFocusAsync and
 * ScaleActionAreaAsync. An owed unlock is played separately, through
 * PlayPlayButtonUnlockFlowAsync.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>A challenge's card: its balloon, its games and its emblem. Below it, while it has the focus, its buttons or how it went.</summary>
public sealed class WorldCupChallengeCarouselItemView
{
    private const float actionScaleDuration = 0.15f,
        ShadeAlpha = 0.6f;

    private static readonly Vector2 CardSize = new(1140, 410),
        ButtonSize = new(410, 134),
        PlateSize = new(430, 124);

    private readonly Image balloonImage,
        overlay;
    private readonly Label balloonText,
        countText,
        averageSecondText;
    private readonly MonthlyTopContentView[] contentViews;
    private readonly Node actionAreaRect,
        resultObject;
    private readonly MonthlyTopButtonView practiceButtonView,
        playButtonView;
    /// <summary>
    /// Set by SetValues together with the state and the play action; the click lambdas and the
    /// unlock flow read them later.
    /// </summary>
    private Stage stage;
    private WorldCupChallengeActionState actionState;
    private Action? onPlay;

    public WorldCupChallengeCarouselItemView(Node parent, float x)
    {
        Node = Make.Picture(parent, "panels/panel_popup", CardSize, new Vector2(x, 0)).Node;
        Node.Name = "challenge card";
        balloonImage = ContestLook.Picture(Node, "balloon_tint", new Vector2(-445, 5));
        balloonText = Make.Text(balloonImage.Node, "", 30, new Vector2(160, 150), new Vector2(0, 38)).Outlined().OneLine();
        contentViews = MonthlyTopContentView.Row(Node, 226, new Vector2(0, -10));
        Emblem = new RankEmblem(Node, new Vector2(440, 10), 190);
        // A dark copy of the card, made after its contents to lie over them. It dims a card
        // without focus and lets taps through.
        overlay = Make.Picture(Node, "panels/panel_popup", CardSize);
        overlay.CatchesPointer = false;
        overlay.Flat = 1;
        overlay.Colour = PlayLook.Night;

        // The card reaches 205 below its middle, so -305 puts this area underneath it. As a child
        // of the card it moves along with it.
        actionAreaRect = new Node("action area", Node) { Anchored = new Vector2(0, -305) };
        practiceButtonView = new MonthlyTopButtonView(
            actionAreaRect,
            "blue",
            "diziz/れんしゅう",
            ButtonSize,
            new Vector2(-240, 0)
        );
        playButtonView = new MonthlyTopButtonView(actionAreaRect, "orange", "diziz/ほんばん", ButtonSize, new Vector2(240, 0));
        // Shares its place with the two buttons, so only one of the two sets may be visible at a
        // time.
        resultObject = new Node("result", actionAreaRect);
        countText = ScoreBoard.Plate(resultObject, "プレイ/といたかず", PlateSize, new Vector2(-230, -10), 68);
        averageSecondText = ScoreBoard.Plate(resultObject, "プレイ/へいきんのびょう", PlateSize, new Vector2(230, -10), 68);
    }

    public Node Node { get; }
    public RankEmblem Emblem { get; }

    /// <summary>
    /// Null matches no card, not even one that has not been filled yet.
    /// </summary>
    public bool HasStage(Stage? wanted) => stage == wanted;

    public void SetValues(Category category, WorldCupChallengeActionState state, Action<Stage> onPractice, Action<Stage> onPlay)
    {
        StopTweens();
        stage = category.stage;
        actionState = state;
        // Has to be set before BindButtons, which hands this field to the play button.
        this.onPlay = () => onPlay(stage);
        var letter = ContestTexts.LetterOf(stage);
        balloonImage.Colour = WorldCupCountdownFader.ColourOf(stage);
        balloonImage.Node.Rock(3, 2.2f).RealTime();
        balloonText.Text = ContestTexts.GetLocalizedFormat($"diziz/ワールドカップ/チャレンジ{letter}改行", $"チャレンジ{letter}");
        MonthlyTopContentView.Fill(contentViews, category.contents);
        // While a rank animation is owed, the emblem starts from the old rank: with 5 stored and 3
        // reached it shows 5 until the animation takes over.
        Emblem.Show(state.ShouldPlayRankAnimation ? state.PreviousRank : state.Rank);

        resultObject.SetActive(state.ShowResult);
        countText.Text = ContestTexts.Number(state.Count);
        // At most two decimals and no trailing zeros: 3.456 becomes 3.46, and 4 stays 4.
        averageSecondText.Text = $"{state.AverageSecond:0.##}";
        practiceButtonView.SetVisible(!state.ShowResult);
        playButtonView.SetVisible(!state.ShowResult);
        // A played challenge keeps its buttons hidden, so they need no new actions.
        if (!state.ShowResult)
            BindButtons(() => onPractice(stage));
    }

    public void StopTweens() => Node.StartAfresh();

    /// <summary>
    /// Sets the final look without animation. Running tweens are ended first, or a shrinking action
    /// area would still deactivate itself after the card has gained the focus.
    /// </summary>
    public void SetFocused(bool focused)
    {
        overlay.Node.KillTweens();
        overlay.Alpha = focused ? 0 : ShadeAlpha;
        actionAreaRect.KillTweens();
        actionAreaRect.Zoom = focused ? 1 : 0;
        actionAreaRect.SetActive(focused);
        // Only the focused card reacts to taps; its neighbours' buttons are hidden as well.
        Node.TakeInput(focused);
    }

    /// <summary>
    /// Changes only the shade and returns without waiting. Input and the action area are left to
    /// the other two methods.
    /// </summary>
    public void FadeFocusAsync(bool focused, float seconds) =>
        overlay.FadeTo(focused ? 0 : ShadeAlpha, seconds).Ease(Ease.Linear).RealTime();

    /// <summary>
    /// The caller can await the returned tween. Shrinking deactivates the area only at its end, so
    /// it stays visible on the way.
    /// </summary>
    public Tween ScaleActionAreaAsync(bool visible) =>
        visible
            ? actionAreaRect.PopIn(actionScaleDuration).RealTime()
            : actionAreaRect
                .ScaleTo(0, actionScaleDuration)
                .Ease(Ease.InBack)
                .RealTime()
                .OnComplete(() => actionAreaRect.SetActive(false));

    /// <summary>
    /// Completes at once when no unlock is owed. Otherwise the play action goes along, because
    /// BindButtons has left the button locked.
    /// </summary>
    public Task PlayPlayButtonUnlockFlowAsync() =>
        actionState.ShouldPlayUnlockAnimation ? playButtonView.PlayUnlockFlowAsync(onPlay) : Task.CompletedTask;

    private void BindButtons(Action onPractice)
    {
        // A button that is about to be unlocked stays locked until then.
        var isPlayOpen = actionState.CanPlay && !actionState.ShouldPlayUnlockAnimation;
        // Practice stays open until the challenge has been played or the contest has its result,
        // whether or not play is unlocked.
        practiceButtonView.Bind(actionState.CanPractice, onPractice, showGrow: actionState.CanPractice);
        playButtonView.Bind(isPlayOpen, onPlay, showGrow: isPlayOpen);
        // At most one of the two loops runs: the practice loop needs play to be still locked, the
        // play loop needs it unlocked. While an unlock is owed, neither does.
        if (actionState.ShouldPlayPracticeLoopAnimation)
            practiceButtonView.PlayLoopAnimation();
        if (actionState.ShouldPlayPlayLoopAnimation)
            playButtonView.PlayLoopAnimation();
    }
}
