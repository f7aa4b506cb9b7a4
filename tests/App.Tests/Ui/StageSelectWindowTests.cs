/*
 * Checks the window in which a player picks a stage: which stages are listed, and when a tap
 * starts the game. Open registers an empty game scene, fills the window from a short string of
 * stage states, shows it and waits until it is open. Whether a play began is read from
 * Scenes.Current.
 */
using System.Numerics;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Models;
using Brelvox.UI;
using Core;

namespace Brelvox.Tests.Ui;

public sealed class StageSelectWindowTests
{
    private readonly Node screen = Hand.NewScreen();

    /// <summary>
    /// Without a week limit one entry of life must be 1; entries of 0 or 2 don't help, nor does
    /// weekLife. With the limit only weekLife counts, so three entries of 1 start nothing when it
    /// is 0.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 1, 0 }, false, 0, true)]
    [InlineData(new[] { 2, 1 }, false, 0, true)]
    [InlineData(new[] { 0, 2, 0 }, false, 5, false)]
    [InlineData(new int[0], false, 5, false)]
    [InlineData(new[] { 1, 1, 1 }, true, 0, false)]
    [InlineData(new int[0], true, 1, true)]
    public void A_play_starts_only_with_a_life(int[] life, bool isWeekLimit, int weekLife, bool starts)
    {
        Open("oo", life, isWeekLimit, weekLife);

        Hand.Tap("stage_2", thenWait: 1);

        Assert.Equal(starts, Scenes.Current == SceneName.SCENE_GAME);
        if (starts)
            Assert.Equal("pond", GameLoader.Qtype);
    }

    /// <summary>
    /// Only the fourth stage is hidden when it isn't playable: in o-- the second and third are
    /// listed all the same.
    /// </summary>
    [Theory]
    [InlineData("ooo-", 3)]
    [InlineData("oooo", 4)]
    [InlineData("o--", 3)]
    [InlineData("", 0)]
    public void The_fourth_stage_stays_hidden_until_it_can_be_played(string stages, int shown)
    {
        Open(stages, [1]);

        var row = screen.GetBelow<StageGridController>()!.Node;
        Assert.Equal(shown, row.AllBelow<StageGridElement>().Count());
        // Between two stages lies one more child, so 3 stages make 5 children and 4 make 7. Max
        // keeps an empty row at 0 instead of -1.
        Assert.Equal(Math.Max(0, shown * 2 - 1), row.Children.Count);
    }

    [Fact]
    public void A_locked_stage_starts_nothing()
    {
        // There is a life to play with, so the lock alone must hold the stage back.
        Open("ox", [1]);

        Hand.Tap("stage_2", thenWait: 1);

        Assert.NotEqual(SceneName.SCENE_GAME, Scenes.Current);
    }

    [Fact]
    public void While_it_opens_and_while_a_play_starts_neither_the_window_nor_the_planet_takes_a_tap()
    {
        Make.Button(screen, "blue", "planet", new Vector2(200, 100), new Vector2(-800, -450), null);
        var window = Open("oo", [1]);
        // Closed once first, to show that the planet can be touched when no window is in the way.
        window.Hide();
        Hand.Pass();
        Assert.True(Hand.CanTouch("planet"));

        window.Show();
        Hand.Pass(0.1);
        Assert.False(Hand.CanTouch("planet") || Hand.CanTouch("stage_1"));
        Hand.Pass();
        // 0.2 s later the play is still starting. A tap on back or on the planet in that time
        // would interfere with it.
        Hand.Tap("stage_1", thenWait: 0.2);
        Assert.False(Hand.CanTouch("planet") || Hand.CanTouch("back button"));
    }

    /// <param name="stages">o is open, x playable but locked, - not playable.</param>
    private StageSelectWindow Open(string stages, int[] life, bool isWeekLimit = false, int weekLife = 0)
    {
        Scenes.Register(SceneName.SCENE_GAME, _ => { });
        var window = StageSelectWindow.Create(screen);
        // Numbers begin at 1, so the second letter is stage_2. A stage marked - counts as locked
        // as well.
        var records = stages.Select(
            (state, i) =>
                new ZuvaruvideResponse.Stage
                {
                    number = i + 1,
                    can_play = state != '-',
                    is_locked = state != 'o',
                }
        );
        window.SetValues("pond", "free", [.. records], life, isWeekLimit, weekLife, isLefty: false);
        window.Show();
        Hand.Pass();
        return window;
    }
}
