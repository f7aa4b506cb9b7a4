namespace Games.MovingBlock;

/// <summary>The child slides biscuits about the tray until each lies in the mould of its shape. There is no wrong answer.</summary>
[Game("movingblock", Preview = 5)]
public sealed class MovingBlockController : BoardGame<MovingBlockBoard, Slide>
{
    private const float StrokeSecondsPerCell = 0.14f,
        UndoSeconds = 0.2f;

    private static readonly Colour Tin = Colour.Hex("#8e9cc4"),
        Paper = Colour.Hex("#f3f6ff"),
        Wall = Colour.Hex("#ff5f6d");

    public List<MovingBlockBlock> Blocks { get; private set; } = [];

    /// <summary>Chooses the shapes.</summary>
    public int Level { get; private set; }

    public CellField Places => new(Board.Grid);

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.Tint(Colour.Hex("#ffdcae"));
        Screen.AddScenery(Folder);
        UndoButton = GamePads.Undo(Screen, Undo);
    }

    public Vector2 OnCanvas(int cell) => Field.ToCanvas(Places.At(cell));

    public void PlaySEFitInHole(bool isCorrectAnswer) => Play(isCorrectAnswer ? "answer" : "in_hole");

    protected override MovingBlockBoard Read(JsonMap question)
    {
        Level = Question.ParseInt(
            question.GetValueOrDefault("level") ?? throw new FormatException("The question has no \"level\".")
        );
        return new(question);
    }

    protected override void Build()
    {
        Field.Size = Places.Size;
        Field.Zoom = Screen.FillScale(Places.Size + new Vector2(Places.Cell * MazePictures.RimRoom), most: 1.2f);
        Screen.FitScenery(Field);
        var floor = Board.Grid.Cells.Where(cell => Board.HoleAt(cell) != HoleType.None).ToList();
        CreateOutlines(floor);
        floor.ForEach(CreateHole);
        MazePictures.Walls(Field, Places, Board.Walls.All, Wall, withRim: false);
        Blocks = [.. Board.Grid.Cells.Where(cell => Board.BlockAt(cell) != BlockType.None).Select(CreateBlock)];
        foreach (var cell in floor.Where(cell => Board.HoleAt(cell) >= HoleType.A))
            CreateTag(cell);
    }

    /// <summary>The blocks are made where they stand, and an undo moves only one.</summary>
    protected override void ShowBoard() { }

    /// <summary>The finger has brought the block there already.</summary>
    protected override Task Animate(MovingBlockBoard before, Slide move) => Task.CompletedTask;

    /// <summary>It takes a moment, or one tap on the repeating button would take back two drags.</summary>
    protected override async Task TakeBack(MovingBlockBoard undone)
    {
        var start = Board.Grid.Cells.Single(cell =>
            Board.BlockAt(cell) != BlockType.None && undone.BlockAt(cell) == BlockType.None
        );
        Blocks.Single(block => Board.BlockAt(block.HoleId) == BlockType.None).HistoryBack(start);
        await Wait.Seconds(UndoSeconds);
    }

    protected override Task Celebrate()
    {
        Blocks.ForEach(block => block.OnAllAnswerCompleted());
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(Slide move)
    {
        var way = Board.Way(move);
        return [Gesture.Stroke(StrokeSecondsPerCell * (way.Count - 1), [.. way.Select(OnCanvas)])];
    }

    /// <summary>The shapes say it all.</summary>
    protected override void Guide() { }

    /// <summary>
    /// The tin below the floor, layer by layer, so that its rim runs round the whole shape. Neighbours lap over by the rim's width:
    /// corners rounder than half of it would leave a notch between them.
    /// </summary>
    private void CreateOutlines(List<int> floor)
    {
        (Colour Colour, float Rim, float Lower)[] layers = [(Make.Ink, 50, 10), (Make.Ink, 50, 0), (Tin, 36, 0)];
        foreach (var (colour, rim, lower) in layers)
        foreach (var cell in floor)
            Make.Box(Field, "outline", new Vector2(Places.Cell + rim), Places.At(cell) - new Vector2(0, lower))
                .Add(new RoundBox { Radius = rim / 2, Colour = colour });
    }

    private void CreateHole(int cell)
    {
        var tile = MazePictures.Tile(Field, Places, cell, Paper);
        if (Board.HoleAt(cell) < HoleType.A)
            return;
        var mould = BlockShapes.Draw(tile.Node, Board.HoleAt(cell) - HoleType.A, Level, 170);
        tile.Colour = mould.Colour;
        (mould.Colour, mould.Flat) = (MazeColours.Shade(mould.Colour, 0.72f), 1);
    }

    /// <summary>It lies above the blocks, and tells of a hole that one of them covers.</summary>
    private void CreateTag(int cell)
    {
        var tag = Make.Picture(Field, Art("tag"), "tag", new Vector2(76), Places.At(cell) + new Vector2(-60, 60)).Node;
        tag.Group().CatchesPointer = false;
        BlockShapes.Draw(tag, Board.HoleAt(cell) - HoleType.A, Level, 54);
    }

    private MovingBlockBlock CreateBlock(int cell) =>
        Make.Box(Field, $"block {cell}", new Vector2(Places.Cell), Places.At(cell))
            .Add(
                new MovingBlockBlock
                {
                    Game = this,
                    BlockType = Board.BlockAt(cell),
                    HoleId = cell,
                }
            );
}
