/*
 * Builds a game's tile, sets its marks from the game's data and plays its animations. SetValues
 * must come first, because it creates the pictures that nearly all other methods change. With
 * hasAnimation it shows the tile without stars, crown or visible shade, and the caller then plays
 * the star, stage and completion animations to bring it up to date. The shade, darkCover, serves
 * two ends: it marks locked or played tiles, and ToDark and ToNatural fade it to let another tile
 * stand out.
 */
namespace Brelvox.UI;

/// <summary>A game on a planet: its picture, name, present stage and stars. When the child comes back with new stars, it celebrates.</summary>
public sealed class GameGridElement : Component
{
    public static readonly Vector2 Size = GameTileFace.Size;

    private static readonly Vector2[] StarPlaces = [new(-28, -80), new(0, -34), new(28, -80)];

    private readonly Image[] activeStars = new Image[3];
    private Image stageNumber = null!;
    private Node newIcon = null!,
        playedIcon = null!,
        rtLockedIcon = null!,
        shine = null!,
        crown = null!;
    private CanvasGroup darkCover = null!;
    private Action? onClickedOwn;
    private string kind = "free";
    private ZuvaruvideResponse.Stage currentStage = new();

    public bool IsLocked { get; private set; }

    /// <summary>Today: it shows its result instead of starting again.</summary>
    public bool IsPlayed { get; private set; }

    public string GetKind() => kind;

    /// <param name="currentStage">When it can't be played, the tile looks locked.</param>
    public void SetValues(ZuvaruvideResponse.Content content, ZuvaruvideResponse.Stage currentStage, bool hasAnimation)
    {
        // Comes first, since everything below sets pictures made there.
        Build(content);
        var played = content.played;
        kind = content.kind;
        this.currentStage = currentStage;
        IsLocked = content.is_locked || !currentStage.can_play;
        // A result without a game type counts as not played, just like a missing one.
        IsPlayed = !string.IsNullOrEmpty(played?.q_type);
        // Played outranks locked: such a tile is dark but shows no lock.
        rtLockedIcon.SetActive(IsLocked && !IsPlayed);
        darkCover.Node.SetActive(IsLocked || IsPlayed);
        // Before a celebration the shade is active but transparent, so the tile looks bright even
        // when it has been played.
        darkCover.Alpha = hasAnimation ? 0 : 1;
        playedIcon.SetActive(IsPlayed && played!.is_end);
        newIcon.SetActive(content.is_new && !IsPlayed);
        // Needs at least two numbers, earned and all: [12, 12] gives the crown, [9, 12] and [0, 0]
        // don't, nor does a missing list. Before a celebration it waits for
        // PlayCompletedAnimation.
        crown.SetActive(content.star_cnt is [var earned, var all, ..] && earned == all && all > 0 && !hasAnimation);
        shine.SetActive(currentStage.number == 4 && !hasAnimation);
        ShowStars(hasAnimation ? 0 : currentStage.best_star);
        // Before a celebration of three stars the badge shows the stage just played. If stage 2
        // was played and 3 is now present, it shows 2, and PlayStageClearAnimation raises it to 3.
        // If stage 4 was played and is still the present one, it stays 4.
        var number =
            !hasAnimation || played?.best_star != 3 ? currentStage.number
            : played.stage == currentStage.number ? played.stage
            : currentStage.number - 1;
        ShowStageNumber(number);
    }

    public void SetClickedOwn(Action? action) => onClickedOwn = action;

    /// <summary>
    /// Runs whatever IsLocked and IsPlayed say, so the action itself has to tell those cases apart.
    /// </summary>
    public void OnClickedOwn() => onClickedOwn?.Invoke();

    /// <summary>Look at me.</summary>
    public async Task PlayAppealAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_RENEW_MENU_MONITOR);
        var appeal = Tween.Sequence(Node).Append(Node.ScaleTo(1.15f, 0.2f).Ease(Ease.OutBack));
        // The last angle is 0, so the tile ends upright.
        foreach (var angle in (float[])[4, -4, 0])
            appeal.Append(Node.TurnTo(angle, 0.08f));
        await appeal.Append(Node.ScaleTo(1, 0.2f));
    }

    /// <summary>On to the next stage.</summary>
    public async Task PlayStageClearAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_A);
        await Tween
            .Sequence(Node)
            .Append(stageNumber.Node.ScaleTo(0, 0.25f).Ease(Ease.InBack))
            .Call(OnStageNumberUp)
            .Append(stageNumber.Node.ScaleTo(1.6f, 0.25f).Ease(Ease.OutBack))
            .Append(stageNumber.Node.ScaleTo(1, 0.2f));
        shine.SetActive(currentStage.number == 4);
    }

    /// <summary>All stars of the game are earned.</summary>
    public async Task PlayCompletedAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_B);
        // Switched on before the tween, which drops the crown from three times its size onto the
        // tile.
        crown.SetActive(true);
        await Tween
            .Sequence(Node)
            .Append(crown.ScaleTo(1, 0.5f).From(3).Ease(Ease.OutBounce))
            .Append(Node.ScaleTo(1.12f, 0.15f))
            .Append(Node.ScaleTo(1, 0.15f));
    }

    public async Task PlaySelectedAnimation()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_SUBMIT);
        await Tween
            .Sequence(Node)
            .Append(Node.ScaleTo(1.2f, 0.2f).Ease(Ease.OutBounce))
            .Append(Node.ScaleTo(1, 0.1f).Ease(Ease.OutCubic));
    }

    public void PlayStarAnimation(int index, float duration)
    {
        // Ignores an index outside 0 to 2. The method doesn't wait for its tween, so the caller
        // has to space the stars out itself.
        if (activeStars.ElementAtOrDefault(index) is not { } star)
            return;
        star.Picture = Make.Art("icons/star");
        AudioManager.Instance?.PlaySE(AudioName.SE_LEVELUP_STAR);
        Tween
            .Sequence(Node)
            .Append(star.Node.ScaleTo(1.5f, duration / 2).From(0).Ease(Ease.OutCubic))
            .Append(star.Node.ScaleTo(1, duration / 2).Ease(Ease.OutCubic));
    }

    /// <summary>Steps back, so that another tile stands out.</summary>
    public void ToDark(float duration, bool force = false)
    {
        // A played tile normally has its shade already; force is for one whose shade SetValues
        // left transparent for a celebration.
        if (IsPlayed && !force)
            return;
        // Stops a fade still running from ToNatural, whose end would switch the shade off again.
        darkCover.Node.KillTweens();
        darkCover.Node.SetActive(true);
        darkCover.FadeTo(1, duration).From(0).Ease(Ease.OutExpo);
    }

    public void ToNatural(float duration)
    {
        // A played tile keeps its shade, as that is its lasting look.
        if (!IsPlayed)
            darkCover.FadeTo(0, duration).Ease(Ease.OutExpo).OnComplete(() => darkCover.Node.SetActive(false));
    }

    public void ToZeroScale() => Node.Zoom = 0;

    /// <summary>The lock shrinks away.</summary>
    public void ReleaseAnim(float delay) => rtLockedIcon.ScaleTo(0, 0.25f).Delay(delay).Ease(Ease.InBack);

    private void Build(ZuvaruvideResponse.Content content)
    {
        GameTileFace.Build(Node, content);
        stageNumber = Make.Ornament(Node, "badges/stage_1", 104, GameTileFace.ColumnAt + new Vector2(0, 48));
        for (var i = 0; i < activeStars.Length; i++)
            activeStars[i] = Make.Ornament(Node, "icons/star_empty", 56, GameTileFace.ColumnAt + StarPlaces[i]);
        // Around its number alone: over the whole tile it hides the game's name.
        var sparkles = Effects.Sparkles(stageNumber.Node);
        sparkles.Flight = sparkles.Flight with { PerSecond = 3 };
        shine = sparkles.Node;
        // Added after the number and stars but before the marks below, so it darkens the former
        // while crown, new mark, sleep mark and lock stay bright on top.
        darkCover = GameTileFace.AddShade(Node).Group();
        var corner = new Vector2(-Size.X / 2 + 16, Size.Y / 2 - 16);
        crown = Make.Ornament(Node, "icons/crown", 88, corner).Node;
        crown.Angle = 20;
        newIcon = Make.Ornament(Node, "icons/new", 78, corner).Node;
        newIcon.Pulse(1.15f, 0.5f);
        // Shares its place with the lock, but SetValues never shows both, since the lock needs a
        // tile that hasn't been played.
        playedIcon = Make.Ornament(Node, "icons/asleep", 110, GameTileFace.ThumbnailAt).Node;
        rtLockedIcon = Make.Ornament(Node, "icons/lock", 110, GameTileFace.ThumbnailAt).Node;
        Node.Press(OnClickedOwn);
    }

    private void OnStageNumberUp()
    {
        // Called while the badge is shrunk to nothing, so the change of number isn't seen. The
        // stars are emptied at the same moment, whatever best_star says.
        ShowStageNumber(currentStage.number);
        ShowStars(0);
    }

    /// <summary>
    /// There are badges for 1 to 4 only: 0, which SetValues can reach by taking one from stage 1,
    /// shows badge 1, and 7 shows badge 4.
    /// </summary>
    private void ShowStageNumber(int number) => stageNumber.Picture = Make.Art($"badges/stage_{Math.Clamp(number, 1, 4)}");

    private void ShowStars(int count)
    {
        // Fills from the left: 2 gives two full stars and an empty one, and 3 or more fills them
        // all.
        for (var i = 0; i < activeStars.Length; i++)
            activeStars[i].Picture = Make.Art(i < count ? "icons/star" : "icons/star_empty");
    }
}
