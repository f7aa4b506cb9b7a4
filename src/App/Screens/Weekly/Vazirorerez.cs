namespace Brelvox.UI.Vazirorerez;

/// <summary>The planet of the weekly game.</summary>
public sealed partial class Vazirorerez
{
    /// <summary>The last play cleared the third stage for the first time: the planet opens the omega stage when it is next shown.</summary>
    public static bool ShouldPlayOmegaAnimation { get; set; }
}
