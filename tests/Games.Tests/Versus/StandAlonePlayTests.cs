/*
 * Tests the stand-alone match screen without a server, using Match as the game. The constructor
 * builds the view, puts the game into it and adds the loader last, which then finds both and loads
 * the chosen question. The tests go on from there with the countdown, the pauses and the
 * connecting popup.
 */
using BoardGame;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Core;
using DataController;

namespace Brelvox.Tests.Versus;

public sealed class StandAlonePlayTests
{
    private const string Question = "coinmazebattle_001_3";

    private readonly Node scene = Hand.NewScreen();
    private readonly MultiplayerView view;
    private readonly Match game;

    public StandAlonePlayTests()
    {
        view = MultiplayerView.Create(scene);
        game = new Node("CoinMazeBattle", view.PlaceForGame).Add<Match>();
        scene.Add(
            new MultiplayerGameLoader
            {
                isRenewal = false,
                building = true,
                devStage = Stage.hard,
                playMode = PlayMode.Online,
                selectQuestion = true,
                question = Question,
            }
        );
        // Lets the loader do its work before a test looks at the result.
        Hand.Pass();
    }

    [Fact]
    public void The_loader_loads_the_chosen_question_and_leaves_the_clock_to_the_game()
    {
        // The chosen question is played on the test stage, although devStage says hard; the play
        // mode is taken over as set.
        Assert.Equal((Stage.test, PlayMode.Online), (game.Played, game.playMode));
        // The clock shows dashes until the game itself runs the countdown.
        Assert.True(Hand.Sees("-:--"));
        game.Run(game.StartCountdown, scope: null);
        Hand.Pass(2);
        Assert.False(Hand.Sees("-:--"));
        Assert.Equal([Question], game.Loaded);

        game.Run(() => game.SubmitAnswer(true, null));
        Hand.Pass(2);
        // A right answer leads to the next question in number, from 3 to 4.
        Assert.Equal([Question, "coinmazebattle_001_4"], game.Loaded);
        Assert.True(Hand.Sees("1"));
    }

    [Fact]
    public void A_play_that_is_no_match_counts_down_before_its_clock_runs()
    {
        // The first view has a pause button and a clock of its own, which would blur what Hand
        // sees.
        view.Node.Destroy();
        var solo = MultiplayerView.Create(scene);
        solo.SetContents(
            "coinmazebattle",
            Stage.test,
            game,
            "",
            0,
            0,
            isFreePlay: false,
            isGameDebug: false,
            isMultiplayer: false
        );
        var countdown = solo.Run(solo.StartCountdown);
        Hand.Pass(2);
        // Looked at twice, during and after the countdown: pausing becomes possible just when it
        // is over.
        Assert.Equal((true, false, false), (Hand.Sees("countdown"), Hand.CanTouch("pause"), countdown.IsOver));
        Hand.Pass(4);
        Assert.Equal((false, true, true), (Hand.Sees("countdown"), Hand.CanTouch("pause"), countdown.IsOver));
    }

    [Fact]
    public void Pauses_are_never_used_up()
    {
        for (var pause = 0; pause < 5; pause++)
        {
            Hand.Tap("pause");
            Assert.Equal(0, GameTime.Scale);
            Hand.Tap("プレイ/つづける");
        }
        // Five pauses leave the count at 3, and the time runs again after the last one.
        Assert.Equal((1, 3), (GameTime.Scale, scene.GetBelow<GameModel>()!.GetPauseCount()));
    }

    [Fact]
    public void The_connecting_popup_covers_the_play_and_calls_back_once_when_it_was_gone_already()
    {
        view.ShowOnlineLoading(true, "Waiting for Mia");
        Hand.Pass(0.5);
        Assert.Equal((true, false), (Hand.Sees("Waiting for Mia"), Hand.CanTouch("pause")));
        view.ShowOnlineLoading(false, "");
        Hand.Pass(0.5);
        Assert.True(Hand.CanTouch("pause"));

        var calls = 0;
        // The popup is inactive by now, so the search must include inactive nodes. Hiding it again
        // must still call back, or a caller waiting for that would hang.
        scene.GetBelow<OnlineLoadingPopup>(alsoInactive: true)!.Hide(0.1f, () => calls++);
        Hand.Pass(0.5);
        Assert.Equal(1, calls);
    }
}
