/*
 * Works the flat line game's level editor with taps, typing and drop-downs, and compares the JSON
 * it writes. The constructor raises the editor flag before it opens the play, and each test reads
 * the result through Written. The last test then lowers the flag and hands the written question to
 * an ordinary player, to prove that editor and game understand the same format.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Questions.Play;
using DataController;
using Games.InGameEditor;
using Games.Pittan;

namespace Brelvox.Tests.Lines;

public sealed class PittanEditorTests : IDisposable
{
    /// <summary>
    /// Compared as exact text, so the order of keys and the way numbers are written matter too.
    /// </summary>
    private const string Blank = """
        {"sortingnum":0,"id":0,"name":"","level":0,"subtitle":"","is_hint":false,"is_touch_hint":false,"preview_rotation":0,"is_preview_centered":false,"line":[]}
        """;

    private readonly DotPlay play;

    public PittanEditorTests()
    {
        InGameLevelEditor.IsEditorRun = true;
        play = new DotPlay("pittan", """ "line": [4,4,5,4,0] """, seconds: 2);
    }

    private string Written => ((PittanController)play.Game).inGameLevelEditor.GetInputFieldValue("JsonValue");

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Five numbers make a line: two ends and a state. Taps lead from none to 0, to 1 and back to
    /// none. The opening question's own line never shows up, strokes draw nothing, and lines are
    /// written sorted, not as tapped. The wait of 3 outlasts the play's two seconds without ending
    /// it.
    /// </summary>
    [Theory]
    [InlineData("tap 0.5,0", "0,0,1,0,0")]
    [InlineData("tap 0.5,0; tap 0.5,0", "0,0,1,0,1")]
    [InlineData("tap 0.5,0; tap 0.5,0; tap 0.5,0", "")]
    [InlineData("tap 5,4.5; tap 1,0.5; tap 1.5,0", "1,0,2,0,0,1,0,1,1,0,5,4,5,5,0")]
    [InlineData("stroke 0,0 3,0", "")]
    [InlineData("tap 0.5,0; restart; wait 3; tap 1.5,0", "1,0,2,0,0")]
    public void Taps_step_a_line_through_its_states_and_nothing_ends_the_play(string steps, string line)
    {
        play.Do(steps);
        Assert.Equal(line, string.Join(',', Json.TryParseMap(Written)!.Ints("line")));
        Assert.False(play.IsWon || play.Player.IsOver);
    }

    [Fact]
    public void What_the_editor_writes_is_a_question_that_can_be_played()
    {
        Hand.Write("LevelValue", "250");
        Hand.Tap("RotationValue");
        Hand.Tap("90");
        Hand.Tap("CenterValue");
        Hand.Tap("QuestionNo");
        World.Current.Input.Typed("0042");
        // The first tap also ends the typing.
        play.Do("tap 0.5,0; tap 0.5,0; tap 1.5,0");
        var question = Json.TryParseMap(Written)!;
        // Level 250 comes out as sortingnum 99, while the typed 0042 keeps its zeros in the name.
        Assert.Equal(
            ("pittan0042", 99, 90, true, "0,0,1,0,1,1,0,2,0,0"),
            (
                question.Text("name"),
                question.Int("sortingnum"),
                question.Int("preview_rotation"),
                question.Flag("is_preview_centered"),
                string.Join(',', question.Ints("line"))
            )
        );
        Assert.Equal(90, ((PittanController)play.Game).Preview.Node.Angle);

        Hand.Tap("Reset");
        Assert.Equal(Blank, Written);

        // The question was parsed before the reset, so it is still whole. The flag must be down
        // before the new player is made, or the editor would open again.
        InGameLevelEditor.IsEditorRun = false;
        var child = new TestPlayer("pittan", [question], Stage.normal);
        child.Solve();
        child.Steps(30);
        child.End();
        Assert.Empty(child.Faults);
        Assert.Equal(1, child.Right);
        Assert.False(Hand.Sees("minimize"));
    }
}
