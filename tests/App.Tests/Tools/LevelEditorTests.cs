/*
 * Exercises InGameLevelEditor on a new screen: when its panel shows, how keys name controls, what
 * folding does and what the position, pair and vector editors report. The constructor sets the
 * static IsEditorRun before Create. Tests then add controls under a key, let a step lay them out
 * and tap or type through Hand. Callbacks write into told, so its entries show which edits were
 * reported, how often and in what order.
 */
using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;
using Brelvox.UI;
using Games.InGameEditor;

namespace Brelvox.Tests;

public sealed class LevelEditorTests
{
    private readonly List<string> told = [];
    private readonly InGameLevelEditor editor;

    public LevelEditorTests()
    {
        InGameLevelEditor.IsEditorRun = true;
        editor = InGameLevelEditor.Create(Make.Cover(Hand.NewScreen(), "game"));
    }

    [Theory, InlineData(true, true, true), InlineData(true, false, false), InlineData(false, true, false)]
    public void It_shows_only_when_live_in_an_editor_run_but_keeps_its_controls_in_any_case(bool isRun, bool isLive, bool shows)
    {
        InGameLevelEditor.IsEditorRun = isRun;
        editor.SetLiveEditing(isLive);
        editor.Init();
        editor.AddButton("go", "Go", () => { });
        editor.SetButtonLabel("go", "Stop");
        editor.AddToggle("on", "On", true, EditorParts.Line, _ => told.Add("changed"));
        Hand.Step();
        // Only the row with both flags true puts the button within reach, yet the toggle gives its
        // value in each row, so game code can read it without asking whether the panel shows.
        Assert.Equal((shows, shows, true), (editor.IsLiveEditing(), Hand.CanTouch("Stop"), editor.GetToggleValue("on")));
        // The starting value of a toggle is not reported as a change.
        Assert.Empty(told);
    }

    [Fact]
    public void A_key_names_one_control_of_one_kind_until_that_is_deleted()
    {
        editor.AddInputField("k", "", ContentType.DecimalNumber, LineType.SingleLine, EditorParts.Line, told.Add);
        // The key already belongs to the input field, so no toggle is made: the lookup below
        // returns false although this one would start as true.
        editor.AddToggle("k", "", true, EditorParts.Line, _ => { });
        Hand.Step();
        Hand.Write("k", "-1.5.x0");
        // The second point and the letter are dropped while typing, and the callback hears the
        // finished text once.
        Assert.Equal(["-1.50"], told);
        using var log = new HeardLog();
        Assert.False(editor.GetToggleValue("k"));
        Assert.Equal("", editor.GetDropDownValue("k"));
        Assert.Null(editor.GetArrayPositionsFloatValue("k"));
        Assert.Equal(Vector3.Zero, editor.GetVector3EditorValue("k"));
        // Adds no line to the log, unlike the lookups above. The first deletion succeeds silently
        // too, and only the second is logged.
        editor.SetButtonLabel("k", "no button");
        editor.DeleteExistingUIObject("k");
        editor.DeleteExistingUIObject("k");
        editor.AddToggle("k", "", true, EditorParts.Line, _ => { });
        Assert.Equal((true, ""), (editor.GetToggleValue("k"), editor.GetInputFieldValue("k")));
        Assert.Equal(
            [
                "toggle with key: k not found!",
                "drop down with key: k not found!",
                "object array positions with key: k not found!",
                "vector3 editor with key: k not found!",
                "UI Object with with key: k not found! cannot delete object!",
                "input field with key: k not found!",
            ],
            log.Lines
        );
    }

    [Fact]
    public void The_game_is_never_under_the_open_panel_and_a_folded_or_hidden_panel_takes_no_taps()
    {
        var corner = Make.Button(editor.Node.Parent!, "blue", "corner", new Vector2(100), new Vector2(800, -400), null).Node;
        editor.AddButton("go", "Go", () => { });
        Hand.Step();
        Assert.True(Hand.CanTouch("corner") && Hand.CanTouch("go"));
        Hand.Tap("minimize");
        // Folding takes the panel's button out of reach but leaves the game's button in its place
        // at (800, -400).
        Assert.Equal((new Vector2(800, -400), true, false), (corner.CanvasCentre, Hand.CanTouch("corner"), Hand.CanTouch("go")));
        Hand.Tap("minimize");
        Assert.True(Hand.CanTouch("go"));
        editor.SetEditorCanvasVisible(false);
        Assert.False(Hand.CanTouch("go") || Hand.CanTouch("minimize"));
    }

    /// <summary>
    /// Rows are numbered from the bottom, and up moves a row toward the higher number: row 1 of 1 2
    /// 3 moved up gives 2 1 3. Numbers belong to places, so after a deletion they close up to 2 1.
    /// At either end the list stays as it is but is still reported once.
    /// </summary>
    [Theory]
    [InlineData(2, "delete", "1 3", "2 1")]
    [InlineData(1, "up", "2 1 3", "3 2 1")]
    [InlineData(3, "down", "1 3 2", "3 2 1")]
    [InlineData(3, "up", "1 2 3", "3 2 1")]
    [InlineData(1, "down", "1 2 3", "3 2 1")]
    public void The_buttons_of_a_row_tell_the_whole_list(int number, string button, string xs, string numbersFromTop)
    {
        editor.AddArrayPositionEditor(
            "list",
            ContentType.IntegerNumber,
            all => told.Add(string.Join(' ', all.Select(one => one.X)))
        );
        // Three numbers make one position, so these nine give three rows with X of 1, 2 and 3.
        editor.AddPositionsToExistingPositionEditor("list", (int[])[1, 0, 0, 2, 0, 0, 3, 0, 0]);
        Hand.Step();
        // Rows lists the top row first, so counting from the end turns number 1 into the lowest
        // row.
        Hand.TapAt(Rows()[^number].Node.Find(button)!.CanvasCentre);
        Hand.Pass();
        Assert.Equal([xs], told);
        Assert.Equal(numbersFromTop, string.Join(' ', Rows().Select(row => row.Node.GetBelow<Label>()!.Text)));
    }

    [Fact]
    public void Numbers_are_read_back_as_they_are_shown_and_Tab_leads_to_the_next_one()
    {
        editor.AddArrayPositionEditor("list", ContentType.IntegerNumber, all => told.Add(string.Concat(all)));
        editor.AddPositionsToExistingPositionEditor("list", [1234.5f, 2, 3]);
        Hand.Step();
        var x = editor.Node.GetBelow<TextField>()!;
        Assert.Equal("1,234.50000", x.Text);
        Hand.Tap("x");
        // The first Tab leaves x unchanged and reports 1234.5, read back through its comma.
        // "seven" then makes y 0 on the next Tab, and "NaN" makes z 0 on Enter, which gives three
        // reports.
        foreach (var text in (string[])["seven", "NaN"])
        {
            Hand.Strike(Key.Tab);
            World.Current.Input.Typed(text);
        }
        Hand.Strike(Key.Enter);
        Assert.Equal(["<1234.5, 2, 3>", "<1234.5, 0, 3>", "<1234.5, 0, 0>"], told);
        Rows()[0].SetInputFields(Rows()[0].GetPosition());
        // Writing the position back drops the comma and the trailing zeros but keeps the value.
        Assert.Equal("1234.5", x.Text);

        told.Clear();
        // A field that is removed while it has the focus must not report an edit as it goes.
        x.Focus();
        editor.ResetArrayPositionsValue("list", shouldUpdate: false);
        Hand.Pass();
        Assert.Empty(told);
        Hand.Tap("+ list");
        editor.ResetArrayPositionsValue("list", shouldUpdate: true);
        // The added row reports <0, 0, 0>, and the reset with an update reports the empty list,
        // which joins to an empty text.
        Assert.Equal(["<0, 0, 0>", ""], told);
    }

    [Fact]
    public void A_new_pair_starts_with_the_position_before_it_as_its_target_too()
    {
        editor.AddArrayPositionPairEditor("pairs", ContentType.IntegerNumber, all => told.Add(string.Concat(all)));
        editor.AddPositionsToExistingPositionPairEditor("pairs", [1, 2, 3, 4, 5, 6]);
        Hand.Step();
        Hand.Tap("+ pairs");
        // Six numbers make one pair. The new one repeats the position 1, 2, 3 for both halves and
        // does not take over the old target 4, 5, 6.
        Assert.Equal(["<1, 2, 3><4, 5, 6><1, 2, 3><1, 2, 3>"], told);
    }

    [Fact]
    public void A_vector_tells_when_one_of_its_numbers_was_edited()
    {
        editor.AddVector3Editor("camera", () => told.Add($"{editor.GetVector3EditorValue("camera")}"));
        editor.SetVector3EditorValue("camera", new Vector3(1.5f, 2, -3));
        Hand.Step();
        Hand.Write("y", "high");
        // Text that is no number sets only its own part to 0; X and Z keep their values.
        Assert.Equal(["<1.5, 0, -3>"], told);
    }

    /// <summary>
    /// Y grows upward, so descending order lists the top row first. Asked anew each time, because
    /// taps move and remove rows.
    /// </summary>
    private List<PositionEditor> Rows() => [.. editor.Node.AllBelow<PositionEditor>().OrderByDescending(row => row.Node.Y)];
}
