namespace Games.HungryMaze;

/// <summary>The robot. Its belly is the battery, and its face droops as that runs down; so it always faces the child.</summary>
public sealed class HungrymazePlayer : MazeWalker
{
    private const float MoveTime = 0.2f,
        LeanDegrees = 10;

    private static readonly Vector2 Lift = new(0, 8);

    /// <summary>By the charges left.</summary>
    private static readonly string[] Poses = ["battery_empty", "battery_low", "battery_mid", "down"];

    public void SetLocalPosition(Vector2 cell) => Place(cell + Lift);

    public void PlayIdleAnimation(int batteryCount) => Pose(Poses[batteryCount]);

    public Tween Move(Direction way, Vector2 cell)
    {
        Body.KillTweens(complete: true);
        Body.PunchAngles(new Vector3(0, 0, way == Direction.Left ? LeanDegrees : -LeanDegrees), MoveTime, 2);
        return Node.AnchoredTo(cell + Lift, MoveTime).Ease(Ease.Linear);
    }

    public void PlayChargeAnimation()
    {
        const float Seconds = 0.45f;
        Body.PunchScale(0.18f, Seconds, 4);
        var sparks = Make.Picture(Node, GameArt.Get(this, "charge"), "Charge", Node.Size * 1.2f);
        sparks.Node.ScaleTo(1.35f, Seconds);
        sparks.FadeTo(0, Seconds).Ease(Ease.InQuad).OnComplete(sparks.Node.Destroy);
    }

    public Tween Shake() => Node.ShakePosition(new Vector2(80, 0), 0.5f, vibrations: 80);
}
