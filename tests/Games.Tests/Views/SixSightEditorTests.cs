/*
 * Checks the level editor that runs inside the six-sight game: a question is read from JSON,
 * changed by taps and drop-downs, and written back into the same text field. The constructor turns
 * the editor on before it makes the play, and the tests then work through Panel, Written and Read.
 * One test swaps the play for an ordinary one to prove that the written question can be played.
 */
using Brelvox.Engine.Storage;
using Games.InGameEditor;
using Games.Kit;
using Games.SixSight;

namespace Brelvox.Tests.Views;

public sealed class SixSightEditorTests : IDisposable
{
    /// <summary>
    /// Three cubes as triples of numbers; the third grid is left wrong on purpose for the first
    /// test to mend.
    /// </summary>
    private const string Keys = """
        "level": 3, "cubes": [0,0,0, 0,1,1, 0,0,1], "camera_index": 2, "answer_index": 2,
        "answer_grid1": [0,0,1,1], "answer_grid2": [0,1,1,1], "answer_grid3": [0,0,1,0]
        """;

    /// <summary>
    /// Not readonly, because a test replaces it; Dispose then ends whichever play is current.
    /// </summary>
    private SolidPlay<SixSightController> play;

    public SixSightEditorTests()
    {
        // The flag is static and must be set before the play is made.
        InGameLevelEditor.IsEditorRun = true;
        play = new("sixsight", Keys);
    }

    /// <summary>
    /// Looked up anew each time, so it follows the current play.
    /// </summary>
    private InGameLevelEditor Panel => play.Game.inGameLevelEditor;

    private string Written => Panel.GetInputFieldValue("JsonValue");

    public void Dispose() => play.Dispose();

    [Fact]
    public void A_question_is_read_in_mended_by_taps_and_can_then_be_played()
    {
        Read($$"""{"name": "six0042b7", {{Keys}}}""");
        // The number is cut out of the name, the answer is shown counting from 1, and nine numbers
        // make three cubes.
        Assert.Equal(
            ("0042", "Level 3", "正解 3", "画面左", 3),
            (
                Panel.GetInputFieldValue("QuestionNo"),
                Panel.GetDropDownValue("LevelValue"),
                Panel.GetDropDownValue("AnswerIndex"),
                Panel.GetDropDownValue("CameraIndex"),
                Panel.GetArrayPositionsValue("PositionValues")!.Length
            )
        );
        var tiles = play.Game.Screen.Cards!.Child("answer_grid3")!.Child("tiles")!.Children;
        // A tap flips a tile, so 0, 0, 1, 0 becomes 1, 0, 1, 1; tile 1 is tapped twice and ends
        // empty.
        foreach (var tile in (int[])[0, 1, 3, 1])
            play.Make(Gesture.Tap(tiles[tile].CanvasCentre));
        var written = Written;
        Assert.Equal([1, 0, 1, 1], Json.TryParseMap(written)!.Ints("answer_grid3"));
        Assert.Empty(new SixSightRules().Check(Json.TryParseMap(written)!));
        Assert.Empty(play.Answers);

        play.Dispose();
        InGameLevelEditor.IsEditorRun = false;
        // SolidPlay takes the keys without the outer braces, which the range cuts off.
        play = new("sixsight", written[1..^1]);
        play.Make(play.Game.Cards.Tap(2));
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    [Theory]
    [InlineData("no json")]
    [InlineData("""{"cubes": [1, 2]}""")]
    public void A_text_that_is_no_question_loses_nothing(string text)
    {
        Read($"{{{Keys}}}");
        var before = Written;
        Read(text);
        Assert.Equal(text, Written);
        // Moving the answer away and back makes the panel write its question again. The result
        // equals the earlier text only if the failed read left that question alone.
        Panel.SetDropDownValue("AnswerIndex", 0);
        Panel.SetDropDownValue("AnswerIndex", 2);
        Assert.Equal(before, Written);
    }

    [Fact]
    public void Reset_clears_cubes_and_tiles()
    {
        Read($"{{{Keys}}}");
        Hand.Tap("Reset");
        var level = LevelData.Read(Json.TryParseMap(Written)!);
        Assert.Null(level.Figure);
        Assert.All(level.Grids, grid => Assert.Empty(grid.Filled.Cells));
    }

    private void Read(string json)
    {
        Panel.SetInputFieldValue("JsonValue", json);
        Hand.Tap("Read From Json");
    }
}
