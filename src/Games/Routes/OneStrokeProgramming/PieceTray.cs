namespace Games.OneStrokeProgramming;

/// <summary>Shows the unused pieces in lines, as large as they fit. Its end marker covers it whole: pieces are given back anywhere on it.</summary>
public sealed class PieceTray : Component
{
    private const float Margin = 26,
        Gap = 24,
        LineGap = 10,
        MostZoom = 1.4f,
        Shrink = 0.95f;

    private float zoom;

    public EndPuzzlePiece Row { get; private set; } = null!;

    public static PieceTray Create(Node parent, Vector2 size, Vector2 at)
    {
        var tray = Make.Picture(parent, "panels/panel_cream", size, at).Node.Add<PieceTray>();
        tray.Row = EndPuzzlePiece.Create(new Node("pieces", tray.Node) { Y = 6 }, size);
        tray.Row.Node.Name = "IfNearbyContainerCollider";
        return tray;
    }

    /// <summary>The pieces never grow beyond the size that they have now.</summary>
    public void Fill(IEnumerable<BasePuzzlePiece> pieces)
    {
        Row.Clear();
        foreach (var piece in pieces)
            Row.Take(piece);
        zoom = MostZoom;
        LayOut();
        zoom = Row.TargetLayoutGroup.Zoom;
    }

    public void LayOut()
    {
        Row.RecursivelyUpdateLoopWidth();
        var fitted = zoom;
        List<List<BasePuzzlePiece>>? lines;
        for (; (lines = Arrange(fitted)) is null; fitted *= Shrink) { }
        Row.TargetLayoutGroup.Zoom = fitted;
        Row.Node.Size = Node.Size / fitted;
        var top = Height(lines) / 2;
        foreach (var line in lines)
        {
            var height = line.Max(piece => piece.Size.Y);
            var left = -Width(line) / 2;
            foreach (var piece in line)
            {
                piece.Node.Anchored = new Vector2(left + piece.Size.X / 2, top - height / 2);
                left += piece.Size.X + Gap;
            }
            top -= height + LineGap;
        }
    }

    private static float Width(List<BasePuzzlePiece> line) => line.Sum(piece => piece.Size.X + Gap) - Gap;

    private static float Height(List<List<BasePuzzlePiece>> lines) =>
        lines.Sum(line => line.Max(piece => piece.Size.Y) + LineGap) - LineGap;

    /// <summary>Loops stand below the arrows where there is room, so that no piece changes its line or its size when others are taken.</summary>
    /// <returns>Null when they don't fit at this scale.</returns>
    private List<List<BasePuzzlePiece>>? Arrange(float scale)
    {
        var room = (Node.Size - new Vector2(Margin * 2)) / scale;
        return new[] { Lines(room.X, loopsApart: true), Lines(room.X, loopsApart: false) }.FirstOrDefault(lines =>
            Height(lines) <= room.Y && lines.TrueForAll(line => Width(line) <= room.X)
        );
    }

    private List<List<BasePuzzlePiece>> Lines(float width, bool loopsApart)
    {
        var lines = new List<List<BasePuzzlePiece>>();
        foreach (var piece in Row.ParentPuzzlePieceList.OrderBy(piece => piece is LoopPuzzlePiece))
        {
            var isFirstLoop = piece is LoopPuzzlePiece && lines is [.., [.., MovePuzzlePiece]];
            if (lines.Count == 0 || loopsApart && isFirstLoop || Width(lines[^1]) + Gap + piece.Size.X > width)
                lines.Add([]);
            lines[^1].Add(piece);
        }
        return lines;
    }
}
