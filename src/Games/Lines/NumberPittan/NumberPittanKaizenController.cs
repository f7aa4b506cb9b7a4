using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>Closing boxes around numbers. A tap and a stroke both switch lines on and off; a stroke is judged when the finger is lifted.</summary>
public sealed class NumberPittanKaizenController : DotGame
{
    private const float MostZoom = 1.25f;
    private const double GlowSeconds = 0.1;

    private LevelData levelData = null!;
    private TracingBoard board = null!;
    private NumberPittanKaizenCanvas currentCanvas = null!;

    public TreasureChests Chests { get; set; } = null!;

    protected override void Build(JsonMap question)
    {
        levelData = new LevelData(question);
        board = levelData.NewBoard();
        var sizes = LineSizes.Of(levelData.CanvasIndex);
        var map = DotMap.Grid(levelData.Width + 1, levelData.Height + 1, sizes.Length);
        var pieces = Spread(map, NumberPittanKaizenCanvas.Rim, MostZoom, sizes.White, Colour.Hex("#cfe6ff"));
        currentCanvas = pieces.Add<NumberPittanKaizenCanvas>();
        currentCanvas.Build(levelData, board, map, sizes);
        Chests.Close(pieces.Size.X * Pen!.Node.Zoom);
        Pen.Tapped += point => OnBoardTap(Map.LineAt(point, sizes.Touch / 2 / sizes.Length));
        Pen.Stepped += (from, to) => Toggle(new DotLine(from, to));
        Pen.Touched += OnJewelTouched;
        Pen.Lifted += CheckAnswers;
    }

    private void OnBoardTap(DotLine? line)
    {
        if (line is not null && Toggle(line.Value))
            CheckAnswers();
    }

    private void OnJewelTouched(Dot dot, bool isOn)
    {
        var jewel = currentCanvas.Jewels[dot];
        if (isOn)
            jewel.GrowJewel();
        else if (Pen!.Tip is null)
            jewel.InstantlyShrinkJewel();
        else
            jewel.ShrinkJewel();
    }

    private bool Toggle(DotLine line)
    {
        if (!board.Apply(line))
            return false;
        var isDrawn = board.StateOf(line) == ConnectionStates.Filled;
        currentCanvas.Lines[line].SetIsAnswered(isDrawn);
        PlayAudio(GameSounds.Get(this, isDrawn ? "piece" : "undo"));
        return true;
    }

    private void CheckAnswers()
    {
        if (board.IsSolved)
            Win(AnimateFrames);
    }

    private async Task AnimateFrames()
    {
        PlayAudio(GameSounds.Get(this, "correct"));
        Chests.Open();
        var outline = board
            .Figure.Keys.SelectMany(line => line.Ends)
            .Distinct()
            .Select(dot => currentCanvas.Jewels[dot])
            .ToList();
        foreach (var jewel in outline)
            jewel.RotateJewel();
        foreach (var frame in currentCanvas.Frames.Values)
            frame.ExpandText();
        foreach (var (frame, colorIndex) in levelData.Glows)
        {
            await Wait.Seconds(GlowSeconds / levelData.Glows.Count);
            foreach (var side in DotLine.AroundSquare(frame).Where(side => !board.Figure.ContainsKey(side)))
                currentCanvas.Lines[side].ChangeToCorrectLineColor(colorIndex);
            currentCanvas.Frames[frame].ChangeToCorrectFrame(colorIndex);
        }
        foreach (var jewel in outline)
            jewel.StopRotatingJewel();
        foreach (var frame in currentCanvas.Frames.Values)
            frame.ShrinkText();
    }
}
