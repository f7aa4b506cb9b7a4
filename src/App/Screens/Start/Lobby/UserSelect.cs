/*
 * Fills the lobby with rockets and handles what a tap on one sets off. SetValues makes an element
 * for each child and one for the first free slot. A tap passes the check of the name and, for a
 * free slot, the parental gate; then the rocket launches and the lobby learns of it when the
 * animation ends. The edit list is a window over the rockets that hands the chosen child to the
 * lobby's form.
 */
namespace Brelvox.UI.Start;

/// <summary>The lobby's rockets, one for each child and one more while a slot is free, and the list of the children that can be edited.</summary>
public sealed class UserSelect : Component
{
    private UserLobby userLobby = null!;
    private UserSelectGridController userSelectGridController = null!;
    private Node editButton = null!,
        editListWindow = null!;
    private UserEditGridController userEditGridController = null!;
    private ParentalGatePopup parentalGatePopup = null!;
    /// <summary>
    /// Run when the list is closed by its back button or the back key, but not when Show puts it
    /// away.
    /// </summary>
    private Action? onEditListClosed;

    public Action? onClickedBackButton { get; set; }
    public Action? onClickedEditButton { get; set; }
    public Action? onWindowOpened { get; set; }

    /// <summary>
    /// The lobby is set in the initializer because OnCreated already needs it as the parent of the
    /// gate.
    /// </summary>
    public static UserSelect Create(Node parent, UserLobby lobby) =>
        Make.Cover(parent, "user select").Add<UserSelect>(select => select.userLobby = lobby);

    /// <summary>The children in the order of their slots, then the first free slot.</summary>
    public void SetValues(BaseResponse.UserInfo[] users)
    {
        userSelectGridController.Clear();
        editButton.SetActive(Array.Exists(users, user => user.user_id != 0));
        for (var i = 0; i < users.Length; i++)
            if (users[i].user_id != 0)
                SetUserSelectElement(users[i], i + 1);
        // Slots with the ids 12, 0, 30, 0 give rockets of order 1 and 3, then the free one of
        // order 2. If all slots are taken, the index is -1 and no free rocket is added.
        var free = Array.FindIndex(users, user => user.user_id == 0);
        if (free >= 0)
            SetUserSelectElement(users[free], free + 1);
    }

    public void Show()
    {
        Node.Group().Alpha = 1;
        Node.TakeInput(true);
        editListWindow.SetActive(false);
        // Lets the lobby take the back key again, whichever window held it before.
        onWindowOpened?.Invoke();
    }

    public void Hide()
    {
        Node.Group().Alpha = 0;
        Node.TakeInput(false);
    }

    public void ShowEditListWindow(UsersResponse usersResponse, Action? onClosed)
    {
        // Rows are made anew at each opening, so changed names and partners appear.
        userEditGridController.Clear();
        foreach (var user in usersResponse.users)
            userEditGridController.AddUserEditElement(
                user.nickname,
                user.partner_id,
                user.is_active,
                () => userLobby.OnEditUser(user)
            );
        onEditListClosed = onClosed;
        // The back key closes the list first; onClosed then decides what the key does next.
        BackKey.Set(CloseEditList);
        editListWindow.SetActive(true);
    }

    protected override void OnCreated()
    {
        userSelectGridController = Make.Cover(Node, "rockets").Add<UserSelectGridController>();
        Scenery.Heading(Node, "ユーザーロビー/だれがあそぶ", 720);
        Make.BackButton(Node, () => onClickedBackButton?.Invoke());
        editButton = Make.RoundButton(
            Node,
            "white",
            "pencil",
            120,
            new Vector2(Scenery.Across(1) - 100, 455),
            () => onClickedEditButton?.Invoke()
        ).Node;

        editListWindow = Make.Cover(Node, "edit list");
        Scenery.Sky(editListWindow);
        Scenery.Ground(editListWindow, Scenery.Art("spaceport"));
        Scenery.Heading(editListWindow, "ユーザーロビー/だれをへんしゅう", 900);
        userEditGridController = UserEditGridController.Create(editListWindow, new Vector2(0, -70));
        Make.BackButton(editListWindow, CloseEditList);
        editListWindow.SetActive(false);

        parentalGatePopup = ParentalGatePopup.Create(userLobby.Node);
    }

    private void CloseEditList()
    {
        editListWindow.SetActive(false);
        onEditListClosed?.Invoke();
    }

    private void SetUserSelectElement(BaseResponse.UserInfo user, int order)
    {
        var element = userSelectGridController.AddUserSelectElement(user);
        element.onClickedOwn = () =>
        {
            // Checked before anything moves: a child with a refused name is sent to the warning,
            // and its rocket stays on the pad.
            if (UserLobby.CheckIfNameIsWarning(user.nickname))
            {
                userLobby.ShowShouldChangeNamePopup(user);
                return;
            }
            // From here on the back key can no longer close the lobby under a departing rocket.
            BackKey.Set(null);
            if (user.user_id > 0)
                Launch();
            else
                parentalGatePopup.Guard(Launch);
        };

        // One launch at a time: a second rocket would change the slot that a new child is about to be put in.
        void Launch()
        {
            Node.TakeInput(false);
            // The order was fixed when the element was made, so it still names the right slot when
            // the animation ends.
            element.StartLaunchAnim(() => userLobby.OnSelectUser(user, order));
        }
    }
}
