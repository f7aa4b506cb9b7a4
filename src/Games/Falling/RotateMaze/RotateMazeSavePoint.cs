namespace Games.RotateMaze;

/// <summary>A sunflower in a corridor. It blooms while the return button leads to it.</summary>
public sealed class RotateMazeSavePoint : Component
{
    private const double PauseSeconds = 3;

    private Image image = null!;
    private double awakeFrom;

    /// <summary>True when the ball enters; after that it takes no notice for a while.</summary>
    public bool Notices(RotateMazeBall currentBall)
    {
        var ball = currentBall.Motion.Position;
        if (GameTime.Now < awakeFrom || Vector2.Distance(ball, Node.Anchored) > Node.Size.X / 2 + currentBall.Radius)
            return false;
        // It must not reach through a ring.
        if (MathF.Abs(ball.Length() - Node.Anchored.Length()) > Ring.Spacing / 2)
            return false;
        awakeFrom = GameTime.Now + PauseSeconds;
        return true;
    }

    public void ShowRecorded(bool isRecorded)
    {
        image.Picture = GameArt.Get(this, isRecorded ? "sunflower" : "bud");
        if (isRecorded)
            Node.PunchScale(0.4f, 0.4f, 4);
    }

    protected override void OnCreated() => image = Node.Add(new Image { Picture = GameArt.Get(this, "bud") });
}
