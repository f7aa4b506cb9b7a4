namespace Games.StereoscopicScan;

/// <summary>The box that hides the model. At rest its height is 0.</summary>
public sealed class StereoscopicScanBoxAnimation : Component
{
    private const float UpHeight = 1000,
        UpSeconds = 0.5f;

    public void Reset() => Node.Y = 0;

    /// <summary>Out of sight at once.</summary>
    public void TutorialSetup() => Node.Y = UpHeight;

    public Tween BoxUpAnimation() => Node.MoveYTo(UpHeight, UpSeconds);

    public Tween BoxDownAnimation(float duration) => Node.MoveYTo(0, duration);
}
