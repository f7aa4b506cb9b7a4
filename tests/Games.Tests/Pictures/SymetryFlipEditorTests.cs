/*
 * Fills in the level editor's fields, taps its reset button and reads the JSON or the complaint it
 * writes. The constructor starts a play in editor mode before each case, and the static
 * IsEditorRun has to be set before the play is made. The first test then plays the written
 * question in a second play with the mode switched off.
 */
using Brelvox.Engine.Storage;
using Games.InGameEditor;
using Games.SymetryFlip;

namespace Brelvox.Tests.Pictures;

public sealed class SymetryFlipEditorTests : IDisposable
{
    private const string Keys = """
        "recipe": {"start": 0, "correctIndex": [0], "figure": ["ff", "f."], "target": ["ff", "ff"]}
        """;

    /// <summary>
    /// Not readonly, because the first test puts a second play here; Dispose then ends whichever
    /// play is the current one.
    /// </summary>
    private SolidPlay<SymetryFlipController> play;

    public SymetryFlipEditorTests()
    {
        InGameLevelEditor.IsEditorRun = true;
        play = new("symetryflip", Keys);
    }

    /// <summary>
    /// Looked up at each use, so it belongs to the play that is current at that moment.
    /// </summary>
    private InGameLevelEditor Panel => play.Game.inGameLevelEditor;

    public void Dispose() => play.Dispose();

    [Fact]
    public void A_reset_takes_name_and_figures_puts_the_pole_upright_and_gives_a_question_that_can_be_played()
    {
        Panel.SetInputFieldValue("QuestionName", "roof");
        Panel.SetInputFieldValue("CorrectIndex", "2");
        Panel.SetInputFieldValue("Figure", ".c ff");
        Panel.SetInputFieldValue("Target", "6c ff");
        // The reset turns the fields into the question: the spaces in a figure part its rows, and
        // the single flip 2 also becomes the start, so the pole already stands right.
        Hand.Tap("ResetSettingTemplate");
        var written = Panel.GetInputFieldValue("JsonValue");
        var question = Json.TryParseMap(written)!;
        Assert.Equal("roof", question.Text("name"));
        Assert.Equal(
            """{"start":2,"correctIndex":[2],"figure":[".c","ff"],"target":["6c","ff"]}""",
            Json.Write(question["recipe"])
        );

        play.Dispose();
        InGameLevelEditor.IsEditorRun = false;
        // SolidPlay takes the keys without the outer braces, so the first and last characters are
        // cut off.
        play = new("symetryflip", written[1..^1]);
        play.Player.Solve();
        play.WaitForAnswer();
        Assert.Equal(["Correct"], play.Answers);
    }

    /// <summary>
    /// The complaint appears in the same field that otherwise holds the question.
    /// </summary>
    [Theory]
    [InlineData("Figure", "fff ff", "A figure is a square")]
    [InlineData("CorrectIndex", "x", "no position")]
    [InlineData("CorrectIndex", "", "one or two flips")]
    public void What_cannot_be_read_is_told(string field, string text, string told)
    {
        Panel.SetInputFieldValue(field, text);
        Hand.Tap("ResetSettingTemplate");
        Assert.Contains(told, Panel.GetInputFieldValue("JsonValue"));
    }
}
