/*
 * Lists the account's slots and changes a child's mode on the server. SetValues rebuilds the rows
 * from an answer and keeps those of real children by user id. A tap on the inactive mode goes
 * through OnClickedPlayCountSwitchButton to SwitchWeekLimit, which sends the opposite mode and
 * feeds the answer back into SetValues. Show also brings up the introduction the first time.
 */
namespace Brelvox.UI;

/// <summary>The parents choose for each child whether its plays are counted by the day or by the week. The title opens it too.</summary>
public sealed class PlayCountWindow : ParentWindow
{
    internal const string Texts = "保護者モード/プレイ回数変更/";

    private readonly Dictionary<int, PlayCountElement> addedElements = [];
    private PlayCountVerticalLayoutController verticalLayoutController = null!;
    private PopupPlayCountIntroduction introductionPopup = null!;
    private Node NoUserFilter = null!;

    public static PlayCountWindow Create(Node parent) => Create(parent, Texts + "タイトル", new PlayCountWindow());

    /// <summary>
    /// An id of 0 or below marks an empty slot.
    /// </summary>
    public static bool ExistsUser(int userId) => userId > 0;

    public void SetValues(UsersResponse usersResponse)
    {
        verticalLayoutController.Clear();
        addedElements.Clear();
        foreach (var child in usersResponse.users)
        {
            // The handler keeps the mode that the child has at this moment. That stays right
            // because a successful change rebuilds the rows.
            if (ExistsUser(child.user_id))
                addedElements[child.user_id] = verticalLayoutController.AddPlayCountElement(
                    child,
                    () => OnClickedPlayCountSwitchButton(child.user_id, child.is_week_limit)
                );
            else
                verticalLayoutController.AddBlankPlayCountElement();
        }
        // Blank rows aren't in the dictionary, so the note appears even when empty slots are
        // listed.
        NoUserFilter.SetActive(addedElements.Count == 0);
    }

    public override void Show()
    {
        base.Show();
        if (Preferences.Int(PlayerPrefsKey.FIRST_TIME_PLAY_COUNT_SETTING) == 0)
        {
            // Stored before the popup opens, so it doesn't come by itself again; the question
            // button still opens it. The hub's badge goes by the same key.
            Preferences.Set(PlayerPrefsKey.FIRST_TIME_PLAY_COUNT_SETTING, 1);
            Preferences.Save();
            OnClickedShowIntroductionPopup();
        }
        LogWithScene("show_play_count_window");
    }

    protected override void Build(Node page)
    {
        ParentParts.Text(page, Texts + "説明", 34, new Vector2(1120, 70), new Vector2(-60, 352)).AlignLeft();
        Make.RoundButton(page, "white", "question", 88, new Vector2(580, 350), OnClickedShowIntroductionPopup);
        // Eight rows fit in the height: 8 * 81 + 7 * 6 = 690 of the 692.
        verticalLayoutController = PlayCountVerticalLayoutController.Create(
            page,
            new Vector2(Inside.X, 692),
            new Vector2(0, -46)
        );
        NoUserFilter = Make.Picture(page, "panels/panel_cream", new Vector2(900, 200), new Vector2(0, -46)).Node;
        ParentParts.Text(NoUserFilter, Texts + "ユーザーなし", 42, new Vector2(820, 120));
        introductionPopup = PopupPlayCountIntroduction.Create(Node);
    }

    private static void LogWithScene(string eventName) =>
        AnalyticsManager.Instance?.LogEvent(eventName + Scenes.Current.ToLowerInvariant());

    private void OnClickedShowIntroductionPopup() => introductionPopup.ShowWithBackKey();

    private void OnClickedPlayCountSwitchButton(int userId, bool currentWeekLimit)
    {
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        Run(() => SwitchWeekLimit(userId, currentWeekLimit));
    }

    private async Task SwitchWeekLimit(int userId, bool currentWeekLimit)
    {
        var request = new UsersResponse();
        if (!await BlackFader.During(() => request.EditWeekLimit(userId, !currentWeekLimit)))
            return;
        BaseResponse.SetCurrentUserInfo(request.NewResponse!.users);
        SetValues(request.NewResponse);
        // Looked up after SetValues, which has replaced the row that was tapped. Without a row for
        // the id nothing is shown.
        addedElements.GetValueOrDefault(userId)?.ShowRemainingCountBalloon();
        // The parameter holds the mode before the change, so true means that the daily mode holds
        // now.
        LogWithScene(currentWeekLimit ? "on_clicked_play_count_limit_day" : "on_clicked_play_count_limit_week");
    }
}
