namespace Brelvox.UI.Menu;

/// <summary>Invites the parents to a survey on the web. It stays open while they answer.</summary>
public sealed class TemporarySurveyPopup : InfoPopup
{
    private ParentalGatePopup parentalGatePopup = null!;

    public static TemporarySurveyPopup Create(Node parent)
    {
        var survey = Create<TemporarySurveyPopup>(
            parent,
            (popup, panel) =>
            {
                Make.Picture(Porthole(panel), "icons/records", new Vector2(280));
                Body(panel, LocalText.Get("宇宙/アンケート/おねがい"));
                AddButton(panel, "blue", "宇宙/またこんど", -230, popup.Hide, SEType.Cancel);
                AddButton(panel, "orange", "宇宙/アンケート/こたえる", 230, popup.Answer);
            }
        );
        survey.parentalGatePopup = ParentalGatePopup.Create(parent);
        return survey;
    }

    /// <summary>Once on a device: to a Japanese family, on the child's first day, when its plays are used up.</summary>
    public static bool IsDue(BaseResponse.UserInfo user) =>
        Preferences.Int(PlayerPrefsKey.ALREADY_SHOWED_TEMPORARY_SURVEY_POPUP) == 0
        && string.IsNullOrEmpty(user.days_from_last_login)
        && LocalText.Language == "Japanese"
        && !user.life.Contains(1);

    private void Answer()
    {
        // The address ends with the name of the form's field for the account.
        parentalGatePopup.Guard(() =>
            OutsideLink.Open(Settings.Text("survey_url") + Uri.EscapeDataString(Preferences.Text(PlayerPrefsKey.ACCOUNT_ID)))
        );
        AnalyticsManager.Instance?.LogEvent("on_clicked_temporary_survey");
    }
}
