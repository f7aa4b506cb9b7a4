/*
 * Keeps the three notification switches in step with what is stored and with the system's
 * permission. A press first passes MayNotify, then changes the stored state, and the switch is
 * drawn from the outcome. The study alert goes through a popup for its schedule, the pushed
 * messages go through the server when there is a push token, and the reminder is a stored key
 * alone.
 */
namespace Brelvox.UI;

// The three switches that need the system's leave: the study alert, pushed messages, the reminder.
public sealed partial class SettingWindow
{
    /// <summary>
    /// Redraws the alert from Preferences, so it has to run after each change there. The key's
    /// presence means on and its value isn't read. If the system forbids notifications the switch
    /// shows off, but the texts still follow the stored key.
    /// </summary>
    private void OnSetAlertSchedule()
    {
        var isOn = Preferences.Has(PlayerPrefsKey.ALERT);
        alertSwitchButtonController.Switch(notificationsEnabledByOS && isOn);
        textDayOfWeek.Text = AlertSchedule.DaysText(Preferences.Text(PlayerPrefsKey.ALERT_DAYOFWEEK));
        textAlertTime.Text = AlertSchedule.TimeText;
        textDayOfWeek.ShowAsChosen(isOn);
        textAlertTime.ShowAsChosen(isOn);
    }

    /// <returns>False when the system forbids notifications; its settings are offered then.</returns>
    private bool MayNotify()
    {
        if (!notificationsEnabledByOS)
            popups.ShowEnableNotificationsPopup();
        return notificationsEnabledByOS;
    }

    private void OnClickedAlertSwitchButton()
    {
        if (!MayNotify())
            return;
        var turnsOn = !Preferences.Has(PlayerPrefsKey.ALERT);
        PlaySwitchSound(turnsOn);
        if (!turnsOn)
        {
            SwitchAlertOff();
            return;
        }
        // It is stored as on once it has a schedule, so that closing the game now leaves no alert without one.
        alertSwitchButtonController.Switch(true);
        // The popup has stored and registered the schedule before this runs, so only the view is
        // left to update.
        setAlertPopup.SetOnClickedSaveButton(() =>
        {
            setAlertPopup.Hide();
            OnSetAlertSchedule();
        });
        setAlertPopup.SetOnClickedCloseButton(KeepStoredAlert);
        setAlertPopup.ShowWithBackKey();
        // Set once the popup is open, so the back key does the same as the close button. Merely
        // hiding the popup would leave the switch on with no schedule behind it.
        setAlertPopup.SetOnPopupOpened(() => BackKey.Set(KeepStoredAlert));
        setAlertPopup.SetValues();
    }

    /// <summary>
    /// Leaving the popup without saving turns the alert on with the schedule kept from before. If
    /// there is none, the alert goes back to off.
    /// </summary>
    private void KeepStoredAlert()
    {
        setAlertPopup.Hide();
        if (!AlertSchedule.IsStored)
        {
            SwitchAlertOff();
            return;
        }
        Preferences.Set(PlayerPrefsKey.ALERT, 1);
        Preferences.Save();
        AlertSchedule.RegistLocalNotification();
        OnSetAlertSchedule();
    }

    /// <summary>
    /// Removes only the on key and the pending notification; the time and days aren't deleted here,
    /// so a later switch-on can find them.
    /// </summary>
    private void SwitchAlertOff()
    {
        Preferences.Delete(PlayerPrefsKey.ALERT);
        Preferences.Save();
        NotificationManager.Instance?.CancelLocalNotification();
        OnSetAlertSchedule();
    }

    private void OnClickedReminderSwitchButton()
    {
        if (!MayNotify())
            return;
        var turnsOn = !Preferences.Has(PlayerPrefsKey.REMINDER);
        if (turnsOn)
            Preferences.Set(PlayerPrefsKey.REMINDER, 1);
        else
        {
            Preferences.Delete(PlayerPrefsKey.REMINDER);
            // A reminder already planned would still appear if only the key were removed.
            LocalNotificationReminders.CancelDayOneReminder();
        }
        Preferences.Save();
        PlaySwitchSound(turnsOn);
        reminderSwitchButtonController.Switch(turnsOn);
    }

    private void OnClickedPushNotificationSwitchButton()
    {
        if (MayNotify())
            Run(() => SetNotice(!IsNoticeOn));
    }

    /// <summary>Without a token the server can't be told, and the wish is only kept here.</summary>
    private bool IsNoticeOn => HasPushToken ? settingResponse.notice : Preferences.Int(PlayerPrefsKey.NOTIFICATION_ENABLED) != 0;

    /// <summary>
    /// Shows off while the system forbids notifications, whatever the stored wish or the server
    /// says.
    /// </summary>
    private void ShowNotice() => notificationSwitchButtonController.Switch(notificationsEnabledByOS && IsNoticeOn);

    /// <summary>
    /// Without a token nothing is asked. After a failed request the last known answer stays, and
    /// the switch is drawn either way.
    /// </summary>
    private async Task GetNotice()
    {
        if (HasPushToken && await BlackFader.During(settingResponse.GetNotice))
            settingResponse = settingResponse.NewResponse!;
        ShowNotice();
    }

    private async Task SetNotice(bool notice)
    {
        if (!HasPushToken)
        {
            // Stored as 1 or 0, unlike the keys that count by presence, because IsNoticeOn reads
            // the number.
            Preferences.Set(PlayerPrefsKey.NOTIFICATION_ENABLED, notice ? 1 : 0);
            Preferences.Save();
        }
        else
        {
            PlaySwitchSound(notice);
            if (await BlackFader.During(() => settingResponse.SetNotice(notice)))
                settingResponse = settingResponse.NewResponse!;
        }
        // Drawn from the state now held, not from the wish, so a failed request puts the switch
        // back.
        ShowNotice();
    }
}
