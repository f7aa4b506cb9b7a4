/*
 * Checks the radio window that types out messages one after the other and moves on when tapped.
 * Start fills it, sets the callback that counts in finished, shows it and gives it a second to
 * open.
 */
using Brelvox.Engine.Canvas;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class RadioMessengerTests
{
    private const string Window = "RadioMessenger",
        First = "A message that takes seconds to be typed out.";

    private readonly RadioMessenger talk = RadioMessenger.Create(Hand.NewScreen());
    private int finished;

    /// <summary>
    /// If skipping is allowed, the first tap completes the text and the second goes on to Bye.
    /// Otherwise both do nothing while it types.
    /// </summary>
    [Theory]
    [InlineData(true, "Bye")]
    [InlineData(false, First)]
    public void Taps_hurry_the_typing_only_when_that_is_allowed(bool isSkippable, string shown)
    {
        Start([First, "Bye"], isSkippable);

        Hand.Tap(Window, thenWait: 0.1);
        Hand.Tap(Window, thenWait: 0.1);

        Assert.True(Hand.Sees(shown));
    }

    /// <summary>
    /// Without messages it must finish by itself, with no tap at all.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void It_closes_after_the_last_message_and_says_so_once(int messages)
    {
        Start([.. Enumerable.Repeat("Hi", messages)], isSkippable: true);

        for (var i = 0; i < messages; i++)
        {
            Assert.Equal(0, finished);
            Hand.Tap(Window);
        }

        Assert.Equal(1, finished);
        Assert.False(Hand.CanTouch(Window));
    }

    [Theory]
    [InlineData("Japanese", 50)]
    [InlineData("English", 40)]
    public void A_language_may_have_letters_of_its_own_size(string language, float size)
    {
        LocalText.Language = language;
        // Of two entries for a language the first one counts, so English gets 40; Japanese has
        // none and keeps 50.
        talk.overrideMessageTextInfos.AddRange([new("English", 40), new("English", 30)]);
        talk.SetValues([First], 2);

        Assert.Equal(size, talk.Node.GetBelow<Label>()!.Style.Size);
    }

    private void Start(string[] messages, bool isSkippable)
    {
        talk.SetValues(messages, 2, isSkippable);
        // Set before Show, because an empty list ends without waiting for a tap.
        talk.SetOnFinishedMessage(() => finished++);
        talk.Show();
        Hand.Pass(1);
    }
}
