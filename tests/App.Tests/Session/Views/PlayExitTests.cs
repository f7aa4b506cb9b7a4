/*
 * Leaves plays from the countdown, from the pause and from the result, and compares the scene that
 * is reached with a table of cases. The words in a row's setting are turned by Play into a
 * SamplePlay and into static state, namely Launch.IsExpedition and TutorialStatus.Progress. Play
 * therefore has to run before the Child opens or begins the play. The tables also fix which
 * setting wins when several are combined, and this differs from one way out to the next.
 */
using Brelvox.Engine.Objects;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.Tools;
using Brelvox.UI.Menu;
using Brelvox.UI.Vazirorerez;
using DataController;

namespace Brelvox.Tests.Session.Views;

/// <summary>Where each way out of a play leads.</summary>
public sealed class PlayExitTests : IDisposable
{
    private readonly Child child = new();

    /// <summary>
    /// A null scene means that the back key is ignored and the play goes on. The button and the key
    /// are judged apart: a restored easy play shows no button, yet its key still leads out. Premium
    /// wins over expedition here.
    /// </summary>
    [Theory]
    [InlineData("game", Stage.easy, "", "_Zuvaruvide", true)]
    [InlineData("game", Stage.easy, "premium expedition", "_Premium", true)]
    [InlineData("game", Stage.easy, "debug", "_GameDebug", true)]
    [InlineData("game", Stage.easy, "restored", "_Zuvaruvide", false)]
    [InlineData("game", Stage.easy, "tutorial", null, false)]
    [InlineData("monthly", Stage.monthly1, "tutorial", "_Rivozora", true)]
    [InlineData("worldcup", Stage.challengex, "debug", "_GameDebug", true)]
    [InlineData("game", Stage.ex_easy, "expedition", "_Vazirorerez", true)]
    [InlineData("game", Stage.ex_easy, "restored", null, false)]
    public void From_the_countdown_by_the_back_key(string qtype, Stage stage, string setting, string? scene, bool hasButton)
    {
        child.Open(Play(qtype, stage, setting));
        Assert.Equal(hasButton, Hand.CanTouch("back"));
        child.PressBackKey();
        Hand.Pass(4);
        // A play that was not left has its music running by now and no scene was loaded, so the
        // pair tells staying from leaving.
        Assert.Equal((scene ?? "", scene is null ? "space" : ""), (Scenes.Current, child.Music));
    }

    /// <summary>
    /// Unlike in the countdown, expedition wins over premium here, while debug and tutorial win
    /// over expedition. A free play skips the question on an easy stage but not on ex_easy, and the
    /// practice skips it too.
    /// </summary>
    [Theory]
    [InlineData("game", Stage.easy, "", true, "_Zuvaruvide")]
    [InlineData("game", Stage.easy, "free", false, "_Zuvaruvide")]
    [InlineData("game", Stage.easy, "premium", true, "_Premium")]
    [InlineData("game", Stage.easy, "dungeon", true, "_DungeonMap")]
    [InlineData("game", Stage.easy, "premium expedition", true, "_Launch")]
    [InlineData("game", Stage.easy, "expedition tutorial", true, "_Zuvaruvide")]
    [InlineData("game", Stage.easy, "expedition debug", true, "_GameDebug")]
    [InlineData("worldcup", Stage.challengex, "expedition", true, "_Rivozora")]
    [InlineData("worldcuppractice", Stage.challengex, "", false, "_Rivozora")]
    [InlineData("game", Stage.ex_easy, "free", true, "_Vazirorerez")]
    [InlineData("game", Stage.ex_easy, "expedition", true, "_Launch")]
    public void From_the_pause(string qtype, Stage stage, string setting, bool asks, string scene)
    {
        child.Begin(Play(qtype, stage, setting));
        child.Press("pause");
        child.Press("プレイ/やめる");
        Assert.Equal(asks, Hand.Sees("やめない"));
        if (asks)
            child.Press("やめる");
        Assert.Equal(scene, child.Arrive());
        Assert.Empty(SceneLoader.Instance.PreviousScenes);
    }

    /// <summary>
    /// A reply is a piece of JSON. On a premium expedition a best of 2 stars that stays 2 leads to
    /// _Launch, but a rise from 1 to 2 leads to _Premium. On ex_hard a score of 30 after a best of
    /// 29 asks for the omega animation and overrides the expedition; 35 after 30 does not.
    /// </summary>
    [Theory]
    [InlineData(Stage.easy, "", "", "_Zuvaruvide")]
    [InlineData(Stage.easy, "debug expedition", "", "_GameDebug")]
    [InlineData(Stage.easy, "premium expedition", """ "before_best_star": 2, "best_star": 2 """, "_Launch")]
    [InlineData(Stage.easy, "premium expedition", """ "before_best_star": 1, "best_star": 2 """, "_Premium")]
    [InlineData(Stage.ex_normal, "", """ "score": 30 """, "_Vazirorerez")]
    [InlineData(Stage.ex_normal, "expedition", """ "score": 30 """, "_Launch")]
    [InlineData(Stage.ex_hard, "expedition", """ "score": 30, "before_best_score": 29 """, "_Vazirorerez", true)]
    [InlineData(Stage.ex_hard, "expedition", """ "score": 35, "before_best_score": 30 """, "_Launch")]
    [InlineData(Stage.ex_hard, "", """ "score": 29 """, "_Vazirorerez")]
    [InlineData(Stage.ex_veryhard, "expedition", "", "_Vazirorerez")]
    public void From_the_result_by_the_back_key(Stage stage, string setting, string reply, string scene, bool opensOmega = false)
    {
        child.Begin(Play("game", stage, setting) with { Reply = reply, Seconds = 0 });
        // The first press comes before the result has been sat through and must not lead out
        // early; the second one, after it, does.
        child.PressBackKey();
        child.SitThroughResult();
        child.PressBackKey();
        // The tuple is evaluated from left to right, so the flag is read after the arrival.
        Assert.Equal((scene, opensOmega), (child.Arrive(), Vazirorerez.ShouldPlayOmegaAnimation));
    }

    public void Dispose() => child.Dispose();

    private static SamplePlay Play(string qtype, Stage stage, string setting)
    {
        var words = setting.Split(' ');
        // The flag is static, so it is written for each case, also when the word is missing;
        // otherwise an earlier expedition would linger.
        Launch.IsExpedition = words.Contains("expedition");
        if (words.Contains("tutorial"))
            TutorialStatus.Progress = TutorialStatus.Status.Finished_Entry;
        return new SamplePlay(qtype, stage)
        {
            CourseIndex =
                words.Contains("premium") ? 2
                : words.Contains("dungeon") ? 3
                : 0,
            IsGameDebug = words.Contains("debug"),
            IsRestore = words.Contains("restored"),
            IsFreePlay = words.Contains("free"),
        };
    }
}
