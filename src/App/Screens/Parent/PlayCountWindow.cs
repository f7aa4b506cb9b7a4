/*
 * Builds a hidden full-cover window with one row per child and two buttons in each row, daily and
 * weekly. Create makes the frame once, and SetValues refills the rows from a server answer.
 * Pressing the mode that isn't chosen sends it to the server, and the reply goes through SetValues
 * again. Show and Hide don't load anything, so the caller has to supply the list.
 */
namespace Brelvox.UI;

/// <summary>The parents choose for each child whether its plays are counted by the day or by the week.</summary>
public sealed class PlayCountWindow : Component
{
    private const float RowHeight = 96,
        BlackVeilTime = 0.1f;

    private Node rows = null!;

    public Action? onClickedBackButton { get; set; }
    public Action<bool>? onWindowOpened { get; set; }
    public Action? onWindowClosed { get; set; }

    public static PlayCountWindow Create(Node parent)
    {
        var node = Make.Cover(parent, "play count");
        node.SetActive(false);
        var window = node.Add<PlayCountWindow>();
        Make.Sky(node);
        Make.Text(node, Text("タイトル"), 64, new Vector2(1000, 100), new Vector2(0, 458));
        Make.BackButton(node, () => window.onClickedBackButton?.Invoke());
        window.rows = Make.Picture(node, "panels/panel_popup", new Vector2(1280, 880), new Vector2(0, -70)).Node;
        return window;
    }

    /// <summary>
    /// Clears the old rows first, so it can be called again with each new answer.
    /// </summary>
    public void SetValues(UsersResponse usersResponse)
    {
        rows.DestroyChildren();
        // Entries whose id is zero or below get no row, and a list of nothing else counts as
        // empty.
        var children = usersResponse.users.Where(user => user.user_id > 0).ToList();
        if (children.Count == 0)
            Make.Text(rows, Text("ユーザーなし"), 44, new Vector2(1000, 120), colour: Make.Ink);
        foreach (var (index, child) in children.Index())
        {
            // The first row lies at 335, the second at 239, the third at 143.
            var y = 335 - index * RowHeight;
            var name = Make.Text(rows, child.nickname, 42, new Vector2(420, 80), new Vector2(-350, y), Make.Ink).AlignLeft();
            // Markup characters in a nickname are shown as they are instead of being read as tags.
            name.Style = name.Style with { HasTags = false };
            ModeButton(child, isWeekly: false, new Vector2(50, y));
            ModeButton(child, isWeekly: true, new Vector2(400, y));
        }
    }

    public void Show()
    {
        Node.SetActive(true);
        Preferences.Set(PlayerPrefsKey.FIRST_TIME_PLAY_COUNT_SETTING, 1);
        onWindowOpened?.Invoke(true);
        AnalyticsManager.Instance?.LogEvent("show_play_count_window" + Scenes.Current.ToLowerInvariant());
    }

    public void Hide()
    {
        Node.SetActive(false);
        onWindowClosed?.Invoke();
    }

    private static string Text(string name) => LocalText.Get("保護者モード/プレイ回数変更/" + name);

    private void ModeButton(BaseResponse.UserInfo child, bool isWeekly, Vector2 at)
    {
        // The two buttons of a row compare the same flag with opposite values, so exactly one is
        // chosen.
        var isChosen = child.is_week_limit == isWeekly;
        var button = Make.Button(
            rows,
            isChosen ? "green" : "white",
            Text(isWeekly ? "週ごと" : "日ごと"),
            new Vector2(330, 82),
            at,
            null
        );
        // The chosen button gets a check mark and no handler, so pressing it sends nothing.
        if (isChosen)
            Make.Ornament(button.Node, "icons/check", 54, new Vector2(-130, 4));
        else
            button.OnPointerClickFinished += () => Run(() => SwitchWeekLimit(child.user_id, isWeekly));
    }

    private async Task SwitchWeekLimit(int userId, bool isWeekly)
    {
        var request = new UsersResponse();
        SceneLoader.Instance.LoadingBlack(true, BlackVeilTime);
        var isSaved = await request.EditWeekLimit(userId, isWeekly);
        // The veil lifts before the result is looked at, so a refused request doesn't leave the
        // screen black. The rows then stay as they were.
        SceneLoader.Instance.LoadingBlack(false, BlackVeilTime);
        if (!isSaved)
            return;
        BaseResponse.SetCurrentUserInfo(request.NewResponse!.users);
        SetValues(request.NewResponse);
    }
}
