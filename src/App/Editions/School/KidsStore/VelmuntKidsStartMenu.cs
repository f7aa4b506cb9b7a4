/*
 * Shows the kids' store's title and takes the child from there to the menu or the about page. The
 * buttons are built with input off, and OnUncovered lets them work once the restore call has
 * returned. Start blocks further presses, waits briefly, saves the one local user, makes it
 * current and opens the menu. The about button only fades the buttons and changes the scene.
 */
using Brelvox.UI.Start;
using School.Sql;

namespace Brelvox.UI.School;

public sealed class VelmontKidsStartScene : ScreenTemplate
{
    public override string Name => SceneName.VELMONT_START;

    public override void Build(Node root) => root.Add<VelmuntKidsStartMenu>();
}

/// <summary>The title of the kids' store. Whoever presses Start plays as its one child.</summary>
public sealed class VelmuntKidsStartMenu : SchoolScreen
{
    private const string userName = "VelmontKids";
    /// <summary>
    /// Every start uses this same slot, so there is no choice of user.
    /// </summary>
    private const int userNum = 0;
    private const float FadeTime = 0.2f;

    private Node canvasGroupMainUi = null!,
        startButtonPressed = null!;
    private WarningPopup warningPopup = null!;

    public static void OnPressedBack() => GoTo(SceneName.VELMONT_START);

    /// <summary>
    /// Input and the back key go off before the wait, since a second press in that time would run
    /// the whole start again.
    /// </summary>
    public async Task OnClickedStartButton()
    {
        startButtonPressed.SetActive(true);
        SetMainUiCanvasGroupValues(1, false);
        BackKey.Set(null);
        await Wait.Seconds(FadeTime);
        FadeOut();
        // The user has to be saved before the next call makes its slot the current one and sets up
        // a profile from it.
        SaveVelmontUser(userNum);
        GoToVelmontMenu(userNum);
    }

    public void MoveToAbout()
    {
        FadeOut();
        SceneLoader.Instance.Replace(SceneName.VELMONT_ABOUT, true);
    }

    public static void SaveVelmontUser(int userNum) => LocalProfiles.SaveNewUser(userNum, userName);

    public static void GoToVelmontMenu(int userNum)
    {
        // SetUpLocalProfile is given no number, so the slot must stand in the preferences before
        // the call.
        Preferences.Set(SchoolProfile.CurrentUserNum, userNum);
        SchoolProfile.Instance.SetUpLocalProfile();
        GoTo(SceneName.VELMONT_MENU);
    }

    public void ShowQuitAppPopup() => warningPopup.AskToQuit();

    public void SetMainUiCanvasGroupValues(float alpha, bool raycast)
    {
        canvasGroupMainUi.Group().Alpha = alpha;
        canvasGroupMainUi.TakeInput(raycast);
    }

    protected override void OnCreated()
    {
        AudioManager.Instance?.PlayBGM(AudioName.BGM_BRELVOX);
        Scenery.Sky(Node);
        TitleArt.Build(Make.Cover(Node, "title"));
        canvasGroupMainUi = Make.Cover(Node, "buttons");
        var size = new Vector2(520, 160);
        var start = Make.Button(
            canvasGroupMainUi,
            "orange",
            LocalText.Get("キッズ/スタート"),
            size,
            new Vector2(0, -350),
            () => Run(OnClickedStartButton)
        );
        startButtonPressed = KidsStoreLook.PressedLook(start.Node);
        // The cap keeps the button near the title on wide screens: its centre lies at 760 at most,
        // its right edge at 940.
        KidsStoreLook.AboutButton(canvasGroupMainUi, new Vector2(MathF.Min(Scenery.Across(1), 980) - 220, -370), MoveToAbout);
        var close = Make.RoundButton(
            canvasGroupMainUi,
            "pink",
            "close",
            120,
            new Vector2(Scenery.Across(-1) + 85, 455),
            ShowQuitAppPopup
        );
        close.Node.Name = "quit button";
        SetMainUiCanvasGroupValues(1, false);
        // The popup hangs on the screen itself and not on the button group, so switching off or
        // fading that group leaves it usable.
        warningPopup = WarningPopup.Create(Node);
    }

    protected override void OnUncovered()
    {
        BackKey.Set(ShowQuitAppPopup);
        // Restoring comes before the buttons take input, so that Start can't save a user ahead of
        // it.
        SqlRestore.Restore();
        SetMainUiCanvasGroupValues(1, true);
    }

    private void FadeOut()
    {
        // From here on the back key leads to the title scene anew, as this one's buttons are
        // fading and take no more input.
        BackKey.Set(OnPressedBack);
        canvasGroupMainUi.TakeInput(false);
        canvasGroupMainUi.FadeTo(0, FadeTime).Ease(Ease.Linear);
    }
}
