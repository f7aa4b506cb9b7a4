namespace Brelvox.UI.Menu;

/// <summary>The main menu.</summary>
public sealed partial class MainMenuController
{
    /// <summary>The last play asked for a review of the game: the menu does so once.</summary>
    public static bool ShowReview { get; set; }
}
