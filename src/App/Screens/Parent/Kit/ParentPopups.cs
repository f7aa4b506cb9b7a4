namespace Brelvox.UI;

/// <summary>The kit's popups, above all pages. Those whose texts are fixed when they are made are made anew for another language.</summary>
public sealed class ParentPopups(Node layer)
{
    private readonly Dictionary<Type, (string Language, Popup Popup)> made = [];

    public ReportPopup reportPopup { get; } = ReportPopup.Create(layer);
    public WarningPopup warningPopup { get; } = WarningPopup.Create(layer);
    public ParentalGatePopup parentalGatePopup => InThisLanguage(ParentalGatePopup.Create);

    /// <summary>A yes leads to the system's settings, and the hub starts again to see what was allowed there.</summary>
    public void ShowEnableNotificationsPopup()
    {
        var allowNotificationPopup = InThisLanguage(AllowNotificationPopup.Create);
        allowNotificationPopup.SetOnClosedPopup(() =>
        {
            Preferences.Set(PlayerPrefsKey.SHOWN_PUSH_DESCRIPTION, 1);
            Preferences.Save();
            NotificationManager.Instance?.GoToAppSettings();
            ParentParts.LeaveFor(SceneName.SCENE_PARENT, addToBackQueue: false);
        });
        allowNotificationPopup.ShowWithBackKey();
    }

    private T InThisLanguage<T>(Func<Node, T> create)
        where T : Popup
    {
        if (made.TryGetValue(typeof(T), out var known) && known.Language == LocalText.Language)
            return (T)known.Popup;
        known.Popup?.Node.Parent!.Destroy();
        var popup = create(layer);
        made[typeof(T)] = (LocalText.Language, popup);
        return popup;
    }
}
