/*
 * Puts the school's menu into its scene and decides what a chosen game leads to. PagedGameMenu
 * builds the pages from Games and calls OnChosen for a tapped tile. The challenge then goes behind
 * the veil to a sign-in and its own scene, while other games open the stage window, unless the
 * child's homework is used up.
 */
namespace Brelvox.UI.School;

public sealed class SchoolMenuScene : ScreenTemplate
{
    public override string Name => SceneName.SCHOOL_MENU;

    public override void Build(Node root) => root.Add<SchoolMenu>();
}

/// <summary>The game menu of the schools: the edition's games without lives or locks, and the way to the challenge planet.</summary>
public sealed partial class SchoolMenu : PagedGameMenu
{
    public const string QTYPE_CHALLENGE = "challenge";

    /// <summary>
    /// Static, as each visit creates a new SchoolMenu; the base class reads the place while
    /// building and sets it back to 0 on the way to the start.
    /// </summary>
    private static int savedIndex;
    private static float savedNormalizedPositionX;

    private WarningPopup? noMorePlaysPopup;

    protected override (int Index, float StripPosition) Saved
    {
        get => (savedIndex, savedNormalizedPositionX);
        set => (savedIndex, savedNormalizedPositionX) = value;
    }

    protected override IEnumerable<MenuGame> Games => GamesOf(SchoolVersion.Version).Games;

    public void OnClickedGameElement(string qtype, int stageCount, ClassType type)
    {
        // The veil closes first and OpenChallenge runs once it has, so the sign-in happens out of
        // sight. Stage count and type play no part here.
        if (qtype == QTYPE_CHALLENGE)
            SceneLoader.Instance.LoadingGradient(true, VeilTime, () => Run(OpenChallenge));
        else
            Run(() => OpenGame(qtype, stageCount, type));
    }

    protected override void OnChosen(MenuGame game) => OnClickedGameElement(game.Qtype, game.StageCount, game.Type);

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.Add(new HiddenSoundCommand(onSwitchedOn: PlayMusic));
    }

    /// <summary>
    /// True with homework mode on and a count of 0; a count of 1 still allows a play. Without the
    /// mode the count is not even asked for, as for a LocalProfile.
    /// </summary>
    private static bool IsHomeworkDone() => SchoolProfile.Instance.HomeworkMode() && SchoolProfile.Instance.HomeworkCount() < 1;

    private async Task OpenGame(string qtype, int stageCount, ClassType type)
    {
        // The known count may be out of date, so the profile asks again behind a black screen
        // before the child is turned away. The second check judges by the answer.
        if (IsHomeworkDone())
            await BlackFader.During(SchoolProfile.Instance.AskForHomework);
        if (IsHomeworkDone())
            ShowNoMorePlays();
        else
            schoolStageSelectWindow.ShowWithBackKey(qtype, stageCount, type, SchoolProfile.Instance.LeftHandMode());
    }

    private static async Task OpenChallenge()
    {
        // After a sign-in the veil stays closed for the change of scene. Otherwise it has to open
        // again, or the menu would stay covered.
        if (await ChallengeGuest.SignIn())
            SceneLoader.Instance.Replace(SceneName.SCENE_CHALLENGE, true);
        else
            SceneLoader.Instance.LoadingGradient(false, VeilTime);
    }

    private void ShowNoMorePlays()
    {
        // Made at the first need and then kept, so later refusals show the same popup.
        noMorePlaysPopup ??= CreateNoMorePlaysPopup();
        noMorePlaysPopup.ShowWithBackKey();
    }

    private WarningPopup CreateNoMorePlaysPopup()
    {
        var popup = WarningPopup.Create(Node);
        // Only the deny button gets a label and an action, which closes the popup; there is
        // nothing to allow.
        popup.SetValues(LocalText.Get("PC/nomoreplayserror"), LocalText.Get("とじる"), null, false);
        popup.SetOnClickedDenyButton(popup.Hide);
        Make.Ornament(popup.rectPopupPanel, "icons/asleep", 140, new Vector2(0, 195));
        return popup;
    }
}
