/*
 * Shows a survey button during a fixed period to players using Japanese, and opens the link on a
 * tap. OnStart sets the visibility once and subscribes to the button; OnClicked then checks, logs
 * and opens, in that order.
 */
namespace Brelvox.Utils;

/// <summary>A banner that leads Japanese families to a survey while it runs, through the parents' gate where the screen has one.</summary>
public sealed class BannerLocalTimeTerm : Component
{
    private const string Clicked = "on_clicked_open_survey_202412";

    private static readonly DateTime FirstDay = new(2024, 12, 4),
        LastDay = new(2025, 12, 31);

    public ButtonEventListener _button { get; set; } = null!;
    public ParentalGatePopup? _parentalGatePopup { get; set; }

    /// <summary>The account id is added to it.</summary>
    public string _linkURL { get; set; } = Settings.Text("survey_url");

    /// <summary>
    /// Both end days count in full, since whole days are compared.
    /// </summary>
    public bool ShouldShow() => GameTime.Today >= FirstDay && GameTime.Today <= LastDay && LocalText.Language == "Japanese";

    public void SwitchDisplay() => _button.Node.SetActive(ShouldShow());

    protected override void OnStart()
    {
        SwitchDisplay();
        _button.OnPointerClickFinished += OnClicked;
    }

    private void OnClicked()
    {
        // The button's visibility is not refreshed by itself, so a screen left open past the last
        // day can still show it.
        if (!ShouldShow())
            return;
        // The id goes at the very end, so _linkURL must finish where it belongs.
        var link = _linkURL + Preferences.Text(Const.PlayerPrefsKey.ACCOUNT_ID);
        AnalyticsManager.Instance?.LogEvent(
            Scenes.Current switch
            {
                SceneName.SCENE_START => Clicked + "_start",
                SceneName.SCENE_PARENT => Clicked + "_parent",
                _ => Clicked,
            }
        );
        if (_parentalGatePopup is null)
            OutsideLink.Open(link);
        else
            _parentalGatePopup.Guard(() => OutsideLink.Open(link));
    }
}
