/*
 * Runs the two ways from the settings to a child: editing a profile and deleting a child. Both
 * fetch a fresh list from the server, open a window to choose from, and pass the choice to a form
 * or a last question. Each successful request returns a whole new list, which replaces
 * usersResponse and refills the window. Local data of a deleted child goes only after the server
 * has agreed.
 */
namespace Brelvox.UI;

// Changing a child's profile, and deleting a child.
public sealed partial class SettingWindow
{
    /// <summary>
    /// The latest list from the server. Requests are made on it and their NewResponse takes its
    /// place; a failed request leaves it as it was.
    /// </summary>
    private UsersResponse usersResponse = new();
    private ButtonEventListener userEditButtonListener = null!,
        userDeleteButtonListener = null!;
    private UserEditWindow userEditWindow = null!;
    private UserDeleteWindow userDeleteWindow = null!;
    private ConfirmDeleteUserPopup confirmDeleteUserPopup = null!;
    /// <summary>
    /// The form opened last, kept so that the next opening can destroy it; null before the first.
    /// </summary>
    private UserEdit? userEdit;

    /// <summary>The menu of a child who is gone can't be shown, so the way back leads to the title.</summary>
    private static void Forget(int userId)
    {
        PlayerPrefsKey.DeleteUnfinishedGamePlayerPrefs($"{userId}");
        // For a child who isn't the current one, dropping the unfinished games is enough.
        if (userId != BaseResponse.UserId)
            return;
        BaseResponse.SetCurrentUserInfo(new BaseResponse.UserInfo { partner_id = 1 });
        // Cleared after SetCurrentUserInfo, so it ends up null whatever that call has set.
        BaseResponse.CurrentUser = null;
        var scenes = SceneLoader.Instance;
        // The history is rebuilt from nothing with the start scene below the parents' scene, so no
        // earlier entry can lead back to the child's menu.
        scenes.ClearPreviousSceneList();
        scenes.AddToPreviousSceneList(SceneName.SCENE_START);
        scenes.AddToPreviousSceneList(SceneName.SCENE_PARENT);
    }

    private void BuildChildren(Node section)
    {
        var size = new Vector2(560, 92);
        userEditButtonListener = ParentParts.Button(
            section,
            "blue",
            Texts + "ユーザー編集",
            size,
            new Vector2(0, 12),
            () => Run(OnClickedUserEditButton)
        );
        userDeleteButtonListener = ParentParts.Button(
            section,
            "pink",
            Texts + "ユーザー削除",
            size,
            new Vector2(0, -94),
            () => Run(OnClickedUserDeleteButton)
        );
        userEditWindow = UserEditWindow.Create(Node);
        userDeleteWindow = UserDeleteWindow.Create(Node);
        confirmDeleteUserPopup = ConfirmDeleteUserPopup.Create(Node);
        // EditUser fetches this component from the same node when it sends a form.
        Node.Add<UserModel>();
    }

    /// <summary>
    /// False means that the request failed; the callers then open no window.
    /// </summary>
    private async Task<bool> GetUsersInfo()
    {
        if (!await BlackFader.During(usersResponse.GetUsers))
            return false;
        usersResponse = usersResponse.NewResponse!;
        return true;
    }

    private async Task OnClickedUserDeleteButton()
    {
        if (!await GetUsersInfo())
            return;
        userDeleteWindow.LendBackKey();
        userDeleteWindow.Show();
        userDeleteWindow.SetValues(usersResponse, OnDeleteUser);
    }

    private void OnDeleteUser(int userId)
    {
        var popup = confirmDeleteUserPopup;
        // The id must come from the list now held in usersResponse, as the result is used without
        // a null check.
        popup.SetChild(usersResponse.GetUserById(userId)!);
        popup.SetOnClickedCloseButton(popup.Hide);
        popup.SetOnClickedDeleteUserButton(() =>
        {
            // The answer may come before the popup has closed, and its message wants the back key.
            popup.SetOnPopupClosed(null);
            BackKey.Set(userDeleteWindow.Hide);
            popup.Hide();
            Run(() => DeleteUser(userId));
        });
        popup.ShowWithBackKey();
    }

    private async Task DeleteUser(int userId)
    {
        if (!await BlackFader.During(() => usersResponse.Delete(userId)))
            return;
        // Reached only on success. The reply is the list without the child, so the window can be
        // refilled from it without another request.
        usersResponse = usersResponse.NewResponse!;
        Forget(userId);
        popups.reportPopup.ShowNotice(LocalText.Get(Texts + "ユーザーが削除されました"));
        userDeleteWindow.SetValues(usersResponse, OnDeleteUser);
    }

    private async Task OnClickedUserEditButton()
    {
        if (!await GetUsersInfo())
            return;
        userEditWindow.LendBackKey();
        userEditWindow.Show();
        userEditWindow.SetValues(usersResponse, OnEditUser);
    }

    private void OnEditUser(BaseResponse.UserInfo child)
    {
        // Made anew each time: its texts are those of the language in which it was made.
        userEdit?.Node.Destroy();
        // The handlers hold this local, not the field, so a late answer still closes the form that
        // sent it.
        var form = userEdit = UserEdit.Create(Node);
        form.SetValues(child);
        form.SetClickedBackButton(() => form.Hide(fade: false));
        form.SetClickedSubmitButton(() => Run(() => EditUser(form)));
        form.LendBackKey(form.OnClickedBackButton);
        form.Show(fade: false);
    }

    private async Task EditUser(UserEdit form)
    {
        // There are three outcomes. An invalid form comes back with a message for the warning; a
        // null list leaves the form open for another try; a list means that the change is stored,
        // and it refills the window behind the form.
        var (isValid, message, list) = await BlackFader.During(() => form.SendWith(Get<UserModel>()!));
        if (!isValid)
            popups.warningPopup.ShowFormError(message);
        if (list is null)
            return;
        usersResponse = list;
        BaseResponse.SetCurrentUserInfo(list.users);
        form.Hide(fade: false);
        userEditWindow.SetValues(list, OnEditUser);
    }
}
