/*
 * Plays a connectimages question with scripted gestures and checks where the slices hang before
 * and after the pick and what is reported. Keys writes the question for both tests: one varies the
 * number of sprites, the other where the second slice starts.
 */
using Brelvox.Engine.Storage;
using Games.ConnectImages;

namespace Brelvox.Tests.Pictures;

public sealed class ConnectImagesTests
{
    [Theory]
    [InlineData(2, "_correct", 2, "Correct by hand_correct")]
    [InlineData(2, "_dummyB", 2, "Incorrect by hand_dummyB")]
    [InlineData(5, "_dummyA", 0, "Incorrect by hand_dummyA")]
    public void The_slices_meet_and_the_tapped_picture_is_reported(int count, string tapped, int shown, string told)
    {
        using var play = new SolidPlay<ConnectimagesController>("connectimages", Keys(count, 180));
        // The list is taken before the pick so that the same nodes can be measured again after the
        // answer. With 5 sprites it is empty, and both Assert.All calls pass without looking at a
        // panel.
        var panels = play.Game.quesitonParentTransform.Children.ToList();
        Assert.Equal(shown, panels.Count);
        Assert.All(panels, panel => Assert.True(panel.Position.Length() > 100));
        foreach (var gesture in play.Game.Show(tapped))
            play.Make(gesture);
        play.WaitForAnswer();
        Assert.Equal([told], play.Answers);
        Assert.All(panels, panel => Assert.True(panel.Position.Length() < 3));
    }

    [Theory]
    [InlineData(180, null)]
    [InlineData(170, "has slices that overlap or leave a gap")]
    public void Slices_must_make_a_whole(int secondStart, string? fault) =>
        Assert.Equal(fault, new ConnectImagesRules().Check(Json.TryParseMap($"{{{Keys(2, secondStart)}}}")!).SingleOrDefault());

    /// <summary>
    /// Two slices of 180 fill 360 when the second starts at 180; at 170 they share 10 and leave 10
    /// open.
    /// </summary>
    private static string Keys(int count, int secondStart) =>
        $$"""
            "sprites_count": {{count}}, "recipe": {"dish": "pizza", "whole": "egg olive tomato", "-1": [0, 180], "-2": [{{secondStart}}, 180],
            "_correct": "egg olive tomato", "_dummyA": "egg tomato olive", "_dummyB": "egg egg tomato"}
            """;
}
