using Brelvox.Constants;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Tools;

namespace Brelvox.Tests.Parents;

/// <summary>The parents' area of a family with two children, against the real server. All other scenes are blank.</summary>
public abstract class ParentsTest : IAsyncDisposable
{
    protected const string Hub = "保護者モード/トップ/",
        Close = "閉じる",
        GiveUp = "通信エラー/やめる";

    /// <summary>
    /// Game and Events are set by their initialisers, which run before this body, so the clock and
    /// the list exist when they are used here.
    /// </summary>
    protected ParentsTest()
    {
        // Reminders and links are tested to the minute.
        GameTime.Calendar = Game.House.Clock;
        BlankScenes.Register(SceneName.SCENE_PARENT, SceneName.SCENE_RESTORE_FROM_EMAIL, SceneName.SCENE_RESTORE_FROM_QR_CODE);
        AnalyticsManager.Instance!.Attribution = (name, _) => Events.Add(name);
    }

    protected OnlineGame Game { get; } = new(withGames: false);

    protected List<string> Events { get; } = [];

    protected OpenedPages OpenedPages { get; } = [];

    protected string[] Letters => Game.House.Letters;

    public ValueTask DisposeAsync()
    {
        GC.SuppressFinalize(this);
        return Game.DisposeAsync();
    }

    /// <summary>
    /// Reads what the switch displays and not the stored preference, so tests can tell the two
    /// apart.
    /// </summary>
    protected static bool IsOn(string name) =>
        OnScreen.Find(name)!.Get<Brelvox.UI.SwitchButtonController>()!.objectOn!.ActiveSelf;

    protected static string TextOf(string field) => OnScreen.Find(field)!.Get<TextField>()!.Text;

    /// <summary>Mika plays now.</summary>
    protected async Task SignUp(bool hasAnsweredSurvey = true)
    {
        await Game.Do(new SignUpResponse().SignUp);
        var users = new UsersResponse();
        await Game.Do(() => users.Create(1, "Mika", ""));
        await Game.Do(() => users.Create(2, "Ken", ""));
        BaseResponse.SetCurrentUserInfo(users.NewResponse!.users[0]);
        if (hasAnsweredSurvey)
            await Game.Do(() => new SurveyResponse().PostSurveyAnswer("earlier", new SurveyAnswerModel(), null));
    }

    /// <summary>From the main menu; then these are tapped.</summary>
    protected async Task Enter(params string[] taps)
    {
        // A test that has called SignUp keeps its own choice about the survey.
        if (!Preferences.Has(PlayerPrefsKey.HAS_ACCOUNT))
            await SignUp();
        var scenes = SceneLoader.Instance;
        // The history is rebuilt on every entry: back from the hub reaches the main menu, and the
        // title lies beneath it.
        scenes.ClearPreviousSceneList();
        scenes.AddToPreviousSceneList(SceneName.SCENE_START);
        scenes.AddToPreviousSceneList(SceneName.MAIN_MENU);
        scenes.LoadingGradient(true, 0.1f, () => scenes.Replace(SceneName.SCENE_PARENT, true));
        // Gives the fade and the scene change time to finish before the first tap.
        Hand.Pass(1.5);
        await Tap(taps);
    }

    protected async Task Tap(params string[] things)
    {
        foreach (var thing in things)
            await Game.Tap(thing);
    }

    protected static void AssertScene(string scene)
    {
        Hand.Pass();
        Assert.Equal(scene, Scenes.Current);
    }
}
