/*
 * Checks what popups share: opening and closing with a dim layer, the back key, and buttons that
 * don't count twice. The tests act in the middle of an animation by passing 0.1 s, or let it
 * finish with the default wait of Hand.Pass. A button named behind, placed to the side of the
 * popup, tells whether the layer lets taps through.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Time;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Ui;

public sealed class PopupTests
{
    private readonly Node screen = Hand.NewScreen();

    /// <summary>
    /// Both waits are shorter than the closing takes, so the second opening comes before the first
    /// closing is over, which must not hide it afterwards.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    public void Opened_again_while_it_closes_it_ends_open_over_a_dim_layer_that_stops_taps(double between)
    {
        Make.Button(screen, "blue", "behind", new Vector2(200, 100), new Vector2(-800, 0), null);
        var popup = ReportPopup.Create(screen);
        popup.ShowNotice("first");
        Hand.Pass();

        popup.Hide();
        Hand.Pass(between);
        popup.ShowNotice("second");
        Hand.Pass();

        Assert.True(Hand.Sees("second"));
        Assert.False(Hand.CanTouch("behind"));
        Hand.Tap("閉じる");
        Assert.True(Hand.CanTouch("behind"));
    }

    [Fact]
    public void Each_opening_covers_the_screen_behind_it_at_once()
    {
        Make.Button(screen, "blue", "behind", new Vector2(200, 100), new Vector2(-800, 0), null);
        var popup = ReportPopup.Create(screen);
        // The second round matters because a popup that has been closed before must cover the
        // screen just as early as a new one.
        for (var opening = 1; opening <= 2; opening++)
        {
            popup.ShowNotice("news");
            Hand.Pass(0.1);
            Assert.False(Hand.CanTouch("behind"));
            Hand.Pass();
            Hand.Tap("閉じる");
            Assert.True(Hand.CanTouch("behind"));
        }
    }

    [Fact]
    public void The_back_key_closes_a_window_once_and_then_does_what_it_did_before()
    {
        var keys = AndroidEscapeKeyHandler.Instance;
        Action leave = () => { };
        keys.SetOnEscape(leave);
        var closings = 0;
        var popup = ReportPopup.Create(screen);
        popup.ShowWithBackKey();
        Hand.Pass();

        popup.Hide();
        Hand.Pass(0.1);
        // Shown again while it is closing. The new callback must not be called for the closing
        // already under way.
        popup.ShowWithBackKey(() => closings++);
        Assert.Equal(0, closings);
        Hand.Pass();
        keys.GetOnEscape()!();
        Hand.Pass(0.1);
        // The handler is fetched anew because closing may have changed it. This second call comes
        // 0.1 s after the first and must not report another closing.
        keys.GetOnEscape()!();
        Hand.Pass();

        // Besides the single closing, the very action set at the start must be back in place.
        Assert.Equal((1, leave), (closings, keys.GetOnEscape()));
    }

    [Fact]
    public void A_warning_opens_and_answers_over_a_paused_game_and_a_second_tap_does_not_count()
    {
        var answers = 0;
        var popup = WarningPopup.Create(screen);
        popup.SetValues("Quit?", null, "yes", showWarningIcon: true);
        popup.SetOnClickedAllowButton(() => answers++);
        // With the game's time standing still, the popup must open and its button recover all the
        // same.
        GameTime.Scale = 0;
        popup.Show();
        Hand.Pass();

        Hand.Tap("yes", thenWait: 0.3);
        // This tap comes about 0.3 s after the first and is ignored. The default wait after it is
        // long enough for the next one to count.
        Hand.Tap("yes");
        Assert.Equal(1, answers);

        Hand.Tap("yes");
        Assert.Equal(2, answers);
    }

    [Fact]
    public void A_long_text_shows_all_its_chunks_and_opens_at_the_top_again()
    {
        var chunks = Enumerable.Range(1, 40).Select(number => $"Clause {number}").ToArray();
        var popup = ContractPopup.Create(screen);
        popup.Show("Terms", chunks);
        Hand.Pass();
        var view = screen.GetBelow<ScrollView>()!;
        // Position 0 is the lower end, where the last chunk has to lie inside the view. If the
        // content were measured too short, it couldn't be reached.
        view.VerticalPosition = 0;
        var last = view.Content.Children[^1];
        Assert.True(view.Node.Box.Contains(view.Node.ToLocal(last.CanvasCentre)));

        popup.Show("Terms", chunks[..30]);

        // No frame has passed since the second Show, so the surplus chunks must be gone and the
        // view back at the top at once.
        Assert.False(Hand.Sees("Clause 31"));
        Assert.Equal(Vector2.Zero, view.Offset);
    }

    [Theory]
    [InlineData("通知/許可する", 1)]
    [InlineData("close", 0)]
    public void Only_a_yes_to_notifications_is_reported_and_the_back_key_takes_none_back(string button, int reports)
    {
        var reported = 0;
        var popup = AllowNotificationPopup.Create(screen);
        popup.SetOnClosedPopup(() => reported++);
        popup.Show();
        Hand.Pass();

        Hand.Tap(button, thenWait: 0.1);
        // Hiding while the button's own closing still runs must neither add a report nor take one
        // away.
        popup.Hide();
        Hand.Pass();

        Assert.Equal(reports, reported);
        Assert.False(popup.IsActive);
    }
}
