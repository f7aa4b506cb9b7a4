/*
 * Shows the tilt puzzle as a tray in space. Build hangs the tray, the water tiles and a moving
 * block for each block of the board on one pivot, so that turning the pivot tips them together.
 * ShowBoard puts the blocks where the board has them at once, while Animate asks the board before
 * the move for its slides and plays them in turn. A tilt that moves nothing goes through Bump,
 * which only tips the tray and remembers a step.
 */
using Games.Kit.Solids;

namespace Games.ShapeDrop;

/// <summary>Jellies on a tray that tips: all of them want to go for a swim.</summary>
[Game("shapedrop")]
public class ShapeDropController : PadMaze<ShapeDropBoard>
{
    /// <summary>Seconds for a slide across the whole board, and for each half of a tilt.</summary>
    private const float BlockSpeed = 0.3f,
        TiltSpeed = 0.2f;
    private const float TiltDegrees = 20,
        CameraPitch = 62;

    /// <summary>The view is larger than the board at rest, so that a raised edge is not cut off.</summary>
    private const float RoomToTilt = 1.25f;

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#a5e8a4", "#fff6dc", "#f5b871")),
        (20, new("#ffe39a", "#fffaea", "#7fd69a")),
        (40, new("#ffc9d9", "#fff6e6", "#b79cf7")),
        (60, new("#a8ebdf", "#fff6dc", "#ff9d8a")),
        (80, new("#c3bafa", "#fff4e6", "#ff97bd"))
    );

    private Node boardPivot = null!;
    /// <summary>
    /// Same order as Board.Blocks: Slide.Block is an index into both, and ShowBoard pairs them by
    /// position.
    /// </summary>
    private ShapeDropMovingBlock[] players = [];

    protected override string AnswerData => "";

    protected override Direction? Finger => ShapeDropRules.FirstTilt;

    protected virtual MazeColours Colours => Bands[question.sortingnum];

    protected override ShapeDropBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Colours;
        Screen.Tint(colours.Panel);
        var space = Make.Space(
            Make.Cover(Field, "view").Add<Layer>().Node,
            Screen.Board.Size * RoomToTilt,
            default,
            new Vector3(CameraPitch, 0, 0),
            fieldOfView: 0
        );
        boardPivot = new Node("board pivot", space.Node);
        var tray = new ShapeDropTray(Board);
        Make.Solid(boardPivot, tray.Build(colours), Colour.White);
        foreach (var cell in Board.Grid.Cells.Where(Board.IsWater))
            ShapeDropWaterTile.Create(boardPivot, tray.At(cell));
        // The lambda reads Board at each call, so a block asks the board of that moment and not
        // the one that stood here during Build.
        players = [.. Board.Blocks.Select(block => NewBlock().Lay(boardPivot, tray, block, cell => Board.IsOpenWater(cell)))];
        // The view is 1.25 times the board's size, and 1 / 1.25 = 0.8 of it goes to the tray,
        // which so keeps its size at rest.
        space.Frame(tray.Min, tray.Max, 1 / RoomToTilt);
    }

    protected virtual ShapeDropMovingBlock NewBlock() => new();

    protected override void ShowBoard()
    {
        foreach (var (player, block) in players.Zip(Board.Blocks))
            player.ReturnState(block);
    }

    protected override async Task Animate(ShapeDropBoard before, Direction way)
    {
        // Not awaited: the tray tips while the first blocks already slide.
        Tilt(way);
        // On a board of 5 columns a cell takes 0.3 / 5 = 0.06 s, so a sideways slide of 3 cells
        // takes 0.18 s.
        var secondsPerCell = BlockSpeed / (way.IsVertical() ? Board.Grid.Rows : Board.Grid.Columns);
        foreach (var slide in before.Slides(way))
        {
            var player = players[slide.Block];
            await player.SlideTo(slide.To, slide.Steps * secondsPerCell);
            Play(slide.To.HasSunk ? "splash" : "stop");
            if (slide.To.HasSunk)
                player.AnimateOnGoal();
            else
                player.Wobble(way);
        }
    }

    /// <summary>The tray tips even when nothing can slide, and that is a step for undo like any other.</summary>
    protected override Task Bump(Direction way)
    {
        Tilt(way);
        Remember((ShapeDropBoard)Board.Copy());
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        Effects.Stars(SpaceMarker.Over(boardPivot));
        return Task.CompletedTask;
    }

    private void Tilt(Direction way)
    {
        Play("tilt");
        var (columns, rows) = way.Step();
        // A tilt under way is cut off and the new one turns on from the angle reached. The way
        // back aims at zero itself, so quick tilts leave no lasting slant.
        boardPivot.KillTweens();
        boardPivot
            .SpinTo(boardPivot.Angles - new Vector3(rows, 0, columns) * TiltDegrees, TiltSpeed)
            .Ease(Ease.InQuad)
            .OnComplete(() => boardPivot.SpinTo(Vector3.Zero, TiltSpeed).Ease(Ease.OutQuad));
    }
}
