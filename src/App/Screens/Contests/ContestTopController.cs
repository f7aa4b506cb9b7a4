using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>What the screens of the monthly contest and the world cup do alike. All that a showing starts ends with the next one, or with <see cref="Hide"/>.</summary>
public abstract class ContestTopController : Component
{
    private readonly ContestWindows windows;
    private readonly Node front;
    private RivozoraRegisterBirthdayBoard? registerBirthdayBoard;

    protected ContestTopController(Node parent, ContestWindows windows)
    {
        this.windows = windows;
        Make.Cover(parent, GetType().Name).Add(this);
        ViewLayer = Make.Cover(Node, "view");
        front = Make.Cover(Node, "front");
        Node.SetActive(false);
    }

    /// <summary>How much the partner has to say at the start of a showing.</summary>
    protected enum Greeting
    {
        None,
        FirstPlay,
        Intro,
    }

    protected Node ViewLayer { get; }
    protected BaseResponse.UserInfo User { get; private set; } = new();
    protected Taikai Contest { get; private set; } = new();

    /// <summary>Today, as the server says.</summary>
    protected string Date { get; private set; } = "";

    protected int UserId => User.user_id;
    protected string StartDate => Contest.start_date;
    protected bool HasBirthday => !string.IsNullOrEmpty(User.birthday);

    /// <summary>Its results are out.</summary>
    protected bool IsOver => Contest.result_status != 0;

    public virtual void Hide()
    {
        Node.StartAfresh();
        windows.Preview.Hide();
        Node.SetActive(false);
    }

    protected void BeginShowing(BaseResponse.UserInfo user, Taikai taikai, string date)
    {
        (User, Contest, Date) = (user, taikai, date);
        Node.StartAfresh();
        Node.SetActive(true);
        registerBirthdayBoard?.Node.SetActive(false);
    }

    /// <summary>Afterwards the scene is loaded anew, since the server chooses the course by the birthday.</summary>
    protected void ShowBirthdayBoard(BirthdaySubmit onClickedSubmitButton)
    {
        registerBirthdayBoard ??= new RivozoraRegisterBirthdayBoard(front);
        registerBirthdayBoard.onBirthdaySubmited = () => PlayExit.To(SceneName.SCENE_RIVOZORA);
        registerBirthdayBoard.Show(onClickedSubmitButton);
    }

    /// <summary>It counts as heard from now on: a child who leaves in the middle, or is first asked for its birthday, is not told again.</summary>
    protected Greeting TakeGreeting<TKeys>(bool isFirstPlay)
        where TKeys : IContestKeys
    {
        var isFirst = isFirstPlay && ContestLocalState<TKeys>.ShouldPlayFirstPlayFlow(UserId, StartDate);
        if (isFirst)
            ContestLocalState<TKeys>.MarkFirstPlayFlowShown(UserId, StartDate);
        else if (IsOver || !ContestLocalState<TKeys>.ShouldPlayIntroMessageFlow(UserId, StartDate))
            return Greeting.None;
        ContestLocalState<TKeys>.MarkIntroMessageFlowShown(UserId, StartDate);
        return isFirst ? Greeting.FirstPlay : Greeting.Intro;
    }

    /// <summary>Empty messages are left out.</summary>
    protected async Task SayOnRadio(string[] messages)
    {
        if (Array.FindAll(messages, message => message != "") is { Length: > 0 } said)
            await windows.Radio.Say(said, isSkippable: false);
    }

    protected Task SayInPopup(string message) =>
        Wait.Callback(closed =>
        {
            windows.PartnerMessage.onPopupClosed = closed;
            windows.PartnerMessage.Show(User.partner_id, [message]);
        });

    /// <summary>While the results are not out, the main menu is made ready to announce them.</summary>
    /// <param name="reveal">Opens the popup; null when there is nothing to show.</param>
    protected async Task ShowResultPopupAsync(PublishedResultPopup popup, Action? reveal)
    {
        if (!IsOver)
        {
            // The menu sets both marks and wants both gone, whichever contest it was.
            Preferences.Delete(PlayerPrefsKey.SHOWN_MONTHLY_RESULT_RECOMMEND_POPUP + UserId);
            Preferences.Delete(PlayerPrefsKey.SHOWN_WORLDCUP_RESULT_RECOMMEND_POPUP + UserId);
        }
        else if (reveal is not null)
        {
            await Wait.Callback(closed =>
            {
                popup.onPopupClosed = closed;
                reveal();
            });
        }
    }

    protected void ShowPreview(Category category, bool isPractice, Action onClickedStart) =>
        windows.Preview.Show(category.contents, isPractice, onClickedStart);

    /// <param name="drawVeil">Gets what to do when the countdown's veil is closed.</param>
    protected void HandOver(string qtype, Stage stage, Action<Action> drawVeil)
    {
        // A second change of scene would leave that veil up for good.
        BackKey.Set(null);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_START_GAME);
        GameLoader.SetGame(qtype, stage, User.is_lefty, isFree: false);
        drawVeil(() => SceneLoader.Instance.Replace(SceneName.SCENE_GAME, false));
    }
}
