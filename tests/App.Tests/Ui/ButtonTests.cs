/*
 * Checks a button's zoom and click reports, and that a dimming layer hidden early does not block
 * it. The constructor builds one button whose clicks raise reports, and Hand plays the pointer and
 * lets time pass.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class ButtonTests
{
    private readonly Node button;
    private int reports;

    public ButtonTests()
    {
        button = Make.Button(Hand.NewScreen(), "blue", "go", new Vector2(200, 100), default, null, SEType.None).Node;
        button.Add<CommonButtonController>().SetClickedOwn(() => reports++);
        Hand.Step();
    }

    [Fact]
    public void Dragged_off_it_shrinks_back_and_reports_nothing()
    {
        Hand.Press("go");
        Hand.Pass();
        Assert.Equal(1.1f, button.Zoom, 3);

        // The button is 200 wide around the centre, so 500 is well outside it when the press ends.
        World.Current.Input.PointerMoved(new Vector2(500, 0));
        Hand.Pass();
        Hand.Release();
        Hand.Pass();

        Assert.Equal((1f, 0), (button.Zoom, reports));
    }

    /// <summary>
    /// The second tap comes after 0.2 seconds, too soon to count. Switching the button off and on
    /// ends that wait; with switched false both SetActive calls leave it on.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_quick_second_tap_counts_only_after_it_was_switched_off_and_on(bool switched, int expected)
    {
        Hand.Tap("go", thenWait: 0.2);
        button.SetActive(!switched);
        button.SetActive(true);
        Hand.Tap("go", thenWait: 0.2);

        Assert.Equal(expected, reports);
    }

    [Fact]
    public void A_dim_layer_that_is_hidden_while_it_fades_in_leaves_it_within_reach()
    {
        var dim = PopupBackground.Create(button.Parent!);
        dim.Show(0.8f);
        // Short enough that the fade is still running when Hide comes.
        Hand.Pass(0.1);
        dim.Hide();
        Hand.Pass();

        Assert.False(dim.Node.ActiveSelf);
        Assert.True(Hand.CanTouch("go"));
    }
}
