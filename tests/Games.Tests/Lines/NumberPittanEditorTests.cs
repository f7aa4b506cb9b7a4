/*
 * Works the in-game level editor through its own controls and checks the question that it writes
 * as JSON. The constructor switches the static editor flag on before it makes the play, so the
 * game opens with the panel. Do carries out a script of taps, buttons and fields, with InView
 * scrolling the list to each control, and Written parses the JSON field afresh. Two tests go
 * further: one plays the finished question, the other loads a shipped one.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Brelvox.Questions;
using Brelvox.Questions.Play;
using DataController;
using Games.InGameEditor;
using Games.NumberPittan;

namespace Brelvox.Tests.Lines;

public sealed class NumberPittanEditorTests : IDisposable
{
    /// <summary>
    /// A box is written as triples of x, y and flag. The first is a place, and the rest are steps
    /// from the corner before: "1,0,0" goes one to the right, along a wall that isn't given.
    /// </summary>
    private const string Square = "0,0; 1,0; 1,1; 0,1; 0,0",
        SquareLine = "0,0,1,1,0,0,0,1,0,-1,0,0,0,-1,0",
        TwoSquares = $"{Square}; New Box; 1,0; 2,0; 2,1; 1,1; 1,0";

    private readonly DotPlay play;

    public NumberPittanEditorTests()
    {
        InGameLevelEditor.IsEditorRun = true;
        play = new DotPlay("numberpittan", """ "framescale": [6,6] """);
    }

    private InGameLevelEditor Panel => ((NumberPittanKaizenController)play.Game).inGameLevelEditor;

    private JsonMap Written => Json.TryParseMap(Panel.GetInputFieldValue("JsonValue"))!;

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Taps that are no neighbours of the last corner add nothing, and a box left open is dropped
    /// by New Box. A tap on the middle of a wall flips its flag, so two taps cancel out. The wall
    /// at 1,0.5 belongs to both squares and is flagged in both. An X opens a new pair whose Y stays
    /// -1 until it is given.
    /// </summary>
    [Theory]
    [InlineData($"{Square}; 3,3", "line", SquareLine)]
    [InlineData("0,0; 2,2; 2,1; 1,0", "line", "0,0,1,1,0,0")]
    [InlineData("0,0; 1,0; New Box; 3,3", "line", "3,3,1")]
    [InlineData($"{Square}; 0.5,0; 0.5,0", "line", SquareLine)]
    [InlineData($"{TwoSquares}; 1,0.5", "line", "0,0,1,1,0,0,0,1,1,-1,0,0,0,-1,0,1,0,1,1,0,0,0,1,0,-1,0,0,0,-1,1")]
    [InlineData($"{TwoSquares}; 0.5,0", "line", "0,0,1,1,0,1,0,1,0,-1,0,0,0,-1,0,1,0,1,1,0,0,0,1,0,-1,0,0,0,-1,0")]
    [InlineData("Pick Frames; 0.5,0.5; 0.5,0.5; Pick Frames; Pick Frames; 2.5,1.5", "glowFrames", "0,0,-1,2,1")]
    [InlineData("Frame X Coordinate=1; Frame Y Coordinate=2; Frame X Coordinate=-1; Frame X Coordinate=0", "numpos", "1,2,0,-1")]
    [InlineData("Panel Number=4; Panel Number=500; Panel Number=2", "panelNums", "4,100,2")]
    [InlineData("Frame X Coordinate=1; Panel Number=4; Reset Numpos/Panels", "numpos", "-1,-1")]
    [InlineData("size 8; 6,6", "line", "6,6,1")]
    [InlineData("size 8; 6,6; Reset", "framescale", "3,3")]
    public void Each_step_is_written_as_a_question_that_loads(string steps, string key, string values)
    {
        Do(steps);
        Assert.Equal(values, string.Join(',', Written.Ints(key)));
        // Editing must not count as answering, even when a step completes a box.
        Assert.Equal(0, play.Player.Right);
    }

    [Fact]
    public void A_board_too_small_for_the_box_is_refused()
    {
        Do("3,3; size 0");
        Assert.Equal([3, 3], Written.Ints("framescale"));
        Assert.True(play.Player.Forgive("The outline leaves the board"));
    }

    [Fact]
    public void Two_boxes_made_by_hand_can_be_played()
    {
        // The squares share a wall, the upper wall of the left one is given, and their frames glow
        // in separate groups. Each frame then gets a number 1, since each box holds one frame.
        Do($"QuestionNo=0007; {TwoSquares}; 0.5,0; Pick Frames; 0.5,0.5; Pick Frames; 1.5,0.5");
        Do(
            "Frame X Coordinate=0; Frame Y Coordinate=0; Panel Number=1; Frame X Coordinate=1; Frame Y Coordinate=0; Panel Number=1"
        );
        // Kept in a local, because the property reads and parses the panel's field again at each
        // use.
        var question = Written;
        Assert.Equal("numberpittankaizen0007", question.Text("name"));
        Assert.Empty(new NumberPittanRules().Check(question));

        // The flag must be off before the player is made, so that the question opens as a normal
        // play and not in the editor.
        InGameLevelEditor.IsEditorRun = false;
        var child = new TestPlayer("numberpittan", [question], Stage.normal);
        child.Solve();
        child.Steps(30);
        child.End();
        Assert.Equal(1, child.Right);
    }

    [Fact]
    public void A_shipped_question_is_read_whole_and_survives_a_tap()
    {
        var rules = new NumberPittanRules();
        var shipped = Json.TryParseMap(File.ReadAllText(Project.QuestionsOf(rules)))!.Maps("questions").Last();
        Panel.SetInputFieldValue("JsonValue", Json.Write(shipped));
        // The tap falls in the middle of a frame, neither on a corner nor on a wall, and Pick
        // Frames has not been pressed. It must therefore leave the loaded question as it was.
        Do("Read From Json; 0.5,0.5");
        Assert.Equal((shipped.Text("name"), rules.Form(shipped)), (Written.Text("name"), rules.Form(Written)));
        Assert.Equal(shipped.Ints("glowFrames"), Written.Ints("glowFrames"));
    }

    /// <summary>A place is tapped, a button pressed, a field=value written, or a size chosen.</summary>
    private void Do(string steps)
    {
        foreach (var step in steps.Split("; "))
        {
            // The order of these tests decides what a step means: a leading digit makes it a tap,
            // so no control's name may begin with one. "Frame X Coordinate=1" has spaces too, but
            // more than two parts, and so falls through to the field.
            if (char.IsDigit(step[0]))
                play.Do($"tap {step}");
            else if (step.Split(' ') is ["size", var index])
                Panel.SetDropDownValue("CanvasValue", int.Parse(index));
            else if (step.Split('=') is [var field, var value])
                Hand.Write(InView(field), value);
            else
                Hand.Tap(InView(step));
            // The constructor throws on a question that cannot be read, so a bad state fails at
            // the step that wrote it, even if a later step would mend it.
            _ = new LevelData(Written);
        }
    }

    private string InView(string control)
    {
        var list = Panel.Node.GetBelow<ScrollView>()!.Content!;
        // Shifts the list by the gap between the control and the list's parent, which brings the
        // control level with that parent and into reach. Single throws if no child, or more than
        // one, has the name.
        list.Y += list.Parent!.WorldPosition.Y - list.Children.Single(child => child.Name == control).WorldPosition.Y;
        Hand.Pass(1);
        return control;
    }
}
