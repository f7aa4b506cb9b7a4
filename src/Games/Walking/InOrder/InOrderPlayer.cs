namespace Games.InOrder;

/// <summary>The kitten. Its pictures look to the right, from the front or from behind.</summary>
public sealed class InOrderPlayer : MazeWalker
{
    private const float HopHeight = 45,
        BounceShare = 0.1f;

    /// <summary>A walker's feet lie below its middle; here they belong on the pad's.</summary>
    private static readonly Vector2 Lift = new(0, 48);

    public Direction Facing { get; private set; }

    public void Turn(Direction way)
    {
        Facing = way;
        Pose(way is Direction.Up or Direction.Left ? "up" : "down");
        Body.Scale = new Vector3(way is Direction.Up or Direction.Right ? 1 : -1, 1, 1);
    }

    public Tween Hop(Vector2 to, float seconds)
    {
        Body.KillTweens(complete: true);
        Body.HopTo(Vector2.Zero, HopHeight, seconds);
        return Node.AnchoredTo(to, seconds);
    }

    /// <param name="step">The step that it may not take.</param>
    public Tween Bounce(Vector2 step, float seconds) => Body.PunchPosition(step * BounceShare, seconds);

    protected override void OnStart()
    {
        foreach (var picture in Node.AllBelow<Image>())
            picture.Node.Anchored += Lift;
    }
}
