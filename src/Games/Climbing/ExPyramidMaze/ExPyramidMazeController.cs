/*
 * Runs the screen of the maze with the hammer. A pad press turns or moves the goat and comes back
 * through Animate; the hammer button goes through OnClickedBreak to Break, which changes the board
 * first and then plays what happened to the stacks. Undo comes through TakeBack, which draws the
 * board anew. Moves, blows and redraws set the hammer button again, as each can change the board's
 * Target.
 */
using Games.PyramidMaze;

namespace Games.ExPyramidMaze;

/// <summary>A goat knocks steps into a crag, to ring the bell on its summit.</summary>
[Game("expyramidmaze")]
public sealed class ExPyramidMazeController : PyramidMazeController, IPlaysMoves, ITakesBack
{
    private const float FallSeconds = 0.2f,
        DustSeconds = 0.15f,
        GuidesAfterUndo = 0.1f,
        LeastGoatZoom = 0.75f,
        MostGoatGrowth = 1.6f;

    private static readonly string[] GoalBlocks = ["#ffd84a", "#ffc22e"];

    private static readonly ColourBands<Look> Looks = new(
        (0, new("#a5defa", "#b5eb8f", "#a8d4ff", "#ffc2cf", "#ffffff")),
        (20, new("#b3ecdf", "#a8d4ff", "#d2f09a", "#dcc2ff", "#ffffff")),
        (40, new("#bccbff", "#a0ead0", "#ffc9b0", "#b5ccff", "#ffffff")),
        (60, new("#f7c6d9", "#c9c2ff", "#b0eec0", "#a5e0ff", "#ffffff")),
        (80, new("#6f86d6", "#a5e6f5", "#ffbfe0", "#c2f0a5", "#ffffff"))
    );

    /// <summary>
    /// The guides' return after an undo, while it still waits. A move, a blow or another undo kills
    /// it, or the guides would come up in the midst of the next animation.
    /// </summary>
    private Tween? lateGuides;

    public LongPressButton HammerButton { get; private set; } = null!;

    protected override bool HasUndo => true;

    protected override bool WalksOn => false;

    string ITakesBack.DeedsKey => Crag.DeedsKey;

    protected override Look Colours => Looks[question.sortingnum];

    protected override (string Plinth, string Stone) Rock => ("#6cc46a", "#8590bd");

    protected override string Prize => "bell";

    /// <summary>
    /// The cast relies on Read, which makes this kind of board.
    /// </summary>
    private ExPyramidMazeBoard Crag => (ExPyramidMazeBoard)Board;

    public override void Furnish()
    {
        base.Furnish();
        var undo = UndoButton!.Node;
        var pads = undo.Parent!;
        // The hammer takes the middle, and undo goes between the two lower pads.
        undo.Y = pads.Children.Min(pad => pad.Y);
        // The pad bears the same name as the solver's hammer move, so Show can hand a move
        // straight to TapOn.
        HammerButton = GamePads.Beside(pads, ExPyramidMazeBoard.Break, Art("hammer"), Vector2.Zero, OnClickedBreak, Key.Enter);
    }

    public void OnClickedBreak()
    {
        // Break ignores what Hammer returns, so the Target must be checked here, before anything
        // is locked.
        if (IsReady && Crag.Target is { } hit)
            WhileLocked(() => Break(hit));
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [GamePads.TapOn(Node, move)];

    protected override Node Pads() => GamePads.SlantedArrows(Screen, Move, leavesRoom: true);

    protected override PyramidMazeBoard Read(JsonMap question) => new ExPyramidMazeBoard(question);

    protected override PyramidMazePlayer CreatePlayer(Node node) => node.Add<ExPyramidMazePlayer>();

    /// <summary>The one stack that no hammer harms is of gold.</summary>
    protected override Colour ColourOf(int cell, int layer) =>
        cell == Board.GoalTile ? Colour.Hex(GoalBlocks[layer % GoalBlocks.Length]) : base.ColourOf(cell, layer);

    /// <summary>On a large crag the goat shrinks less than the blocks: where it looks decides what the hammer hits.</summary>
    protected override void Build()
    {
        base.Build();
        // At a field zoom of 0.6 the goat gets 0.75 / 0.6 = 1.25; from 0.75 upwards it stays at 1,
        // and below about 0.47 it stops at 1.6.
        Player.Node.Zoom = Math.Clamp(LeastGoatZoom / Field.Zoom, 1, MostGoatGrowth);
    }

    protected override void ShowBoard()
    {
        // An undone blow gives a stack its block back, so the stacks follow the board's heights
        // again.
        Pyramid.Restack(Board.TileFloorLayer);
        base.ShowBoard();
        Player.Face(Crag.PlayerFacePos);
        SetStateHammerButton();
    }

    /// <summary>Turning on the spot is no step.</summary>
    protected override void Remember(PyramidMazeBoard before)
    {
        if (((ExPyramidMazeBoard)before).DeedsKey != Crag.DeedsKey)
            base.Remember(before);
    }

    protected override async Task Animate(PyramidMazeBoard before, Direction way)
    {
        lateGuides?.Kill();
        // A mere turn also counts as a move for the board, so the goat may still be on its old
        // tile here.
        await (before.CurrentTile == Board.CurrentTile ? Bump(way) : base.Animate(before, way));
        SetStateHammerButton();
    }

    protected override Task TakeBack(PyramidMazeBoard undone)
    {
        lateGuides?.Kill();
        if (UndoSteps == 0)
        {
            Restart();
            return Task.CompletedTask;
        }
        ShowBoard();
        Pyramid.MovableGuideAnim([]);
        // TakeBack doesn't wait for this, so play can go on before the guides are back. Movable is
        // read when the call runs.
        lateGuides = Tween.Sequence(Player).Wait(GuidesAfterUndo).Call(() => Pyramid.MovableGuideAnim(Board.Movable));
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        Play("goal");
        Player.Node.SetActive(false);
        Goal.Picture = Art("bell_rung");
        Effects.Stars(Goal.Node);
        Goal.Node.PunchAngles(new Vector3(0, 0, 14), 0.9f, 5);
        return Task.CompletedTask;
    }

    private async Task Break(int hit)
    {
        // Hammer puts a new array in place of the heights and leaves the old one untouched, so
        // this copy keeps the state before the blow.
        var before = (PyramidMazeBoard)Board.Copy();
        Crag.Hammer();
        Remember(before);
        var layer = Board.TileFloorLayer[Board.CurrentTile];
        // From height 2, a stack of 4 is now 3, so a block comes down; a stack of 3 is now level
        // with the goat and nothing falls.
        var drops = Board.TileFloorLayer[hit] > layer;
        Play("hammer");
        if (drops)
            Play("block_fall");
        lateGuides?.Kill();
        Pyramid.MovableGuideAnim([]);
        // The swing starts here and runs beside the knock-out; both must be over before the guides
        // return.
        var swing = ((ExPyramidMazePlayer)Player).Swing(Crag.PlayerFacePos);
        await Pyramid.KnockOut(hit, layer, Board.TileFloorLayer, FallSeconds);
        await swing;
        Pyramid.MovableGuideAnim(Board.Movable);
        if (drops)
            await OnCompleteBlockFall(Pyramid.BlockAt(hit, layer));
        SetStateHammerButton();
    }

    /// <summary>Dust rises where the blocks have come down.</summary>
    private async Task OnCompleteBlockFall(Vector2 at)
    {
        var dust = Make.Picture(Pyramid.Front, Art("rubble_1"), "rubble", new Vector2(380, 220), at - new Vector2(0, 45));
        dust.Node.Index = Player.Node.Index;
        await Wait.Seconds(DustSeconds);
        dust.Picture = Art("rubble_2");
        await Wait.Seconds(DustSeconds);
        dust.Node.Destroy();
    }

    private void SetStateHammerButton()
    {
        if (Crag.Target is null || Board.IsSolved || model.IsTimeUp())
            HammerButton.Disable();
        else
            HammerButton.Reset();
    }
}
