/*
 * Drives the duckling through three states: Init until it is set up, Idle while it waits and Walk
 * while a finger is on it. Create must set the image before StartIdle, because Animate hands that
 * image to the frame loop. Pointer events change the flags and the animation only; the position
 * changes through Move, which also lays footprints from the end of the last one towards the new
 * place. The player must sit below a YubiTabiController, which plays its step sound.
 */
namespace Games.YubiTabi;

/// <summary>The duckling. Once touched it follows the finger, until that is lifted or strays from the road.</summary>
public sealed class YubiTabiPlayer : Component, IPointerEnter, IPointerExit
{
    private const float IdleSeconds = 0.5f,
        WalkSeconds = 0.1f,
        StepSoundSeconds = 0.1f;

    /// <summary>A finger that shakes this far beyond the picture is still on it.</summary>
    private const float Margin = 30;

    private Node stepParent = null!;
    private Image image = null!;
    private Tween? animation;
    private State state;
    private Vector2 stepStartRectPos;
    /// <summary>
    /// Minus infinity lets the first step sound at once, whatever the clock shows.
    /// </summary>
    private double beforeTime = double.NegativeInfinity;

    public enum State
    {
        Init,
        Idle,
        Walk,
    }

    public bool PointerEnterFlag { get; private set; }
    public bool PlayerActiveFlag { get; private set; }

    public static YubiTabiPlayer Create(Node parent, Vector2 at, Node stepParent)
    {
        var size = new Vector2(RoadMaze.WalkerSize);
        var player = Make.Box(parent, "duckling", size, at).Add<YubiTabiPlayer>();
        player.Node.Add(new HitArea { Margin = Margin });
        player.image = Make.Picture(player.Node, null, "image", size, RoadMaze.ImageOffset);
        player.image.Mirrored = at.X > 0;
        (player.stepParent, player.stepStartRectPos) = (stepParent, at);
        player.StartIdle();
        return player;
    }

    public void OnPointerEnter(PointerEvent e)
    {
        PlayAssist.Finish();
        PointerEnterFlag = PlayerActiveFlag = true;
        StartWalk();
    }

    /// <summary>
    /// Leaves PlayerActiveFlag set, unlike LetGo, so the two flags together tell a finger that
    /// slipped off from one that was let go.
    /// </summary>
    public void OnPointerExit(PointerEvent e)
    {
        PointerEnterFlag = false;
        StartIdle();
    }

    public void LetGo()
    {
        PointerEnterFlag = PlayerActiveFlag = false;
        StartIdle();
    }

    public void StartIdle() => Animate(State.Idle, "duckling", IdleSeconds);

    public void StartWalk() => Animate(State.Walk, "duckling_walk", WalkSeconds);

    public void Move(Vector2 to)
    {
        Node.Anchored = to;
        // Each print moves the start 53.2 units nearer, so the loop ends once less than a print's
        // length is left. A jump of 120 lays two prints (120, 66.8, 13.6) and the remaining 13.6
        // counts towards the next call.
        while (Vector2.Distance(stepStartRectPos, to) >= YubiTabiStep.StepWidth)
        {
            if (GameTime.Now - beforeTime > StepSoundSeconds)
            {
                beforeTime = GameTime.Now;
                Node.GetAbove<YubiTabiController>()!.PlayAudio(GameSounds.Get(this, "step"));
            }
            GenerateStep(to);
        }
    }

    public void WhenGoal() => Node.Group().Alpha = 0;

    private void GenerateStep(Vector2 toward)
    {
        // The caller's loop guarantees a distance of at least one print, so a vector of length
        // zero is never normalised here.
        var way = Vector2.Normalize(toward - stepStartRectPos);
        // On a road that leads up or down it keeps looking as it did.
        if (MathF.Abs(way.X) > 0.4f)
            image.Mirrored = way.X < 0;
        stepStartRectPos = YubiTabiStep.Create(stepParent, stepStartRectPos, way.Degrees()).GetStepEndPos();
    }

    private void Animate(State next, string frames, float seconds)
    {
        // Calling StartWalk or StartIdle again must not restart the loop at its first frame. The
        // first StartIdle gets through because the state is still Init.
        if (state == next)
            return;
        state = next;
        animation?.Kill();
        animation = GameArt.Loop(this, image, seconds, frames + "_1", frames + "_2");
    }
}
