/*
 * Runs the puzzle from the loaded question to the closing animation. Furnish sets up the card,
 * chest and editor panel; Build then makes level, board, pen and canvas, or hands over to the
 * editor. Taps and strokes meet in Toggle, which changes the board first and the picture after it,
 * and CheckAnswers calls Win when the board is solved.
 */
using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.NumberPittan;

/// <summary>Closing boxes around numbers. A tap and a stroke both switch lines on and off; a stroke is judged when the finger is lifted.</summary>
[Game("numberpittan")]
public sealed partial class NumberPittanKaizenController : DotGame
{
    private const float MostZoom = 1.25f;
    private const double GlowSeconds = 0.1;

    private TreasureChest chest = null!;
    private LevelData levelData = null!;
    private TracingBoard board = null!;
    private NumberPittanKaizenCanvas currentCanvas = null!;
    private Node pieces = null!;

    /// <summary>
    /// Worked out at each read, so it follows levelData when the editor swaps in another level.
    /// </summary>
    private LineSizes Sizes => LineSizes.Of(levelData.CanvasIndex);

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_blue", "panel_night");
        SetScene("treetop", "#c98a55", "magpie");
        chest = Screen.Panel.Add<TreasureChest>();
        ShowExample(card);
        inGameLevelEditor = InGameLevelEditor.Create(Node);
    }

    protected override void Build(JsonMap question)
    {
        if (inGameLevelEditor.IsLiveEditing())
        {
            Edit();
            return;
        }
        levelData = new LevelData(question);
        board = levelData.NewBoard();
        // Needs levelData for the size, and has to come before the lines below, which use its
        // pieces, map and pen.
        LoadCanvas();
        currentCanvas = pieces.Add<NumberPittanKaizenCanvas>();
        currentCanvas.Build(levelData, board, Map, Sizes);
        Pen!.Tapped += point => OnBoardTap(LineAt(point));
        Pen.Stepped += (from, to) => Toggle(new DotLine(from, to));
        Pen.Touched += OnJewelTouched;
        Pen.Lifted += CheckAnswers;
    }

    /// <summary>Four frames, divided into a box of three and a box of one.</summary>
    private void ShowExample(Node card)
    {
        const float Place = 57;
        var example = Make.Picture(card, Art("example"), "example", new Vector2(300)).Node;
        foreach (var (number, x) in new[] { ("3", -Place), ("1", Place) })
        {
            var label = Make.Text(example, number, 76, new Vector2(110), new Vector2(x, Place + 6));
            label.Style = label.Style with { OutlineWidth = 6, OutlineColour = Make.Ink };
        }
    }

    private void LoadCanvas()
    {
        // Jewels sit at the corners of frames, so 4 by 3 frames need 5 by 4 jewels.
        var map = DotMap.Grid(levelData.Width + 1, levelData.Height + 1, Sizes.Length);
        pieces = Spread(map, NumberPittanKaizenCanvas.Rim, MostZoom, Sizes.White, Colour.Hex("#cfe6ff"));
        chest.Close(Screen.Board.Size.X);
    }

    /// <summary>
    /// Half the tap width goes to each side of a line, as a share of its length: 106 / 2 / 160 is
    /// about 0.33.
    /// </summary>
    private DotLine? LineAt(Vector2 point) => Map.LineAt(point, Sizes.Touch / 2 / Sizes.Length);

    private void OnBoardTap(DotLine? line)
    {
        if (line is not null && Toggle(line.Value))
            CheckAnswers();
    }

    /// <summary>
    /// A jewel left behind while the pen still has a tip shrinks slowly; without a tip it snaps
    /// back.
    /// </summary>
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
        // A refused line changes neither picture nor sound, and false keeps a tap from being
        // judged.
        if (!board.Apply(line))
            return false;
        var isDrawn = board.StateOf(line) == ConnectionStates.Filled;
        currentCanvas.Lines[line].SetIsAnswered(isDrawn);
        PlayAudio(GameSounds.Get(this, isDrawn ? "piece" : "undo"));
        Onlooker?.React(isMishap: !isDrawn);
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
        chest.Open();
        // Neighbouring lines share jewels, so Distinct keeps each once. The list is held because
        // the same jewels must be stopped below, as their spin has no end.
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
            // All the frames together take 0.1 seconds, however many there are: 4 frames wait
            // 0.025 each.
            await Wait.Seconds(GlowSeconds / levelData.Glows.Count);
            // Takes the sides that are not in the figure, so grooves within a box get its colour
            // while the walls keep theirs.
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
