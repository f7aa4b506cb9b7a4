/*
 * Shows a whale that rests on frame 0 and, while the water runs, swaps two spouting frames until
 * it is stopped.
 */
namespace Games.NemoMaze;

/// <summary>The whale that spouts the water.</summary>
public sealed class NemoMazeFountain : Component
{
    private const float FrameSeconds = 0.1f;

    private Image coreImg = null!;

    public void StartWaterFlow() =>
        Run(async () =>
        {
            // 3 - frame gives 1, 2, 1, 2, so the resting frame 0 stays out of the loop.
            for (var frame = 1; ; frame = 3 - frame)
            {
                await Wait.Seconds(FrameSeconds);
                coreImg.Picture = GameArt.Get(this, $"fountain_{frame}");
            }
        });

    public void StopWaterFlow()
    {
        StopAllRoutines();
        coreImg.Picture = GameArt.Get(this, "fountain_0");
    }

    protected override void OnCreated() => coreImg = Make.Picture(Node, GameArt.Get(this, "fountain_0"), "whale", Node.Size);
}
