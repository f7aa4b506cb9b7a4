namespace Games.OneStrokeProgramming;

/// <summary>Carries pieces between tray, program and loops. A ghost stands where the carried piece will land.</summary>
/// <param name="rootDraggedPieces">Lies above all rows.</param>
public sealed class ProgramEditor(WorkArea workArea, Node rootDraggedPieces)
{
    private const float CarriedZoom = 1.12f;

    /// <summary>The piece shows a little above the finger.</summary>
    private static readonly Vector2 InputPositionOffset = new(0, 10);

    private BasePuzzlePiece? draggedPuzzlePiece,
        ghostPuzzlePiece;
    private bool isDraggedFromContainer;
    private IPieceTarget? lastTarget;

    public bool IsDragging => draggedPuzzlePiece is not null;

    /// <summary>For a new question: a piece that is still held goes too.</summary>
    /// <returns>The pieces, which now lie in the tray.</returns>
    public List<BasePuzzlePiece> InitializePuzzlePieces(List<Command> commands)
    {
        rootDraggedPieces.DestroyChildren();
        draggedPuzzlePiece = ghostPuzzlePiece = null;
        var pieces = commands.ConvertAll(command => BasePuzzlePiece.Create(rootDraggedPieces, command));
        foreach (var piece in pieces)
            piece.SetDragCallbacks(OnDrag, OnEndDrag);
        workArea.Fill(BasePuzzlePiece.Create(rootDraggedPieces, new Command(PuzzlePieceTypes.Start)), pieces);
        return pieces;
    }

    private void OnDrag(BasePuzzlePiece piece, PointerEvent e)
    {
        var point = e.At + InputPositionOffset;
        if (!e.IsDragging && !IsDragging)
            PickUp(piece);
        if (piece != draggedPuzzlePiece)
            return;
        if (e.IsDragging && TargetAt(point) is { } target && target != lastTarget)
        {
            lastTarget = target;
            target.Take(ghostPuzzlePiece!);
            LayOut();
        }
        // A loop is held by its count, however long it is.
        piece.Node.Anchored = rootDraggedPieces.ToLocal(point) - piece.CornerPuzzlePiece.Node.Anchored * piece.Node.Zoom;
    }

    /// <summary>Unless a target is met, a piece of a loop's body goes back to its place, and any other to the end of the program.</summary>
    private void PickUp(BasePuzzlePiece piece)
    {
        workArea.SetWorkAreaState(WorkAreaState.Showing);
        var row = piece.Row!;
        isDraggedFromContainer = row == workArea.Tray.Row;
        lastTarget = null;
        draggedPuzzlePiece = piece;
        ghostPuzzlePiece = CreateGhost(piece);
        if (row.LoopReference is null)
            workArea.PuzzlePieceEnd.Take(ghostPuzzlePiece);
        else
            row.Insert(ghostPuzzlePiece, before: piece);
        EndPuzzlePiece.Remove(piece);
        piece.Node.KillTweens(complete: true);
        piece.Node.SetParent(rootDraggedPieces, keepPlace: false);
        piece.Node.Zoom = workArea.Zoom * CarriedZoom;
        piece.OnDragStarted();
        // The tray keeps its gap for now: a loop that slid under the finger would swallow the piece.
        workArea.Tray.Row.RecursivelyUpdateLoopWidth();
        workArea.LayOutProgram();
    }

    private void OnEndDrag()
    {
        if (draggedPuzzlePiece is not { } piece || ghostPuzzlePiece is not { Row: { } row } ghost)
            return;
        row.Insert(piece, before: ghost);
        EndPuzzlePiece.Remove(ghost);
        ghost.Node.Destroy();
        piece.OnDragFinished();
        draggedPuzzlePiece = ghostPuzzlePiece = null;
        LayOut();
        workArea.UpdateWorkAreaPlayability();
        piece.Node.PunchScale(0.14f, 0.2f, 2);
    }

    private BasePuzzlePiece CreateGhost(BasePuzzlePiece piece)
    {
        var ghost = piece.Copy(rootDraggedPieces);
        ghost.SetAsGhost();
        return ghost;
    }

    /// <summary>The hindmost one. A piece that comes from the tray is not given back to it.</summary>
    private IPieceTarget? TargetAt(Vector2 point) =>
        World
            .Current.Pointer.AllAt(point)
            .Select(node => node.Get<IPieceTarget>())
            .LastOrDefault(target => target?.Row is { } row && !(isDraggedFromContainer && row == workArea.Tray.Row));

    private void LayOut()
    {
        workArea.LayOutProgram();
        workArea.Tray.LayOut();
    }
}
