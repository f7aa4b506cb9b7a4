/*
 * Checks the rocket window: how far the gauge is filled, and which rocket and colour may be
 * confirmed. Both tests use the same three rockets, earned at 10, 30 and 60 stars.
 */
using Brelvox.Models;
using Brelvox.UI;

namespace Brelvox.Tests.Ui;

public sealed class RocketWindowTests
{
    private const string Confirm = "ロケット/これにのる";

    private static readonly RocketResponse.Rocket[] Rockets =
    [
        new()
        {
            rocket_id = 1,
            stars = 10,
            is_active = true,
        },
        new()
        {
            rocket_id = 2,
            stars = 30,
            is_active = true,
        },
        new() { rocket_id = 3, stars = 60 },
    ];

    /// <summary>
    /// The share runs from one rocket's stars to the next one's: 25 gives (25 - 10) / (30 - 10) =
    /// 0.75. It starts at 0 again on reaching a rocket, and stays 0 after the last.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5)]
    [InlineData(10, 0)]
    [InlineData(25, 0.75)]
    [InlineData(60, 0)]
    public void The_gauge_shows_the_way_to_the_next_rocket(int stars, float share) =>
        Assert.Equal(share, RocketWindow.CalculateProgress(stars, Rockets), 4);

    [Fact]
    public void Only_an_earned_rocket_can_be_painted_and_taken()
    {
        (int, int)? taken = null;
        var window = RocketWindow.Create(Hand.NewScreen());
        // With 40 stars rocket 3 is out of reach. Rocket 1 in colour 2 is the current choice, so
        // there is nothing to confirm yet.
        window.SetValues(40, 1, 2, Rockets);
        window.SetOnClickedSubmitButton((id, colour) => taken = (id, colour));
        window.Show();
        Hand.Pass();
        Assert.False(Hand.CanTouch(Confirm));

        Hand.Tap("rocket 3");
        Hand.Tap("colour 3");
        Assert.True(Hand.Sees("? ? ?"));
        Assert.False(Hand.CanTouch(Confirm));

        Hand.Tap("rocket 2");
        Hand.Tap(Confirm);
        // Colour 2 shows that the tap on colour 3 had no effect while the unearned rocket was
        // selected.
        Assert.Equal((2, 2), taken);

        Hand.Tap("colour 3");
        Hand.Tap(Confirm);
        Assert.Equal((2, 3), taken);
    }
}
