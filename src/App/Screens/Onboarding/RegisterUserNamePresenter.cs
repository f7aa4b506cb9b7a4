/*
 * Runs the form from the first check to the handover. The decision goes through validation, then
 * Save behind a black veil, then a popup whose closing sets the next opening state. A failed check
 * or save leaves the child on the form. The back button and the back key lead to the start scene
 * instead, the key first closing an open list.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.OnBoarding;

/// <summary>The first step for every new child: its name and profile are checked and saved, and the grown-up hands the game over.</summary>
public sealed class RegisterUserNamePresenter : Component
{
    private const float BlackVeilTime = 0.1f;

    private UserModel userModel = null!;
    private RegisterUserNameForm form = null!;
    private WarningPopup warningPopup = null!;
    private ReportPopup reportPopup = null!;

    protected override void OnCreated()
    {
        Scenery.Sky(Node);
        Scenery.Ground(Node, Scenery.Art("spaceport"));
        userModel = Node.Add<UserModel>();
        form = Make.Cover(Node, "form").Add<RegisterUserNameForm>();
        form.OnDecided = () => Run(OnNameDecisioned);
        Make.BackButton(form.Node, GoToLobby);
        warningPopup = WarningPopup.Create(Node);
        reportPopup = ReportPopup.Create(Node);
    }

    /// <summary>
    /// The key is set once the veil has opened, so it can't leave a scene that is still appearing.
    /// </summary>
    protected override void OnStart() => SceneLoader.Instance.LoadingGradient(false, 0.5f, () => BackKey.Set(OnBackKey));

    private void OnBackKey()
    {
        // The order matters: CloseLists closes what is open and says so, and that press ends
        // there. The next one leaves.
        if (form.Node.IsInteractable() && !form.CloseLists())
            GoToLobby();
    }

    /// <summary>For a slot that was opened by mistake.</summary>
    private static void GoToLobby()
    {
        // Cleared before the veil closes; another press in those 0.3 seconds would start the
        // leaving a second time.
        BackKey.Set(null);
        var scenes = SceneLoader.Instance;
        scenes.LoadingGradient(
            true,
            0.3f,
            () =>
            {
                // SetState ignores the state it already holds. Going back to None makes a later
                // RegisterUserName count as a change and open its scene.
                OpeningStateManager.Instance?.SetState(OpeningState.None);
                StartMenu.ShouldShowUserSelectWindowOnLoad = true;
                scenes.ClearPreviousSceneList();
                scenes.Replace(SceneName.SCENE_START, true);
            }
        );
    }

    private async Task OnNameDecisioned()
    {
        var check = Validator.ValidatePlayerName(form.UserName);
        // The birthday is checked if the name has passed, so there is one message to show. Year
        // and month may both be empty.
        if (check.ok)
            check = Validator.ValidateBirthday(form.BirthYear, form.BirthMonth, null, allowedAllEmpty: true);
        if (!check.ok)
        {
            warningPopup.ShowFormError(check.message);
            warningPopup.onPopupClosed += form.AskForName;
            return;
        }
        SceneLoader.Instance.LoadingBlack(true, BlackVeilTime);
        var isSaved = await Save();
        SceneLoader.Instance.LoadingBlack(false, BlackVeilTime);
        // The veil is already lifted, so the form can be used for another try.
        if (!isSaved)
            return;

        // The user is saved now; a further press on the form's button would create one again.
        form.Node.TakeInput(false);
        reportPopup.SetValues(
            LocalText.Get("オンボーディング/register_user_name/device_to_your_child"),
            LocalText.Get("start"),
            false
        );
        reportPopup.SetOnClickedCloseButton(reportPopup.Hide);
        // Tied to the closing of the popup, not to the saving, so that the story waits until the
        // device has changed hands.
        reportPopup.SetOnPopupClosed(() => OpeningStateManager.Instance?.SetState(OpeningState.RegisterUserNameCompleted));
        reportPopup.Show();
    }

    private async Task<bool> Save()
    {
        // Creation takes just the slot and the name, so the rest follows in a second call. That
        // one needs the user's id, which is read after the first has returned.
        if (await userModel.CreateUser(BaseResponse.UserOrder, form.UserName) is null)
            return false;
        return await userModel.EditUser(
            BaseResponse.UserId,
            form.UserName,
            form.BirthYear,
            form.BirthMonth,
            BaseResponse.RocketId,
            BaseResponse.PartnerId,
            form.GetLeftHandMode(),
            form.GetShowRanking()
        )
            is not null;
    }
}

public sealed class RegisterUserNameScene : ScreenTemplate
{
    public override string Name => SceneName.REGISTER_USER_NAME;

    public override void Build(Node root) => root.Add<RegisterUserNamePresenter>();
}
