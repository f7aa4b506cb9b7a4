/*
 * Checks the maze in which a piece of several cells is shifted and turned until it can leave
 * through a gap in the border. Its place is given by an anchor cell, its form by a type and its
 * turn by an angle from 0 to 3, where a left turn adds one. The form table, the solver, the board,
 * the turn buttons and the editor are each tested. The helper Question builds the question that
 * most of them start from.
 */
using Brelvox.Engine.Storage;
using Games.ExThroughMaze;
using Games.InGameEditor;
using Games.Kit;

namespace Brelvox.Tests.Pushing;

public class ExThroughMazeTests
{
    [Theory]
    [InlineData(1, 1, "-1,1 0,1 0,0")]
    [InlineData(5, 2, "2,0 1,0 0,0 -1,0")]
    [InlineData(9, 3, "0,0 -1,0 -2,0 0,1 0,2")]
    public void A_piece_turns_against_the_clock_about_its_centre(int type, int angle, string cells) =>
        Assert.Equal(cells, string.Join(' ', TurningShapes.GetPlayerPosList(type, angle).Select(cell => $"{cell.X},{cell.Y}")));

    /// <summary>
    /// Rows are parted by spaces; b is a block, s the start, and B a start that lies on a block. In
    /// the last case the turned piece stands in column 2 while its anchor in column 1 is a block,
    /// which does no harm because the piece does not cover it.
    /// </summary>
    [Theory]
    [InlineData("a turn needs only the place where it lands", 0, 0, "bbbbb bb.bb bs..b bb.bb bb.bb", "TurnLeft Down")]
    [InlineData("a turn can be the way out", 0, 0, "bb.bb bs..b bb.bb bbbbb", "TurnLeft")]
    [InlineData("a block of the border before one cell holds it back", 1, 0, "b.bb bs.b b..b bbbb", "none")]
    [InlineData("the anchor may lie on a block", 0, 1, "bb.bb bb.bb bB.bb bb.bb bbbbb", "Up")]
    public void Solves(string rule, int type, int angle, string rows, string solution) =>
        Assert.Equal((rule, solution), (rule, HandMade.Solution("exthroughmaze", Json.Write(Question(type, angle, rows)))));

    [Fact]
    public void Every_cell_must_reach_the_side_that_the_piece_leaves_by()
    {
        // It comes to lie on the left and on the lower side. Either way out, one of its cells would meet the corner.
        var board = new ExThroughMazeBoard(Question(1, 2, "bbbbb b.s.b ....b b...b"));
        // Tuple parts are evaluated from left to right, so IsSolved is read after the move. The
        // move itself is allowed, yet it does not solve the maze.
        Assert.Equal((true, false), (board.Apply(Core.Direction.Left), board.IsSolved));
    }

    [Fact]
    public void A_turn_button_is_off_where_the_turn_does_not_fit_and_a_turn_can_be_undone()
    {
        using var play = new MazePlay<ExThroughMazeController>(
            "exthroughmaze",
            Question(0, 0, "bbbbbb bbb.bb bs...b bbb.bb bbbbbb")
        );
        (int, bool) State() =>
            (((ExThroughMazeBoard)play.Game.Board).Angle, play.Game.RotateButtons[1].disabledButton!.ActiveSelf);
        play.TapNamed(ExThroughMazeBoard.TurnRight);
        // The turn does not fit here, so the tap changes nothing: the angle stays 0 and the
        // disabled picture is shown.
        Assert.Equal((0, true), State());
        play.Press("right");
        play.TapNamed(ExThroughMazeBoard.TurnRight);
        // One cell to the right the turn fits. A right turn from angle 0 wraps round to 3.
        Assert.Equal((3, false), State());
        play.Press("undo undo");
        Assert.Equal((0, true), State());
    }

    [Fact]
    public void The_editor_lays_the_start_at_the_wanted_angle_and_logs_that_one()
    {
        const int Start = 2;
        using var log = new HeardLog();
        InGameLevelEditor.IsEditorRun = true;
        using var play = new MazePlay<ExThroughMazeController>("exthroughmaze", Question(0, 0, "bbbbb bs..b b.... b...b bbbbb"));
        play.Game.EditorSet.SetDropDownValue("Paint", Start);
        // The angle is chosen before the tap that lays the start, and both go into the question.
        play.Game.EditorSet.SetDropDownValue("EditorFirstAngle", 1);
        play.Player.Make(Gesture.Tap(play.Game.Field.ToCanvas(new CellField(play.Game.Board.Grid).At(1, 2))));
        play.TapNamed(ExThroughMazeBoard.TurnLeft);
        play.Press("right");
        // After the left turn the piece leaves at angle 2, but the line has to hold the starting
        // angle 1 and the start as it was painted.
        Assert.Contains("""{"playertype":0,"angle":1,"maze":["bbbbb","b...b","bs...","b...b","bbbbb"]}""", log.Lines);
    }

    /// <summary>
    /// The numbers are taken as long, so they are boxed as long in the map; a boxed int could not
    /// be unboxed as one.
    /// </summary>
    private static JsonMap Question(long type, long angle, string rows) =>
        new()
        {
            ["playertype"] = type,
            ["angle"] = angle,
            ["maze"] = rows.Split(' ').ToList<object?>(),
        };
}
