/*
 * Shows the player's record and opens two windows that change it. The owner calls SetValues to
 * fill the bar and Show to slide it in from below the screen. A tap on the rocket or the name
 * fetches missing data behind BlackFader, creates the window if needed, sets its callbacks and
 * shows it. ChangeRocket and Save send the result and update the bar after a reply. The users
 * array is shared by both paths, so whichever window opens first spares the other that fetch.
 */
namespace Brelvox.UI;

/// <summary>The bar that says who plays: rocket, name, stars and lives. From it the child changes rocket and profile, and reaches its records.</summary>
public sealed class PlayerStatus : Component
{
    private const float Height = 118,
        HiddenY = -150;

    private readonly RocketModel rocketModel = new();
    private UserModel userModel = null!;
    private RocketPicture imageRocket = null!;
    private Label textPlayerName = null!,
        textStarsCount = null!;
    private LifeDisplay lives = null!;
    private Vector2 defaultPos;
    private int rocketId = 1,
        rocketColorId = 1;

    // Fetched and made on first use; so the windows lie above all else of the screen.
    private BaseResponse.UserInfo[]? users;
    private RocketResponse? rocketResponse;
    private RocketWindow? rocketWindow;
    private UserEdit? userEdit;
    private WarningPopup? warningPopup;

    public float showAnimDuration { get; set; } = 0.5f;

    /// <summary>
    /// Null until users has been fetched or when the id is not found. It is looked up anew on each
    /// use, so it follows the array that Save puts in place.
    /// </summary>
    private BaseResponse.UserInfo? User => UserModel.FindUserById(users ?? [], BaseResponse.UserId);

    /// <param name="parent">As large as the screen: the bar's windows open in it.</param>
    public static PlayerStatus Create(Node parent)
    {
        // Anchor and pivot both sit at the bottom centre, so Anchored.Y is the gap under the bar.
        // Size and place are set before the component is added because OnCreated reads both.
        var foot = new Vector2(0.5f, 0);
        var size = new Vector2(MathF.Min(World.Current.CanvasSize.X - 80, 1500), Height);
        return new Node("status", parent)
        {
            Anchor = foot,
            Pivot = foot,
            Size = size,
            Anchored = new Vector2(0, 22),
        }.Add<PlayerStatus>();
    }

    /// <summary>
    /// A null or empty name gives false; it is not treated as a refused one.
    /// </summary>
    public static bool CheckIfNameIsWarning(string? playerName) =>
        !string.IsNullOrEmpty(playerName) && Validator.IsRefusedName(playerName);

    /// <summary>
    /// Fills the bar but not the users array, so a window opened afterwards still fetches its own
    /// records.
    /// </summary>
    public void SetValues(BaseResponse.UserInfo user)
    {
        textPlayerName.Text = user.nickname;
        textStarsCount.Text = $"{user.star}";
        ShowRocket(user.rocket_id, user.rocket_color_id);
        lives.Set(user.life, user.is_week_limit, user.week_life);
    }

    /// <summary>
    /// Before users is fetched there is no record to update, and the ids live in the two fields
    /// alone; OnClickedRocketButton passes those on, not the record's.
    /// </summary>
    public void ShowRocket(int id, int colorId)
    {
        rocketId = id;
        rocketColorId = colorId;
        imageRocket.Set(id, colorId);
        // The profile form sends the rocket of this record along.
        if (User is { } user)
            user.rocket_id = id;
    }

    public void Show(bool withAnimation)
    {
        if (withAnimation)
            Node.AnchoredTo(defaultPos, showAnimDuration).Ease(Ease.OutExpo);
        else
            Node.Anchored = defaultPos;
    }

    public void OnClickedPlayerNameButton() =>
        Run(async () =>
        {
            // A failed fetch leaves users null, so the handler stops below and the next tap tries
            // again.
            users ??= await BlackFader.During(userModel.GetUsersAsync);
            if (User is not { } user)
                return;
            var form = userEdit ??= UserEdit.Create(Node.Parent!);
            form.SetValues(user);
            form.SetClickedBackButton(() => form.Hide(true));
            form.SetClickedSubmitButton(() => Run(() => Save(form)));
            form.LendBackKey(form.OnClickedBackButton);
            form.Show(true);
        });

    public void OnClickedRocketButton() =>
        Run(async () =>
        {
            // Either part may be missing: after the profile form was opened, users is there and
            // just the rockets are fetched.
            if (users is null || rocketResponse is null)
                await BlackFader.During(FetchForRocketWindow);
            if (User is not { } user || rocketResponse is null)
                return;
            var window = rocketWindow ??= RocketWindow.Create(Node.Parent!);
            // Takes effect on the first opening; later the window keeps its list and last choice,
            // while the callbacks below are set again each time.
            window.SetValues(user.star, rocketId, rocketColorId, rocketResponse.rockets);
            window.SetOnClickedCloseButton(window.Hide);
            window.SetOnClickedSubmitButton((id, colorId) => Run(() => ChangeRocket(window, id, colorId)));
            window.LendBackKey(window.Hide);
            window.Show();
        });

    public static void OnClickedGradesButton() =>
        SceneLoader.Instance.LoadingGradient(
            true,
            0.3f,
            () =>
            {
                SceneLoader.Instance.ShowAssetBundleLoader();
                SceneLoader.Instance.Replace(SceneName.SCENE_PLAYERGRADES, true);
            }
        );

    /// <summary>
    /// Closing the notice also hides the profile form. The popup is made once and reused.
    /// </summary>
    public void ShowFormErrorPopup(string errorMessage) =>
        (warningPopup ??= WarningPopup.Create(Node.Parent!)).ShowNotice(
            errorMessage,
            LocalText.Get("とじる"),
            () => userEdit?.Hide(true)
        );

    protected override void OnCreated()
    {
        userModel = Node.Add<UserModel>();
        Node.Add<Image>().Picture = Make.Art("panels/header_bar");
        var half = Node.Size.X / 2;
        var rocket = Make.Picture(
            Node,
            Make.Art("panels/round_white"),
            "rocket button",
            new Vector2(132),
            new Vector2(-half + 62, 6)
        ).Node;
        imageRocket = RocketPicture.Create(rocket, 104, new Vector2(0, 2));
        rocket.Press(OnClickedRocketButton);

        var name = Make.Picture(
            Node,
            Make.Art("panels/button_white"),
            "name button",
            new Vector2(440, 92),
            new Vector2(-half + 366, 0)
        );
        name.BorderScale = 0.92f;
        textPlayerName = Make.Text(name.Node, "", 42, new Vector2(320, 70), new Vector2(-28, 4), Make.Ink);
        // The nickname is the player's own text, so tags are switched off for it.
        textPlayerName.Style = textPlayerName.Style with { HasTags = false };
        Make.Ornament(name.Node, "icons/pencil", 56, new Vector2(168, 4));
        name.Node.Press(OnClickedPlayerNameButton);

        Make.Ornament(Node, "icons/star", 70, new Vector2(10, 3));
        textStarsCount = Make.Text(Node, "0", 50, new Vector2(140, 80), new Vector2(125, 2), Colour.Hex("#ffd24a")).AlignLeft();
        lives = new LifeDisplay(Node, 72, new Vector2(half - 300, 2));
        Make.RoundButton(Node, "white", "records", 132, new Vector2(half - 62, 6), OnClickedGradesButton);
        // Remember the resting place before moving away, or Show would slide to the hidden one. At
        // -150 the bar, 118 high, has its top at -32, just under the screen's edge.
        defaultPos = Node.Anchored;
        Node.Anchored = defaultPos with { Y = HiddenY };
    }

    private async Task<RocketResponse?> FetchForRocketWindow()
    {
        users ??= await userModel.GetUsersAsync();
        // Without users the rockets are not requested, and rocketResponse stays null, which the
        // caller checks. Both assignments keep what an earlier call already brought.
        return users is null ? null : rocketResponse ??= await rocketModel.GetRockets();
    }

    /// <summary>A change that failed leaves the window open and the old rocket on the bar.</summary>
    private async Task ChangeRocket(RocketWindow window, int id, int colorId)
    {
        // The null test comes before any change to the bar, so a rocket appears there after the
        // server's reply and not on the tap.
        if (await BlackFader.During(() => rocketModel.ChangeRocket(id, colorId)) is null)
            return;
        ShowRocket(id, colorId);
        window.Hide();
    }

    private async Task Save(UserEdit form)
    {
        var (valid, message, response) = await BlackFader.During(() => form.SendWith(userModel));
        if (!valid)
            ShowFormErrorPopup(message);
        // A null response keeps the form open with the old name on the bar, whether or not a
        // notice was shown.
        if (response is null)
            return;
        // The reply brings a whole new array, so later openings of the form start from the saved
        // record without another fetch.
        users = response.users;
        textPlayerName.Text = BaseResponse.Nickname;
        form.Hide(true);
    }
}
