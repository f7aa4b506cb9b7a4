/*
 * Checks a puzzle in which sauces are dropped on groups of cells and groups that share an edge
 * must not get the same sauce. Conflicts are first asked of the rules alone, then the running game
 * is played by strokes and taps, and at last its level editor is driven through its fields.
 * Question builds the level map each test starts from. Drop and Tap make a gesture and then let
 * time pass, so their pause decides whether a splash is still running when a test looks.
 */
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Storage;
using Games.ColorfulPallete;
using Games.InGameEditor;
using Games.Kit;
using static Games.ColorfulPallete.CellBlockPattern;

namespace Brelvox.Tests.Logic;

public sealed class ColorfulPalleteTests
{
    /// <summary>Ketchup is given in the upper left; 2 lies beside it, 3 below it, and 4 touches its corner.</summary>
    private const string Four = "1_3_0,2_1_4 3_1_4,4_1_4";

    /// <summary>
    /// Cells are counted in the frame, which is eight wide: group 3 lies in the second row, hence
    /// cell 8. The side is seen from the cell that would be painted.
    /// </summary>
    [Theory]
    [InlineData("an edge with the same sauce", 2, Ketchup, "1 Left")]
    [InlineData("from below too", 3, Ketchup, "8 Up")]
    [InlineData("a corner is no edge", 4, Ketchup, "")]
    [InlineData("another sauce", 2, Wasabi, "")]
    public void Conflicts(string rule, int group, CellBlockPattern pattern, string sides)
    {
        // The rule stands on both sides of the comparison only so that a failure names its case.
        var conflicts = new ColorfulPaletteRules().Read(Question(Four)).Conflicts(new(group, pattern));
        Assert.Equal((rule, sides), (rule, string.Join(',', conflicts.Select(side => $"{side.Cell} {side.Side}"))));
    }

    [Fact]
    public void Drops_paint_and_repaint_and_a_tap_empties_but_not_what_is_given()
    {
        // Ketchup on 2 meets the given Ketchup, and group 1 is given, so neither drop nor tap
        // changes anything. Later Wasabi on 4 is refused while 2 above it is Wasabi, and taken
        // once 2 is Mayonnaise.
        using var play = new MazePlay<ColorfulPaletteController>("colorfulpalette", Question(Four));
        // Gives one digit for each used cell, here groups 1 to 4 in order. 0 is Ketchup, 3 is
        // Wasabi and 4 is an empty cell.
        string Patterns() => string.Concat(play.Game.Board.UsedCells.Select(cell => (int)play.Game.Board[cell].pattern));
        Drop(play, Ketchup, 2);
        Drop(play, Wasabi, 1);
        Tap(play, 1);
        Assert.Equal("0444", Patterns());
        Drop(play, Wasabi, 2);
        Drop(play, Wasabi, 4);
        Assert.Equal("0344", Patterns());
        Drop(play, Mayonnaise, 2);
        Drop(play, Wasabi, 4);
        Tap(play, 2);
        Assert.Equal("0443", Patterns());
    }

    [Fact]
    public void Emptying_a_group_during_the_last_splash_hands_the_buttons_back_and_lets_the_time_end()
    {
        // The third drop fills the board without a conflict, so only the tap on 2 during its
        // splash keeps it from being solved. The pauses come to 5.5 of the 6 seconds and the
        // gestures have to use up the rest, so a shorter wait may leave the clock running.
        using var play = new MazePlay<ColorfulPaletteController>("colorfulpalette", Question(Four), seconds: 6);
        Drop(play, Wasabi, 2);
        Drop(play, Wasabi, 3);
        Drop(play, Ketchup, 4, pause: 0);
        Assert.False(play.Player.OffersButtons);
        Tap(play, 2);
        Assert.True(play.Player.OffersButtons);
        Assert.Equal([2], play.Game.Board.EmptyGroups);
        play.Wait(4);
        Assert.Equal((true, 0), (play.Player.IsOver, play.Player.Right));
    }

    [Fact]
    public void A_splash_does_not_outlive_a_restart()
    {
        // The drop returns while its splash still runs. The second after the restart gives a
        // leftover splash the time to paint group 2, which would then be missing from the empty
        // groups.
        using var play = new MazePlay<ColorfulPaletteController>("colorfulpalette", Question(Four));
        Drop(play, Wasabi, 2, pause: 0);
        play.Game.Restart();
        play.Wait(1);
        Assert.Equal([2, 3, 4], play.Game.Board.EmptyGroups);
    }

    [Fact]
    public void The_editor_writes_a_level_that_can_be_tried_at_once()
    {
        // The flag goes up before the game is built, since the editor panel is read from the game
        // right after.
        InGameLevelEditor.IsEditorRun = true;
        using var play = new MazePlay<ColorfulPaletteController>("colorfulpalette", Question(Four));
        var panel = play.Game.inGameLevelEditor;
        Assert.StartsWith(
            """{"sortingnum":0,"id":0,"name":"","level":1,"subtitle":"","is_hint":false,"is_touch_hint":false,"gridSizeX":2,"gridSizeY":2,"cellSize":200,"pattern_choices":[true,true,true,true],"cells":["0_1_4","0_1_4","0_0_4",""",
            panel.GetInputFieldValue("JsonValue")
        );
        // Shifts the list by 150 just for the tap and puts it back, so that later taps meet the
        // other fields where they were.
        void ReadFromJson()
        {
            var list = panel.Node.GetBelow<ScrollView>()!.Content!;
            var top = list.Y;
            list.Y += 150;
            Hand.Tap("Read from Json");
            list.Y = top;
        }
        // Sets the id first, as the taps on the cells use it. A cell named twice is tapped twice.
        void Paint(string group, params int[] cells)
        {
            Hand.Write("Group Id", group);
            foreach (var cell in cells)
                Hand.Tap($"cell {cell}");
        }
        // Ids are kept within 1 and 99: 150 is written as 99 and 0 as 1.
        Paint("150", 0, 0);
        Hand.Tap("Paint");
        Paint("0", 1, 8, 9);
        var written = panel.GetInputFieldValue("JsonValue");
        Assert.Equal(
            "99_3_1 1_1_4 1_1_4 1_1_4",
            string.Join(' ', Json.TryParseMap(written)!.Texts("cells").Where(cell => cell != "0_0_4"))
        );

        // Switches the last two sauces off. Once this is read, the three cells of group 1 are the
        // only ones to fill, so a single drop of Ketchup solves the level.
        panel.SetInputFieldValue("JsonValue", written.Replace("[true,true,true,true]", "[true,true,false,false]"));
        ReadFromJson();
        Assert.False(panel.GetToggleValue("Wasabi"));
        Drop(play, Ketchup, 1, pause: 2);
        Assert.Equal(1, play.Player.Right);

        // A width of 9 is cut to 8, and the cell size falls from 200 to 80.
        Hand.Write("Grid X", "9");
        Hand.Tap("Paint");
        Assert.Equal(
            ("8", 80),
            (panel.GetInputFieldValue("Grid X"), Json.TryParseMap(panel.GetInputFieldValue("JsonValue"))!.Int("cellSize"))
        );
        // Broken text has to end in a reported error, which Forgive then finds under this message.
        panel.SetInputFieldValue("JsonValue", "{");
        ReadFromJson();
        Assert.True(play.Player.Forgive("Error parsing json"));
    }

    /// <summary>
    /// Carries a sauce from its place on the table to a group, named by its number and not by a
    /// cell. With a pause of 0 the splash has not ended on return.
    /// </summary>
    private static void Drop(MazePlay<ColorfulPaletteController> play, CellBlockPattern pattern, int group, float pause = 0.5f)
    {
        play.Player.Make(Gesture.Stroke(0.2f, play.Game.Table.PlaceOf(pattern), play.Game.Table[group].Place));
        play.Wait(pause);
    }

    private static void Tap(MazePlay<ColorfulPaletteController> play, int group)
    {
        play.Player.Make(Gesture.Tap(play.Game.Table[group].Place));
        play.Wait(0.5f);
    }

    /// <summary>
    /// Rows are parted by spaces and cells by commas. The codes go into the upper left of the
    /// larger frame and the other cells get "0_0_4", so Four fills frame cells 0, 1, 8 and 9. The
    /// choices mix booleans and numbers, so both forms get read.
    /// </summary>
    private static JsonMap Question(string rows)
    {
        var codes = CellCodes.ByCommas(rows.Split(' '));
        var frame = LevelData.Frame;
        return new()
        {
            ["gridSizeX"] = codes.Grid.Columns,
            ["gridSizeY"] = codes.Grid.Rows,
            ["pattern_choices"] = new List<object?> { true, 1L, 0L, true },
            ["cells"] = frame
                .Cells.Select(cell => codes.Grid.At(frame.Column(cell), frame.Row(cell)) is { } used ? codes[used] : "0_0_4")
                .ToList<object?>(),
        };
    }
}
