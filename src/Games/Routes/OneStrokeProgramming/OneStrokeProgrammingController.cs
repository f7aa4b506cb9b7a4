namespace Games.OneStrokeProgramming;

/// <summary>The child lays a program, and the robot walks it. There is no wrong answer: after a failed run the program is mended and run again.</summary>
public sealed partial class OneStrokeProgrammingController : MiniGame, IPlaysMoves
{
    private LevelData levelData = null!;

    public WorkArea WorkArea { get; set; } = null!;

    public ProgramEditor Editor { get; set; } = null!;

    /// <summary>The room above the program's bar.</summary>
    public Node MapWindow { get; set; } = null!;

    public RobotMap Map { get; private set; } = null!;

    /// <summary>In the order of the question, wherever they lie.</summary>
    public IReadOnlyList<BasePuzzlePiece> Pieces { get; private set; } = [];

    /// <summary>The start piece, then the commands.</summary>
    public IReadOnlyList<BasePuzzlePiece> Program => WorkArea.PuzzlePieceEnd.ParentPuzzlePieceList;

    public bool IsReady => Map.IsAlive() && WorkArea.State != WorkAreaState.Playing && !Editor.IsDragging && TakesInput;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        MapWindow.DestroyChildren();
        question.Require([.. QuestionKeys.Common, "pieces"]);
        levelData = LevelData.Read(question);
        Pieces = Editor.InitializePuzzlePieces(levelData.Commands());
        Map = RobotMap.Create(MapWindow, levelData);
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
