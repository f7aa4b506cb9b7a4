/*
 * Leads SceneLoader through stacks of scenes, absences and waiting times and checks which scene is
 * open and whether a veil still covers it. PreviousScenes has the current scene on top. A change
 * of scene takes effect with World.Step, so each test steps before it looks. Absences are made by
 * moving the clock while the world is in the background.
 */
using Brelvox.Engine.Objects;
using Brelvox.Managers;

namespace Brelvox.Tests.Foundation;

public sealed class SceneLoaderTests : AppTest
{
    private static SceneLoader Loader => SceneLoader.Instance;

    /// <summary>
    /// With no scene or only one on the stack there is nothing to go back to, and _StartPre opens.
    /// Otherwise the top is taken off, and an earlier visit to the same scene stays: the second
    /// _MainMenu goes, the first remains.
    /// </summary>
    [Theory]
    [InlineData("", "_StartPre", "")]
    [InlineData("_Start", "_StartPre", "_Start")]
    [InlineData("_Start _MainMenu _Zuvaruvide _MainMenu", "_Zuvaruvide", "_Start _MainMenu _Zuvaruvide")]
    [InlineData("_DungeonMap _DungeonPlay", "_DungeonMap", "_DungeonMap")]
    public void Going_back_opens_the_scene_below_the_top(string stack, string opened, string left)
    {
        foreach (var scene in stack.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Loader.Replace(scene, true);
        Loader.GoBackToPreviousScene();
        World.Step();
        Assert.Equal((opened, left), (Scenes.Current, string.Join(' ', Loader.PreviousScenes)));
    }

    /// <summary>
    /// Exactly 60 minutes is enough for a new start, 59 is not. Of the scenes tried here only _Game
    /// is spared, however long the absence.
    /// </summary>
    [Theory]
    [InlineData("_MainMenu", 60, "_StartPre")]
    [InlineData("_MainMenu", 59, "_MainMenu")]
    [InlineData("_Game", 120, "_Game")]
    [InlineData("_DungeonPlay", 120, "_StartPre")]
    [InlineData("_MonitorGame", 120, "_StartPre")]
    [InlineData("_SchoolOnlineGame", 120, "_StartPre")]
    public void After_an_hour_away_the_game_starts_anew_unless_a_play_runs(string scene, int minutes, string then)
    {
        Loader.Replace(scene, true);
        World.Step();
        World.GoToBackground();
        Clock.Now = Clock.Now.AddMinutes(minutes);
        World.ComeToForeground();
        World.Step();
        Assert.Equal(then, Scenes.Current);
    }

    [Fact]
    public void A_computer_that_slept_tells_of_it_only_when_it_wakes()
    {
        Loader.Replace("_MainMenu", true);
        World.Step();
        // The ten hours pass before the world is told of the background, so the time between going
        // and coming is zero and cannot be the only measure.
        Clock.Now = Clock.Now.AddHours(10);
        World.GoToBackground();
        World.ComeToForeground();
        World.Step();
        Assert.Equal("_StartPre", Scenes.Current);
    }

    [Fact]
    public void The_black_veil_goes_with_the_window_that_waited_behind_it()
    {
        var window = new Node("window", World.Scene);
        // The task never ends, so the veil can only go because its window does.
        window.Add<Engine.Canvas.CanvasGroup>().Run(() => UI.BlackFader.During(() => new TaskCompletionSource<bool>().Task));
        Pass(2);
        Assert.True(Loader.IsWaitingForServer);

        window.SetActive(false);
        Pass(1);

        Assert.False(Loader.IsWaitingForServer);
        Assert.Null(Loader.Node.GetBelow<UI.Veil>());
    }

    [Theory]
    [InlineData("_Game", true)]
    [InlineData("_Game _PlayerGrades", false)]
    [InlineData("_PlayerGrades", false)]
    public void The_veil_of_a_play_covers_no_other_scene(string way, bool isCovered)
    {
        // All three kinds of veil are asked for before any scene is opened. They may last only
        // while _Game is the current scene.
        Loader.LoadingCountdown(true, 0);
        Loader.LoadingVazirorerezCountdown(true);
        Loader.LoadingDungeonCountdown(true);
        foreach (var scene in way.Split(' '))
        {
            Loader.Replace(scene, true);
            World.Step();
        }
        Assert.Equal(isCovered, Loader.Node.GetBelow<UI.Veil>() is not null);
    }

    [Fact]
    public void A_download_that_fails_takes_its_veil_away_and_leaves_the_child_where_it_was()
    {
        Loader.Replace("_MainMenu", true);
        Loader.ShowAssetBundleLoader();
        // No scene of this name exists, so the load fails after its veil is up. The stack must
        // still hold just _MainMenu, or going back would lead to a scene that never opened.
        Loader.LoadAssetBundleScene("_Nowhere");
        Pass(2);
        Assert.Equal(("_MainMenu", 1), (Scenes.Current, Loader.PreviousScenes.Count));
        Assert.Null(Loader.Node.GetBelow<UI.Veil>());
    }
}
