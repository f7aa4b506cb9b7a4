/*
 * Runs a question in which groups are tapped out of a heap until a flat road is left. Build makes
 * the scene and the tap marks, and ShowBoard draws whatever state Board holds. A tap goes through
 * Move to Animate, which bursts the group and lets the rest fall. After the last tap either
 * Celebrate drives the bus off or LeaveDeadEnd marks the flaws and beats the undo button, and
 * TakeBack restores the heap.
 */
using Games.Heaps;

namespace Games.GoBeyond;

/// <summary>The child taps groups away until the rest make a flat road for the bus. A wrong try is taken back with undo.</summary>
[Game("gobeyond", Preview = 8)]
public sealed class GoBeyondController : BoardGame<GoBeyondBoard, int>
{
    private const int LastTutorialNumber = 2,
        TutorialGroup = 1;

    private static readonly Heartbeat UndoPulse = new(new(1.2f), 0.1f, Beats: 3, Pause: 0.5f, Ease.Default),
        Highlight = new(new(1.08f), 0.2f, Beats: 2, Pause: 0.4f, Ease.InOutSine);

    private static readonly Colour[] Rocks = Array.ConvertAll(
        [
            "#ffc94d",
            "#ff8f7a",
            "#6fc3f5",
            "#7fd67f",
            "#b99cf5",
            "#ff9fce",
            "#56d0c0",
            "#d9a877",
            "#f2eee0",
            "#7f94ea",
            "#c8dc50",
            "#e0708c",
            "#9fb0c4",
        ],
        Colour.Hex
    );

    private readonly List<Image> countImages = [];
    private HeapView blocks = null!;
    private Gorge gorge = null!;
    private Node flaws = null!;
    private int artSet;
    private Image landscape = null!;

    /// <summary>The panel that shows the taps.</summary>
    private Node countPopRect = null!;

    public bool IsOnTutorial { get; private set; }

    /// <summary>
    /// True after the last tap whether the road is right or wrong; Animate relies on this to submit
    /// both.
    /// </summary>
    protected override bool IsDeadEnd => Board.TapsLeft == 0;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        landscape = screen.AddLandscape(Colour.Hex("#ffd25e"), Art("land_0"));
        var window = landscape.Node.Parent!;
        Field = Make.Box(window, "field", window.Size);
        var aboveUndo = new Vector2(0, 275 - screen.Side.Size.Y / 2);
        countPopRect = Make.Picture(screen.Side, "panels/panel_cream", new Vector2(140), aboveUndo).Node;
        Furnish(screen);
        UndoButton = GamePads.Undo(screen, Undo);
    }

    public void OnClickedElement(int blockNumValue) => Move(blockNumValue);

    protected override GoBeyondBoard Read(JsonMap question)
    {
        // The first two questions are the tutorial, but a screenshot is taken without its beating
        // group.
        IsOnTutorial = question.Int("sortingnum") <= LastTutorialNumber && !isScreenshot;
        return new(question);
    }

    protected override void Build()
    {
        // A level that is not listed keeps the art of the question before, or set 0 at the start.
        // This must come first, as the scene and ColourOf both read artSet.
        artSet = Board.Level switch
        {
            1 or 10 => 0,
            20 => 1,
            40 => 2,
            60 => 3,
            80 or 99 => 4,
            _ => artSet,
        };
        landscape.Picture = Art($"land_{artSet}");
        gorge = new Gorge(Field, Board, artSet, Art);
        blocks = new HeapView(gorge.BlockRect, Board.Heap, ColourOf, Art("freckles"), OnClickedElement);
        flaws = new Node("flaws", gorge.BlockRect);
        SetTapCount(Board.MaxTapCount);
    }

    protected override void ShowBoard()
    {
        blocks.Show(Board.Heap);
        // Clears the warnings and the stuck bus that a dead end leaves behind, so undo needs no
        // clean-up of its own.
        flaws.DestroyChildren();
        gorge.Bus.ShowStuck(false);
        ToggleCountImage(Board.TapsLeft);
        if (IsOnTutorial)
            BlockTutorialAnimation();
    }

    /// <summary>The beating group is the only cue.</summary>
    protected override void Guide() { }

    protected override bool Ignores(int move) => !Board.Moves().Contains(move);

    protected override async Task Animate(GoBeyondBoard before, int move)
    {
        Play("tap");
        // Keeps undo from being pressed while the blocks are still falling.
        UndoButton!.Disable();
        if (IsOnTutorial)
            blocks.Show(before.Heap);
        blocks.Burst(move, Colour.Lerp(ColourOf(move), Colour.White, 0.5f));
        blocks.Fall(before.Heap, Board.Heap);
        ToggleCountImage(Board.TapsLeft);
        // Counted in the old heap, since the group is gone from the new one.
        var removed = before.Heap.CellsOf(move).Count();
        // A dungeon hears of the right answer only.
        if (IsDeadEnd && stage != Stage.dungeon)
            OnClickAnswer();
        // The last tap waits on a different scale: with 4 blocks removed it is 0.84 seconds,
        // against 0.55 for an earlier tap.
        await Wait.Seconds(IsDeadEnd ? 0.8 + 0.01 * removed : MoveSeconds(removed));
    }

    protected override Task LeaveDeadEnd()
    {
        Buddy.Startle();
        gorge.Bus.ShowStuck(true);
        var cells = new CellField(Board.Heap.Grid);
        // Laid out on the heap's own grid, under the same scaled node, so that each sign falls on
        // its cell.
        foreach (var cell in Board.Flaws)
            Make.Picture(flaws, "icons/warning", new Vector2(cells.Cell * 0.55f), cells.At(cell))
                .Node.ScaleTo(1, 0.25f)
                .From(0)
                .Ease(Ease.OutBack);
        BeatUndoButton(UndoPulse);
        if (stage != Stage.dungeon)
            IncorrectAnswerFinished();
        return Task.CompletedTask;
    }

    protected override async Task TakeBack(GoBeyondBoard undone)
    {
        UndoButton!.Disable();
        ShowBoard();
        // Here undone is the board that was left and Board the one restored. The difference in
        // empty cells is the number of blocks that came back: 9 empty against 5 gives 4 blocks and
        // 0.55 seconds.
        await Wait.Seconds(MoveSeconds(undone.Heap.CellsOf(0).Count() - Board.Heap.CellsOf(0).Count()));
    }

    protected override async Task Celebrate()
    {
        countPopRect.ScaleTo(0, 0.1f);
        Play("bus");
        gorge.Bus.Run(() => gorge.Bus.MoveBusToGoal(gorge.GoalX));
        // Waits for the drive to the stop only; the waving and the drive out go on by themselves.
        await Wait.Seconds(GoBeyondPlayer.DriveSeconds);
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(blocks.OnCanvas(move))];

    private static double MoveSeconds(int blocks) => 0.25 + 0.075 * blocks;

    /// <summary>
    /// Each art set starts two colours further on, and the list wraps round: group 12 in set 1
    /// gives (11 + 2) % 13 = 0, the first colour. Groups count from 1; a 0 in set 0 would give the
    /// index -1.
    /// </summary>
    private Colour ColourOf(int group) => Rocks[(group - 1 + artSet * 2) % Rocks.Length];

    private void BlockTutorialAnimation()
    {
        // The group may already have been tapped away, and then nothing beats.
        if (Board.Heap.Groups.Contains(TutorialGroup))
            Highlight.Start(blocks[TutorialGroup]);
    }

    private void SetTapCount(int count)
    {
        const float Room = 340,
            LargestMark = 96;
        // Marks shrink once they no longer fit: 3 taps get 96 each, 4 get 340 / 4 = 85, and the
        // panel is 70 wider than the row.
        var marks = new CellField(count, 1, MathF.Min(LargestMark, Room / count));
        countPopRect.KillTweens();
        countPopRect.DestroyChildren();
        // Celebrate shrinks the panel to nothing, so a new question must stop that tween and
        // restore the zoom.
        countPopRect.Zoom = 1;
        countPopRect.Size = countPopRect.Size with { X = marks.Size.X + 70 };
        countImages.Clear();
        foreach (var mark in marks.Grid.Cells)
            countImages.Add(Make.Picture(countPopRect, null, "tap", new Vector2(marks.Cell), marks.At(mark) with { Y = 4 }));
    }

    private void ToggleCountImage(int left)
    {
        // The marks are used up from the right: with 2 of 3 left, only the last one changes.
        foreach (var (index, mark) in countImages.Index())
            mark.Picture = Art(index < left ? "tap_left" : "tap_used");
    }
}
