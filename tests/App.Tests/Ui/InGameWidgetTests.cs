/*
 * Exercises the controls a player answers with: pads that repeat while held, a counter with a
 * submit button, and choices that can be marked. The tests put a widget on an empty scene or into
 * a running FakePlay, touch it through Hand and count its callbacks. With a FakePlay,
 * play.Steps(1) runs before the first touch, and passing 4 s after an answer brings the next
 * question.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Tests.Session;
using Brelvox.UI;
using Brelvox.UI.InGame;

namespace Brelvox.Tests.Ui;

public sealed class InGameWidgetTests
{
    /// <summary>
    /// The x of a left-handed panel is its scaled width plus the margin: 500 * 0.95 + 65 = 540 and
    /// 500 * 0.75 + 45 = 420. A right-handed panel has just the negative margin.
    /// </summary>
    [Theory]
    [InlineData(2436, 1125, false, 1, -79)]
    [InlineData(2220, 1080, false, 1, -70)]
    [InlineData(1920, 1080, false, 0.95, -65)]
    [InlineData(1920, 1080, true, 0.95, 540)]
    [InlineData(1280, 768, false, 0.85, -45)]
    [InlineData(1920, 1200, false, 0.8, -45)]
    [InlineData(2048, 1536, true, 0.75, 420)]
    public void The_pad_panel_fits_the_screen_and_the_hand(int width, int height, bool isLefty, float scale, float x)
    {
        var corner = new Vector2(1, 0);
        // Only the ratio of the two sizes reaches the screen. Without the cast, 2436 / 1125 would
        // be cut down to 2.
        var panel = new Node("pads", Hand.NewScreen((float)width / height))
        {
            Anchor = corner,
            Pivot = corner,
            Size = new Vector2(500),
            Anchored = new Vector2(-45, 45),
        };

        // The button sits on a child, yet it is the parent panel that FixRect scales and moves, so
        // the panel is what gets checked.
        new Node("pad", panel).Add<LongPressButton>().FixRect(isLefty);

        Assert.Equal(scale, panel.Zoom, 3);
        Assert.Equal(x, panel.Anchored.X, 3);
        Assert.Equal(isLefty, panel.CanvasCentre.X < 0);
    }

    [Fact]
    public void A_held_pad_repeats_until_an_answer_and_works_again_with_the_next_question()
    {
        var play = new FakePlay().Start();
        var presses = 0;
        var pad = Make.Picture(play.Game.Node, "panels/pad_blue", new Vector2(150))
            .Node.Add(new LongPressButton { fixableButtonPosition = false });
        pad.onPress += () => presses++;
        play.Steps(1);
        Hand.Tap("pad_blue");
        Assert.Equal(1, presses);

        Hand.Press("pad_blue");
        Hand.Pass(1);
        // The tap before has already counted 1, so the hold itself gives 7 to 11 presses in its
        // second.
        Assert.InRange(presses, 8, 12);

        play.Game.Answer(true);
        presses = 0;
        // The pad stays held all this time. The next question must not pick up the old press; it
        // takes a release and a new tap.
        Hand.Pass(4);
        Assert.Equal(0, presses);

        Hand.Release();
        Hand.Tap("pad_blue");
        Assert.Equal(1, presses);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_held_pad_does_not_go_on_under_a_window(bool byKey)
    {
        var screen = Hand.NewScreen();
        var presses = 0;
        Make.Picture(screen, "panels/pad_blue", new Vector2(150)).Node.Add(new LongPressButton { Key = Key.Right }).onPress +=
            () => presses++;
        if (byKey)
            World.Current.Input.KeyPressed(Key.Right);
        else
            Hand.Press("pad_blue");
        Hand.Pass(1);
        Assert.InRange(presses, 7, 11);

        // The panel of 800 covers the pad of 150 while the key or the pointer is still down. A key
        // has no place on the screen, so covering the pad must stop it too.
        Make.Picture(screen, "panels/panel_popup", new Vector2(800));
        presses = 0;
        Hand.Pass(1);
        Assert.Equal(0, presses);
    }

    [Fact]
    public void A_counter_keeps_its_limits_hands_in_once_and_starts_anew()
    {
        var play = new FakePlay().Start();
        var counter = play.Game.Node.Add(new CounterButtonManager { countMax = 2 });
        List<int> handedIn = [];
        counter.submitButton = Make.Button(play.Game.Node, "orange", "submit", new Vector2(200, 100), default, null);
        counter.OnSubmitPressedCallback += number =>
        {
            handedIn.Add(number);
            play.Game.Answer(true);
        };
        play.Steps(1);

        counter.OnDecreasePressed();
        Assert.False(Hand.CanTouch("submit"));
        // Three presses against a limit of 2 leave 2, just as the decrease at 0 above leaves 0,
        // where nothing can be submitted.
        for (var i = 0; i < 3; i++)
            counter.OnIncreasePressed();
        Hand.Tap("submit");
        Assert.False(Hand.CanTouch("submit"));
        Hand.Pass(4);

        Assert.Equal([2], handedIn);
        Assert.Equal(0, counter.Count);
    }

    [Fact]
    public void The_choice_handed_in_stays_marked_when_the_time_runs_out()
    {
        var play = new FakePlay().Start();
        var choice = Make.Picture(play.Game.Node, "panels/panel_white", new Vector2(300)).Node.Add<ChoiceButton>();
        choice.selectedButton = Make.Cover(choice.Node, "marked");
        choice.disabledButton = Make.Cover(choice.Node, "dark");
        choice.Reset();
        play.Steps(1);

        Hand.Tap("panel_white");
        play.Game.Commit();
        play.Game.OnGameFinished();

        // The mark must outlast the end of the game, and the dark cover must not come over a
        // choice that was already committed.
        Assert.Equal((true, false), (Hand.Sees("marked"), Hand.Sees("dark")));
    }
}
