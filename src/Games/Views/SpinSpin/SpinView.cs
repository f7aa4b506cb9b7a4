using Brelvox.Engine.Space;

namespace Games.SpinSpin;

/// <summary>Shows a figure in a canvas box: as the solid that it spins into, and if asked as its plates.</summary>
public sealed class SpinView
{
    private const float Tilt = 14,
        WidestReach = 1.55f,
        OutlineWidth = 0.028f,
        StickEnd = 0.3f;

    private const int Steps = 16,
        Sides = 28;

    private static readonly Colour PictureColour = Colour.Hex("#a8dcff"),
        PlateColour = Colour.Hex("#ffc857");

    private static readonly Colour[] partsColors = Array.ConvertAll(
        ["#fcd947", "#7ace84", "#7b9ad0", "#ff6060", "#ae8dbc", "#ebc1e3", "#fca838", "#c8d627"],
        Colour.Hex
    );

    private readonly SpinFigure figure;
    private readonly Diorama space;
    private readonly MeshView[] ansObj;
    private MeshView[] plates = [];

    /// <param name="asParts">The plates are shown, and the solid waits to fade in. An outline would darken it on the way.</param>
    public SpinView(Node box, SpinFigure figure, bool asParts = false)
    {
        this.figure = figure;
        space = Make.Space(box, box.Size, default, new Vector3(Tilt, 0, 0), fieldOfView: 0);
        Root = new Node("figure", space.Node);
        var ansObject = new Node("ansObject", Root);
        ansObj =
        [
            .. Enumerable
                .Range(0, figure.Layers)
                .Select(layer => Make.Solid(ansObject, Solid(layer, isOutlined: !asParts), PictureColour)),
        ];
        // Every figure of so many layers gets the same frame, so that widths can be compared.
        space.Frame(new Vector3(-WidestReach, -StickEnd, 0), new Vector3(WidestReach, Top + StickEnd, 0), fill: 0.95f);
        if (asParts)
            ShowParts();
    }

    /// <summary>Turns about the stick.</summary>
    public Node Root { get; }

    private float Top => figure.Layers * SpinPart.Height;

    /// <summary>Each layer of the solid gets its own colour.</summary>
    public void Recolour()
    {
        foreach (var (i, layer) in ansObj.Index())
            layer.Colour = partsColors[Math.Min(i, partsColors.Length - 1)];
    }

    public void Fade(float parts, float solid)
    {
        foreach (var plate in plates)
            plate.Alpha = Math.Clamp(parts, 0, 1);
        foreach (var layer in ansObj)
            layer.Alpha = Math.Clamp(solid, 0, 1);
    }

    /// <summary>Radius and height from below; the points lie closer at both ends, where round shapes bend most.</summary>
    private static Vector2[] Edge(int layer, Func<float, float> reach) =>
        [
            .. from step in Enumerable.Range(0, Steps + 1)
            let up = (1 - MathF.Cos(MathF.PI * step / Steps)) / 2
            select new Vector2(reach(up), (layer + up) * SpinPart.Height),
        ];

    private static Mesh Plate(SpinPart part)
    {
        var edge = Array.ConvertAll(Edge(part.Layer, part.Reach), point => new Vector3(point, 0));
        var builder = new MeshBuilder { Colour = PlateColour };
        foreach (var (low, high) in edge.Zip(edge.Skip(1)))
            builder
                .Face(low with { X = 0 }, high with { X = 0 }, high, low)
                .Face(low, high, high with { X = 0 }, low with { X = 0 });
        builder.Colour = Colour.White;
        return builder.Line(2 * OutlineWidth, [edge[0] with { X = 0 }, .. edge, edge[^1] with { X = 0 }]).Build();
    }

    /// <summary>The stick reaches the box's lower edge.</summary>
    private void ShowParts()
    {
        var stick = new MeshBuilder().Rod(
            new Vector3(0, -space.ViewHeight, 0),
            new Vector3(0, Top + StickEnd * 0.6f, 0),
            2 * SpinPart.StickRadius
        );
        Make.Solid(space.Node, stick.Build(), Colour.White);
        var partsParent = new Node("parts", Root);
        plates = [.. figure.Parts.Select(part => Make.Solid(partsParent, Plate(part), Colour.White))];
        foreach (var (plate, part) in plates.Zip(figure.Parts))
            (plate.Node.Angles, plate.Lit) = (new Vector3(0, part.Turn, 0), false);
        Recolour();
        Fade(parts: 1, solid: 0);
    }

    private Mesh Solid(int layer, bool isOutlined)
    {
        const float Bevel = 0.02f;
        var edge = Edge(layer, up => figure.Reach(layer, up));
        var (foot, top) = (edge[0], edge[^1]);
        var inwards = new Vector2(Bevel, 0);
        Vector2[] outline =
        [
            foot with
            {
                X = 0,
            },
            foot - 2 * inwards,
            foot - inwards,
            .. edge[1..^1],
            top - inwards,
            top - 2 * inwards,
            top with
            {
                X = 0,
            },
        ];
        var builder = new MeshBuilder().Turned(outline, Matrix4x4.Identity, Sides);
        return (isOutlined ? builder.Outline(Make.Ink, OutlineWidth) : builder).Build();
    }
}
