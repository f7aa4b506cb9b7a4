/*
 * Checks the gate that keeps children out: a number asked for in words has to be held, or, once a
 * passcode is set, the passcode entered. Open guards an action that raises passed, so passed tells
 * how often somebody got through. Asked reads the current question from the screen, because the
 * number can change between attempts. Stored shows what the preferences really keep of the
 * passcode.
 */
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.Engine.Storage;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class ParentalGateTests
{
    private const string Ok = "保護者モード/parentalgate/submit",
        Next = "保護者モード/parentalgate/next";
    /// <summary>
    /// The numeral for a number stands at number - 1, so 4 finds 四.
    /// </summary>
    private const string Words = "一二三四五六七八九十";

    private readonly ParentalGatePopup gate = ParentalGatePopup.Create(Hand.NewScreen());
    private int passed;

    private static string Stored => Preferences.Text(PlayerPrefsKey.PARENTAL_GATE_PASSCODE);

    /// <summary>
    /// Tries the question for each number from 1 to 10 and takes the one on the screen. Single
    /// throws if no question is showing, so call it only while one is open.
    /// </summary>
    private static int Asked =>
        Enumerable
            .Range(1, 10)
            .Single(number =>
                Hand.Sees(LocalText.Get("保護者モード/ペアレンタルゲート問題文", LocalText.Get($"{Words[number - 1]}"), 2))
            );

    [Fact]
    public void Only_the_asked_number_held_for_more_than_two_seconds_passes()
    {
        Open();
        var first = Asked;

        Hand.Hold($"{first}", 1.9);
        // Two holds of 1.9 s don't add up to one that is long enough, and letting go too early
        // keeps the same question.
        Hand.Hold($"{first}", 1.9);
        Assert.Equal(first, Asked);

        // Gives another number that is still between 1 and 10: 3 becomes 4, and 10 becomes 1.
        Hand.Hold($"{first % 10 + 1}", 5);
        Assert.NotEqual(first, Asked);
        Assert.Equal(0, passed);

        Hand.Hold($"{Asked}", 2.2);
        Assert.Equal(1, passed);
    }

    /// <summary>
    /// One hold ends before the two seconds are over, the other just after. Closing must win in
    /// both cases.
    /// </summary>
    [Theory]
    [InlineData(1.5)]
    [InlineData(2.03)]
    public void Closing_it_while_the_right_number_is_held_lets_nobody_through(double held)
    {
        Open();
        Hand.Press($"{Asked}");
        Hand.Pass(held);

        gate.Hide();
        Hand.Pass();
        Open();
        // The finger has been down since before the gate closed. However long it stays, it must
        // not count for the reopened gate.
        Hand.Pass(3);
        Hand.Release();
        Hand.Pass();

        Assert.Equal(0, passed);
        Hand.Hold($"{Asked}", 2.2);
        Assert.Equal(1, passed);
    }

    [Fact]
    public void A_passcode_is_set_by_entering_it_twice_and_is_asked_from_then_on()
    {
        Open();
        gate.OnClickedPasscodeSetting();
        Hand.Hold($"{Asked}", 2.2);
        Enter("1100", Next);
        // A second entry that differs stores nothing and starts the pair over, so 1100 has to be
        // entered twice again below.
        Enter("1101", Next);
        Assert.Equal(("", true), (Stored, Hand.Sees("保護者モード/parentalgate/different")));

        Enter("1100", Next);
        Enter("1100", Next);
        Assert.Equal(0, passed);
        Hand.Tap(Ok);
        Assert.Equal(1, passed);
        // What is stored must not be the digits themselves.
        Assert.NotEqual("1100", Stored);

        Open();
        Enter("110", Ok);
        Enter("1101", Ok);
        Assert.Equal(1, passed);
        // The fifth digit is ignored, so 11009 counts as 1100, while three digits or a wrong
        // fourth one don't open.
        Enter("11009", Ok);
        Assert.Equal(2, passed);
    }

    [Fact]
    public void A_passcode_kept_in_the_clear_still_opens_and_is_no_longer_kept_so()
    {
        Preferences.Set(PlayerPrefsKey.PARENTAL_GATE_PASSCODE, "4711");
        Open();
        // Opening the gate is enough to replace the clear text; no entry is needed for it.
        Assert.NotEqual("4711", Stored);

        Enter("4711", Ok);

        Assert.Equal(1, passed);
    }

    [Fact]
    public void Who_forgot_the_passcode_sees_the_transfer_password_only_after_the_question_and_is_not_let_in()
    {
        ParentalPasscode.Set("4711");
        Preferences.Set(PlayerPrefsKey.DEVICE_ID, "90817263");
        Open();

        Hand.Tap("保護者モード/parentalgate/forgot");
        Assert.False(Hand.Sees("90817263"));
        Hand.Hold($"{Asked}", 2.2);
        Assert.True(Hand.Sees("90817263"));
        Assert.Equal(0, passed);

        Hand.Tap("close");
        Hand.Tap("保護者モード/parentalgate/forgot");
        // Having answered once doesn't last: after closing, the question stands before the
        // password again.
        Assert.False(Hand.Sees("90817263"));
    }

    [Fact]
    public void The_keyboard_enters_a_passcode_too_but_not_behind_another_question()
    {
        ParentalPasscode.Set("4711");
        Open();
        Hand.Tap("保護者モード/parentalgate/forgot");
        Type("4711");
        Assert.Equal(0, passed);
        Hand.Tap("close");

        // 472 loses its 2 and gets 11, which makes 4711. This works only if the digits typed
        // behind the question were not kept.
        World.Current.Input.Typed("472");
        World.Current.Input.KeyPressed(Key.Backspace);
        Type("11");
        Assert.Equal(1, passed);

        static void Type(string digits)
        {
            World.Current.Input.Typed(digits);
            World.Current.Input.KeyPressed(Key.Enter);
            Hand.Pass();
        }
    }

    private static void Enter(string digits, string button)
    {
        // The short wait also shows that a digit counts again quickly, as 1100 taps the same ones
        // twice in a row.
        foreach (var digit in digits)
            Hand.Tap($"digit {digit}", thenWait: 0.07);
        Hand.Tap(button);
    }

    private void Open()
    {
        gate.Guard(() => passed++);
        Hand.Pass();
    }
}
