/*
 * Builds the start screen of a school edition as panels under one node and moves between them.
 * OnCreated builds everything once, then Init shows one page, hides the others and refills both
 * slot grids from LocalProfiles. From there CrossFade swaps title and slot choice, while Show lays
 * the settings blackboard or a form on top. Saving and deleting write to LocalProfiles and pass
 * through Init again, so that the grids match what is stored. Picking a taken slot launches its
 * rocket, and the end of that animation stores the slot and leaves for the menu scene.
 */
using Brelvox.UI.Start;
using School.Sql;

namespace Brelvox.UI.School;

/// <summary>
/// The title of the school editions, and the choice of who plays. The back key closes windows; on the two pages it does nothing, so that no
/// child ends the program by it.
/// </summary>
public sealed partial class SchoolStartMenu : SchoolScreen
{
    private const float FadeTime = 0.2f;

    /// <summary>
    /// Both lists are filled in slot order, so an index in them is the slot number. Init relies on
    /// that.
    /// </summary>
    private readonly List<SchoolUserSelectGridElement> userSelectGridElements = [];
    private readonly List<SchoolUserEditGridElement> userEditGridElements = [];
    private Node canvasGroupMainUi = null!,
        canvasGroupUserSelect = null!,
        canvasGroupUserEditWindow = null!,
        nobodyToEdit = null!;
    private UserForm userRegister = null!,
        userEdit = null!;
    private WarningPopup warningPopup = null!;

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_BRELVOX);
        BackKey.Set(null);
        // Whoever was here before is gone: no lesson may start over this screen.
        Attendance.Instance.End();
        Schoolyard.Sky(Node);
        BuildTitle();
        BuildUserSelect();
        BuildUserEditWindow();
        // The lambdas read the field when they are called, not here, so they may name a form that
        // is still being constructed.
        userRegister = new UserForm(Node, "PC/とうろく", () => Save(userRegister), null, () => Close(userRegister));
        userEdit = new UserForm(Node, "PC/へんしゅう", () => Save(userEdit), OnDeletedUser, () => Close(userEdit));
        BuildLogin();
        BuildLanguagePopup();
        warningPopup = WarningPopup.Create(Node);
        // Has to follow the builders and both forms, since it reaches into their panels and grid
        // elements.
        Init(canvasGroupMainUi);
    }

    private static void Show(Node panel, bool on)
    {
        World.Current.Pointer.IgnoreSecondClick();
        panel.SetActive(on);
        // A page that was faded out ends at alpha 0. Without this it would still be transparent
        // when it is next switched on.
        panel.Group().Alpha = 1;
        panel.TakeInput(on);
    }

    /// <summary>Neither takes a tap until it is over.</summary>
    private static void CrossFade(Node from, Node to, Action? onShown = null)
    {
        // Cleared first, so that no window's action can be run by the key in the middle of a fade.
        BackKey.Set(null);
        to.SetActive(true);
        from.TakeInput(false);
        to.TakeInput(false);
        // The old page stays active until its own fade is over, and only then does Show switch it
        // off. Input comes back for the new page alone, in its OnComplete.
        from.FadeTo(0, FadeTime).From(1).Ease(Ease.Linear).OnComplete(() => Show(from, false));
        to.FadeTo(1, FadeTime)
            .From(0)
            .Ease(Ease.Linear)
            .OnComplete(() =>
            {
                Show(to, true);
                onShown?.Invoke();
            });
    }

    /// <summary>
    /// Four columns centred on x = 0: the remainder gives the column, the whole-number division the
    /// row. With step (282, 268) and top 100, slot 5 is column 1 of row 1, so x = (1 - 1.5) * 282 =
    /// -141 and y = 100 - 268 = -168.
    /// </summary>
    private static Vector2 PlaceOf(int slot, Vector2 step, float top) => new((slot % 4 - 1.5f) * step.X, top - slot / 4 * step.Y);

    private void BuildTitle()
    {
        var page = canvasGroupMainUi = Make.Cover(Node, "title");
        Schoolyard.Title(page);
        TitleArt.SmallPrint(page, 0).Text = "Ver " + Device.Version;
        var start = Make.Button(
            page,
            "orange",
            LocalText.Get("PC/スタート"),
            new Vector2(500, 150),
            new Vector2(0, -420),
            () => CrossFade(page, canvasGroupUserSelect)
        );
        start.Node.Hover(8, 0.9f);
        TitleArt.SideButton(page, Make.Art("icons/pencil"), "PC/せってい", -1, ShowUserEditWindow);
        TitleArt.SideButton(page, Schoolyard.Art("globe"), "PC/ことば", -2, () => ToggleLanguagePopup(true));
        TitleArt.SideButton(page, Schoolyard.Art("satchel"), "PC/クラスログイン", 2, ShowLogin);
        TitleArt.SideButton(page, Schoolyard.Art("door"), "PC/おわる", 1, OnClickedUserLoginQuitButton);
    }

    private void BuildUserSelect()
    {
        var page = canvasGroupUserSelect = Make.Cover(Node, "user select");
        Scenery.Ground(page, Schoolyard.Art("field"));
        Scenery.Heading(page, "PC/だれがあそぶ", 760);
        Make.BackButton(page, () => CrossFade(page, canvasGroupMainUi));
        var settings = Make.RoundButton(page, "white", "pencil", 120, new Vector2(-100, -85), ShowUserEditWindow);
        settings.Node.Anchor = Vector2.One;
        // Columns stand at most 420 apart, which leaves 90 between pads that are 330 wide. Where
        // Scenery.Across gives less, they move closer.
        var step = new Vector2(MathF.Min(420, Scenery.Across(0.48f)), 410);
        // With foreach each lambda keeps its own slot. The variable of a for loop would be shared,
        // and each tap would hand over its final value.
        foreach (var slot in Enumerable.Range(0, LocalProfiles.Slots))
            userSelectGridElements.Add(
                SchoolUserSelectGridElement.Create(page, $"slot {slot}", PlaceOf(slot, step, 120), () => OnSelectedUser(slot))
            );
    }

    private void BuildUserEditWindow()
    {
        canvasGroupUserEditWindow = Make.Cover(Node, "settings");
        var board = Schoolyard.Blackboard(canvasGroupUserEditWindow, "PC/だれをかえる", partnerId: 3, HideUserEditWindow);
        foreach (var slot in Enumerable.Range(0, LocalProfiles.Slots))
            userEditGridElements.Add(
                SchoolUserEditGridElement.Create(
                    board,
                    $"card {slot}",
                    PlaceOf(slot, new Vector2(282, 268), 100),
                    () => Open(userEdit, slot)
                )
            );
        nobodyToEdit = Make.Text(board, LocalText.Get("PC/まだいない"), 48, new Vector2(1100, 90), new Vector2(0, -30)).Node;
    }

    /// <summary>Shows one page alone, with the children as they are stored now.</summary>
    private void Init(Node page)
    {
        SqlRestore.Restore();
        Node[] panels =
        [
            canvasGroupMainUi,
            canvasGroupUserSelect,
            canvasGroupUserEditWindow,
            userRegister.Page,
            userEdit.Page,
            canvasGroupUserOnlineLogin,
        ];
        // A panel that is missing from the list keeps whatever state it had, so a new page has to
        // be added there too.
        foreach (var panel in panels)
            Show(panel, panel == page);
        BackKey.Set(null);
        for (var slot = 0; slot < LocalProfiles.Slots; slot++)
        {
            var (isFree, name) = (LocalProfiles.UserAvailable(slot), LocalProfiles.UserName(slot));
            userSelectGridElements[slot].SetValues(isFree, slot, name);
            userEditGridElements[slot].SetValues(isFree, slot, name);
        }
        // Free slots hide their cards, so this text appears only when there is no card at all to
        // pick.
        nobodyToEdit.SetActive(Enumerable.Range(0, LocalProfiles.Slots).All(LocalProfiles.UserAvailable));
    }

    private void OnSelectedUser(int slot)
    {
        if (LocalProfiles.UserAvailable(slot))
        {
            Open(userRegister, slot);
            return;
        }
        // One rocket at a time.
        canvasGroupUserSelect.TakeInput(false);
        // Input on the page stays off after the launch, because the callback leaves the scene.
        userSelectGridElements[slot].PlayLaunchAnim(() => OnFinishedLaunch(slot));
    }

    private static void OnFinishedLaunch(int slot)
    {
        // SetUpLocalProfile is given no slot, so the choice is stored before it is called.
        Preferences.Set(SchoolProfile.CurrentUserNum, slot);
        SchoolProfile.Instance.SetUpLocalProfile();
        GoTo(Edition.MenuScene);
    }

    /// <summary>
    /// The window opens over the title or over the slot choice, as both have a button for it. It
    /// leaves the page below as it is, so hiding it needs no memory of where it came from.
    /// </summary>
    private void ShowUserEditWindow()
    {
        Show(canvasGroupUserEditWindow, true);
        BackKey.Set(HideUserEditWindow);
    }

    private void HideUserEditWindow()
    {
        Show(canvasGroupUserEditWindow, false);
        BackKey.Set(null);
    }

    /// <summary>The form covers the sports field, which stays as its backdrop.</summary>
    private void Open(UserForm form, int slot)
    {
        // Whatever page the form was opened from, the slot choice is left beneath it, and that is
        // what Close uncovers.
        Show(canvasGroupMainUi, false);
        Show(canvasGroupUserEditWindow, false);
        Show(canvasGroupUserSelect, true);
        Show(form.Page, true);
        // Fill ends by putting the focus in the name field, so the page is made active first.
        form.Fill(slot);
        BackKey.Set(() => Close(form));
    }

    private void Close(UserForm form)
    {
        Show(form.Page, false);
        BackKey.Set(null);
        // The edit form is opened from the settings, so it returns there. This comes after the key
        // is cleared, because ShowUserEditWindow sets the key again for its own window.
        if (form == userEdit)
            ShowUserEditWindow();
    }

    private void Save(UserForm form)
    {
        // The name is already trimmed, so blanks alone count as empty. Nothing is stored then, the
        // form stays open, and closing the popup puts the focus back in the field.
        if (form.Name == "")
        {
            Tell("ユーザーロビー/ニックネーム空白");
            warningPopup.onPopupClosed += form.AskForName;
            return;
        }
        // Changes to a known child come through here as well, with a slot that is already taken.
        LocalProfiles.SaveNewUser(form.Slot, form.Name);
        LocalProfiles.SetUserLefty(form.Slot, form.IsLefty);
        // Closes the form and refills the grids in one step.
        Init(canvasGroupUserSelect);
    }

    private void OnDeletedUser() =>
        Ask(
            "保護者モード/ユーザー削除_警告",
            "もどる",
            "保護者モード/消す",
            () =>
            {
                LocalProfiles.RemoveUser(userEdit.Slot);
                Init(canvasGroupUserSelect);
                // A refused empty name may have left AskForName on the popup. It is dropped before
                // Hide, so that closing can't focus a form that Init has just hidden.
                warningPopup.SetOnPopupClosed(null);
                warningPopup.Hide();
            }
        );

    private void OnClickedUserLoginQuitButton() =>
        Ask("PC/ほんとうにしゅうりょう", "PC/とじる", "PC/しゅうりょうする", World.Current.Quit);

    private void Tell(string bodyKey) => Ask(bodyKey, null, "PC/とじる", warningPopup.Hide);

    /// <summary>
    /// One popup serves all questions, so each call replaces the texts and both button actions
    /// before showing it. The deny button hides the popup by itself, but onAllowed has to do so on
    /// its own, as OnDeletedUser does.
    /// </summary>
    private void Ask(string bodyKey, string? denyKey, string allowKey, Action onAllowed)
    {
        warningPopup.SetValues(
            LocalText.Get(bodyKey),
            denyKey is null ? null : LocalText.Get(denyKey),
            LocalText.Get(allowKey),
            true
        );
        warningPopup.SetOnClickedDenyButton(warningPopup.Hide);
        warningPopup.SetOnClickedAllowButton(onAllowed);
        warningPopup.ShowWithBackKey();
        // While it grows, the key must not close the form below it.
        BackKey.Set(null);
    }
}

public sealed class SchoolStartScene : ScreenTemplate
{
    public override string Name => SceneName.SCHOOL_START;

    public override void Build(Node root) => root.Add<SchoolStartMenu>();
}
