namespace Brelvox.UI.School;

/// <summary>A child with an account at the school's server.</summary>
public sealed partial class OnlineProfile
{
    /// <summary>Says that the account was switched off, and leads to the school's start.</summary>
    public static void OnAccountDisabled(WarningPopup warningPopup)
    {
        warningPopup.Show();
        warningPopup.SetValues(LocalText.Get("PC/accountdisablederror"), null, LocalText.Get("PC/とじる"), true);
        warningPopup.SetOnClickedAllowButton(() =>
        {
            warningPopup.Hide();
            PlayExit.To(SceneName.SCHOOL_START, addToBackQueue: true);
        });
    }
}
