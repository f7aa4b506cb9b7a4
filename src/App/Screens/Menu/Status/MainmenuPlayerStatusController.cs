/*
 * Joins the child's bar in the cockpit to the windows that change its contents. Initialize fills
 * the bar from the loaded user and only then lets it take taps. These open the user form or the
 * rocket window, which are made at first use and kept. Their submit actions ask the server behind
 * BlackFader, and ShowChild or ShowRocket carry an accepted change on to the bar, the cockpit and
 * the partner.
 */
namespace Brelvox.UI.Menu;

/// <summary>All in the cockpit that is the child's own: name, stars, lives, rocket and partner, and the windows that change them.</summary>
public sealed class MainmenuPlayerStatusController(Cockpit cockpit, MainMenuPartnerController partner, Node popups) : MenuPart
{
    private readonly RocketModel rocketModel = new();
    private UserMenu userMenu = null!;
    private UserEdit? userEdit;
    private RocketWindow? rocketWindow;
    private WarningPopup? warningPopup;

    /// <summary>
    /// Needs the loaded space data. The bar takes no taps before Initialize, so its own buttons
    /// don't lead here too early.
    /// </summary>
    private BaseResponse.UserInfo User => Model.SpaceResponse.user!;

    public static MainmenuPlayerStatusController Create(Cockpit cockpit, MainMenuPartnerController partner, Node popups) =>
        Make.Box(cockpit.Node, "user menu", UserMenu.Size, new Vector2(0, Cockpit.TopRow))
            .Add(new MainmenuPlayerStatusController(cockpit, partner, popups));

    public void ShowUserEditWindow()
    {
        var form = userEdit ??= UserEdit.Create(popups);
        // The form is reused, so values and actions are set anew at each opening. The current user
        // goes before the one from the menu's data.
        form.SetValues(BaseResponse.CurrentUser ?? User);
        form.SetClickedBackButton(() => form.Hide(fade: true));
        form.SetClickedSubmitButton(() => Run(() => SubmitUser(form)));
        form.LendBackKey(() => form.Hide(fade: true));
        form.Show(fade: true);
    }

    public async Task ShowRocketWindow()
    {
        // Without a reply there are no rockets to choose from, so the window doesn't open.
        if (await BlackFader.During(rocketModel.GetRockets) is not { } reply)
            return;
        var window = rocketWindow ??= RocketWindow.Create(popups);
        window.SetValues(User.star, BaseResponse.RocketId, BaseResponse.RocketColorId, reply.rockets);
        window.SetOnClickedCloseButton(window.Hide);
        window.SetOnClickedSubmitButton(
            (rocketId, colorId) =>
                Run(async () =>
                {
                    // If the change gets no reply, the window stays open and the bar keeps the old
                    // rocket, so the child can try again.
                    if (await BlackFader.During(() => rocketModel.ChangeRocket(rocketId, colorId)) is null)
                        return;
                    ShowRocket(rocketId, colorId);
                    window.Hide();
                })
        );
        window.LendBackKey(window.Hide);
        window.Show();
    }

    public void ShowFormErrorPopup(string errorMessage) =>
        (warningPopup ??= WarningPopup.Create(popups)).ShowFormError(errorMessage);

    protected override void OnCreated()
    {
        base.OnCreated();
        var roomBetweenButtons = 2 * (Cockpit.Reach - 2 * Cockpit.ButtonStep);
        // Shrinks the bar if the buttons leave less than its 950, but never enlarges it: a room of
        // 760 gives a zoom of 0.8.
        Node.Zoom = MathF.Min(1, roomBetweenButtons / UserMenu.Size.X);
        userMenu = new UserMenu(Node, OnClickedRocket, ShowUserEditWindow);
        Node.TakeInput(false);
    }

    protected override void Initialize()
    {
        userMenu.SetStars(User.star);
        userMenu.SetLives(User);
        ShowRocket(User.rocket_id, User.rocket_color_id);
        ShowChild(User);
        // Comes last, so that a tap finds the bar filled.
        Node.TakeInput(true);
    }

    private void OnClickedRocket()
    {
        AnalyticsManager.Instance?.LogEvent("on_clicked_mainmenu_rocket_button");
        Run(ShowRocketWindow);
    }

    private async Task SubmitUser(UserEdit form)
    {
        // The form's own rocket is the one from the lobby: sending it would take back a rocket chosen since.
        var (valid, message, reply) = await BlackFader.During(() =>
            Node.GetOrAdd<UserModel>()
                .EditUserWithValidate(
                    form.userId,
                    form.playerName,
                    form.birthYear,
                    form.birthMonth,
                    BaseResponse.RocketId,
                    form.partnerId,
                    form.GetLeftHandMode(),
                    form.GetShowRanking()
                )
        );
        // A refused entry shows its message, and a missing reply ends the method below. In both
        // cases without a reply the form stays open with what was typed.
        if (!valid)
            ShowFormErrorPopup(message);
        if (reply is null)
            return;
        form.Hide(fade: true);
        // The reply is searched for the child now playing. If it isn't there, the bar keeps what
        // it shows.
        if (reply.GetUserById(BaseResponse.UserId) is { } user)
            ShowChild(user);
    }

    private void ShowChild(BaseResponse.UserInfo user)
    {
        userMenu.SetName(user.nickname);
        // The form can also change the left-hand mode, so the cockpit is brought up to date along
        // with the name.
        cockpit.UpdateHandedness();
        var serifModel = Model.Get<MainMenuPartnerSerifModel>()!;
        // The name goes into the model before the partner gets it, so the partner starts with
        // lines that can already name the child.
        serifModel.AddReplaceText("<user_name>", user.nickname);
        partner.Setup(user.partner_id, serifModel);
    }

    private void ShowRocket(int rocketId, int colorId)
    {
        userMenu.SetRocket(rocketId, colorId);
        cockpit.Colours.SetRocketColorId(colorId);
    }
}
