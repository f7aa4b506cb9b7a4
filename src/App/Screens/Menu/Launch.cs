namespace Brelvox.UI.Menu;

/// <summary>The departure of an expedition.</summary>
public sealed partial class Launch
{
    /// <summary>The play under way belongs to an expedition: leaving it leads back through the expedition's scenes.</summary>
    public static bool IsExpedition { get; set; }
}
