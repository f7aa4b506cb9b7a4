namespace Games.RotateMaze;

/// <summary>A sunflower in a corridor. It blooms while the return button leads to it.</summary>
public sealed class RotateMazeSavePoint : Component
{
    private const double PauseSeconds = 3;

    private Image image = null!;
    private double awakeFrom;
    private bool holdsBall;

    /// <summary>True when the ball enters; after that it takes no notice for a while.</summary>
    public bool Notices(RotateMazeBall currentBall)
    {
        var heldBall = holdsBall;
        holdsBall = Touches(currentBall);
        if (!holdsBall || heldBall || GameTime.Now < awakeFrom)
            return false;
        awakeFrom = GameTime.Now + PauseSeconds;
        return true;
    }

    public void Record()
    {
        image.Picture = GameArt.Get(this, "sunflower");
        Node.PunchScale(0.4f, 0.4f, 4);
    }

    /// <summary>The ball is put back here, which does not count as entering.</summary>
    public void UseUp()
    {
        image.Picture = GameArt.Get(this, "bud");
        holdsBall = true;
    }

    /// <summary>It must not reach through a ring.</summary>
    private bool Touches(RotateMazeBall currentBall)
    {
        var ball = currentBall.Motion.Position;
        return Vector2.Distance(ball, Node.Anchored) <= Node.Size.X / 2 + currentBall.Radius
            && MathF.Abs(ball.Length() - Node.Anchored.Length()) <= Ring.LineRadiusIncrement / 2;
    }

    protected override void OnCreated() => image = Node.Add(new Image { Picture = GameArt.Get(this, "bud") });
}
