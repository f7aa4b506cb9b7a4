namespace UI.Common;

/// <summary>What some new stars have done for the next rocket. The way to it has five steps of equal length.</summary>
/// <param name="Owned">The newest rocket before those stars.</param>
/// <param name="Next">The one after it.</param>
/// <param name="StepsBefore">Whole steps, 0 to 4.</param>
/// <param name="StepsNow">Whole steps, up to <see cref="Steps"/>.</param>
public sealed record RocketProgress(RocketResponse.Rocket Owned, RocketResponse.Rocket Next, int StepsBefore, int StepsNow)
{
    public const int Steps = 5;

    /// <summary>A further step was completed, so it is worth showing.</summary>
    public bool IsShowTiming => StepsNow > StepsBefore;

    public bool IsReached => StepsNow == Steps;

    /// <summary>The bar always grows by one step, and shows at least one.</summary>
    public float BarEnd => Math.Max(1, StepsNow) / (float)Steps;

    public float BarStart => (Math.Max(1, StepsNow) - 1) / (float)Steps;

    /// <param name="rockets">By rising stars.</param>
    /// <returns>Null when the child had no rocket yet, or all of them.</returns>
    public static RocketProgress? Of(RocketResponse.Rocket[] rockets, int prevStarCount, int currentStarCount)
    {
        var index = Array.FindLastIndex(rockets, rocket => rocket.stars <= prevStarCount);
        if (index < 0 || index == rockets.Length - 1)
            return null;
        var owned = rockets[index];
        var next = rockets[index + 1];
        return new RocketProgress(owned, next, StepsAt(prevStarCount), StepsAt(currentStarCount));

        int StepsAt(int stars) => Math.Clamp((stars - owned.stars) * Steps / (next.stars - owned.stars), 0, Steps);
    }
}
