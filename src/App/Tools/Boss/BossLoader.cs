using Brelvox.Engine.Net;

namespace Brelvox.Tools;

/// <summary>The prototype of a live event: children register with an event server, which starts the boss game for all of them at once.</summary>
public sealed class BossLoader : Component
{
    /// <summary>The preference with the name that a child registers by.</summary>
    public const string CurrentUserName = "CurrentUserName";

    private const double FrameSeconds = 0.5;

    private static SocketLine? websocket;
    private static bool started;

    public BossPopup popup { get; set; } = null!;

    private static string StatusUrl => Settings.Text("boss_status_url", Urls.SERVER_URL + "/api/values");

    /// <summary>"http" becomes "ws", and "https" "wss".</summary>
    private static string wsUri => Settings.Text("boss_socket_url", $"ws{Urls.SERVER_URL["http".Length..]}/user");

    public static void SendLitePackage(string json) => websocket?.Send(json);

    /// <param name="announcement">As in "start, 2".</param>
    public static Stage StageOf(string announcement)
    {
        var field = announcement.Split(',').ElementAtOrDefault(1)?.Replace(" ", "");
        Log.Info($"SPLIT: [{field}]");
        return field switch
        {
            "1" => Stage.normal,
            "2" => Stage.hard,
            "3" => Stage.veryhard,
            _ => Stage.easy,
        };
    }

    /// <summary>Hides the entry unless the game speaks Japanese and the event server answers.</summary>
    public static async Task Check(Node bossObj)
    {
        if (LocalText.Language != "Japanese")
        {
            bossObj.SetActive(false);
            return;
        }
        Log.Info("BOSS BATTLE: Checking for access...");
        started = false;
        var reply = await Http.Send(new HttpCall(StatusUrl));
        var isOpen = reply.Outcome == HttpOutcome.Answered;
        Log.Info($"BOSS BATTLE: status - {(isOpen ? "OK!" : reply.Error)}");
        if (!isOpen)
            bossObj.SetActive(false);
    }

    public void OnClick()
    {
        StopAllRoutines();
        Run(Register);
    }

    public void Close()
    {
        StopAllRoutines();
        websocket?.Dispose();
        AndroidEscapeKeyHandler.Instance.SetOnEscape(null);
        if (popup.IsActive)
            popup.Hide();
    }

    public async Task Loading()
    {
        while (!started)
        {
            foreach (var shown in popup.loadingText)
            {
                foreach (var frame in popup.loadingText)
                    frame.SetActive(frame == shown);
                await Wait.Seconds(FrameSeconds);
            }
        }
    }

    private static void Begin(string announcement)
    {
        Log.Info($"RECV: [{announcement}]");
        var stage = StageOf(announcement);
        started = true;
        GameLoader.SetGame(Qtypes.BOSS, stage, isLeftyFlag: false, isFree: false);
        SceneLoader.Instance.Replace(SceneName.SCENE_GAME, false);
    }

    /// <returns>Null, and an entry in the log, when the line has broken.</returns>
    private static async Task<string?> NextMessage(SocketLine line)
    {
        while (true)
        {
            // Read first: a server may announce the start and hang up between the two looks.
            var error = line.Error;
            if (line.Take() is { } message)
                return message;
            if (error is not null)
            {
                Log.Error($"Error: {error}");
                return null;
            }
            await Wait.Frame();
        }
    }

    private static async Task WaitForStart(SocketLine line)
    {
        while (await NextMessage(line) is { } message)
        {
            if (message.Contains("start", StringComparison.Ordinal))
            {
                Begin(message);
                return;
            }
            await Wait.Frame();
        }
        line.Dispose();
    }

    private async Task Register()
    {
        websocket?.Dispose();
        var line = websocket = new SocketLine();
        AndroidEscapeKeyHandler.Instance.SetOnEscape(Close);
        await line.Open(wsUri);
        if (await NextMessage(line) is { } greeting)
            Log.Info(greeting);
        popup.Show();
        _ = Run(Loading);
        SendLitePackage(Json.Write(new JsonMap { ["type"] = "registeruser", ["name"] = Preferences.Text(CurrentUserName) }));
        await WaitForStart(line);
    }
}
