namespace Brelvox.UI.Start;

/// <summary>The title screen of a computer that holds an account.</summary>
public sealed partial class StartMenu
{
    /// <summary>The next title screen opens the lobby at once: a child comes back from the main menu.</summary>
    public static bool ShouldShowUserSelectWindowOnLoad { get; set; }
}
