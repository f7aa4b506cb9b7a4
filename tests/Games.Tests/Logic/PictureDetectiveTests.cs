/*
 * Tests how photos of neighbours pin down who stands where in a row of stacks. The first test asks
 * PictureDetectiveRules for all fillings that agree with the photos; the second drags characters
 * in a live game. That second test is one long sequence in which each step builds on the places
 * left by the step before.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.PictureDetective;

namespace Brelvox.Tests.Logic;

public sealed class PictureDetectiveTests
{
    /// <summary>
    /// A block is height-character, and x marks an empty place in the row or a hidden character in
    /// a photo. In "1-1-x 2-0 1-2-x" the photo "1-1,2-0-x" puts character 1 just left of the stack
    /// of height 2, which leaves only 102.
    /// </summary>
    [Theory]
    [InlineData("heights tell the spot", "1-0 2-1-x 3-2-x", "2-1,3-2", "012")]
    [InlineData("the last one is left over", "1-0 2-1-x 3-2-x", "1-0,2-1", "012")]
    [InlineData("a leaf tells nobody", "1-0 2-1-x 3-2-x", "1-0,2-1-x", "012 021")]
    [InlineData("but its stack counts", "1-1-x 2-0 1-2-x", "1-1,2-0-x", "102")]
    [InlineData("equal stacks leave two spots", "1-1-x 1-2-x 1-3-x", "1-1,1-2", "123 312")]
    [InlineData("a second photo decides", "1-1-x 1-2-x 1-3-x", "1-1,1-2 1-2,1-3", "123")]
    public void Photos_leave(string rule, string charas, string photos, string fillings)
    {
        var row = Array.ConvertAll(charas.Split(' '), CharaBlock.Read);
        // The characters to hand out are those written at the empty places, so each row also holds
        // its own choices.
        var found = PictureDetectiveRules.Fillings(
            row,
            [.. row.Where(place => place.IsEmpty).Select(place => place.CharaId)],
            [.. photos.Split(' ').Select(photo => new Photo(Array.ConvertAll(photo.Split(','), CharaBlock.Read)))]
        );
        Assert.Equal(
            (rule, fillings),
            (rule, string.Join(' ', found.Select(all => string.Concat(all.Select(place => place.CharaId)))))
        );
    }

    [Fact]
    public void A_wrong_row_flashes_and_can_be_rearranged()
    {
        var question = Json.TryParseMap(
            """
            {"charas": ["2-0", "3-1-x", "1-2-x"], "choices": [1, 2], "picture_count": 1,
             "recipe": {"pictures": ["2-0,3-1"]}}
            """
        )!;
        using var play = new HandPlay<PictureDetectiveController>("picturedetective", question);
        var (game, player) = (play.Game, play.Player);
        void Carry(int choice, int? place)
        {
            var to = place is { } there ? game.Places[there].Node : game.PictureView.Node;
            player.Make(Gesture.Stroke(0.2f, game.Charas[choice].Node.CanvasCentre, to.CanvasCentre));
            player.Steps(8);
        }

        // Choice 0 is character 1, which belongs on place 1. On place 2 it is wrong, but nothing
        // flashes until the row is full.
        Carry(0, 2);
        Assert.False(game.PictureView.IsFlashing);
        Carry(1, 1);
        Assert.True(game.PictureView.IsFlashing);
        // Dropping onto a taken place sends its holder home and vacates the place the dragged one
        // came from.
        Carry(0, 1);
        Assert.True(game.Charas[1].Drag.IsHome && game.Places[2].IsVacant);
        // The photo is no place, so a drop there sends the character home.
        Carry(0, null);
        Assert.True(game.Charas[0].Drag.IsHome && game.Places[1].IsVacant);
        game.DebugMode = true;
        game.Restart();
        player.Steps(20);
        Assert.Empty(game.Places);
        game.DebugMode = false;
        game.Restart();
        player.Steps(20);
        game.PlayAllAppealAnimation();
        var glow = game.Charas[0].Node.AllBelow<Image>().First();
        Assert.Equal(0, glow.Alpha);
        Assert.True(player.WaitUntil(() => glow.Alpha > 0.9f));
        // Placing a character must put out its glow at once.
        Carry(0, 1);
        Assert.Equal(0, glow.Alpha);
        Carry(1, 2);
        player.Steps(60);
        Assert.Equal((1, 0), (player.Right, player.Wrong));
    }
}
