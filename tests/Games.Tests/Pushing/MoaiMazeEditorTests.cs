/*
 * Checks the level editor of the statue maze by painting with strokes on the field and reading the
 * maze that the panel writes. xUnit builds the class anew for each case, so every case starts from
 * the same game, which Dispose closes. Paint and ReCreate set the panel and act, and Written gives
 * the result as rows joined by spaces. The maze being played and the maze as written are separate:
 * pushing a statue changes only the first.
 */
using System.Numerics;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.InGameEditor;
using Games.Kit;
using Games.MoaiMaze;

namespace Brelvox.Tests.Pushing;

public sealed class MoaiMazeEditorTests : IDisposable
{
    /// <summary>
    /// These are the positions of the brushes in the "Paint" list, which Paint passes on as they
    /// are.
    /// </summary>
    private const int Moai = 0,
        Wall = 1,
        Start = 2,
        Goal = 3;

    private readonly MazePlay<MoaiMazeController> play;

    public MoaiMazeEditorTests()
    {
        // Set before the game is built, so that it starts as an editor run.
        InGameLevelEditor.IsEditorRun = true;
        play = new("moaimaze", """["s,o,.,.", "._,.,g,.", ".,.,.,o"]""");
    }

    private InGameLevelEditor Panel => play.Game.EditorSet;

    /// <summary>
    /// Until an edit has been accepted the field holds no map that can be read, which gives
    /// "unchanged". After that a refused edit would leave the earlier maze here.
    /// </summary>
    private string Written =>
        Json.TryParseMap(Panel.GetInputFieldValue("JsonValue")) is { } map ? string.Join(' ', map.Texts("maze")) : "unchanged";

    public void Dispose() => play.Dispose();

    /// <summary>
    /// A stroke paints what it can and passes over the rest: statues drawn along row 1 skip the
    /// goal, and deleting along row 0 leaves the start. Walls lie on halves, so x 1.5 is the side
    /// between columns 1 and 2.
    /// </summary>
    [Theory]
    [InlineData(Moai, false, 0, 1, 3, 1, "s,o,.,. _o,o,g,o .,.,.,o")]
    [InlineData(Moai, true, 0, 0, 3, 0, "s,.,.,. ._,.,g,. .,.,.,o")]
    [InlineData(Wall, false, 1.5f, 0, 1.5f, 1, "s,o|,.,. ._,|,g,. .,.,.,o")]
    [InlineData(Wall, true, 0, 1.5f, 2, 1.5f, "s,o,.,. .,.,g,. .,.,.,o")]
    [InlineData(Start, false, 3, 0, 3, 0, ".,o,.,s ._,.,g,. .,.,.,o")]
    [InlineData(Goal, false, 0, 1, 0, 1, "s,o,.,. _g,.,.,. .,.,.,o")]
    [InlineData(Goal, false, 0, 0, 1, 0, "unchanged")]
    public void A_stroke_paints_free_cells_and_sides(int paint, bool deletes, float x, float y, float toX, float toY, string maze)
    {
        Panel.SetToggleValue("Delete", deletes);
        Paint(paint, new(x, y), new(toX, toY));
        Assert.Equal(maze, Written);
    }

    [Fact]
    public void A_pushed_statue_stays_pushed_through_an_edit_and_is_deleted_where_it_was_written()
    {
        play.Press("right undo");
        // In an editor run the undo press takes nothing back, so the walker is still in cell 1 and
        // the statue in cell 2.
        Assert.Equal(1, play.Game.Board.Player);
        Paint(Moai, new(0, 2), new(0, 2));
        Panel.SetToggleValue("Delete", true);
        // The tap hits the statue where it stands now, in column 2, but it vanishes from column 1,
        // where the maze has it written.
        Paint(Moai, new(2, 0), new(2, 0));
        Assert.Equal((1, "s,.,.,. ._,.,g,. o,.,.,o"), (play.Game.Board.Player, Written));
    }

    [Fact]
    public void ReCreate_never_cuts_off_the_goal_and_keeps_what_else_it_cuts_off()
    {
        Assert.Equal("unchanged", ReCreate(2, 3));
        Assert.Equal("s,o,. ._,.,g", ReCreate(3, 2));
        // The statue in column 3 of row 2, cut off by the smaller size before, is there again.
        Assert.Equal("s,o,.,.,. ._,.,g,.,. .,.,.,o,.", ReCreate(5, 3));
    }

    [Fact]
    public void Reaching_the_goal_logs_the_maze_as_it_begins()
    {
        Paint(Goal, new(1, 1), new(1, 1));
        using var log = new HeardLog();
        play.Press("right down");
        // By now the walker is on the goal and the statue has been pushed, but the logged rows
        // hold the starting places.
        Assert.Contains("""{"maze":["s,o,.,.","._,g,.,.",".,.,.,o"]}""", log.Lines);
    }

    private string ReCreate(int width, int height)
    {
        // The lists begin with size 1, so the position is one less than the size.
        Panel.SetDropDownValue("EditorMazeX", width - 1);
        Panel.SetDropDownValue("EditorMazeY", height - 1);
        Hand.Tap("ReCreate");
        return Written;
    }

    /// <param name="from">Column and row; halves are the sides of cells.</param>
    private void Paint(int paint, Vector2 from, Vector2 to)
    {
        Panel.SetDropDownValue("Paint", paint);
        var cells = new CellField(play.Game.Board.Grid);
        // Rows count downwards while the field's y grows upwards, hence the minus. The point (1.5,
        // 0) lies one and a half cells to the right of the first cell's centre.
        Vector2 OnCanvas(Vector2 at) => play.Game.Field.ToCanvas(cells.At(0) + at * new Vector2(cells.Cell, -cells.Cell));
        Gesture.Stroke(0.4f, OnCanvas(from), OnCanvas(to)).Make(World.Current.Input, World.Current.Step);
    }
}
