/*
 * Runs one pond board at a time: Build lays out pads, keys, basket and kitten, ShowBoard brings
 * them into the board's state at once, and Animate and Bump play a step that was taken or refused.
 * Board already holds the new state when Animate runs, so the old one comes in as a parameter.
 * Both start with Busy and end with Free, except that a winning step stays busy.
 */
namespace Games.InOrder;

/// <summary>A kitten that would rather stay dry hops over a pond, gathers the keys and unlocks a basket of fish.</summary>
[Game("inorder")]
public sealed class InOrderController : PadMaze<InOrderBoard>
{
    private const float StepSeconds = 0.22f,
        SinkSoundDelay = 0.2f;
    private const float Squash = 0.74f,
        LargestScale = 1.15f;

    /// <summary>Half of what a pad and the figure on it cover.</summary>
    private static readonly Vector2 PadReach = new(115, 125);

    /// <summary>
    /// By cell; water has no entry.
    /// </summary>
    private readonly Dictionary<int, LilyPad> mazePieces = [];
    private SlantedBoard pond = null!;
    private InOrderPlayer player = null!;
    /// <summary>
    /// The way to look while the board has had no step yet.
    /// </summary>
    private Direction firstFacing = Direction.Right;
    private bool isTimeOver;

    protected override bool AllowsUndo => !isTimeOver;

    public override void Furnish()
    {
        base.Furnish();
        Screen.AddLandscape(Colour.Hex("#6cc98a"), Art("pond"));
    }

    /// <summary>No move and no undo is taken any more, on later boards neither.</summary>
    public void TimeOver() => isTimeOver = true;

    protected override Node Pads() => GamePads.SlantedArrows(Screen, Move);

    protected override bool Ignores(Direction way) => isTimeOver;

    protected override InOrderBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        pond = SlantedBoard.Create(Field, new CellField(Board.Grid), Squash);
        mazePieces.Clear();
        foreach (var cell in Board.Pads)
            mazePieces[cell] = LilyPad.Create(pond, cell);
        foreach (var (cell, number) in Board.Keys)
            mazePieces[cell].AddKey(number);
        mazePieces[Board.Goal].AddGoal();
        // It looks on as it did on the last board.
        firstFacing = player?.Facing ?? firstFacing;
        // The old player's facing has to be read before this replaces it. On the first board there
        // is none, and Right stays.
        player = MazeWalker.Create<InOrderPlayer>(pond.Figures, "kitten");
        FitPads();
    }

    protected override void ShowBoard()
    {
        // The pad under the kitten hasn't sunk, but its key is already taken, so it counts as
        // emptied too.
        foreach (var (cell, pad) in mazePieces)
            pad.Show(isSunk: Board.IsSunk(cell), isEmptied: Board.IsSunk(cell) || cell == Board.Player);
        ShowWhatIsNext();
        player.Place(pond.At(Board.Player));
        player.Turn(Board.Facing ?? firstFacing);
    }

    protected override async Task Animate(InOrderBoard before, Direction way)
    {
        Busy();
        Play("press");
        After(SinkSoundDelay, () => Play("sink"));
        mazePieces[before.Player].Sink();
        player.Turn(way);
        await player.Hop(pond.At(Board.Player), StepSeconds);
        OnMoveComplete(tookKey: Board.CurrentKeyNum != before.CurrentKeyNum);
    }

    protected override async Task Bump(Direction way)
    {
        Busy();
        Play("press");
        player.Turn(way);
        // Off the grid there is no cell, and for water there is no pad; in both cases the kitten
        // just bounces.
        if (Board.Grid.Next(Board.Player, way) is { } target)
            mazePieces.GetValueOrDefault(target)?.Refuse();
        await player.Bounce(pond.At(CellField.Way(way) * pond.Field.Cell), StepSeconds);
        Free();
    }

    protected override Task Celebrate()
    {
        Play("purr");
        // The basket goes, but its pad stays afloat under the kitten.
        mazePieces[Board.Goal].Show(isSunk: false, isEmptied: true);
        player.Cheer();
        return Task.CompletedTask;
    }

    private void OnMoveComplete(bool tookKey)
    {
        mazePieces[Board.Player].Bob();
        if (Board.IsSolved)
            return;
        if (tookKey)
        {
            // The last key sounds as the unlocking of the basket instead.
            Play(Board.IsGoalOpen ? "unlock" : "key");
            mazePieces[Board.Player].GiveKey();
            ShowWhatIsNext();
        }
        Free();
    }

    private void ShowWhatIsNext()
    {
        // Keys already taken count as open too: at -1 only key 0 is open, at 1 keys 0 to 2 are.
        foreach (var (cell, number) in Board.Keys)
            mazePieces[cell].ShowOpen(number <= Board.CurrentKeyNum + 1);
        mazePieces[Board.Goal].ShowOpen(Board.IsGoalOpen);
    }

    /// <summary>The corners of the diamond are often water, so it is the pads that fill the panel.</summary>
    private void FitPads()
    {
        var pads = Area.Around(Board.Pads.Select(pond.At));
        pond.Node.Anchored = -pads.Centre - new Vector2(0, PadReach.Y / 4);
        // The area spans only the middles of the pads, so the reach is added on both sides: 230 in
        // width and 250 in height.
        Field.Zoom = Screen.FillScale(pads.Size + 2 * PadReach, LargestScale);
    }
}
