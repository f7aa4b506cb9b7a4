namespace Games.OneStrokeProgramming;

/// <summary>The child lays a program, and the robot walks it. There is no wrong answer: after a failed run the program is mended and run again.</summary>
[Game("onestrokeprogramming", Preview = LoopWithArrow)]
public sealed partial class OneStrokeProgrammingController : MiniGame, IPlaysMoves
{
    /// <summary>The first question with a loop, and an arrow to put after or before it.</summary>
    private const int LoopWithArrow = 6;

    private const float RugMargin = 14;

    private static readonly Vector2 RugHem = new(80, 60);

    private LevelData levelData = null!;
    private ProgramEditor editor = null!;

    /// <summary>The room above the program's bar.</summary>
    private Node mapWindow = null!;
    private Vector2 roomOnRug;

    public WorkArea WorkArea { get; private set; } = null!;

    public RobotMap Map { get; private set; } = null!;

    /// <summary>In the order of the question, wherever they lie.</summary>
    public IReadOnlyList<BasePuzzlePiece> Pieces { get; private set; } = [];

    /// <summary>The start piece, then the commands.</summary>
    public IReadOnlyList<BasePuzzlePiece> Program => WorkArea.PuzzlePieceEnd.ParentPuzzlePieceList;

    public bool IsReady => Map.IsAlive() && WorkArea.State != WorkAreaState.Playing && !editor.IsDragging && TakesInput;

    public override void Furnish()
    {
        useRestart = true;
        Furnish(GameScreen.Create(Node), smallBuddy: true);
        Screen.AddLandscape(Colour.Hex("#e0935a"), Art("playroom"));
        var middle = new Vector2(0, WorkArea.BarHeight / 2);
        var rug = Art("rug");
        var rugWidth = MathF.Min(rug.Size.X, Screen.Panel.Size.X - Landscape.Rim.X - 2 * RugMargin);
        Make.Picture(Screen.Board, rug, "rug", rug.Size with { X = rugWidth }, middle);
        roomOnRug = new Vector2(rugWidth, rug.Size.Y) - RugHem;
        var room = Screen.Board.Size - new Vector2(-20, WorkArea.BarHeight - 20);
        mapWindow = Make.Box(Screen.Board, "map window", room, middle);
        // The robot may walk off the map.
        mapWindow.Add<ClipBox>();
        mapWindow.Add<Layer>();
        WorkArea = WorkArea.Create(Screen, OnPressedGoButton, StopPlaying);
        editor = new ProgramEditor(WorkArea, new Node("dragged pieces", Node));
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        mapWindow.DestroyChildren();
        question.Require([.. QuestionKeys.Common, "pieces"]);
        levelData = LevelData.Read(question);
        Pieces = editor.InitializePuzzlePieces(levelData.Commands());
        Map = RobotMap.Create(mapWindow, roomOnRug, levelData);
        WorkArea.EnableInput(true);
        if (restarted && WorkArea.State != WorkAreaState.Hidden)
            WorkArea.SetWorkAreaState(WorkAreaState.Showing);
        else
            WorkArea.HideWorkArea();
    }

    public IEnumerable<Gesture> Show(string move)
    {
        const float DragSeconds = 0.4f,
            SettleSeconds = 0.25f;
        if (move == OneStrokeProgrammingRules.Go)
        {
            yield return Gesture.Tap(WorkArea.GoButton.CanvasCentre);
            yield break;
        }
        var placing = Placing.Parse(move);
        var from = Pieces[placing.Piece].CornerPuzzlePiece.Node.CanvasCentre;
        if (placing.Loop is { } loop)
        {
            // From above, so that no other target is crossed and the loop stays where it is.
            var to = ((LoopPuzzlePiece)Pieces[loop]).PuzzlePieceEnd.Node.CanvasCentre;
            yield return Gesture.Stroke(DragSeconds, from, to + new Vector2(0, WorkArea.BarHeight), to);
        }
        else
            yield return Gesture.Tap(from);
        yield return Gesture.Rest(SettleSeconds);
    }
}
