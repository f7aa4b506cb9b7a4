/*
 * Joins a choice button with a balloon above it. After Create, SetValues writes the balloon's
 * text, Switch tells the button which mode holds, and SetOnClickedOwn takes the handler for a
 * change. A tap on the mode that holds shows the balloon; a tap on the other one only calls the
 * handler, and the button doesn't switch by itself.
 */
namespace Brelvox.UI;

/// <summary>The daily or the weekly mode of one child. The mode that holds tells in a balloon how many plays are left.</summary>
public sealed class PlayCountSwitchButtonController(bool isWeekLimitButton) : Component
{
    private const float FadeTime = 0.5f,
        HoldTime = 1;

    private SwitchButtonController currentSwitchButtonController = null!;
    private Node balloon = null!;
    private Label balloonText = null!;
    private Action? onClickedOwnSwitchButton;
    private bool onSwitched,
        isAnimation;

    public static PlayCountSwitchButtonController Create(Node row, bool isWeekLimitButton, Vector2 at)
    {
        var choice = ParentParts.Choice(
            row,
            PlayCountWindow.Texts + (isWeekLimitButton ? "週ごと" : "日ごと"),
            new Vector2(356, 74),
            at
        );
        var balloon = Make.Box(row, "balloon", new Vector2(356, 70), at + new Vector2(0, 80));
        // A square of 30 turned by 45 degrees reaches about 21 from its centre, so its corner
        // sticks out some 16 below the box: 30 + 21 - 35. The box, added after it in the same
        // tint, covers the rest.
        var tail = ParentParts.Well(balloon, new Vector2(30), new Vector2(0, -30), "#24407a");
        tail.Get<RoundBox>()!.Radius = 4;
        tail.Angle = 45;
        ParentParts.Well(balloon, balloon.Size, tint: "#24407a");
        balloon.Group().Alpha = 0;
        // Transparent isn't gone: without this the hidden balloon could take taps meant for what
        // lies beneath.
        balloon.TakeInput(false);
        var button = new PlayCountSwitchButtonController(isWeekLimitButton)
        {
            currentSwitchButtonController = choice,
            balloon = balloon,
            balloonText = Make.Text(balloon, "", 32, new Vector2(326, 56)).OneLine(),
        };
        choice.SetOnClickedOwn(button.OnClickedOwn);
        return choice.Node.Add(button);
    }

    /// <param name="remainingCount">Today, or this week.</param>
    public void SetValues(int remainingCount) =>
        balloonText.Text = LocalText.Get(
            PlayCountWindow.Texts + (isWeekLimitButton ? "残り回数" : "今日の残り回数"),
            remainingCount
        );

    public void Switch(bool isWeekLimitOn)
    {
        // With the weekly limit on, true == true switches the weekly button on, and false == true
        // leaves the daily one off.
        onSwitched = isWeekLimitButton == isWeekLimitOn;
        currentSwitchButtonController.Switch(onSwitched);
    }

    public void SetOnClickedOwn(Action? action) => onClickedOwnSwitchButton = action;

    public void ShowBalloonWhenSwitched()
    {
        if (onSwitched)
            ShowBalloon();
    }

    private void OnClickedOwn()
    {
        if (onSwitched)
            ShowBalloon();
        else
            onClickedOwnSwitchButton?.Invoke();
    }

    private void ShowBalloon()
    {
        // Further taps are dropped for the 0.5 + 1 + 0.5 = 2 seconds that the balloon takes, so
        // two fades never run against each other.
        if (isAnimation)
            return;
        isAnimation = true;
        Tween
            .Sequence(this)
            .Append(balloon.FadeTo(1, FadeTime))
            .Wait(HoldTime)
            .Append(balloon.FadeTo(0, FadeTime))
            .OnEnd(() => isAnimation = false);
    }
}
