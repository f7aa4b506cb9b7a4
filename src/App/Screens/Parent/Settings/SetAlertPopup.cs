/*
 * Lets the parents pick an hour, a minute and any of eight day boxes for the alert. SetValues
 * loads the wheels and boxes from the stored schedule, and OnSave writes them back, registers the
 * notification and only then tells the opener. The days travel as a string of one-digit codes, and
 * a code is also the index of its box in the array.
 */
namespace Brelvox.UI;

/// <summary>The time and the weekdays of the study alert. Its buttons only report; the opener closes it.</summary>
public sealed class SetAlertPopup : Popup
{
    /// <summary>
    /// The codes run from 0 to 7. They must stay single digits, because the stored days are
    /// searched digit by digit.
    /// </summary>
    private const int Boxes = 8;

    private NumberWheel hourView = null!,
        minuteView = null!;

    /// <summary>In the order of their codes.</summary>
    private Toggle[] objectCheckBoxes = [];
    private WarningPopup warningPopup = null!;

    public Action? onClickedSaveButton { get; set; }
    public Action? onClickedCloseButton { get; set; }

    protected override bool RunsOnRealTime => true;

    public static SetAlertPopup Create(Node parent, WarningPopup warningPopup) =>
        Create<SetAlertPopup>(
            parent,
            new Vector2(1240, 940),
            (popup, panel) =>
            {
                popup.warningPopup = warningPopup;
                popup.Build(panel);
            }
        );

    public void SetOnClickedSaveButton(Action? action) => onClickedSaveButton = action;

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    /// <summary>Shows what is stored; else the present time, every day.</summary>
    public void SetValues()
    {
        (hourView.Value, minuteView.Value) = AlertSchedule.Time ?? (GameTime.LocalNow.Hour, GameTime.LocalNow.Minute);
        // A stored "135" ticks boxes 1, 3 and 5. With nothing stored, the text of EveryDay is
        // searched instead.
        var days = Preferences.Text(PlayerPrefsKey.ALERT_DAYOFWEEK, $"{AlertSchedule.EveryDay}");
        foreach (var (code, box) in objectCheckBoxes.Index())
            box.SetSilently(days.Contains($"{code}", StringComparison.Ordinal));
        // The silent changes don't call the click handler, so the labels are redrawn here.
        DrawBoxes();
    }

    private void Build(Node panel)
    {
        Make.Ornament(panel, "icons/bell", 90, new Vector2(-500, 375));
        ParentParts.Text(panel, "保護者モード/設定/アラーム/いつ", 50, new Vector2(900, 80), new Vector2(20, 375)).AlignLeft();
        hourView = NumberWheel.Create(panel, "hours", 24, new Vector2(-440, 30));
        Make.Text(panel, ":", 72, new Vector2(40, 100), new Vector2(-310, 36), Make.Ink);
        minuteView = NumberWheel.Create(panel, "minutes", 60, new Vector2(-180, 30));
        var days = ParentParts.Well(panel, new Vector2(570, 560), new Vector2(265, 30));
        // Made in ascending order, since SetValues and OnSave both take the index for the code.
        objectCheckBoxes = [.. Enumerable.Range(0, Boxes).Select(code => DayBox(days, code))];
        ParentParts.Button(
            panel,
            "orange",
            "保護者モード/設定/アラーム/保存",
            new Vector2(460, 116),
            new Vector2(0, -340),
            OnSave
        );
        Make.CloseButton(panel, () => onClickedCloseButton?.Invoke());
    }

    private Toggle DayBox(Node parent, int code)
    {
        // Two columns, filled row by row: code 0 lies at (-125, 195), code 1 at (145, 195), code 2
        // at (-125, 65) and code 7 at (145, -195). The division drops the remainder, which keeps
        // both boxes of a pair at one height.
        var at = new Vector2(code % 2 * 270 - 125, 195 - code / 2 * 130);
        var box = Make.CheckBox(parent, "", new Vector2(250, 76), at, onChanged: _ => OnClickDayOfWeekCheckBox());
        box.Node.GetBelow<Label>(alsoInactive: true)!.Says(AlertSchedule.DayKey(code)).OneLine();
        return box;
    }

    private void OnClickDayOfWeekCheckBox()
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        DrawBoxes();
    }

    private void DrawBoxes()
    {
        foreach (var box in objectCheckBoxes)
            box.Node.GetBelow<Label>(alsoInactive: true)!.ShowAsChosen(box.IsOn);
    }

    private void OnSave()
    {
        // Joins the codes of the ticked boxes in ascending order, so boxes 3 and 1 give "13"
        // whichever was ticked first.
        var days = string.Concat(Enumerable.Range(0, Boxes).Where(code => objectCheckBoxes[code].IsOn));
        // Without a day nothing is stored or reported, and the popup stays open under the warning.
        if (days == "")
        {
            warningPopup.ShowProblem("保護者モード/設定/曜日を選択してください");
            return;
        }
        // Stored first, because the registration is given no values of its own. The opener hears
        // last and can redraw from what is stored.
        AlertSchedule.Store(hourView.Value, minuteView.Value, days);
        AlertSchedule.RegistLocalNotification();
        onClickedSaveButton?.Invoke();
    }
}
