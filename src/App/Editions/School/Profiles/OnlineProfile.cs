using Brelvox.HTTP;
using Brelvox.UI.School;
using School.Sql;
using static Brelvox.UI.School.SchoolProfile;

namespace School.Online;

/// <summary>A child or a class with an account at the school's server. It logs in as it is made.</summary>
public sealed class OnlineProfile : Profile
{
    private const string notActiveKey = "notactive",
        notLoggedInKey = "not logged in";

    /// <summary>The menu should know the newest scores and homework, but a child must not wait long for them.</summary>
    private const double Patience = 4;

    /// <summary>One at a time, so that no score is sent twice.</summary>
    private static Routine? sendingUnsent;

    private readonly Component host;
    private JsonMap json = [];
    private string accountName = "";
    private bool isHomeworkMode;
    private int remainingHomeworkCount;
    private int requests,
        newestReply;

    public OnlineProfile(string name, string password, bool remember, Finished finished, Component host)
    {
        this.host = host;
        var form = new Form { { "account", name }, { "password", password } };
        host.Run(async () => finished(await Login("login", form, () => SchoolCredentials.KeepAccount(name, password, remember))));
    }

    public OnlineProfile(string token, Finished finished, Component host)
    {
        this.host = host;
        var form = new Form { { "token", token } };
        host.Run(async () =>
            finished(await Login("login_by_google_auth", form, () => SchoolCredentials.KeepOutsideSignIn(token)))
        );
    }

    /// <summary>The scene counts too: a line that drops in the middle of a lesson doesn't make homework of it.</summary>
    private static bool IsInLesson => OnlineLessonSocket.Instance.GameActive || Scenes.Current == SceneName.SCHOOL_ONLINE_GAME;

    private UnsentScores Unsent => new(accountName);

    /// <summary>Says that the account was switched off, and leads to the school's start.</summary>
    public static void OnAccountDisabled(WarningPopup warningPopup)
    {
        warningPopup.Show();
        warningPopup.SetValues(LocalText.Get("PC/accountdisablederror"), null, LocalText.Get("PC/とじる"), true);
        warningPopup.SetOnClickedAllowButton(Leave);
        warningPopup.SetOnPopupOpened(() => BackKey.Set(Leave));
        warningPopup.SetOnPopupClosed(null);

        void Leave()
        {
            warningPopup.Hide();
            PlayExit.To(SceneName.SCHOOL_START, addToBackQueue: true);
        }
    }

    public string GetName() => accountName;

    public int? BestScoreOfStage(string qtype, Stage stage)
    {
        var game = json.Maps("games").FirstOrDefault(game => game.Text("qtype") == qtype);
        var index = StageToIndex(stage);
        if (game is null || index >= game.List("scores").Count)
            return null;
        // Null is a stage that was never played; as 0 it would earn a star.
        return game.List("scores")[index] is null ? LocalProfile.NoScore : game.Ints("scores")[index];
    }

    public async Task GameFinished(string qtype, Stage stage, int score, Finished finished)
    {
        var play = new UnsentScores.Play(qtype, StageToIndex(stage), score);
        Unsent.Add(play);
        var result = await Upload(play, isHomework: isHomeworkMode && !IsInLesson, showErrorPopup: true);
        finished(result);
        if (result == Result.success)
            SendUnsent();
        // Was it only this score, or does the login count no more?
        if (result == Result.fail)
            _ = host.Run(AskForState);
    }

    /// <summary>
    /// Since the last answer a new day may have begun, or the teacher may have allowed more. Or the account was switched off or has a new
    /// password: then the pupil is sent to the title, which says so.
    /// </summary>
    public Task AskForHomework() => WaitABit(host.Run(AskForState));

    public async Task Logout()
    {
        Attendance.Instance.End();
        sendingUnsent?.Stop();
        await WWWManager.Instance.SendData(null, "logout");
        Preferences.Delete(PlayerPrefsKey.TOKEN);
        json = [];
    }

    public int HomeworkCount() => remainingHomeworkCount;

    public bool HomeworkMode() => isHomeworkMode;

    public bool LeftHandMode() => false;

    private static int StageToIndex(Stage stage) =>
        stage switch
        {
            Stage.easy => 0,
            Stage.normal => 1,
            Stage.hard => 2,
            _ => 3,
        };

    private static async Task WaitABit(Routine request)
    {
        var end = GameTime.Real + Patience;
        await Wait.Until(() => request.IsOver || GameTime.Real > end);
    }

    private static Result Evaluate(JsonMap? reply) =>
        reply is null ? Result.cancelled
        : reply.GetValueOrDefault("error") is null ? Result.success
        : reply.Text("error") == notActiveKey ? Result.notactive
        : Result.fail;

    /// <summary>Something else that answers at the address, as a network's sign-in page does, has taken no score and knows no stars.</summary>
    private static bool IsOfSchool(JsonMap reply) => Evaluate(reply) != Result.success || reply.ContainsKey("homework_mode");

    private async Task<Result> Login(string route, Form form, Action remember)
    {
        sendingUnsent?.Stop();
        Preferences.Delete(PlayerPrefsKey.TOKEN);
        var reply = await WWWManager.Instance.SendData(form, route);
        json = reply ?? [];
        if (Evaluate(reply) is not Result.success and var refusal)
            return refusal;
        if (json.Text("access_token") == "")
            return Result.fail;
        accountName = json.Text("account");
        remember();
        Preferences.Set(PlayerPrefsKey.TOKEN, json.Text("access_token"));
        Preferences.Save();
        UpdateHomeworkStatus(json);
        SendUnsent();
        await WaitABit(sendingUnsent!);
        return Result.success;
    }

    private async Task<Result> Upload(UnsentScores.Play play, bool isHomework, bool showErrorPopup)
    {
        var form = new Form
        {
            { "qtype", play.Qtype },
            { "score", play.Score },
            { "stage", play.StageIndex },
            { "is_homework", isHomework },
        };
        var number = ++requests;
        var reply = await WWWManager.Instance.SendData(form, "update", showErrorPopup, isUsable: IsOfSchool);
        if (Evaluate(reply) is not Result.success and var refusal)
            return refusal;
        Unsent.Remove(play);
        TakeState(reply!, number);
        return Result.success;
    }

    private async Task AskForState()
    {
        var number = ++requests;
        var reply = await WWWManager.Instance.SendData(null, "state", showErrorPopup: false, isUsable: IsOfSchool);
        var result = Evaluate(reply);
        if (result == Result.success)
            TakeState(reply!, number);
        // Any other error is the server's trouble, and no reason to end a play.
        else if (
            reply?.Text("error") is notActiveKey or notLoggedInKey
            && profile == this
            && Scenes.Current != SceneName.SCHOOL_START
        )
            SchoolStartMenu.SendBack(result);
    }

    /// <summary>A slow reply may come after that of a later request.</summary>
    private void TakeState(JsonMap reply, int number)
    {
        if (number <= newestReply)
            return;
        newestReply = number;
        UpdateHomeworkStatus(reply);
        json = reply;
    }

    /// <summary>Beside whatever the child does next, for the server may be slow, or gone.</summary>
    private void SendUnsent()
    {
        if (sendingUnsent is null or { IsOver: true })
            sendingUnsent = host.Run(SendAllUnsent);
    }

    /// <summary>Only for the best score: they may be of another day, and must not use up today's homework.</summary>
    private async Task SendAllUnsent()
    {
        foreach (var play in Unsent.All())
            if (await Upload(play, isHomework: false, showErrorPopup: false) == Result.cancelled)
                return;
    }

    private void UpdateHomeworkStatus(JsonMap reply)
    {
        isHomeworkMode = reply.Flag("homework_mode");
        var left = (long)reply.Int("homeworks_today") - reply.Int("plays_as_homework_today");
        remainingHomeworkCount = (int)Math.Clamp(left, 0, short.MaxValue);
    }
}
