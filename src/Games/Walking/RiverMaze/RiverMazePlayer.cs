/*
 * Shows the frog and turns its moves into pictures, sounds and tweens. OnCreated builds the figure
 * and image that the other methods need, and Initialize then puts the frog on a tile. Node carries
 * the position, figure the mirroring and image the breathing and hops, so these don't disturb one
 * another. Move and MoveFail set a trigger, await the tween on Node and go back to Idle.
 */
namespace Games.RiverMaze;

public enum AnimationTriggers
{
    Idle,
    WalkUp,
    WalkDown,
    Swim,
    SwimFail,
    Goal,
}

/// <summary>The frog that crosses the rivers.</summary>
public sealed class RiverMazePlayer : Component
{
    /// <summary>It stands a little above the middle of its stone.</summary>
    private static readonly Vector2 Foot = new(0, 25);

    private const float MoveDuration = 0.35f;

    private Image image = null!;
    private Node figure = null!;
    /// <summary>
    /// Its default is Idle, which is why SetTrigger also tests for a missing picture: otherwise the
    /// first Idle would be skipped and show nothing.
    /// </summary>
    private AnimationTriggers previousTriggerName;

    public void Initialize(RiverMazeTile currentTile)
    {
        Node.Position = new Vector3(currentTile.Place + Foot, 0);
        SetTrigger(AnimationTriggers.Idle);
    }

    public async Task Move(Vector2 targetPos, bool isVertical)
    {
        // Up or down is told by comparing the target with the node's present height, so the
        // trigger is chosen before the tween changes it.
        SetTrigger(
            !isVertical ? AnimationTriggers.Swim
            : targetPos.Y + Foot.Y > Node.Y ? AnimationTriggers.WalkUp
            : AnimationTriggers.WalkDown
        );
        Play(isVertical ? "walk" : "swim");
        await Node.MoveTo(targetPos + Foot, MoveDuration).Ease(Ease.Linear);
        SetTrigger(AnimationTriggers.Idle);
    }

    /// <summary>Swims a third of the way and is carried back.</summary>
    public async Task MoveFail(Vector2 targetPos, RiverDirection riverDir)
    {
        // The frog faces against the flow while it struggles, and along it again at the end.
        ChangePlayerDirection(riverDir == RiverDirection.Right ? RiverDirection.Left : RiverDirection.Right);
        var home = Node.Anchored;
        SetTrigger(AnimationTriggers.SwimFail);
        Play("swim");
        // Home already contains Foot, so Foot is added to the target as well. A target 250 to the
        // right makes the frog turn back after about 83.
        await Tween
            .Sequence(Node)
            .Append(Node.MoveTo(home + (targetPos + Foot - home) / 3, MoveDuration).Ease(Ease.Linear))
            .Append(Node.MoveTo(home, MoveDuration).Ease(Ease.Linear));
        SetTrigger(AnimationTriggers.Idle);
        ChangePlayerDirection(riverDir);
    }

    public void ChangePlayerDirection(RiverDirection riverDir) =>
        figure.Scale = new Vector3(riverDir == RiverDirection.Right ? 1 : -1, 1, 1);

    public void SetTrigger(AnimationTriggers trigger)
    {
        if (trigger == previousTriggerName && image.Picture is not null)
            return;
        previousTriggerName = trigger;
        image.Picture = GameArt.Get(
            this,
            trigger switch
            {
                AnimationTriggers.Swim => "frog_swim",
                AnimationTriggers.SwimFail => "frog_surprised",
                AnimationTriggers.Goal => "frog_proud",
                _ => "frog",
            }
        );
        // A hop or breath cut off midway would leave the image displaced or scaled, so both are
        // reset before the next animation.
        image.Node.KillTweens();
        (image.Node.Position, image.Node.Zoom) = (Vector3.Zero, 1);
        switch (trigger)
        {
            case AnimationTriggers.Idle:
                image.Node.Breathe();
                break;
            case AnimationTriggers.WalkUp or AnimationTriggers.WalkDown:
                // The image hops on the spot inside the moving node, for exactly as long as Move
                // takes.
                image.Node.HopTo(Vector2.Zero, 26, MoveDuration, 2);
                break;
            case AnimationTriggers.Goal:
                image.Node.HopTo(Vector2.Zero, 60, 0.9f, 2);
                break;
        }
    }

    protected override void OnCreated()
    {
        Node.Group().CatchesPointer = false;
        figure = new Node("figure", Node);
        image = Make.Picture(figure, null, "image", new Vector2(150));
    }

    /// <summary>
    /// Without a game controller above it the frog stays silent.
    /// </summary>
    private void Play(string sound) => Node.GetAbove<AbstractGameController>()?.PlayAudio(GameSounds.Get(this, sound));
}
