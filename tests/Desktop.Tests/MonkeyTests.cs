/*
 * Lets the monkey loose in small rooms, each with one known defect or none, to prove that it
 * notices them. Each case registers its room as a scene, loads it, runs the monkey and looks into
 * the report.
 */
using System.Numerics;
using Brelvox.Desktop;
using Brelvox.Engine.Objects;
using Brelvox.Managers;
using Brelvox.UI;

namespace Brelvox.Tests;

/// <summary>A monkey that noticed nothing would call every game sound.</summary>
public sealed class MonkeyTests
{
    private const string Room = "_Room";

    /// <summary>
    /// A null means that no fault is expected; otherwise the text must stand in the report.
    /// </summary>
    [Theory]
    [InlineData("sound", null)]
    [InlineData("a button throws", "broken")]
    [InlineData("the door does nothing", "no way out")]
    [InlineData("no button", "nothing has taken a finger")]
    [InlineData("a veil stays", "BlackFader has covered it")]
    public void It_finds_errors_and_dead_screens(string room, string? told)
    {
        Hand.NewScreen();
        Scenes.Register(
            Room,
            root =>
            {
                // In a sound room this button loads the room again. Without an action it can be
                // tapped but leads nowhere, and that must count as a dead screen.
                if (room != "no button")
                    Button(root, -300, room == "the door does nothing" ? null : () => Scenes.Load(Room));
                if (room == "a button throws")
                    Button(root, 300, () => throw new InvalidOperationException("broken"));
                if (room == "a veil stays")
                    SceneLoader.Instance.LoadingBlack(true, 0.1f);
            }
        );
        Scenes.Load(Room);
        var monkey = new Monkey(1, World.Current.Step, _ => { });
        var report = new StringWriter();

        // The run must outlast the patience of the watch by some actions, or a dead screen would
        // pass unnoticed.
        var faults = new MonkeyRun(monkey, report, () => "").Run(DeadScreenWatch.PatienceActions + 100, () => false);

        Assert.Equal(told is null, faults is null);
        Assert.Contains(told ?? "", $"{report}");
    }

    private static void Button(Node root, float x, Action? onClick) =>
        Make.Button(root, "blue", "", new Vector2(400, 120), new Vector2(x, 0), onClick, SEType.None);
}
