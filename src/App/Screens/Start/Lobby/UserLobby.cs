/*
 * Runs the choice of a player and switches between the rockets, the edit form and the warning
 * about a name. Show builds these parts at the first opening and fades the lobby in. A tapped
 * rocket comes back from UserSelect through OnSelectUser, which either enters the main menu or
 * starts the registration of a new child. Edits go through Submit, whose answer replaces the list
 * held here. Whichever window opens also takes over the back key.
 */
using Brelvox.UI.Menu;
using Brelvox.UI.OnBoarding;

namespace Brelvox.UI.Start;

/// <summary>Who plays? A child picks its rocket or a free one, and a grown-up can change what is known of a child.</summary>
public sealed class UserLobby : Component
{
    private const float FadeTime = 0.2f;

    /// <summary>
    /// Null until the first opening, which is how Show knows that nothing is built yet.
    /// </summary>
    private UsersResponse? usersResponse;
    private UserSelect userSelect = null!;
    private UserEdit userEdit = null!;
    private WarningPopup warningPopup = null!;
    private UserModel userModel = null!;
    private Action? onClickedCloseButton;
    private Tween? fade;

    public static UserLobby Create(Node parent) => Make.Cover(parent, "lobby").Add<UserLobby>();

    /// <summary>Whether a child must get another name before it may play.</summary>
    public static bool CheckIfNameIsWarning(string playerName) => playerName != "" && Validator.IsRefusedName(playerName);

    /// <summary>Only the first opening reads the list: later ones show the lobby as it was left, with its edits.</summary>
    public void Show(UsersResponse usersResponse, Action onClickedCloseButton)
    {
        // Renewed at each opening, because Close looks it up only when it is called.
        this.onClickedCloseButton = onClickedCloseButton;
        if (this.usersResponse is null)
        {
            // Must come before ShowUsers, which fills the windows created here.
            Build();
            ShowUsers(usersResponse);
        }
        // Taps count only once the lobby is fully visible; Hide refuses them before its fade
        // begins.
        Fade(1).From(0).OnComplete(() => Node.TakeInput(true));
    }

    public void Hide()
    {
        Node.TakeInput(false);
        Fade(0);
    }

    /// <summary>The rocket of this slot has left.</summary>
    public void OnSelectUser(BaseResponse.UserInfo user, int order)
    {
        // A free slot carries no id of a child, so it leads to registration with its slot number.
        if (user.user_id < 1)
        {
            OnRegisterUser(order);
            return;
        }
        BaseResponse.SetCurrentUserInfo(user);
        // Static state outlives the scene, so what the last child left behind is reset before the
        // next one enters.
        Vazirorerez.Vazirorerez.ShouldPlayOmegaAnimation = false;
        Dungeon.DungeonMap.ForgetLastPlay();
        MainMenuController.ShowReview = false;
        AnalyticsManager.Instance?.SetPlayerId(user.user_id);
        AnalyticsManager.Instance?.SetProperty("star", $"{user.star}");
        AnalyticsManager.Instance?.LogEvent(AnalyticsActions.USER_SELECT);
        SceneLoader.Instance.LoadingGradient(
            true,
            0.3f,
            () =>
            {
                TutorialStatus.Progress = TutorialStatus.Status.None;
                SceneLoader.Instance.Replace(SceneName.MAIN_MENU, true);
            }
        );
    }

    public void OnEditUser(BaseResponse.UserInfo user)
    {
        HideAll();
        userEdit.SetValues(user);
        userEdit.onClickedBackButton = LeaveForm;
        userEdit.onClickedSubmitButton = () => Run(Submit);
        userEdit.onWindowOpened = () => BackKey.Set(LeaveForm);
        userEdit.Show(false);
    }

    public void ShowShouldChangeNamePopup(BaseResponse.UserInfo user)
    {
        warningPopup.SetValues(
            LocalText.Get("ユーザーロビー/ユーザー決定時ニックネームブラックリスト"),
            LocalText.Get("とじる"),
            LocalText.Get("ユーザーロビー/なまえをかえる"),
            true
        );
        warningPopup.SetOnClickedDenyButton(warningPopup.Hide);
        warningPopup.SetOnClickedAllowButton(() =>
        {
            // The form keeps the back key that it is about to take.
            warningPopup.SetOnPopupClosed(null);
            warningPopup.Hide();
            OnEditUser(user);
        });
        // After the plain closing of this warning the back key leaves the lobby. The button that
        // leads to the form drops this hand-over first.
        warningPopup.LendBackKey(Close);
        warningPopup.Show();
    }

    protected override void OnCreated()
    {
        Node.Group().Alpha = 0;
        Node.TakeInput(false);
    }

    /// <summary>Not with the scene: the title is to be there as early as it can.</summary>
    private void Build()
    {
        Effects.Sparkles(Node);
        Scenery.Prop(Node, "planets/planet_main", 170, new Vector2(Scenery.Across(0.66f), 420)).Node.Hover(18, 3);
        Scenery.Prop(Node, "planets/satellite", 120, new Vector2(Scenery.Across(-0.64f), 410)).Node.Hover(24, 4);
        Scenery.Ground(Node, Scenery.Art("spaceport"));
        userModel = Node.Add<UserModel>();
        userSelect = UserSelect.Create(Node, this);
        userSelect.onClickedBackButton = Close;
        // The list is read at the tap, not here, so the edit window shows what the last Submit
        // brought.
        userSelect.onClickedEditButton = () => userSelect.ShowEditListWindow(usersResponse!, () => BackKey.Set(Close));
        userSelect.onWindowOpened = () => BackKey.Set(Close);
        userEdit = UserEdit.Create(Node);
        warningPopup = WarningPopup.Create(Node);
    }

    private void Close() => onClickedCloseButton?.Invoke();

    private ValueTween<float> Fade(float alpha)
    {
        // Ends the running fade first, so that a quick Show after Hide does not leave two tweens
        // pulling at the same alpha.
        fade?.Kill();
        var next = Node.FadeTo(alpha, FadeTime).Ease(Ease.Linear);
        fade = next;
        return next;
    }

    /// <summary>
    /// Serves both the first opening and a saved edit. UserSelect.Show also closes the edit list
    /// and, through onWindowOpened, gives the back key to Close.
    /// </summary>
    private void ShowUsers(UsersResponse list)
    {
        usersResponse = list;
        HideAll();
        userSelect.SetValues(list.users);
        userSelect.Show();
    }

    private void HideAll()
    {
        userSelect.Hide();
        userEdit.Hide(false);
    }

    private void OnRegisterUser(int order)
    {
        Node.TakeInput(false);
        // Keeps the slot the child tapped, counted from 1, for the registration that follows.
        BaseResponse.UserOrder = order;
        TutorialStatus.Progress = TutorialStatus.Status.None;
        OpeningStateManager.Instance?.SetState(OpeningState.RegisterUserName);
    }

    /// <summary>Saves nothing.</summary>
    private void LeaveForm()
    {
        userEdit.Hide(false);
        // Leads to the rockets even if the form was opened from the edit list, since Show closes
        // that list.
        userSelect.Show();
    }

    private async Task Submit()
    {
        // An invalid answer shows its message and leaves the form open with what was typed. A
        // valid one returns to the rockets only if it brings a list.
        var (valid, message, list) = await BlackFader.During(() => userEdit.SendWith(userModel));
        if (!valid)
            warningPopup.ShowFormError(message);
        else if (list is not null)
            ShowUsers(list);
    }
}
