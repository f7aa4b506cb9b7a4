/*
 * Shows one cell of the path puzzle and switches its star between asleep, awake, swinging and
 * proud. Create leaves the star asleep and small; LineChangeActive wakes it and LineChangeInActive
 * puts it back. Two stored tweens, one for size and one for angle, let a later state stop what an
 * earlier one began. The controller decides when each state comes; the tile only plays pictures,
 * movement and sound.
 */
using Games.Kit.Dots;

namespace Games.JrOneStroke;

/// <summary>A cloud pillow with a small sleeping star, which wakes and grows when the path comes.</summary>
public sealed class JrOneStrokeTile : Component
{
    private const float FloorSize = 196,
        StarSize = 160,
        RingSize = 330;

    private const float RotateTime = 0.75f,
        RotateDist = 10,
        ChangeSizeTime = 0.6f,
        StarSoundDelay = 0.24f,
        StartEffectTime = 0.6f,
        EndEffectTime = 0.7f;

    // As shares of a star on the path.
    private const float StarSmallSize = 0.5f,
        StartStarSize = 0.83f;

    private Image floor = null!,
        star = null!;
    private Tween? scaleSequence,
        rotateSequence;

    public bool IsSwinging { get; private set; }

    public static JrOneStrokeTile Create(Node parent, Vector2 at)
    {
        var tile = new Node("tile", parent) { Anchored = at }.Add<JrOneStrokeTile>();
        tile.floor = Make.Picture(tile.Node, GameArt.Get(tile, "pillow"), "floor", new Vector2(FloorSize));
        tile.floor.Node.Add<DrawOrder>().Order = InkLine.Ground;
        tile.star = Make.Picture(tile.Node, null, "star", new Vector2(StarSize), new Vector2(0, 6));
        tile.LineChangeInActive();
        return tile;
    }

    /// <summary>
    /// Marks where to begin before any touch: awake at 0.83 of full size, so that it can still grow
    /// when the path comes.
    /// </summary>
    public void StartStarAction()
    {
        Wake(StartStarSize);
        StartStarSwing(0);
    }

    public void Wake(float size)
    {
        star.Picture = GameArt.Get(this, "star_awake");
        star.Node.Zoom = size;
    }

    /// <summary>The path has come. Its two ends flash, the stars between them swing.</summary>
    public void LineChangeActive(bool isStart, bool isGoal)
    {
        // Passing the present size changes only the picture; the growth to full size starts from
        // there.
        Wake(star.Node.Zoom);
        scaleSequence = star.Node.ScaleTo(1, ChangeSizeTime).Ease(Ease.OutBounce);
        StarSE(StarSoundDelay);
        // The swing waits until the star has grown.
        if (!isStart && !isGoal)
        {
            StartStarSwing(ChangeSizeTime);
            return;
        }
        // The start has been swinging since the board was built, so it must be stopped. If a cell
        // is both start and goal, the goal's longer time is used.
        FinishStarSwing();
        StarEffect(isGoal ? EndEffectTime : StartEffectTime);
    }

    /// <summary>The star sleeps again.</summary>
    public void LineChangeInActive()
    {
        // Both tweens must end first, or they would go on changing the star after it is put to
        // sleep.
        rotateSequence?.Kill();
        scaleSequence?.Kill();
        IsSwinging = false;
        star.Picture = GameArt.Get(this, "star_asleep");
        star.Node.Zoom = StarSmallSize;
    }

    public void StartStarSwing(float wait)
    {
        rotateSequence?.Kill();
        IsSwinging = true;
        // The loop begins and ends upright, so a star caught in mid-swing is set straight first.
        // One round takes 0.375 + 0.75 + 0.375 = 1.5 seconds.
        star.Node.Angle = 0;
        rotateSequence = Tween
            .Sequence(star.Node)
            .Append(star.Node.TurnTo(RotateDist, RotateTime / 2).Ease(Ease.Linear))
            .Append(star.Node.TurnTo(-RotateDist, RotateTime).Ease(Ease.Linear))
            .Append(star.Node.TurnTo(0, RotateTime / 2).Ease(Ease.Linear))
            .Loop()
            .InSteps(15)
            .Delay(wait);
    }

    public void FinishStarSwing()
    {
        rotateSequence?.Kill();
        IsSwinging = false;
        // Eases back upright from wherever the swing was cut off, in under 0.2 seconds.
        rotateSequence = star.Node.TurnTo(0, RotateTime / 4);
    }

    public void OffFloorImage(float seconds) => floor.FadeTo(0, seconds).Ease(Ease.InCubic);

    public void EmphasisStar(float seconds)
    {
        star.Picture = GameArt.Get(this, "star_proud");
        scaleSequence = Tween
            .Sequence(star.Node)
            .Append(star.Node.ScaleTo(0.8f, seconds / 2).Ease(Ease.Linear))
            .Append(star.Node.ScaleTo(1.2f, seconds / 2).Ease(Ease.Linear));
        // Sounds in the middle of the second half, as the star swells: after 0.225 of 0.3 seconds.
        StarSE(seconds * 3 / 4);
    }

    public void StarFadeOut(float seconds) => star.Node.ScaleTo(0, seconds).Ease(Ease.Linear);

    private void StarSE(float delay) =>
        After(delay, () => Node.GetAbove<AbstractGameController>()!.PlayAudio(GameSounds.Get(this, "small_star")));

    private void StarEffect(float seconds)
    {
        var ring = Make.Picture(Node, GameArt.Get(this, "ring"), "ring", new Vector2(RingSize));
        ring.Node.MoveFirst();
        ring.Node.Zoom = 0.5f;
        ring.Alpha = 0;
        // For 0.6 seconds: hidden for 0.15, then shown at once, grown to full size within 0.15 and
        // faded out over 0.45. The ring then removes itself, so rings do not pile up on a tile
        // that is entered repeatedly.
        Tween
            .Sequence(ring.Node)
            .Wait(seconds / 4)
            .Call(() => ring.Alpha = 1)
            .Append(ring.FadeTo(0, seconds * 3 / 4).Ease(Ease.InCubic))
            .Join(ring.Node.ScaleTo(1, seconds / 4).Ease(Ease.Linear))
            .OnComplete(ring.Node.Destroy);
    }
}
