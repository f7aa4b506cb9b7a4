using Brelvox.Engine.Net;

namespace Brelvox.HTTP;

/// <summary>
/// A child's end of an online lesson: the teacher starts and stops a game for the class, and hears how each child is doing. It stays through
/// all scenes.
/// </summary>
public sealed class OnlineLessonSocket : OldSingletonComponent<OnlineLessonSocket>
{
    private const string Channel = """{"channel":"RoomChannel"}""";
    private const int LessonKind = 1;
    private const float VeilSeconds = 0.3f;

    private SocketLine? websocket;
    private OnStatusUpdate? onStatusUpdate;

    /// <summary>Asks the running game to tell its state through <see cref="SendQuestionUpdate"/>.</summary>
    public delegate void OnStatusUpdate();

    /// <summary>The line broke. It is not mended by itself: <see cref="Connect"/> starts a new one.</summary>
    public event Action? OnErrorEvent;

    /// <summary>The teacher has started a game and not stopped it.</summary>
    public bool GameActive { get; private set; }

    /// <summary>A line is open, or being opened.</summary>
    public bool websocketActive => websocket is not null;

    public void Connect()
    {
        if (websocket is null)
            Run(Process);
        else
            SendConnected();
    }

    public void OnGameStart(OnStatusUpdate onStatusUpdate)
    {
        this.onStatusUpdate = onStatusUpdate;
        SendQuestionUpdate(false, 0, 0, 0, 0);
    }

    /// <summary>For the next pupil, who has played nothing yet.</summary>
    public void ForgetGame() => onStatusUpdate = null;

    public void SendQuestionUpdate(bool timesUp, int score, int questionCount, int correctQuestionCount, float time) =>
        SendData(
            new JsonMap
            {
                ["action"] = "status",
                ["status"] = timesUp ? "Finished" : "Playing",
                ["score"] = score,
                ["questions"] = questionCount,
                ["cleared_questions"] = correctQuestionCount,
                ["time"] = time,
            }
        );

    public void Close()
    {
        GameActive = false;
        websocket?.Dispose();
        websocket = null;
    }

    protected override void Init()
    {
        World.Current.WentToBackground += () => SendStatus("Paused");
        World.Current.CameToForeground += TellStatus;
    }

    protected override void OnDestroyed()
    {
        Log.Info("OLS DES");
        Close();
    }

    private static bool IsTextOrMissing(JsonMap message, string key) =>
        !message.TryGetValue(key, out var value) || value is string;

    private async Task Process()
    {
        var line = websocket = new SocketLine();
        // "https" becomes "wss". The line itself refuses an unencrypted one that would leave this computer.
        var address = SchoolServer.Address.StartsWith("http", StringComparison.Ordinal)
            ? "ws" + SchoolServer.Address["http".Length..]
            : SchoolServer.Address;
        await line.Open($"{address}/cable?token={Uri.EscapeDataString(Preferences.Text(PlayerPrefsKey.TOKEN))}");
        while (websocket == line)
        {
            // What came before the line broke still counts: a teacher may stop the lesson and leave.
            if (line.Take() is { } text)
                OnMessageReceived(text);
            else if (line.Error is { } error)
                OnError(error);
            await Wait.Frame();
        }
    }

    private void OnMessageReceived(string text)
    {
        if (text == "")
            return;
        Log.Info($"OLS REC: {Masking.HideHeard(text)}");
        if (Json.TryParseMap(text) is not { } whole)
            return;
        var message = whole.Map("message") is { Count: > 0 } inner ? inner : whole;
        if (!IsTextOrMissing(message, "type") || !IsTextOrMissing(message, "qtype") || !IsTextOrMissing(message, "stage"))
            return;
        switch (message.Text("type"))
        {
            case "welcome":
                OnWelcome();
                break;
            case "confirm_subscription":
                SendConnected();
                break;
            case "lesson_start":
                OnLessonStart(message);
                break;
            case "lesson_stop":
                Run(OnStopLesson);
                break;
            case "tell_me_status":
                TellStatus();
                break;
        }
    }

    private void OnWelcome() => SendMessage(new JsonMap { ["command"] = "subscribe", ["identifier"] = Channel });

    private void OnLessonStart(JsonMap message)
    {
        if (GameActive)
            return;
        var qtype = message.Text("qtype").ToLowerInvariant();
        if (
            !short.TryParse(message.Text("stage"), out var stage)
            || !KnownGame.Exists(qtype)
            || !PlayParts.FitsLesson(qtype, (Stage)stage)
        )
        {
            Log.Warn("A lesson was not started: its game or stage is none for lessons.");
            return;
        }
        GameActive = true;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        AudioManager.Instance?.StopBGM();
        AudioManager.Instance?.PlaySE(AudioName.SE_START_GAME);
        GameLoader.SetGame(qtype, (Stage)stage, false, false);
        GameLoader.SetCourseIndex(LessonKind);
        SceneLoader.Instance.LoadingCountdown(true, LessonKind);
        SendStatus("Countdown");
        SceneLoader.Instance.Replace(SceneName.SCHOOL_ONLINE_GAME, false);
    }

    private async Task OnStopLesson()
    {
        GameActive = false;
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        GameTime.Scale = 1;
        SceneLoader.Instance.LoadingGradient(true, VeilSeconds);
        // Not by the veil's own word: a play that begins in this moment lifts it, and would stay.
        await Wait.RealSeconds(VeilSeconds);
        // After a computer's sleep the next lesson may have come with the stop.
        if (!GameActive)
            SceneLoader.Instance.Replace(Edition.MenuScene, true);
    }

    private void OnError(string error)
    {
        Log.Warn($"OLS ERR: {Masking.Hide(error)}");
        Close();
        OnErrorEvent?.Invoke();
    }

    private void TellStatus()
    {
        if (websocket is null)
            return;
        if (onStatusUpdate is null)
            SendConnected();
        else
            onStatusUpdate();
    }

    private void SendConnected()
    {
        GameActive = false;
        SendStatus("Waiting");
    }

    private void SendStatus(string status) => SendData(new JsonMap { ["status"] = status, ["action"] = "status" });

    private void SendData(JsonMap status) =>
        SendMessage(
            new JsonMap
            {
                ["command"] = "message",
                ["identifier"] = Channel,
                ["data"] = Json.Write(status),
            }
        );

    private void SendMessage(JsonMap message)
    {
        if (websocket is null)
            return;
        var text = Json.Write(message);
        Log.Info($"OLS SEN: {text}");
        websocket.Send(text);
    }
}
