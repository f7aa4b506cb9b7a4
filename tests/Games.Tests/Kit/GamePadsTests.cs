/*
 * Drives the eight direction pads by keyboard and by finger and compares the directions they
 * report. xUnit makes a new instance for each case, so the constructor builds fresh pads and the
 * list starts empty. A case turns a string of key events and frames into input on the current
 * world, then reads the list.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.UI.InGame;
using Games.Kit;

namespace Brelvox.Tests;

public sealed class GamePadsTests
{
    private readonly List<DirectionButtonType> presses = [];
    private readonly Node pads;

    /// <summary>
    /// The list's own Add is the callback, so it keeps the order of the presses and also their
    /// repeats.
    /// </summary>
    public GamePadsTests() => pads = GamePads.EightArrows(Hand.NewScreen(), 480, Vector2.Zero, presses.Add);

    /// <param name="keys">"+" puts a key down, "-" lets it go, a number lets so many frames pass.</param>
    [Theory]
    [InlineData("+Left 6 -Left", "Left")]
    [InlineData("+Left -Left", "Left")]
    [InlineData("+Left 1 -Left +Up 1 -Up", "Left Up")]
    [InlineData("+Up +Left 4 -Up -Left", "UpLeft")]
    [InlineData("+Down 2 +Right 4 -Down 2 -Right", "DownRight")]
    [InlineData("+Up 6 +Right 3 -Up 6 -Right", "Up UpRight Right")]
    [InlineData("+Down +Left 15 -Down -Left", "DownLeft DownLeft")]
    [InlineData("+Left +Right 6 -Left -Right", "")]
    public void Two_arrow_keys_press_the_diagonal_and_no_pad_beside_it(string keys, string expected)
    {
        foreach (var word in keys.Split(' '))
        {
            if (word[0] == '+')
                World.Current.Input.KeyPressed(Enum.Parse<Key>(word[1..]));
            else if (word[0] == '-')
                World.Current.Input.KeyReleased(Enum.Parse<Key>(word[1..]));
            else
                for (var frame = 0; frame < int.Parse(word); frame++)
                    Hand.Step();
        }
        // In "+Left -Left" no frame has passed before this call, yet one "Left" is expected.
        Hand.Pass(1);
        Assert.Equal(expected, string.Join(' ', presses));
    }

    [Fact]
    public void The_guiding_finger_finds_a_diagonal_pad_in_its_corner()
    {
        PlayAssist.Tap(DirectionButtonType.UpLeft);
        // The pads are centred on zero and Y grows upwards, so up-left means a negative X and a
        // positive Y.
        var finger = pads.GetBelow<TapAssistFinger>()!.Node.CanvasCentre;
        Assert.True(finger is { X: < 0, Y: > 0 });

        Hand.TapAt(finger);
        Hand.Pass();
        Assert.Equal([DirectionButtonType.UpLeft], presses);
    }
}
