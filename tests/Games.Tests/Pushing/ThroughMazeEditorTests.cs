/*
 * Tests the level editor inside the through-maze game. A test works the panel through its named
 * dropdowns, strokes over the field or a tap on ReCreate, and reads the result back from the JSON
 * text in the panel. xUnit builds the class anew for each case, so the constructor and Dispose
 * frame one play on a 6 by 4 maze.
 */
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Games.InGameEditor;
using Games.Kit;
using Games.ThroughMaze;

namespace Brelvox.Tests.Pushing;

public sealed class ThroughMazeEditorTests : IDisposable
{
    private const int Floor = 0,
        Block = 1,
        Start = 2;

    private readonly MazePlay<ThroughMazeController> play;

    public ThroughMazeEditorTests()
    {
        InGameLevelEditor.IsEditorRun = true;
        play = new("throughmaze", Json.TryParseMap("""{"playertype": 1, "maze": ["bbbbbb", "bs...b", "b....b", "bbbbbb"]}""")!);
    }

    private InGameLevelEditor Panel => play.Game.EditorSet;

    /// <summary>
    /// Null while the field holds no JSON map, which the first test reports as "unchanged".
    /// </summary>
    private JsonMap? Written => Json.TryParseMap(Panel.GetInputFieldValue("JsonValue"));

    public void Dispose() => play.Dispose();

    /// <summary>
    /// The piece covers its start cell and the one to the right. So blocks stroked over cells 7 to
    /// 10 land on 9 and 10 alone, and a start dragged from 13 to 16 stops at 15, since at 16 the
    /// piece would lie on the block at 17.
    /// </summary>
    [Theory]
    [InlineData(Floor, 11, 17, "bbbbbb bs.... b..... bbbbbb")]
    [InlineData(Block, 7, 10, "bbbbbb bs.bbb b....b bbbbbb")]
    [InlineData(Start, 13, 16, "bbbbbb b....b b..s.b bbbbbb")]
    [InlineData(Start, 7, 7, "unchanged")]
    public void A_stroke_paints_only_where_the_piece_still_fits(int paint, int from, int to, string maze)
    {
        Paint(paint, from, to);
        Assert.Equal(maze, Written is { } written ? string.Join(' ', written.Texts("maze")) : "unchanged");
    }

    [Theory]
    [InlineData(7, 4, 4, "4 bbbbbb. bs...b. b....b. bbbbbb.")]
    [InlineData(5, 3, 8, "1 bbbbb bs... b....")]
    public void ReCreate_takes_the_size_and_a_piece_that_fits(int width, int height, int type, string expected)
    {
        // The size dropdowns begin at 3, so width 7 is option 4. In the second case type 8 is not
        // taken for the smaller maze, and type 1 stays.
        Panel.SetDropDownValue("EditorMazeX", width - 3);
        Panel.SetDropDownValue("EditorMazeY", height - 3);
        Panel.SetDropDownValue("EditorPlayerType", type);
        Hand.Tap("ReCreate");
        Assert.Equal(expected, $"{Written!.Int("playertype")} {string.Join(' ', Written.Texts("maze"))}");
    }

    [Fact]
    public void What_was_painted_can_be_played_at_once_and_is_logged_as_a_question()
    {
        // This opens the border at cell 11. Three steps take the piece from 7 to 10, where its
        // right cell touches that border.
        Paint(Floor, 11, 11);
        using var log = new HeardLog();
        play.Press("right right right");

        Assert.Equal(1, play.Player.Right);
        Assert.Equal(
            "Right Right Right",
            HandMade.Solution("throughmaze", log.Lines.Single(line => line.Contains("playertype")))
        );
    }

    private void Paint(int paint, int from, int to)
    {
        Panel.SetDropDownValue("Paint", paint);
        var cells = new CellField(play.Game.Board.Grid);
        var field = play.Game.Field;
        Gesture
            .Stroke(0.3f, field.ToCanvas(cells.At(from)), field.ToCanvas(cells.At(to)))
            .Make(World.Current.Input, World.Current.Step);
    }
}
