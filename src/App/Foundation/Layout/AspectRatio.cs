namespace Brelvox;

public static class AspectRatio
{
    /// <summary>How much to shrink what was laid out for a wide screen.</summary>
    public static float GetScaleByAspectRatio() =>
        World.Current.Aspect switch
        {
            <= 1.333f => 0.9f,
            <= 1.6f => 0.95f,
            _ => 1,
        };
}
