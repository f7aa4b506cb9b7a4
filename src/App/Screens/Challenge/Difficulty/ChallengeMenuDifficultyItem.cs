/*
 * Draws one step as a card and animates it, in two layouts chosen by ChallengeMenu.IS_RENEWAL.
 * Create leaves the card hidden, Setup gives it the data and the plain look, an optional highlight
 * follows, and Show brings it in. With three steps a locked card stays visible but dim, and
 * Cleared opens its lock; with four a locked card is switched off. The outer node carries alpha,
 * zoom and input, while the inner Body carries the sideways place. The methods that return a Tween
 * leave it to the caller to put it into a sequence.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The card of one step: its name, its medal, and a gauge of how hard it is.</summary>
public sealed class ChallengeMenuDifficultyItem : Component
{
    /// <summary>Of the three-step layout: from here it slides to its place.</summary>
    private const float SlideInX = 150;
    /// <summary>
    /// Ten parts of ten levels each, so the gauge is full from level 100.
    /// </summary>
    private const int GaugeParts = 10,
        LevelPerPart = 10;

    private static readonly Colour TextModelNameNormalColor = Colour.White.WithAlpha(180f / 255),
        AlienTextNormalColor = Colour.Hex("#b8aeff"),
        AlienTextHighlightColor = Colour.Hex("#ffcc88"),
        GaugeOff = Colour.Hex("#262463"),
        GaugeFirst = Colour.Hex("#8df57a"),
        GaugeLast = Colour.Hex("#ffd23c");

    /// <summary>
    /// One entry is one frame of Cleared. The repeats set how long each picture stands: 18 frames
    /// of 0.03 seconds make about half a second.
    /// </summary>
    private static readonly string[] spritesUnlockedAnimation =
    [
        .. Enumerable.Repeat("icons/lock", 4),
        .. Enumerable.Repeat("icons/lock_open", 10),
        .. Enumerable.Repeat("effects/sparkle", 4),
    ];

    private Image imageBackground = null!,
        alienTextMedalNameImage = null!,
        imageMedal = null!,
        imageNullBackground = null!,
        imageUnlockedAnimation = null!;
    private Image[] imagesLevelGaugeParts = [];
    private Label textModelName = null!;
    private MedalShine imageShine = null!;
    private CometSubQuestion subQuestion = new();

    /// <summary>It may be picked.</summary>
    public new bool IsActive { get; private set; }

    /// <summary>
    /// Slides move this inner node, so the place given to Create stays untouched and 0 means the
    /// card's own place.
    /// </summary>
    private Node Body => imageBackground.Node;

    public static ChallengeMenuDifficultyItem Create(
        Node parent,
        QuestionDifficulty difficulty,
        float width,
        Vector2 at,
        Action onPressed
    )
    {
        var item = Make.Box(parent, $"step {difficulty}", Vector2.Zero, at).Add<ChallengeMenuDifficultyItem>();
        item.imageBackground = Make.Picture(item.Node, Props.Art("step_card"), $"{difficulty}", new Vector2(width, 450));
        var body = item.Body;
        body.Press(onPressed).AnimatedScale = 1.04f;
        item.textModelName = Make.Text(body, Props.NameOf(difficulty), 48, new Vector2(width - 44, 70), new Vector2(0, 168))
            .OneLine()
            .Outlined();
        item.alienTextMedalNameImage = Props.Picture(body, "alien_letters_tint", new Vector2(160, 26), new Vector2(0, 116));
        item.imageNullBackground = Props.Picture(body, "medal_socket", new Vector2(200), new Vector2(0, -14));
        item.imageMedal = Props.Photo(body, "medal", new Vector2(230), new Vector2(0, -14));
        item.imageShine = MedalShine.Create(item.imageMedal.Node);
        item.imageUnlockedAnimation = Props.Photo(body, "lock", new Vector2(220), new Vector2(0, -14));
        // For a width of 360 the pitch is 30 and the parts stand from -135 to 135. The 4.5 further
        // down is the middle of the places 0 to 9 and has to change along with GaugeParts. Each
        // part is 1.3 times as wide as the pitch, so neighbours overlap.
        var pitch = (width - 60) / GaugeParts;
        item.imagesLevelGaugeParts =
        [
            .. Enumerable
                .Range(0, GaugeParts)
                .Select(part =>
                    Props.Picture(
                        body,
                        "gauge_part_tint",
                        new Vector2(pitch * 1.3f, 44),
                        new Vector2((part - 4.5f) * pitch, -160)
                    )
                ),
        ];
        item.Node.Reveal(false);
        return item;
    }

    /// <summary>
    /// Takes back what the highlight has changed, so SetCurrentHighlightDifficultyItemDesign has to
    /// be called after it.
    /// </summary>
    public void Setup(CometSubQuestion subQuestion)
    {
        this.subQuestion = subQuestion;
        imageBackground.Picture = Props.Art("step_card");
        textModelName.Colour = ChallengeMenu.IS_RENEWAL ? TextModelNameNormalColor : Colour.White;
        alienTextMedalNameImage.Colour = AlienTextNormalColor;
        // Whole division: level 37 lights the parts 0, 1 and 2, and level 9 none. The colour goes
        // from GaugeFirst at part 0 to nine tenths of the way to GaugeLast at part 9.
        foreach (var (part, image) in imagesLevelGaugeParts.Index())
            image.Colour =
                part < subQuestion.level / LevelPerPart ? Colour.Lerp(GaugeFirst, GaugeLast, (float)part / GaugeParts) : GaugeOff;
        // A medal that isn't won counts as none, so the empty socket is shown in its place.
        var medal = subQuestion.comet_medal is { IsWon: true } won ? won : null;
        imageNullBackground.Node.SetActive(medal is null);
        imageMedal.Picture = medal?.image?.CachedSprite;
    }

    public void SetItemAnchorPosition(float x) => Body.Anchored = new Vector2(x, 0);

    /// <summary>
    /// Only the look changes; whether the card may be picked is up to Show.
    /// </summary>
    public void SetCurrentHighlightDifficultyItemDesign(QuestionDifficulty difficulty)
    {
        textModelName.Colour = Colour.White;
        alienTextMedalNameImage.Colour = AlienTextHighlightColor;
        imageBackground.Picture = Props.Art(difficulty == QuestionDifficulty.VeryHard ? "step_card_legend" : "step_card_lit");
    }

    public Tween SlideTo(float x) => Body.AnchoredXTo(x, 0.5f);

    /// <param name="delay">Of four steps: how long it fades in. Of three: how long it waits.</param>
    public Tween Show(float delay, bool isActive)
    {
        IsActive = isActive;
        // No picture means no medal to gleam. A gleam that is running already is left alone, so
        // showing the card again doesn't restart it.
        if (imageMedal.Picture is null)
            imageShine.Hide();
        else if (!imageShine.IsRunning)
            imageShine.Show(pause: ChallengeMenu.IS_RENEWAL ? 1.5f : 3);

        var show = Tween.Sequence(this);
        if (ChallengeMenu.IS_RENEWAL)
            show.Call(() => Node.SetActive(isActive)).Append(Node.FadeTo(1, delay).From(0));
        else
        {
            // A step that has just opened still gets its lock and the dim look, although IsActive
            // is true already; Cleared then takes the lock away.
            var looksOpen = isActive && !subQuestion.show_animation;
            imageUnlockedAnimation.Picture = looksOpen ? null : Make.Art(spritesUnlockedAnimation[0]);
            SetItemAnchorPosition(SlideInX);
            show.Wait(delay).Append(Node.FadeTo(looksOpen ? 1 : 0.3f, 0.25f)).Join(Body.AnchoredXTo(0, 0.25f));
        }
        // Input comes on at the end even for a locked card, so that a tap on it can be answered;
        // IsActive tells whether it may be picked.
        return show.Call(() => Node.TakeInput(true));
    }

    public void Hide()
    {
        imageShine.Hide();
        Node.Reveal(false);
        // Cleared may have been stopped while the card was enlarged, so the size is set back here.
        Node.Zoom = 1;
        if (ChallengeMenu.IS_RENEWAL)
            Node.SetActive(false);
    }

    /// <summary>Of three steps: its lock springs open.</summary>
    public Tween Cleared()
    {
        // Runs through the lock's frames, then swells to 1.1 while the card becomes opaque, and
        // shrinks back. Only the last call sets IsActive, so the card counts as open when the
        // whole show is over.
        var unlock = Tween.Sequence(this).Call(() => Props.Play(AudioName.SE_FAAAN));
        foreach (var frame in spritesUnlockedAnimation)
            unlock.Call(() => imageUnlockedAnimation.Picture = Make.Art(frame)).Wait(0.03f);
        return unlock
            .Call(() => imageUnlockedAnimation.Picture = null)
            .Append(Node.ScaleTo(1.1f, 0.25f))
            .Join(Node.FadeTo(1, 0.25f))
            .Append(Node.ScaleTo(1, 0.25f))
            .Call(() =>
            {
                Node.TakeInput(true);
                IsActive = true;
                Props.Play(AudioName.SE_GET_BADGE_A);
            });
    }

    /// <summary>
    /// Input goes first, so a vanishing card can't be pressed. The 20 to the left is relative to
    /// the present place, so the card has to be placed again before it is next shown.
    /// </summary>
    public Tween HideItemAnimation() =>
        Tween
            .Sequence(this)
            .Call(() => Node.TakeInput(false))
            .Append(Body.MoveBy(new Vector2(-20, 0), 0.05f))
            .Append(Node.FadeTo(0, 0.05f));

    /// <summary>
    /// With four steps the 0.5 is the time of the fade; the card is shown as open without a look at
    /// its data.
    /// </summary>
    public Tween ShowItemAnimation() => Show(0.5f, true);
}
