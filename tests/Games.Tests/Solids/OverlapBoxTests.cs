/*
 * Checks a game in which two faces of a net must be found that land on the same side when it is
 * folded. Solutions and taps name a cell as column,row from 0, while the hint and base keys count
 * from 1 with the row first. OverlapNet does the reading, and the played tests tap through the
 * gestures that the game's own Show gives.
 */
using Brelvox.Engine.Storage;
using DataController;
using Games.Nets;
using Games.OverlapBox;

namespace Brelvox.Tests.Solids;

public class OverlapBoxTests
{
    /// <summary>
    /// A cross with an extra face in its row: the two ends, 0,1 and 4,1, meet opposite the base.
    /// </summary>
    private const string Row = """ "field": ["..S..", "CSBSC", "..S.."] """;

    /// <summary>
    /// Row 2, column 5 is the face 4,1, so with that hint just 0,1 is left to tap. A hint on the
    /// base at row 2, column 3 changes nothing.
    /// </summary>
    [Theory]
    [InlineData(Row, "0,1 4,1")]
    [InlineData(Row + """, "hintI": 2, "hintJ": 5""", "0,1")]
    [InlineData(Row + """, "hintI": 2, "hintJ": 3""", "0,1 4,1")]
    [InlineData(""" "field": ["C.C.", "SBSS", ".S.."] """, "0,0 2,0")]
    [InlineData(""" "field": ["..B..", "SSBSS", "..S.."] """, "0,1 4,1")]
    [InlineData(""" "field": ["..S..", "TTTTT", "..S.."], "baseI": 2, "baseJ": 3 """, "0,1 4,1")]
    [InlineData(""" "field": ["CSBSC"], "numFaces": 4 """, "0,0 4,0")]
    [InlineData(""" "field": ["SSBSS"], "numFaces": 4 """, "none")]
    public void Finds_the_faces_that_coincide(string keys, string taps) =>
        Assert.Equal(taps, HandMade.Solution("overlapbox", $"{{{keys}}}"));

    [Theory]
    [InlineData(""" "field": ["BS", "SS"] """)]
    [InlineData(""" "field": ["BSS", "SSS"], "numFaces": 8 """)]
    [InlineData(""" "field": ["BS", "S"] """)]
    [InlineData(""" "field": ["SS"] """)]
    public void Says_what_cannot_be_read(string keys) =>
        Assert.Throws<FormatException>(() => new OverlapNet(Json.TryParseMap($"{{{keys}}}")!));

    [Fact]
    public void A_second_tap_takes_a_face_back_and_the_base_takes_none()
    {
        using var play = new SolidPlay<OverlapBoxController>("overlapbox", Row);
        // The second tap on 1,1 frees it again and 2,1 is the base, so 0,1 alone is selected and
        // the game still waits for its partner.
        Tap(play, "1,1 2,1 1,1 0,1");
        Assert.True(play.Game.IsReady);
        Tap(play, "4,1");
        play.WaitForAnswer();
        Assert.Equal("Correct", play.Answers.Single());
    }

    [Theory]
    [InlineData(Stage.normal)]
    [InlineData(Stage.dungeon)]
    public void After_a_wrong_pair_the_net_lies_flat_with_its_hint_selected(Stage stage)
    {
        using var play = new SolidPlay<OverlapBoxController>("overlapbox", Row + """, "hintI": 2, "hintJ": 1""", stage: stage);
        Tap(play, "0,1 3,1");
        Assert.False(play.Game.IsReady);
        Assert.True(play.Player.WaitUntil(() => play.Game.IsReady));
        // A wrong pair is folded and laid out again without being handed in.
        Assert.Empty(play.Answers);
        Assert.All(play.Game.Node.AllBelow<HingedFace>(), face => Assert.True(face.Fold == 0 && face.Paper.IsActive));
        // The hint is 0,1 and is selected by now, so this one tap completes the pair.
        Tap(play, "4,1");
        play.WaitForAnswer();
    }

    private static void Tap(SolidPlay<OverlapBoxController> play, string cells)
    {
        play.Wait(0.1f);
        // Single demands that one cell needs just one gesture.
        foreach (var cell in cells.Split(' '))
            play.Make(play.Game.Show(cell).Single());
    }
}
