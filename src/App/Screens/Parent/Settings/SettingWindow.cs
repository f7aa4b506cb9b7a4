/*
 * Builds the parents' settings page: notifications on the left, and sound, language and children
 * on the right. Build makes the controls once; SetValues fills them from Preferences and from the
 * permission the caller passes in. Handlers write to Preferences or the server and then redraw
 * their own controls. Show also asks the server for the state of pushed messages, whose switch is
 * redrawn when the answer arrives.
 */
namespace Brelvox.UI;

/// <summary>Notifications, sound, language, and the way to a child's profile or its deletion. Every change is stored at once.</summary>
public sealed partial class SettingWindow(ParentPopups popups) : ParentWindow
{
    private const string Texts = "保護者モード/設定/";
    private const float ColumnWidth = 620,
        Column = 320;

    /// <summary>
    /// Each name is the stored locale, the value given to LocalText and part of the button's text
    /// key. The order is that of the buttons, from left to right.
    /// </summary>
    private static readonly string[] Languages = ["Japanese", "English", "Chinese"];

    /// <summary>
    /// The last answer about pushed messages, replaced by NewResponse after each request that
    /// succeeds.
    /// </summary>
    private SettingResponse settingResponse = new();
    /// <summary>
    /// Changes only through SetValues, so a permission altered in the system's settings counts here
    /// once the caller passes it in again.
    /// </summary>
    private bool notificationsEnabledByOS = true;
    private Label textDayOfWeek = null!,
        textAlertTime = null!;
    private SwitchButtonController alertSwitchButtonController = null!,
        notificationSwitchButtonController = null!,
        reminderSwitchButtonController = null!,
        volumeSwitchButtonController = null!;
    private SwitchButtonController[] languageSwitchButtonControllers = [];
    private Slider sliderVolume = null!;
    private SetAlertPopup setAlertPopup = null!;

    /// <summary>A language was pressed since the window was filled; for the back button's callback.</summary>
    public bool hasChangedLanguage { get; private set; }
    public Action? onChangedLanguage { get; set; }

    /// <summary>
    /// Decides whether pushed messages are switched on the server or only on this device.
    /// </summary>
    private static bool HasPushToken => Preferences.Has(PlayerPrefsKey.REGISTER_TOKEN);

    public static SettingWindow Create(Node parent, ParentPopups popups) =>
        Create(parent, Texts + "タイトル", new SettingWindow(popups));

    public void SetOnChangedLanguage(Action? action) => onChangedLanguage = action;

    public override void Show()
    {
        base.Show();
        // Not awaited, so the page is there at once and the switch shows the last known state
        // until the answer comes.
        Run(GetNotice);
    }

    /// <summary>
    /// Needs the controls from Build. It also resets hasChangedLanguage, so the flag covers only
    /// the time since this call.
    /// </summary>
    public void SetValues(bool notificationsEnabledByOS)
    {
        hasChangedLanguage = false;
        this.notificationsEnabledByOS = notificationsEnabledByOS;
        OnSetAlertSchedule();
        ShowNotice();
        reminderSwitchButtonController.Switch(notificationsEnabledByOS && Preferences.Has(PlayerPrefsKey.REMINDER));
        // Set silently, so filling the page doesn't count as a move of the slider and change the
        // volume.
        sliderVolume.SetSilently(Preferences.Float(PlayerPrefsKey.BGM_VOLUME_KEY));
        ShowSound(isOn: !Preferences.Has(PlayerPrefsKey.AUDIO_MUTE));
        // A language set for this run goes before the stored one, so the marked button fits the
        // texts on the page.
        ShowLanguage(LocalText.LanguageOfThisRun ?? Preferences.Text(PlayerPrefsKey.LOCALE));
        // Without an account there are no children to fetch, so both buttons are locked.
        userEditButtonListener.Interactable(Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT));
        userDeleteButtonListener.Interactable(Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT));
    }

    protected override void Build(Node page)
    {
        BuildNotifications(Section(page, "通知", "icons/bell", new Vector2(-Column, 0), Inside.Y));
        // The right column is laid out by hand: sound spans 390 to 180, languages 160 to -50 and
        // children -70 to -390, with gaps of 20. Changing one height means moving its neighbours.
        BuildSound(Section(page, "音量", "icons/sound_on", new Vector2(Column, 285), 210));
        BuildLanguages(Section(page, "言語", null, new Vector2(Column, 55), 210));
        BuildChildren(Section(page, "お子さま", "partners/partner_1_icon", new Vector2(Column, -230), 320));
        setAlertPopup = SetAlertPopup.Create(Node, popups.warningPopup);
    }

    private static void PlaySwitchSound(bool isOn) =>
        AudioManager.Instance?.PlaySE(isOn ? AudioName.SE_SELECT_PROMENU : AudioName.SE_BACK_PROMENU);

    /// <param name="icon">Null is the globe.</param>
    private static Node Section(Node page, string name, string? icon, Vector2 at, float height)
    {
        var well = ParentParts.Well(page, new Vector2(ColumnWidth, height), at);
        // The heading's centre lies 52 below the top edge: at 53 for a height of 210, at 108 for
        // 320.
        var y = height / 2 - 52;
        Make.Picture(
            well,
            icon is null ? ParentParts.Art("globe") : Make.Art(icon),
            "icon",
            new Vector2(68),
            new Vector2(-250, y)
        );
        ParentParts.Text(well, Texts + name, 40, new Vector2(320, 60), new Vector2(-40, y)).AlignLeft();
        return well;
    }

    /// <summary>
    /// The name is both the key of the title and, with a suffix, that of the explanation, so a new
    /// row needs both texts.
    /// </summary>
    private static SwitchButtonController SwitchRow(Node row, string name, float y, Action onClick)
    {
        ParentParts.Text(row, Texts + name, 34, new Vector2(380, 48), new Vector2(-76, y + 36)).AlignLeft().OneLine();
        ParentParts
            .Text(row, Texts + name + "/説明", 24, new Vector2(380, 72), new Vector2(-76, y - 26), bold: false)
            .AlignLeft();
        return ParentParts.Switch(row, name + " switch", new Vector2(202, y), onClick);
    }

    private void BuildNotifications(Node section)
    {
        // Holds two lines, the switch above and the time with its days below, and so is taller
        // than the other rows.
        var alert = Row(290, 140);
        alertSwitchButtonController = SwitchRow(alert, "アラーム", 68, OnClickedAlertSwitchButton);
        Make.Ornament(alert, "icons/clock", 64, new Vector2(-234, -72));
        textAlertTime = Make.Text(alert, "", 52, new Vector2(180, 80), new Vector2(-102, -70)).OneLine();
        textDayOfWeek = Make.Text(alert, "", 30, new Vector2(260, 100), new Vector2(140, -72)).AlignLeft();
        notificationSwitchButtonController = SwitchRow(Row(168, -105), "プッシュ通知", 0, OnClickedPushNotificationSwitchButton);
        reminderSwitchButtonController = SwitchRow(Row(168, -289), "リマインダー", 0, OnClickedReminderSwitchButton);

        // The three rows span 285 to -5, -21 to -189 and -205 to -373, which leaves gaps of 16.
        Node Row(float height, float y) =>
            ParentParts.Well(section, new Vector2(ColumnWidth - 36, height), new Vector2(0, y), "#ffffff");
    }

    private void BuildSound(Node section)
    {
        volumeSwitchButtonController = ParentParts.Switch(
            section,
            "音量 switch",
            new Vector2(214, 50),
            OnClickedVolumeSwitchButton
        );
        sliderVolume = Make.Slider(section, 560, new Vector2(0, -48), onChanged: _ => OnValueChangedVolume());
        // The volume follows the slider during the drag, but Preferences are saved only when it is
        // let go, not at every step.
        sliderVolume.Released += Preferences.Save;
    }

    private void BuildLanguages(Node section) =>
        languageSwitchButtonControllers = [
            .. Languages.Select(
                (locale, index) =>
                {
                    var button = ParentParts.Choice(
                        section,
                        Texts + locale,
                        new Vector2(194, 80),
                        new Vector2((index - 1) * 200, -44)
                    );
                    button.Get<PressEffect>()!.SE = SEType.Select;
                    // Each handler keeps its own locale, so the buttons need no lookup by index.
                    button.SetOnClickedOwn(() => OnClickedLanguageButton(locale));
                    return button;
                }
            ),
        ];

    private void OnClickedVolumeSwitchButton()
    {
        // Read before Mute is called, because the old state decides both the new one and what is
        // drawn. Mute also comes before the sound, so the sound for switching on isn't swallowed.
        var wasMuted = Preferences.Has(PlayerPrefsKey.AUDIO_MUTE);
        AudioManager.Instance?.Mute(!wasMuted);
        Preferences.Save();
        ShowSound(isOn: wasMuted);
        PlaySwitchSound(wasMuted);
    }

    /// <summary>
    /// One slider drives both volumes that ChangeVolume takes.
    /// </summary>
    private void OnValueChangedVolume() => AudioManager.Instance?.ChangeVolume(sliderVolume.Value, sliderVolume.Value);

    private void ShowSound(bool isOn)
    {
        volumeSwitchButtonController.Switch(isOn);
        // While muted the slider is hidden, so the volume can't be changed unheard.
        sliderVolume.Node.SetActive(isOn);
    }

    private void OnClickedLanguageButton(string locale)
    {
        // The parents' choice ends what the command line has asked for.
        LocalText.LanguageOfThisRun = null;
        LocalText.Language = locale;
        ShowLanguage(locale);
        Preferences.Set(PlayerPrefsKey.LOCALE, locale);
        Preferences.Save();
        AnalyticsManager.Instance?.SetProperty("language", locale.ToLowerInvariant());
        // The weekdays are put together as plain text in the language of the moment, so they must
        // be written again after LocalText.Language has changed.
        OnSetAlertSchedule();
        onChangedLanguage?.Invoke();
        // Set after the callback, which therefore still sees the flag as earlier presses left it.
        // Pressing the language already in use sets it too.
        hasChangedLanguage = true;
    }

    private void ShowLanguage(string locale)
    {
        // An empty or unknown locale marks English, so one button is always lit; the stored value
        // isn't touched.
        var shown = Languages.Contains(locale) ? locale : "English";
        foreach (var (button, language) in languageSwitchButtonControllers.Zip(Languages))
            button.Switch(language == shown);
    }
}
