namespace Brelvox.UI.Vazirorerez;

/// <summary>The weekly game's planet.</summary>
public sealed partial class Vazirorerez
{
    /// <summary>The child has just opened the last stage: the planet celebrates that once.</summary>
    public static bool ShouldPlayOmegaAnimation { get; set; }
}
