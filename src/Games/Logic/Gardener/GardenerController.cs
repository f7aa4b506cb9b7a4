/*
 * Shows a garden whose beds are groups of cells with the same value, and bubbles that count the
 * coins in each counted line. A tap on a cell goes to Move, and the board toggles the whole group.
 * Animate then compares the board with its state before the tap and updates the coins, the bed's
 * colour, the bubbles of the changed lines and the hedgehog. Build must fill beds, TargetElements
 * and Bubbles first, because the later steps look them up by group value, cell and line index.
 */
namespace Games.Gardener;

/// <summary>A tap lets coin flowers bloom in a whole bed. The bubbles beside the lines fill up; when all are just full, the question is solved.</summary>
[Game("gardener", Preview = 12)]
public sealed class GardenerController : BoardGame<GardenerBoard, int>
{
    private const float Cell = CellField.UsualCell,
        BubbleRoom = 170,
        FrameRim = 22,
        CountSoundDelay = 0.15f,
        WaveStep = 0.03f,
        JoySeconds = 0.55f;

    private static readonly Colour Soil = Colour.Hex("#b9814f"),
        Lawn = Colour.Hex("#4fc463"),
        Path = Colour.Hex("#fff1cf");

    private readonly Dictionary<int, Image> beds = [];
    private Onlooker hedgehog = null!;

    public List<GardenerGridElement> TargetElements { get; private set; } = [];

    /// <summary>In the order of the board's lines.</summary>
    public List<CountBubble> Bubbles { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    private CellField Places => new(Board.Grid);

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.Tint(Colour.Hex("#c9ec9a"));
        screen.AddScenery(Folder);
        Furnish(screen);
        hedgehog = Onlooker.BelowBuddy(this, "hedgehog");
    }

    protected override GardenerBoard Read(JsonMap question) => new(question);

    protected override void Build()
    {
        hedgehog.Calm();
        var rowSide = IsLefty() ? Direction.Right : Direction.Left;
        // Room above is kept only when columns are counted as well.
        var room = new Vector2(BubbleRoom, Board.CheckRowOnly ? 0 : BubbleRoom);
        Field.Size = Places.Size + room + new Vector2(2 * FrameRim);
        Field.Zoom = Screen.FillScale(Field.Size, most: 0.95f);
        Screen.FitScenery(Field);
        // The garden moves by half the bubbles' room, 85, away from their side, so that garden and
        // bubbles together sit in the middle of the field.
        var garden = Make.Box(Field, "garden", Places.Size, -room * new Vector2(CellField.Way(rowSide).X, 1) / 2);
        MazePictures.Slab(garden, Places.Size + new Vector2(FrameRim), Cell, Path);
        CreateBeds(garden);
        TargetElements = [.. Board.Grid.Cells.Select(cell => CreateElement(garden, cell))];
        Bubbles = [.. Board.Lines.Select(line => CreateBubble(garden, line, line.IsRow ? rowSide : Direction.Up))];
    }

    protected override void ShowBoard()
    {
        foreach (var bed in beds.Values)
            bed.Colour = Soil;
    }

    protected override bool Ignores(int cell) => Board.IsInactive(cell);

    protected override async Task Animate(GardenerBoard before, int cell)
    {
        // The board has already taken the tap, so a selected cell means that its group has just
        // got coins.
        Play(Board.GetSelected(cell) ? "tap" : "undo");
        UpdateSelectedElements(cell);
        await CorrectCheck(before);
    }

    protected override IEnumerable<Gesture> Gestures(int cell) => [Gesture.Tap(TargetElements[cell].Node.CanvasCentre)];

    protected override async Task Celebrate()
    {
        hedgehog.Cheer();
        Effects.Stars(Screen.Board);
        foreach (var cell in Board.Grid.Cells.Where(Board.GetSelected))
            TargetElements[cell].Cheer((Board.Grid.Column(cell) + Board.Grid.Row(cell)) * WaveStep);
        await Wait.Seconds(JoySeconds);
    }

    private async Task CorrectCheck(GardenerBoard before)
    {
        // Both boards share the same lines, so each line can be counted before and after. A group
        // with cells in rows 0 and 2 changes those two bubbles; the others keep their gauge and
        // mark.
        var changed = Board.Lines.Index().Where(line => Board.CoinsIn(line.Item) != before.CoinsIn(line.Item)).ToList();
        foreach (var (index, line) in changed)
            Bubbles[index].ChangeGauge(Board.CoinsIn(line));
        // Only lines changed by this tap count: one that was overfull before and is untouched does
        // not startle the hedgehog.
        if (changed.Exists(line => Board.CoinsIn(line.Item) > Board.TargetCount))
            hedgehog.Startle();
        else
            hedgehog.Calm();
        if (changed.Exists(line => Board.CoinsIn(line.Item) == Board.TargetCount))
        {
            // The sound waits a little so that it does not fall together with that of the tap.
            await Wait.Seconds(CountSoundDelay);
            Play("count");
        }
        // In a dungeon that call would wipe the board after every tap.
        if (!Board.IsSolved && stage != Stage.dungeon && !model.IsTimeUp())
            IncorrectAnswerFinished();
    }

    private void UpdateSelectedElements(int tapped)
    {
        // One cell speaks for its group, since all members start without coins and are toggled
        // together, inactive ones included.
        var selected = Board.GetSelected(tapped);
        foreach (var cell in Board.GroupOf(tapped))
            TargetElements[cell].PopCoinAnimation(selected);
        ColorConnector(beds[Board.GetValue(tapped)], selected);
    }

    /// <summary>The ground that joins a group's cells is green while they bloom.</summary>
    private static void ColorConnector(Image bed, bool active)
    {
        // A bed may still be turning green when it is tapped again; left running, that tween would
        // paint over the soil.
        bed.Node.KillTweens();
        if (active)
            bed.ColourTo(Lawn, 2 * GardenerGridElement.PopSeconds);
        else
            bed.Colour = Soil;
    }

    private void CreateBeds(Node garden)
    {
        // The keys are values of the question, so beds of an earlier one must not stay behind.
        beds.Clear();
        var grid = Board.Grid;
        // Cells are grouped by value alone, so cells that do not touch still share one bed.
        foreach (var group in grid.Cells.GroupBy(Board.GetValue, cell => (grid.Column(cell), grid.Row(cell))))
        {
            var blob = CellBlob.Create(garden, [.. group], Cell, Colour.Hex("#e4e4e4"), Colour.Hex("#6b6b6b"), Colour.White);
            // The blob's cells are given by column and row on the whole board, so every blob is
            // anchored at cell 0, whichever cells it covers.
            blob.Anchored = Places.At(0);
            beds[group.Key] = blob.GetBelow<Image>()!;
            beds[group.Key].Colour = Soil;
        }
    }

    private GardenerGridElement CreateElement(Node garden, int cell) =>
        Make.Box(garden, $"{cell}", new Vector2(Cell), Places.At(cell))
            .Add(new GardenerGridElement { IsInactive = Board.IsInactive(cell), OnClicked = () => Move(cell) });

    private CountBubble CreateBubble(Node garden, CountedLine line, Direction side)
    {
        // The bubble stands at the line's near end: for a row of cells 5 to 9 that is 9 on the
        // right and 5 on the left. A column takes its first cell.
        var end = side == Direction.Right ? line.Cells[^1] : line.Cells[0];
        // The bubble's centre lies 22 + 85 + 6 = 113 out from the cell's side, which clears the
        // rim.
        var place = Places.Side(end, side) + CellField.Way(side) * (FrameRim + BubbleRoom / 2 + 6);
        return Make.Box(garden, "count", Vector2.Zero, place)
            .Add(new CountBubble { TargetCount = Board.TargetCount, Side = side });
    }
}
