using Games.InGameEditor;
using Games.Kit.Dots;

namespace Games.Pittan;

/// <summary>Copying a model onto dotted paper: a tap draws or erases one line, a stroke only draws. Where the dots lie and what the model is, a game says.</summary>
public abstract class FigureCopyGame : DotGame
{
    protected const float Spacing = 150;

    private const float PaperRim = 78,
        MostZoom = 1.35f;

    /// <summary>How far beside a line a tap still means it, as a share of the spacing.</summary>
    private const float TapReach = 0.3f;

    private static readonly Colour[] LevelColors =
    [
        Colour.Hex("#ff6b81"),
        Colour.Hex("#3cc46a"),
        Colour.Hex("#35a5f5"),
        Colour.Hex("#ff9f2e"),
        Colour.Hex("#a873f2"),
    ];

    private readonly Dictionary<DotLine, PittanNodeConnection> connections = [];
    private readonly Dictionary<Dot, PittanNode> nodes = [];
    private Desk desk = null!;
    private TracingBoard board = null!;
    private Node pieces = null!;
    private bool isTapTutorialShown;
    private DotLine? tutorialIncorrectConnection;
    private Action<DotLine>? editLine;

    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;

    protected Colour CurrentLevelColor { get; private set; }

    /// <summary>Within this share of the spacing a tap is on a dot, and means none of its lines.</summary>
    protected abstract float DotTapReach { get; }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    /// <returns>The card for the model.</returns>
    protected Node Furnish(string landscape, string frameColour, string onlooker)
    {
        var card = FurnishWithCard("panel_cream", "panel_white", isModel: true);
        SetScene(landscape, frameColour, onlooker);
        desk = Screen.Panel.Add(new Desk { Game = this });
        inGameLevelEditor = InGameLevelEditor.Create(Node);
        return card;
    }

    protected void ShowBoard(TracingBoard newBoard, DotMap map, int sortingnum)
    {
        board = newBoard;
        CurrentLevelColor = ColourOf(sortingnum);
        tutorialIncorrectConnection = null;
        editLine = null;
        connections.Clear();
        nodes.Clear();
        pieces = Spread(
            map,
            PaperRim,
            MathF.Min(MostZoom, desk.MostZoom(map.Size.X)),
            PittanNodeConnection.DrawnWidth * 0.7f,
            Colour.Lerp(CurrentLevelColor, Colour.White, 0.35f)
        );
        desk.Lay(pieces, Pen!, CurrentLevelColor);
        foreach (var line in map.Lines)
            connections[line] = new PittanNodeConnection(
                pieces,
                map[line.A],
                map[line.B],
                board.StateOf(line),
                CurrentLevelColor
            );
        foreach (var (dot, place) in map.Places)
            nodes[dot] = new PittanNode(pieces, place, CurrentLevelColor);
        foreach (var dot in map.Places.Keys)
            UpdateNodeColor(dot);
        Pen!.Tapped += OnBoardTap;
        Pen.Stepped += OnBoardDragMove;
        Pen.Touched += (dot, isOn) => nodes[dot].SetTouched(isOn);
        Pen.Lifted += Judge;
    }

    /// <summary>Hands the board that is shown to a designer: taps on lines go to the editor, strokes do nothing.</summary>
    protected void BeginEditing(Action<DotLine> onLineTapped)
    {
        editLine = onLineTapped;
        Pen!.IsLocked = true;
        foreach (var (dot, node) in nodes)
            node.ShowIndex(dot);
    }

    /// <summary>Shows a whole figure, with the lines that the child is to draw. The pieces stay, since a tap may be under way on them.</summary>
    protected void ShowEdited(TracingBoard newBoard, int sortingnum)
    {
        board = newBoard;
        CurrentLevelColor = ColourOf(sortingnum);
        desk.Pen.Tint(CurrentLevelColor);
        foreach (var (line, connection) in connections)
            connection.ShowToDesigner(line, board.StateOf(line));
        foreach (var dot in nodes.Keys)
            UpdateNodeColor(dot);
    }

    private static Colour ColourOf(int sortingnum) => LevelColors[Math.Clamp(sortingnum / 20, 0, LevelColors.Length - 1)];

    private void OnBoardTap(Vector2 point)
    {
        if (Map.DotAt(point, DotTapReach) is not null || Map.LineAt(point, TapReach) is not { } line)
            return;
        if (editLine is not null)
            editLine(line);
        else if (Toggle(line))
            Judge();
    }

    private void OnBoardDragMove(Dot from, Dot to)
    {
        var line = new DotLine(from, to);
        if (board.StateOf(line) != ConnectionStates.Filled)
            Toggle(line);
    }

    private bool Toggle(DotLine line)
    {
        if (!board.Apply(line))
            return false;
        var isDrawn = board.StateOf(line) == ConnectionStates.Filled;
        connections[line].SetDrawn(isDrawn);
        foreach (var end in line.Ends)
            UpdateNodeColor(end);
        if (isDrawn)
            PlayAudio(GameSounds.Get(this, "draw"));
        Onlooker?.React(isMishap: !isDrawn);
        if (!board.Figure.ContainsKey(line))
            TeachErasing(line);
        return true;
    }

    /// <summary>The first wrong line of a play gets the finger, until it is tapped away.</summary>
    private void TeachErasing(DotLine wrongLine)
    {
        if (wrongLine == tutorialIncorrectConnection)
            PlayAssist.Finish();
        if (isTapTutorialShown)
            return;
        isTapTutorialShown = true;
        tutorialIncorrectConnection = wrongLine;
        PlayAssist.Tap(pieces, Map.Middle(wrongLine));
    }

    private void UpdateNodeColor(Dot dot) =>
        nodes[dot].UpdateNodeColor([.. Map.Lines.Where(line => line.Touches(dot)).Select(board.StateOf)]);

    private void Judge()
    {
        if (board.IsSolved)
            Win(EnumNextQuestionAnimation);
    }

    private Task EnumNextQuestionAnimation()
    {
        foreach (var line in board.Given)
            connections[line].SetDrawn(true);
        foreach (var dot in board.Figure.Keys.SelectMany(line => line.Ends).Distinct())
            nodes[dot].Celebrate();
        desk.Pen.Cheer();
        return Task.CompletedTask;
    }
}
