namespace Games.OneStrokeProgramming;

/// <summary>A place where a carried piece can land.</summary>
public interface IPieceTarget
{
    EndPuzzlePiece? Row { get; }

    void Take(BasePuzzlePiece piece);
}

/// <summary>The end marker of a row (the program, a loop's body, the tray). It keeps the row's pieces; one that is dropped on it comes last.</summary>
public sealed class EndPuzzlePiece : Component, IPieceTarget
{
    private readonly List<BasePuzzlePiece> pieces = [];

    public IReadOnlyList<BasePuzzlePiece> ParentPuzzlePieceList => pieces;

    /// <summary>The parent of the pieces. The row begins at its origin.</summary>
    public Node TargetLayoutGroup => Node.Parent!;

    /// <summary>The loop whose body the row is.</summary>
    public LoopPuzzlePiece? LoopReference { get; private init; }

    EndPuzzlePiece IPieceTarget.Row => this;

    public static EndPuzzlePiece Create(Node row, Vector2 size, LoopPuzzlePiece? loop = null)
    {
        var marker = Make.Box(row, "end", size);
        marker.Add<HitArea>();
        return marker.Add(new EndPuzzlePiece { LoopReference = loop });
    }

    public static void Remove(BasePuzzlePiece piece)
    {
        piece.Row?.pieces.Remove(piece);
        piece.Row = null;
    }

    public void Take(BasePuzzlePiece piece) => Insert(piece, before: null);

    /// <summary>The start piece always stays first.</summary>
    public void Insert(BasePuzzlePiece piece, BasePuzzlePiece? before)
    {
        Remove(piece);
        var place = before is null ? pieces.Count : pieces.IndexOf(before);
        pieces.Insert(before is StartPuzzlePiece ? place + 1 : place, piece);
        piece.Row = this;
        piece.Node.SetParent(TargetLayoutGroup, keepPlace: false);
        piece.Node.Zoom = 1;
    }

    public void Clear()
    {
        foreach (var piece in pieces)
            piece.Node.Destroy();
        pieces.Clear();
    }

    public void RecursivelyUpdateLoopWidth()
    {
        foreach (var loop in pieces.OfType<LoopPuzzlePiece>())
            loop.UpdateTranformWidth();
    }

    /// <summary>Puts the pieces side by side.</summary>
    /// <returns>Their width.</returns>
    public float LayOut()
    {
        RecursivelyUpdateLoopWidth();
        var width = 0f;
        foreach (var (place, piece) in pieces.Index())
        {
            if (place > 0)
                width +=
                    piece is LoopPuzzlePiece && pieces[place - 1] is LoopPuzzlePiece
                        ? LoopPuzzlePiece.LoopGap
                        : BasePuzzlePiece.Gap;
            piece.Node.Anchored = new Vector2(width + piece.Size.X / 2, 0);
            width += piece.Size.X;
        }
        return width;
    }
}
