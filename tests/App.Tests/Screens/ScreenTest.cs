using System.Text.Json;
using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Net;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Tools;

namespace Brelvox.Tests.Screens;

/// <summary>Real screens without a window, a finger, and a server that answers what the test tells it to.</summary>
public abstract class ScreenTest : IAsyncDisposable
{
    private const int FramesPerSecond = 30,
        PatienceSeconds = 20;

    private readonly World world;

    /// <param name="scenes">The screens under test. All others are blank, so that a test ends where they begin.</param>
    protected ScreenTest(params string[] scenes)
    {
        PlayerData.Open(null);
        world = new World();
        Urls.SERVER_URL = Server.Address;
        BlankScenes.Register(scenes);
        BaseResponse.SetCurrentUserInfo(Child);
        foreach (var table in (string[])["/main_menu_serifs.json", "/text_main_menu_serifs.json"])
            Server.Replies[table] = """{"data": []}""";
    }

    private protected NoteTaker Server { get; } = new();

    protected BaseResponse.UserInfo Child { get; } =
        new()
        {
            user_id = 7,
            nickname = "ミカ",
            life = [1, 1, 1],
            week_life = 21,
            partner_id = 1,
            rocket_id = 1,
            rocket_color_id = 1,
        };

    protected static IEnumerable<string> Texts => World.Current.Scene.AllBelow<Label>().Select(label => label.Text);

    public ValueTask DisposeAsync()
    {
        GC.SuppressFinalize(this);
        return Server.DisposeAsync();
    }

    /// <summary>By its name, its text, or the key of its text.</summary>
    protected static Node? Find(string what) => OnScreen.Find(what);

    protected static bool Shows(string what) => Find(what) is not null;

    protected void Answer(string routeEnd, object reply) =>
        Server.Replies[routeEnd] = JsonSerializer.Serialize(reply, new JsonSerializerOptions { IncludeFields = true });

    /// <summary>Opens a scene as if the child had come the usual way, and lets it settle.</summary>
    protected async Task Open(string scene, double seconds = 1)
    {
        var loader = SceneLoader.Instance;
        loader.ClearPreviousSceneList();
        loader.AddToPreviousSceneList(SceneName.SCENE_START);
        if (scene != SceneName.MAIN_MENU)
            loader.AddToPreviousSceneList(SceneName.MAIN_MENU);
        loader.Replace(scene, true);
        await Pass(seconds);
    }

    /// <summary>Game time stands still while a request is under way.</summary>
    protected async Task Pass(double seconds)
    {
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++)
        {
            while (Http.IsBusy)
                await Task.Delay(1, TestContext.Current.CancellationToken);
            world.Step();
        }
    }

    protected async Task Until(Func<bool> condition)
    {
        for (var frame = 0; !condition(); frame++)
        {
            if (frame >= PatienceSeconds * FramesPerSecond)
                Hand.GiveUp("the condition");
            await Pass(GameTime.FrameStep / 2);
        }
    }

    /// <summary>Taps where it is, whatever lies above it.</summary>
    protected async Task Tap(string what, double thenSeconds = 0.7)
    {
        await Until(() => Shows(what));
        Hand.TapAt(Find(what)!.CanvasCentre);
        await Pass(thenSeconds);
    }

    protected async Task PressBackKey()
    {
        Hand.Strike(Key.Escape);
        await Pass(1.1);
    }

    /// <summary>Taps through so many messages of the partner.</summary>
    protected async Task Listen(int messages)
    {
        for (var i = 0; i < messages; i++)
            await Tap("talk_next", thenSeconds: 0.5);
    }
}
