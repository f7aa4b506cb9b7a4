/*
 * Shows a two-screen page for grown-ups, with the introduction above and the skill cards one
 * ScrollWay lower. OnCreated builds both halves inside scrollRect, so moving that one node scrolls
 * everything but the back button, which hangs on the group around it. The hint button and the
 * wheel both go through ScrollTo, which keeps scrollGoal and the hint in step with the place aimed
 * at. OnUncovered then starts the hint's endless animation on nodes that OnCreated has made.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.School;

public sealed class VelmontKidsAboutScene : ScreenTemplate
{
    public override string Name => SceneName.VELMONT_ABOUT;

    public override void Build(Node root) => root.Add<VelmontKidsAboutZindo>();
}

/// <summary>Tells the grown-ups in the store what the game is: a page taller than the screen, with a hint that it goes on below.</summary>
public sealed class VelmontKidsAboutZindo : SchoolScreen, IWheel
{
    private const float ScrollWay = 800,
        ScrollTime = 1,
        WheelStep = 200,
        WheelTime = 0.2f,
        BallRest = 30,
        BallStart = 84;

    /// <summary>Each with a game that shows it.</summary>
    private static readonly (string Key, string Qtype)[] Skills =
    [
        ("キッズ/しょうかい/かたち", "shadowbox"),
        ("キッズ/しょうかい/すじみち", "laserbeam"),
        ("キッズ/しょうかい/ためす", "piping"),
    ];

    private Node canvasGroupUI = null!,
        scrollRect = null!,
        scrollHint = null!,
        scrollBallRect = null!,
        scrollArrowRect = null!;
    /// <summary>
    /// Where the page is heading, not where it is. Wheel notches add to this, so two quick ones
    /// from the top reach 400 even while the first slide still runs.
    /// </summary>
    private float scrollGoal;

    /// <summary>
    /// The back key is emptied first, so that a second press while the veil closes can't ask for
    /// the previous scene again.
    /// </summary>
    public static void OnClickedBackButton()
    {
        BackKey.Set(null);
        SceneLoader.Instance.LoadingGradient(true, VeilTime, SceneLoader.Instance.GoBackToPreviousScene);
    }

    /// <summary>
    /// Input to the page is off for the whole second of the ride and returns in OnEnd, so a second
    /// click can't restart it midway.
    /// </summary>
    public void OnClickedScrollButton()
    {
        SetUICanvasGroupValues(false);
        ScrollTo(ScrollWay, ScrollTime).Ease(Ease.Linear).OnEnd(() => SetUICanvasGroupValues(true));
    }

    /// <summary>
    /// The clamp keeps the goal between the two halves: one notch at 700 asks for 900 and gets 800,
    /// which also hides the hint.
    /// </summary>
    public void OnWheel(float notches) => ScrollTo(Math.Clamp(scrollGoal + notches * WheelStep, 0, ScrollWay), WheelTime);

    public void SetUICanvasGroupValues(bool raycast) => canvasGroupUI.TakeInput(raycast);

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_BRELVOX);
        BackKey.Set(OnClickedBackButton);
        Make.Sky(Node);
        Make.Picture(Node, "scenery/meadow", new Vector2(2344, 440), new Vector2(0, -320));
        canvasGroupUI = Make.Cover(Node, "page");
        scrollRect = Make.Box(canvasGroupUI, "content", World.Current.CanvasSize);
        AddIntroduction();
        AddScrollHint();
        AddSkills();
        Make.BackButton(canvasGroupUI, OnClickedBackButton);
    }

    /// <summary>
    /// One round takes 2.8 seconds: the ball falls from 84 to 30 and bounces, then the arrow below
    /// it swells and shrinks back.
    /// </summary>
    protected override void OnUncovered() =>
        Tween
            .Sequence(this)
            .Append(scrollBallRect.MoveYTo(BallRest, 1).From(BallStart).Ease(Ease.OutBounce))
            .Wait(0.6f)
            .Append(scrollArrowRect.ScaleTo(1.3f, 0.3f))
            .Append(scrollArrowRect.ScaleTo(1, 0.3f))
            .Wait(0.6f)
            .Loop();

    /// <summary>
    /// Moves the content up by y, so 0 shows the introduction and ScrollWay the skills. The
    /// returned tween lets the caller set an ease or an end.
    /// </summary>
    private Tween ScrollTo(float y, float seconds)
    {
        // At the lower end it would point at nothing.
        var isMoreBelow = y < ScrollWay;
        scrollHint.TakeInput(isMoreBelow);
        scrollHint.FadeTo(isMoreBelow ? 1 : 0, seconds);
        // A slide still under way would pull the same node towards the old goal.
        scrollRect.KillTweens();
        return scrollRect.AnchoredYTo(scrollGoal = y, seconds);
    }

    private void AddIntroduction()
    {
        TitleArt.Logo(scrollRect, new Vector2(0, 350)).Zoom = 0.75f;
        // The props and partners stand in mirrored pairs, at plus and minus this distance less a
        // small inset.
        var side = Scenery.Across(0.5f) + 290;
        Scenery.Prop(scrollRect, "planets/planet_premium", 190, new Vector2(side - 50, 400)).Node.Hover(16, 3.4f);
        Scenery.Prop(scrollRect, "planets/satellite", 170, new Vector2(50 - side, 270)).Node.Rock(8, 3);
        var panel = Make.Picture(scrollRect, "panels/panel_white", new Vector2(1060, 380), new Vector2(0, -10)).Node;
        Make.Text(panel, LocalText.Get("キッズ/しょうかい/ほんぶん"), 44, new Vector2(980, 300), new Vector2(0, 6), Make.Ink);
        Scenery.Partner(scrollRect, 2, 230, new Vector2(-side + 40, -130), EyesDirection.Right);
        Scenery.Partner(scrollRect, 3, 230, new Vector2(side - 40, -130), EyesDirection.Left);
    }

    private void AddScrollHint()
    {
        scrollHint = Make.Box(scrollRect, "scroll button", new Vector2(240, 220), new Vector2(0, -340));
        scrollHint.Add<HitArea>();
        scrollHint.Press(OnClickedScrollButton);
        scrollArrowRect = Make.Picture(scrollHint, "panels/round_orange", new Vector2(124), new Vector2(0, -56)).Node;
        Make.Ornament(scrollArrowRect, "icons/arrow_down", 78, new Vector2(0, 4));
        // The ball rests at BallStart until the animation begins, so its first fall starts without
        // a jump.
        scrollBallRect = Make.Ornament(scrollHint, "panels/round_pink", 46, new Vector2(0, BallStart)).Node;
    }

    private void AddSkills()
    {
        // Lying exactly ScrollWay below the centre, this box fills the screen when the scroll
        // reaches its end.
        var lower = Make.Box(scrollRect, "skills", World.Current.CanvasSize, new Vector2(0, -ScrollWay));
        // On a narrow canvas the three cards and their two gaps of 24 leave 30 free at either
        // side. From a canvas width of 1668 on, the cards stay at 520.
        var width = MathF.Min(520, World.Current.CanvasSize.X / 3 - 36);
        foreach (var (place, (key, qtype)) in Skills.Index())
        {
            // Taking 1 from the place centres exactly three cards, at -1, 0 and 1 steps. Another
            // number of skills needs another offset.
            var at = new Vector2((place - 1) * (width + 24), -10);
            var card = Make.Picture(lower, "panels/panel_cream", new Vector2(width, 520), at).Node;
            Make.Picture(card, GamePreview.Thumbnail(qtype), "thumbnail", new Vector2(240), new Vector2(0, 108));
            Make.Text(card, LocalText.Get(key), 40, new Vector2(width - 70, 190), new Vector2(0, -124), Make.Brown);
        }
        var bar = Make.Picture(lower, "panels/panel_night", new Vector2(1340, 190), new Vector2(0, -400)).Node;
        Make.Text(bar, LocalText.Get("キッズ/しょうかい/あそびかた"), 42, new Vector2(1220, 130));
    }
}
