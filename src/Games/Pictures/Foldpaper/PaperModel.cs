namespace Games.Foldpaper;

/// <summary>A sheet on the canvas, whose flap can turn in space about the fold line. Its back is paler.</summary>
public sealed class PaperModel
{
    private const float EdgeWidth = 6,
        DashLength = 26,
        BackPaleness = 0.5f,
        Darker = 1 / 1.2f;

    /// <summary>The paper leans back by so many degrees and is stretched to its true shape again: only what rises from it is seen to move.</summary>
    private const float Lean = 25;

    private readonly Polygon flap,
        back;
    private readonly Colour colour;

    /// <param name="scale">Canvas units for one of the sheet.</param>
    /// <param name="middle">The point of the sheet that lies in its parent's middle.</param>
    public PaperModel(Node parent, Sheet sheet, float scale, Vector2 middle, Colour colour)
    {
        this.colour = colour;
        Node = new Node("paper", parent);
        var stretch = new Node("stretch", Node) { Scale = new Vector3(1, 1 / MathF.Cos(float.DegreesToRadians(Lean)), 1) };
        var table = new Node("table", stretch) { Angles = new Vector3(Lean, 0, 0) };
        var hinge = new Node("hinge", table) { Anchored = (sheet.Hinge - middle) * scale };
        Vector2[] Placed(Vector2[] outline) => Array.ConvertAll(outline, corner => (corner - sheet.Hinge) * scale);

        AddFace(hinge, Placed(sheet.Body), colour);
        AddEdge(hinge, Placed(sheet.Body));
        Plane = new Node("Plane", hinge);
        var corners = Placed(sheet.Flap);
        flap = AddFace(Plane, corners, colour);
        back = AddFace(Plane, corners, Colour.White.WithAlpha(BackPaleness));
        AddEdge(Plane, corners);
        Crease = AddEdge(Plane, [corners[0], corners[^1]]);
        Line = AddDashes(hinge, corners[^1]);
        ShowSide(isBack: false);
    }

    public Node Node { get; }

    /// <summary>The flap.</summary>
    public Node Plane { get; }

    /// <summary>The dotted fold line.</summary>
    public Node Line { get; }

    /// <summary>The edge that folding makes.</summary>
    private Node Crease { get; }

    public void ShowSide(bool isBack)
    {
        back.Enabled = isBack;
        Crease.SetActive(isBack);
    }

    public void ChangePlaneColor(bool isDark) => flap.Colour = isDark ? colour * new Colour(Darker, Darker, Darker) : colour;

    /// <summary>Moves the flap so large a share of its way towards an orientation.</summary>
    public void TurnTowards(Quaternion goal, float share)
    {
        Plane.Rotation = Quaternion.Lerp(Plane.Rotation, goal, MathF.Min(1, share));
        var matrix = Plane.Matrix;
        ShowSide(isBack: matrix.M11 * matrix.M22 < matrix.M12 * matrix.M21);
    }

    private static Polygon AddFace(Node parent, Vector2[] corners, Colour colour)
    {
        var face = new Node("face", parent).Add(new Polygon { Colour = colour, CatchesPointer = false });
        face.Set(corners);
        return face;
    }

    private static Node AddEdge(Node parent, Vector2[] corners)
    {
        var edge = new Node("edge", parent).Add(new Line { Colour = Make.Ink, Width = EdgeWidth });
        edge.Set(corners);
        return edge.Node;
    }

    private static Node AddDashes(Node hinge, Vector2 end)
    {
        var line = new Node("Line", hinge);
        var pieces = 2 * (int)(end.Length() / DashLength / 1.6f) + 1;
        for (var piece = 0; piece < pieces; piece += 2)
            AddEdge(line, [end * piece / pieces, end * (piece + 1) / pieces]);
        return line;
    }
}
