/*
 * Plays the two-floor icicle maze on screen. Build makes both floors, the icicles and the penguin
 * for a question, and ShowBoard, which needs them, draws the whole state of Board without
 * animation. Board already holds the result when a move is animated, so Animate finds what to play
 * by comparing it with the board before. RestoreFloor settles the penguin's place, what covers it
 * and which floor is lit, both for ShowBoard and after a stair.
 */
namespace Games.TsuraraMaze;

/// <summary>A penguin walks home over two sheets of ice, one above the other.</summary>
[Game("tsuraramaze", Preview = 2)]
public sealed class TsuraraMazeController : PadMaze<TsuraraMazeBoard>
{
    private const float MoveSpeed = 0.2f,
        StairSeconds = 0.2f;

    /// <summary>The new cell is looked at, and the next press taken, a little before the step ends.</summary>
    private const float CheckSeconds = MoveSpeed - 0.08f;

    /// <summary>
    /// Headroom is kept free above the upper floor and Thickness below the lower one; Build counts
    /// both when it centres and scales the field.
    /// </summary>
    private const float FloorGap = 115,
        Headroom = 40,
        Thickness = 25,
        PlayerSize = 136;

    /// <summary>The penguin stands at the front of its cell, so that its head hides nothing of the cell behind.</summary>
    private static readonly Vector2 Feet = new(0, 12);

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#5fb4ea", "#e6f6ff", "#ff9f6b")),
        (20, new("#45b0bd", "#e2f9f8", "#ff9f6b")),
        (40, new("#5586dc", "#e7f3ff", "#ffb14f")),
        (60, new("#7b6fd0", "#ebeeff", "#ffb14f")),
        (80, new("#3b4b9c", "#e7f2ff", "#ff8fa8"))
    );

    /// <summary>
    /// Keyed by the cell whose upper mark is 't'; a cell without an icicle has no entry.
    /// </summary>
    private readonly Dictionary<int, Tsurara> tsuraras = [];
    private TsuraraMazeFloor upper = null!,
        lower = null!;
    private MazeWalker player = null!;
    /// <summary>
    /// Order among siblings decides what covers what: icicles lies between the two floors, and
    /// wallsBefore comes after the penguin inside stand, so its walls are drawn over the feet.
    /// </summary>
    private Node icicles = null!,
        stand = null!,
        wallsBefore = null!;
    private Fill sky = null!;

    /// <summary>
    /// Undoing during a fall would hang the icicle up again while its movement and landing callback
    /// still run, so undo waits until IsFalling is false.
    /// </summary>
    protected override bool AllowsUndo => !tsuraras.Values.Any(tsurara => tsurara.IsFalling);

    public override void Furnish()
    {
        // Build recolours sky, so this has to run before a question is built.
        base.Furnish();
        sky = Screen.AddLandscape(Colour.Hex("#bfe4ff"), Art("polar_sea")).AddGround();
    }

    protected override TsuraraMazeBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        var colours = Bands[question.sortingnum];
        sky.Colour = colours.Panel;
        var size = TsuraraMazeFloor.SizeOf(Board.Grid);
        var apart = size.Y + FloorGap;
        // Centres the pair including its margins. With 4 rows, size.Y is 416 and apart 531, so the
        // lower floor sits at -273 and the upper at 258; the content then reaches from -273 - 208
        // - 25 = -506 to 258 + 208 + 40 = 506.
        var lowerY = (Thickness - Headroom - apart) / 2;
        lower = GameMazeConstruct(Floor.Lower, lowerY, colours);
        // Made after the lower floor and before the upper, so that icicles cover the one and are
        // covered by the other.
        icicles = new Node("icicles", Field);
        upper = GameMazeConstruct(Floor.Upper, lowerY + apart, colours);
        tsuraras.Clear();
        foreach (var cell in Board.Grid.Cells.Where(Board.IsTsurara))
        {
            tsuraras[cell] = new Node("tsurara", icicles).Add<Tsurara>();
            // Over a hole the icicle sinks deeper and its picture vanishes on landing, since
            // MarkLower then shows the filled hole instead.
            tsuraras[cell].Initialize(upper.At(cell), lower.At(cell), Board.IsHole(cell));
        }
        stand = new Node("stand", Field);
        player = MazeWalker.Create(stand, "penguin", PlayerSize);
        player.Face(Direction.Right);
        wallsBefore = new Node("walls before", stand);
        Field.Zoom = Screen.FillScale(size + new Vector2(0, apart + Headroom + Thickness));
    }

    protected override void ShowBoard()
    {
        foreach (var cell in Board.Grid.Cells)
        {
            MarkUpper(cell);
            MarkLower(cell);
        }
        foreach (var (cell, tsurara) in tsuraras)
            tsurara.Show(Board.IsDropped(cell));
        RestoreFloor();
    }

    /// <summary>Only a step can be undone, not what a bump has set off.</summary>
    protected override void Remember(TsuraraMazeBoard before)
    {
        // A press against a wall leaves Player unchanged even when it drops an icicle or takes a
        // stair, so comparing cells is enough to recognise a step.
        if (before.Player != Board.Player)
            base.Remember(before.AsArrived());
    }

    protected override async Task Animate(TsuraraMazeBoard before, Direction way)
    {
        if (before.Player == Board.Player)
            player.Bump(way, MoveSpeed);
        else
        {
            // The step happens on the floor where it began, even if a stair has already moved
            // Board.Floor on; the other floor is shown only after the wait. The covering is sorted
            // for the new cell before the penguin sets off.
            SortByDepth(before.Floor);
            player.Walk(way, View(before.Floor).At(Board.Player) + Feet, MoveSpeed);
        }
        await Wait.Seconds(CheckSeconds);
        // Only the cell under the penguin can have lost its icicle in this move, and a stair keeps
        // the cell number, so this test holds on either floor.
        if (Board.IsDropped(Board.Player) && !before.IsDropped(Board.Player))
            TsuraraAnim(Board.Player);
        if (Board.Floor == before.Floor)
            return;
        RestoreFloor();
        player.Body.PunchScale(0.3f, StairSeconds, 1, 0);
        // After a win there is no next press to hold back.
        if (!Board.IsSolved)
            await Wait.Seconds(StairSeconds);
    }

    protected override async Task Bump(Direction way)
    {
        player.Bump(way, MoveSpeed);
        await Wait.Seconds(CheckSeconds);
        // A press against a wall leaves IsOnStair set, so the knock is heard only while the
        // penguin still stands on the stair it has just taken.
        if (Board.IsOnStair)
            Play("wall");
    }

    protected override Task Celebrate()
    {
        player.Node.SetActive(false);
        // The penguin has reached the goal, so the floor it is on is the one whose Build set Goal.
        var goal = View(Board.Floor).Goal!;
        goal.Picture = Art("igloo_home");
        goal.Node.PunchScale(0.25f, 0.6f, 5);
        Effects.Stars(new Node("joy", Field) { Anchored = View(Board.Floor).At(Board.Player) });
        Play("goal");
        return Task.CompletedTask;
    }

    private TsuraraMazeFloor View(Floor floor) => floor == Floor.Upper ? upper : lower;

    private TsuraraMazeFloor GameMazeConstruct(Floor floor, float y, MazeColours colours)
    {
        var view = new Node($"{floor}", Field) { Y = y }.Add<TsuraraMazeFloor>();
        view.Build(Board, floor, colours);
        return view;
    }

    private void RestoreFloor()
    {
        player.Place(View(Board.Floor).At(Board.Player) + Feet);
        SortByDepth(Board.Floor);
        ChangeShade();
    }

    /// <summary>What is nearer to the eye covers the penguin: the walls before its row, and on the lower floor the icicles beyond them.</summary>
    private void SortByDepth(Floor floor)
    {
        var grid = Board.Grid;
        // On the lower floor the penguin must stand among the icicles, and so beneath the upper
        // floor; on the upper one it comes last in the field.
        stand.SetParent(floor == Floor.Upper ? Field : icicles);
        // Icicles were created in cell order, from the far row to the near one, so the count is
        // the place behind which nearer ones begin. With icicles in rows 0, 1 and 3 and the
        // penguin in row 1, the index is 2: it covers two and is covered by the third.
        stand.Index = floor == Floor.Upper ? int.MaxValue : tsuraras.Keys.Count(cell => grid.Row(cell) <= grid.Row(Board.Player));
        wallsBefore.DestroyChildren();
        View(floor).RepeatWallsBefore(Board.Player, wallsBefore);
    }

    /// <summary>The floor without the penguin lies in the shade.</summary>
    private void ChangeShade()
    {
        // Exactly one floor is in focus. Icicles take the upper floor's light, even once they have
        // fallen.
        upper.SetFocus(Board.Floor == Floor.Upper);
        lower.SetFocus(Board.Floor == Floor.Lower);
        foreach (var tsurara in tsuraras.Values)
            tsurara.SetLight(TsuraraMazeFloor.Light(Board.Floor == Floor.Upper));
    }

    private void TsuraraAnim(int cell)
    {
        // The upper cell cracks at once, but the lower mark waits for the landing callback, 0.4
        // seconds into the fall, although Board counts the icicle as dropped from the start.
        MarkUpper(cell);
        Play("fall");
        tsuraras[cell]
            .Fall(() =>
            {
                StopAudio();
                Play("land");
                MarkLower(cell);
            });
    }

    private void MarkUpper(int cell)
    {
        if (Board.IsTsurara(cell))
            upper.Mark(cell, Board.IsDropped(cell) ? "cracks" : "icicle_below");
        else if (Board.Has(Floor.Upper, cell, '*'))
            upper.Mark(cell, "hole");
    }

    private void MarkLower(int cell)
    {
        // Null clears a mark, which is needed when an undo takes back a landing. An icicle's cell
        // shows its hole open or filled, or, on plain ice, cracks once it has dropped.
        if (!Board.IsTsurara(cell))
            lower.Mark(cell, Board.IsHole(cell) ? "hole" : null);
        else if (Board.IsHole(cell))
            lower.Mark(cell, Board.IsDropped(cell) ? "hole_filled" : "hole");
        else
            lower.Mark(cell, Board.IsDropped(cell) ? "cracks" : null);
    }
}
