namespace Brelvox.Common;

/// <summary>Invites a Japanese family once, after the tutorial, to look at the makers' learning kit.</summary>
public sealed class ToTovrinPopup : Component
{
    private const int Armed = 1, Shown = 2;

    public static bool IsJapanese => LocalText.Language == "Japanese";

    private static int Trigger
    {
        get => Preferences.Int(PlayerPrefsKey.TRIGGER_TOTVB_TUTORIAL_PROGRESS);
        set => Preferences.Set(PlayerPrefsKey.TRIGGER_TOTVB_TUTORIAL_PROGRESS, value);
    }

    public static void SetTriggerTutorialProgress()
    {
        if (IsJapanese && Trigger != Shown) Trigger = Armed;
    }
}
