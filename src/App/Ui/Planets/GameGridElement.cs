namespace Brelvox.UI;

/// <summary>A game on a planet: its picture, name, present stage and stars. When the child comes back with new stars, it celebrates.</summary>
public sealed class GameGridElement : Component
{
    public static readonly Vector2 Size = new(360, 270);

    private static readonly string[] Cards = ["card_free", "card_standard", "card_premium"];

    private readonly Image[] activeStars = new Image[3];
    private Image thumbnail = null!, stageNumber = null!, card = null!;
    private Node newIcon = null!, playedIcon = null!, rtLockedIcon = null!, shine = null!, crown = null!;
    private Label gameName = null!;
    private CanvasGroup darkCover = null!;
    private Action? onClickedOwn;
    private bool isPlayed;
    private string kind = "free";
    private ZuvaruvideResponse.Stage currentStage = new();

    public bool IsLocked { get; private set; }

    public string GetKind() => kind;

    public void SetValues(ZuvaruvideResponse.Content content, ZuvaruvideResponse.Stage currentStage, bool hasAnimation)
    {
        var played = content.played;
        (kind, this.currentStage, IsLocked) = (content.kind, currentStage, content.is_locked);
        isPlayed = !string.IsNullOrEmpty(played?.q_type);
        rtLockedIcon.SetActive(IsLocked && !isPlayed);
        darkCover.Node.SetActive(IsLocked || isPlayed);
        darkCover.Alpha = hasAnimation ? 0 : 1;
        playedIcon.SetActive(isPlayed && played!.is_end);
        newIcon.SetActive(content.is_new && !isPlayed);
        crown.SetActive(content.star_cnt is [var earned, var all, ..] && earned == all && all > 0 && !hasAnimation);
        ShowShine(currentStage.number == 4 && !hasAnimation);
        ShowStars(hasAnimation ? 0 : currentStage.best_star);
        var number = !hasAnimation || played?.best_star != 3 ? currentStage.number
            : played.stage == currentStage.number ? played.stage : currentStage.number - 1;
        ShowStageNumber(number);
        gameName.Text = LocalText.Get("コンテンツ/名前/" + content.q_type.ToLowerInvariant());
        thumbnail.Picture = GamePreview.Thumbnail(content.q_type.ToLowerInvariant());
        card.Picture = Make.Art("panels/" + Cards[ZuvaruvideResponse.Content.GetKindIndex(kind)]);
    }

    public void SetClickedOwn(Action? action) => onClickedOwn = action;

    public void OnClickedOwn() => onClickedOwn?.Invoke();

    /// <summary>Look at me.</summary>
    public async Task PlayAppealAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_MENU_MONITOR);
        await Tween.Sequence(Node).Append(Node.ScaleTo(1.15f, 0.2f).Ease(Ease.OutBack)).Append(Node.TurnTo(4, 0.08f)).Append(Node.TurnTo(-4, 0.08f)).Append(Node.TurnTo(0, 0.08f)).Append(Node.ScaleTo(1, 0.2f));
    }

    /// <summary>On to the next stage.</summary>
    public async Task PlayStageClearAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_A);
        await Tween.Sequence(Node)
            .Append(stageNumber.Node.ScaleTo(0, 0.25f).Ease(Ease.InBack))
            .Call(() =>
            {
                ShowStageNumber(currentStage.number);
                ShowStars(0);
            })
            .Append(stageNumber.Node.ScaleTo(1.6f, 0.25f).Ease(Ease.OutBack)).Append(stageNumber.Node.ScaleTo(1, 0.2f));
        ShowShine(currentStage.number == 4);
    }

    /// <summary>All stars of the game are earned.</summary>
    public async Task PlayCompletedAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_B);
        crown.SetActive(true);
        await Tween.Sequence(Node).Append(crown.ScaleTo(1, 0.5f).From(new Vector3(3)).Ease(Ease.OutBounce)).Append(Node.ScaleTo(1.12f, 0.15f)).Append(Node.ScaleTo(1, 0.15f));
    }

    public async Task PlaySelectedAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_SUBMIT);
        await Tween.Sequence(Node).Append(Node.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.2f).Ease(Ease.OutBounce)).Append(Node.ScaleTo(Vector3.One, 0.1f).Ease(Ease.OutCubic));
    }

    public void PlayStarAnimation(int index, float duration)
    {
        var star = activeStars[index];
        star.Picture = Make.Art("icons/star");
        AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_STAR);
        Tween.Sequence(Node).Append(star.Node.ScaleTo(1.5f, duration / 2).From(Vector3.Zero).Ease(Ease.OutCubic)).Append(star.Node.ScaleTo(1, duration / 2).Ease(Ease.OutCubic));
    }

    /// <summary>Steps back, so that another tile stands out.</summary>
    public void ToDark(float duration, bool force = false)
    {
        if (isPlayed && !force) return;
        darkCover.Node.SetActive(true);
        darkCover.FadeTo(1, duration).From(0).Ease(Ease.OutExpo);
    }

    public void ToNatural(float duration)
    {
        if (!isPlayed) darkCover.FadeTo(0, duration).Ease(Ease.OutExpo).OnComplete(() => darkCover.Node.SetActive(false));
    }

    public void ToZeroScale() => Node.Zoom = 0;

    protected override void OnCreated()
    {
        card = Make.Picture(Node, "panels/card_free", Size);
        shine = Make.Picture(Node, "effects/rays", new Vector2(260), new Vector2(0, 30)).Node;
        shine.Get<Image>()!.CatchesPointer = false;
        thumbnail = Make.Picture(Node, null, "thumbnail", new Vector2(156), new Vector2(0, 38));
        thumbnail.CatchesPointer = false;
        gameName = Make.Text(Node, "", 31, new Vector2(Size.X - 50, 44), new Vector2(0, -62), Make.Ink);
        for (var i = 0; i < 3; i++)
        {
            activeStars[i] = Make.Picture(Node, "icons/star_empty", new Vector2(44), new Vector2((i - 1) * 48, -100));
            activeStars[i].CatchesPointer = false;
        }
        stageNumber = Make.Picture(Node, "badges/stage_1", new Vector2(76), new Vector2(-134, 92));
        crown = Make.Picture(Node, "icons/crown", new Vector2(84), new Vector2(134, 98)).Node;
        darkCover = DarkCover();
        newIcon = Make.Picture(Node, "icons/new", new Vector2(92), new Vector2(140, 96)).Node;
        playedIcon = Make.Picture(Node, "icons/asleep", new Vector2(110), new Vector2(0, 40)).Node;
        rtLockedIcon = Make.Picture(Node, "icons/lock", new Vector2(110), new Vector2(0, 40)).Node;
        Node.Press(OnClickedOwn);
    }

    private CanvasGroup DarkCover()
    {
        var cover = Make.Picture(Node, "panels/panel_night", Size);
        (cover.Alpha, cover.CatchesPointer) = (0.55f, false);
        return cover.Node.Group();
    }

    private void ShowStageNumber(int number) => stageNumber.Picture = Make.Art($"badges/stage_{Math.Clamp(number, 1, 4)}");

    private void ShowStars(int count)
    {
        for (var i = 0; i < activeStars.Length; i++) activeStars[i].Picture = Make.Art(i < count ? "icons/star" : "icons/star_empty");
    }

    private void ShowShine(bool on)
    {
        shine.SetActive(on);
        shine.KillTweens();
        if (on) shine.SpinTo(-360, 14).Ease(Ease.Linear).Loop();
    }
}
