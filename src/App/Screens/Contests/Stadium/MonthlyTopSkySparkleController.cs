/*
 * Runs one endless routine for each sparkle, with a random rest before each blink. Play starts the
 * routines once, and Stop ends them and restores full brightness, after which Play may be called
 * again.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>Lets each sparkle dim for a moment now and then, in a rhythm of its own.</summary>
public sealed class MonthlyTopSkySparkleController(IReadOnlyList<Node> sparkleTargets) : Component
{
    private const float fadeOutDuration = 0.15f,
        fadeInDuration = 0.2f,
        MinAlpha = 0.15f;

    /// <summary>The rest between two blinks.</summary>
    private static readonly Vector2 blinkIntervalRange = new(0.6f, 2.2f);

    private bool isPlaying;

    public void Play()
    {
        // A second Play would otherwise give each sparkle two routines competing for its alpha.
        if (isPlaying)
            return;
        isPlaying = true;
        foreach (var sparkle in sparkleTargets)
            Run(() => RunSparkleLoopAsync(sparkle));
    }

    public void Stop()
    {
        isPlaying = false;
        StopAllRoutines();
        foreach (var sparkle in sparkleTargets.Where(sparkle => sparkle.Alive))
        {
            // A sparkle may be stopped in mid-blink, so its tween is ended before the alpha goes
            // back to 1. Destroyed nodes are skipped above.
            sparkle.KillTweens();
            sparkle.Group().Alpha = 1;
        }
    }

    private static async Task RunSparkleLoopAsync(Node sparkle)
    {
        while (true)
        {
            // A share of 0.5 gives a rest of 1.4 seconds. The node can be destroyed meanwhile,
            // hence the check after the wait.
            await Wait.RealSeconds(float.Lerp(blinkIntervalRange.X, blinkIntervalRange.Y, Chance.Share()));
            if (!sparkle.Alive)
                return;
            await sparkle.FadeTo(MinAlpha, fadeOutDuration).Ease(Ease.Linear).RealTime();
            await sparkle.FadeTo(1, fadeInDuration).Ease(Ease.Linear).RealTime();
        }
    }
}
