/*
 * Presents the result of a step as a timed show in which a chest falls, opens and gives up a medal
 * with its stars. Fill builds the scene once, Setup puts in the result, and Show then plays the
 * clip that Choreograph lays out, so Setup has to come first. Marks in the clip trigger the sound,
 * the first fireworks and the end, where OnFinishedAnimation gives the input back. Hide reports to
 * the caller and starts the closing, and OnShrunk stops what still moves.
 */
namespace Brelvox.UI.Challenge;

/// <summary>A chest opens and the medal rises from it, star by star. A step that was lost has a plainer chest.</summary>
public sealed class ChallengeMenuCongratulationsPopup : Popup
{
    private const string ClipName = "ChallengeMenuCongratulationsPopup",
        FireworksMark = "fireworks",
        AnswerMark = "answer",
        FinishedMark = "finished";
    private const int MostStars = 5;

    private static readonly Vector2 MedalPlace = new(0, 110),
        ChestPlace = new(0, -250);
    /// <summary>
    /// Its length also decides how many fireworks Fill creates, and the index of a place is the
    /// kind of its firework.
    /// </summary>
    private static readonly Vector2[] fireworksInitialPosition = [new(-520, -220), new(520, -220), new(-330, -80), new(330, -80)];

    private Image imageMedal = null!,
        imageSwirl = null!,
        imageResultHeader = null!,
        imageChest = null!,
        imageTreasure = null!;
    private Label textHeader = null!,
        textMedalName = null!;
    private Node night = null!,
        imageCharacters = null!,
        closeButton = null!;
    private Node[] stars = [];
    private MedalShine imageShine = null!;
    private ChallengeMenuFirework[] initialFireworks = [];
    private ChallengeMenuWinningEffects winningEffects = null!;
    private ClipPlayer animationCongratulations = null!;
    private Action? onClickedClose;
    /// <summary>
    /// May be null: the popup then shows no medal picture, an empty name and no stars.
    /// </summary>
    private CometMedal? medal;
    private bool isCleared;

    /// <summary>
    /// No sound on opening; the one for the result comes with the chest, at AnswerMark.
    /// </summary>
    protected override string? OpenSound => null;

    public static ChallengeMenuCongratulationsPopup Create(Node parent) =>
        Create<ChallengeMenuCongratulationsPopup>(parent, Vector2.Zero, (popup, panel) => popup.Fill(panel));

    public void Setup(CometMedal? medal, bool cleared, Action? onClickedClose)
    {
        (this.medal, isCleared, this.onClickedClose) = (medal, cleared, onClickedClose);
        imageResultHeader.Picture = Make.Art(cleared ? "play/banner_gold" : "play/banner_violet");
        textHeader.Text = LocalText.Get(cleared ? "raveru/結果/せいかい" : "raveru/結果/がんばった");
        imageChest.Picture = Make.Art(cleared ? "icons/box_gold_closed" : "icons/box_closed");
        imageTreasure.Picture = Props.Art(cleared ? "treasure_rich" : "treasure_small");
        imageCharacters.SetActive(cleared);
        imageMedal.Picture = medal?.image?.CachedSprite;
        textMedalName.Text = medal?.name ?? "";
        imageShine.Show(pause: 3);
    }

    public override void Show()
    {
        base.Show();
        // Input stays off until FinishedMark, so that the show cannot be closed by a tap halfway.
        Node.TakeInput(false);
        night.FadeTo(1, 0.4f).From(0);
        animationCongratulations.Play(ClipName);
        imageSwirl.Node.Angle = 0;
        imageSwirl.Node.KeepTurning(10);
    }

    public override void Hide()
    {
        // Turned off first, so that a second press during the closing does not reach the button
        // and report again.
        Node.TakeInput(false);
        night.FadeTo(0, 0.2f);
        // Runs as the closing begins, whichever way Hide was called, not once the popup is gone.
        onClickedClose?.Invoke();
        base.Hide();
    }

    /// <summary>
    /// Hide leaves the fireworks, the rays and the shine running; they end here.
    /// </summary>
    protected override void OnShrunk()
    {
        winningEffects.Hide();
        imageSwirl.Node.KillTweens();
        imageShine.Hide();
    }

    private void Choreograph(Sequence clip)
    {
        const float Opens = 1,
            FirstStar = 1.7f,
            StarInterval = 0.25f;
        // No medal gives 0 stars, and a medal with 7 would give 5, as many as Fill creates.
        var starCount = Math.Clamp(medal?.stars ?? 0, 0, MostStars);
        // The chest falls until 0.5 s and shakes until 1 s, when it opens. Steps with a time are
        // placed from the start of the clip, whatever their order here: the fireworks mark falls
        // at 0.4 s, before the answer mark at 1 s, and the medal rises from 1 to 1.6 s.
        clip.Append(imageChest.Node.AnchoredTo(ChestPlace, 0.5f).From(new Vector2(0, 700)).Ease(Ease.OutBounce))
            .Append(imageChest.Node.ShakePosition(14, 0.5f))
            .Call(Opens, () => imageChest.Picture = Make.Art(isCleared ? "icons/box_gold_open" : "icons/box_open"))
            .Mark(Opens, AnswerMark)
            .Mark(Opens - 0.6f, FireworksMark)
            .Insert(Opens, imageMedal.Node.AnchoredTo(MedalPlace, 0.6f).From(ChestPlace).Ease(Ease.OutBack));
        foreach (
            var node in (Node[])[imageMedal.Node, imageSwirl.Node, imageResultHeader.Node, imageTreasure.Node, imageCharacters]
        )
            clip.Insert(Opens, node.ScaleTo(1, 0.5f).From(0).Ease(Ease.OutBack));
        foreach (var (place, star) in stars.Index())
        {
            // Reset before the check, since a star beyond the count may still be large from an
            // earlier showing.
            star.Zoom = 0;
            if (place >= starCount)
                continue;
            // Spreads the stars in an arc above the medal, evenly about its middle. With 3 stars
            // the angles are -0.42, 0 and 0.42, which gives offsets of about (-118, 205), (0, 225)
            // and (118, 205). Two stars stand at -0.21 and 0.21, and a single one at 0.
            var (sin, cos) = MathF.SinCos((place - (starCount - 1) / 2f) * 0.42f);
            star.Anchored = MedalPlace + new Vector2(sin * 290, cos * 225);
            // With 3 stars they start at 1.7, 1.95 and 2.2 s, and the sound comes as a star begins
            // to grow.
            clip.Insert(FirstStar + place * StarInterval, star.ScaleTo(1, 0.2f).Ease(Ease.OutBack).OnStart(PlaySEStar));
        }
        // Appended after whatever ends last, so the length follows the stars: with 3 the button
        // appears from 2.4 to 2.6 s, with none from 1.6 to 1.8 s.
        clip.Append(closeButton.ScaleTo(1, 0.2f).From(0).Ease(Ease.OutBack)).Mark(FinishedMark);
    }

    private static void PlaySEStar() => Props.Play(AudioName.SE_LEVELUP_STAR);

    private void PlayAnswerSound() =>
        Props.Play(isCleared ? AudioName.SE_RENEW_TAKARA_OPEN_OO_ATARI : AudioName.SE_RENEW_TAKARA_OPEN_ATARI);

    private void ShowInitialFireworks()
    {
        // A lost step gets no fireworks at this point; those of OnFinishedAnimation follow in both
        // cases.
        if (!isCleared)
            return;
        foreach (var (firework, position) in initialFireworks.Zip(fireworksInitialPosition))
            firework.Show(position, null, 0);
    }

    private void OnFinishedAnimation()
    {
        Node.TakeInput(true);
        winningEffects.Show();
    }

    private void Fill(Node panel)
    {
        // The panel has no size and loses its picture, so it merely holds the parts, placed about
        // its centre.
        panel.Get<Image>()!.Picture = null;
        var sky = panel.Parent!;
        night = Make.BareSky(sky).Node;
        winningEffects = ChallengeMenuWinningEffects.Create(sky);
        initialFireworks = [.. fireworksInitialPosition.Select((_, kind) => ChallengeMenuFirework.Create(sky, kind))];
        // The night sky and the fireworks were added to the same parent after the panel and would
        // cover it, so it moves to the front.
        panel.MoveLast();

        imageSwirl = Make.Ornament(panel, "effects/rays", 900, MedalPlace);
        imageCharacters = Make.Box(panel, "crew", Vector2.Zero, new Vector2(0, -170));
        Props.Picture(imageCharacters, "captain_cheer", new Vector2(340), new Vector2(-510, 0)).Node.Hover(22, 0.4f);
        Make.Ornament(imageCharacters, $"partners/partner_{PartnerIds.Current}_proud", 320, new Vector2(510, 0))
            .Node.Hover(22, 0.45f);
        imageTreasure = Props.Picture(panel, "treasure_rich", new Vector2(720, 144), new Vector2(0, -290));
        imageChest = Make.Ornament(panel, "icons/box_closed", 280, ChestPlace);
        imageMedal = Props.Photo(panel, "medal", new Vector2(380), MedalPlace);
        // The shine and the name are children of the medal, so they rise and grow with it.
        imageShine = MedalShine.Create(imageMedal.Node);
        textMedalName = Make.Text(imageMedal.Node, "", 46, new Vector2(680, 70), new Vector2(0, -215)).OneLine().Outlined();
        // The full number is created once; Choreograph places and shows as many as the medal has.
        stars = [.. Enumerable.Range(0, MostStars).Select(_ => Make.Ornament(panel, "icons/star", 96).Node)];
        imageResultHeader = Make.Picture(panel, "play/banner_gold", new Vector2(900, 140), new Vector2(0, 460));
        textHeader = Make.Text(imageResultHeader.Node, "", 68, new Vector2(640, 100), new Vector2(0, 10)).OneLine().Outlined();
        closeButton = Make.Button(
            panel,
            "orange",
            LocalText.Get("raveru/結果/つぎへ"),
            new Vector2(420, 110),
            new Vector2(0, -455),
            Hide,
            SEType.None
        ).Node;
        animationCongratulations = sky.Add<ClipPlayer>()
            .Add(ClipName, Choreograph)
            .OnMark(AnswerMark, PlayAnswerSound)
            .OnMark(FireworksMark, ShowInitialFireworks)
            .OnMark(FinishedMark, OnFinishedAnimation);
    }
}
