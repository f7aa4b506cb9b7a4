namespace Brelvox.UI.Greeting;

/// <summary>Chooses from a child's visits whether the partner greets it, and remembers for each child what was said.</summary>
public sealed class GreetingModel
{
    private const int BackAfterFirstDay = 1,
        BackAfterLongAbsence = 2,
        WholeWeek = 3;
    private const int MostDaysUnmissed = 9,
        DaysOfAWeek = 7;

    private static int greetingId,
        greetedUserId;

    /// <summary>0 for none. It lasts for the run, but only for the child it was chosen for.</summary>
    public static int GreetingId => greetedUserId == BaseResponse.UserId ? greetingId : 0;

    private static string FirstLoginKey => PlayerPrefsKey.FIRST_LOGIN_FOR_GREETING + BaseResponse.UserId;

    private static string DisplayedKey => PlayerPrefsKey.GREETING_ALREADY_DISPLAYED + BaseResponse.UserId;

    /// <summary>Notes a visit of the main menu.</summary>
    /// <returns>True when the greeting scene is to come first.</returns>
    public bool IsDue(BaseResponse.UserInfo user)
    {
        if (string.IsNullOrEmpty(user.days_from_last_login))
        {
            SavePrefsIfFirstLogin();
            return false;
        }
        SetGreetingIdBy(user);
        if (GreetingId >= 1)
            return !AlreadyDisplayed();
        DeletePrefsAlreadyDisplayed();
        return false;
    }

    /// <summary>Where no rule applies, the child keeps the greeting it has.</summary>
    public void SetGreetingIdBy(BaseResponse.UserInfo user)
    {
        if (!int.TryParse(user.days_from_last_login, out var daysAway))
            return;
        greetingId = GreetingId;
        greetedUserId = BaseResponse.UserId;
        Preferences.Delete(PlayerPrefsKey.SECOND_LOGIN + BaseResponse.UserId);
        var isNew = Preferences.Has(PlayerPrefsKey.FIRST_LOGIN_FOR_GREETING + user.user_id);
        if (isNew && daysAway > 0)
        {
            greetingId = BackAfterFirstDay;
            LocalNotificationReminders.CancelDayOneReminder();
        }
        if (!isNew && daysAway > MostDaysUnmissed)
            greetingId = BackAfterLongAbsence;
        if (user.continuous_login_days == DaysOfAWeek)
            greetingId = WholeWeek;
    }

    public void SavePrefsIfFirstLogin() => Preferences.Set(FirstLoginKey, 1);

    public void DeletePrefsIfFirstLogin() => Preferences.Delete(FirstLoginKey);

    public bool AlreadyDisplayed() => Preferences.Has(DisplayedKey);

    public void SavePrefsAlreadyDisplayed() => Preferences.Set(DisplayedKey, 1);

    public void DeletePrefsAlreadyDisplayed() => Preferences.Delete(DisplayedKey);

    public string[] GetMessageBy(int partnerId) =>
        [LocalText.Get($"あいさつ/talk/login/{GreetingId}/p{partnerId}", BaseResponse.Nickname)];
}
