/*
 * Plays a stand-alone match with questions that come from the server, once to its result and once
 * with the questions failing. The constructor gives the server one game, registers the scenes and
 * sets the game and stage, all before a test loads the match scene. The loader there adds this
 * class's own Match, so its Loaded list shows how far the loading came.
 */
using BoardGame;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.HTTP;
using Brelvox.Questions;
using Core;
using DataController;
using Games.Kit;

namespace Brelvox.Tests.Versus;

/// <summary>The stand-alone play with the real server.</summary>
public sealed class StandAloneServerTests : IAsyncDisposable
{
    private const string Qtype = "rivermaze",
        Scene = "_Match";

    private readonly OnlineGame online = new(withGames: false);
    private readonly HeardLog log = new();
    private readonly Match game = new();

    public StandAloneServerTests()
    {
        var folder = Directory.CreateDirectory(Path.Combine(online.House.GamesFolder, "Family", Qtype));
        File.Copy(Project.QuestionsOf(GameRules.All[Qtype]), Path.Combine(folder.FullName, "questions.json"));
        // Empty scenes are enough here: a test just needs to see that one of them became current.
        Scenes.Register(SceneName.SCENE_ZUVARUVIDE, _ => { });
        Scenes.Register(SceneName.SCENE_STARTPRE, _ => { });
        Scenes.Register(
            Scene,
            scene => scene.Add(new MultiplayerGameLoader { MakeGame = (qtype, parent) => new Node(qtype, parent).Add(game) })
        );
        MultiplayerGameLoader.SetGame(Qtype, Stage.easy);
    }

    /// <summary>
    /// The error popup hangs below the manager's node and not in the scene, unlike the result.
    /// </summary>
    private static ErrorPopup? Error => WWWManager.Instance.Node.GetBelow<ErrorPopup>();

    private static NormalResultPopup? Result => World.Current.Scene.GetBelow<NormalResultPopup>();

    public ValueTask DisposeAsync()
    {
        log.Dispose();
        return online.DisposeAsync();
    }

    [Fact]
    public async Task A_match_runs_from_the_servers_questions_to_its_result()
    {
        await online.SignIn();
        Scenes.Load(Scene);
        // The first question arrives from the server in its own time, and the countdown must not
        // begin before it.
        await online.Until(() => game.Loaded.Count == 1);
        game.Run(game.StartCountdown, scope: null);
        await online.Until(() => Hand.CanTouch("pause") && !Hand.Sees("-:--"));
        game.Run(() => game.SubmitAnswer(true, null));
        await online.Until(() => game.Loaded.Count == 2);
        var model = World.Current.Scene.GetBelow<GameModel>()!;
        var score = model.GetCurrentScore();
        Assert.True(score > 0);

        // The loader allows more than a day.
        model.RestoreScore("""{"playTime": 3}""");
        await online.Until(() => Hand.Sees("0:02"));
        // Waits for either popup, so that an error fails at the next line and not by running out
        // of time.
        await online.Until(() => Result is not null || Error is not null);
        Assert.Null(Error);
        // The result must show the score read before the play time was changed.
        await online.Until(() => Result!.Node.AllBelow<Engine.Canvas.Label>().Any(label => label.Text == $"{score}"));
        Assert.False(Hand.CanTouch("pause"));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task Nothing_is_set_up_when_the_child_gives_up_waiting_for_the_questions()
    {
        await online.SignIn();
        // The stars stand for the changing parts of the path, so the request for questions fails.
        online.House.Server.Faults.Set("/play/*/*/*", "503");
        Scenes.Load(Scene);
        await online.Until(() => Error is not null);
        Error!.OnCancel();
        await online.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
        Assert.Empty(game.Loaded);
        // The failed request may be logged, but giving up must not end in an exception.
        Assert.DoesNotContain(log.Errors, line => line.Contains("Exception"));
    }
}
