using Brelvox.Engine.Space;

namespace Games.Nets;

/// <summary>A piece of card in space that turns about one of its edges, and takes along what hangs on it.</summary>
public sealed class HingedFace : Component
{
    private const float RimWidth = 0.04f,
        BorderWidth = 0.085f,
        Layer = 0.005f;

    /// <summary>Along z: the side that is seen while the net lies flat.</summary>
    private const int Inside = -1;

    private static readonly Colour BorderShade = new(0.9f, 0.86f, 0.86f),
        InsideShade = new(0.42f, 0.4f, 0.5f);

    private FaceShape shape = null!;
    private Node sticker = null!;

    /// <summary>Its object holds all that is seen of this face, and none of the faces that hang on it.</summary>
    public MeshView Paper { get; private set; } = null!;

    /// <summary>Degrees out of its parent's plane, towards the viewer.</summary>
    public float Fold
    {
        get;
        set
        {
            field = value;
            Node.Rotation = Turns.FromAngles(new Vector3(-value, 0, 0));
        }
    }

    /// <summary>In the measure of its space.</summary>
    public Vector3 Middle => Vector3.Transform(new Vector3(shape.Middle, 0), Node.Matrix);

    /// <summary>In the measure of its space.</summary>
    public IEnumerable<Vector3> Corners => shape.Outline.Select(corner => Vector3.Transform(new Vector3(corner, 0), Node.Matrix));

    public static HingedFace Create(Node parent, FaceShape shape, FaceSide hinge, Colour colour)
    {
        var joint = new Node("hinge", parent) { Position = new Vector3(hinge.Middle, 0), Angle = hinge.Turn };
        var node = new Node("face", joint);
        var paper = Make.Solid(node, Card(shape), colour);
        Vector3[] corners = [.. shape.Outline.Append(shape.Outline[0]).Select(corner => new Vector3(corner, 0))];
        Make.Solid(paper.Node, new MeshBuilder().Line(RimWidth, corners).Build(), Make.Ink).Lit = false;
        var sticker = new Node("sticker", paper.Node) { Position = new Vector3(shape.Middle, 0) };
        return node.Add(
            new HingedFace
            {
                shape = shape,
                sticker = sticker,
                Paper = paper,
            }
        );
    }

    /// <summary>All faces of a net, flat.</summary>
    public static Dictionary<NetFace, HingedFace> Lay(Node parent, Net net, Func<NetFace, Colour> colourOf)
    {
        var laid = new Dictionary<NetFace, HingedFace>();
        foreach (var face in net.Faces)
            laid[face] = Create(face.Parent is null ? parent : laid[face.Parent].Node, face.Shape, face.Hinge, colourOf(face));
        return laid;
    }

    /// <summary>Puts a picture on both sides in place of the last one; null takes it off.</summary>
    /// <param name="angle">Turns it against the clock.</param>
    public void Stick(Picture? picture, float angle = 0)
    {
        sticker.DestroyChildren();
        if (picture is null)
            return;
        sticker.Angle = angle;
        var width = shape == FaceShape.Triangle ? 0.46f : 0.74f;
        foreach (var side in (int[])[-1, 1])
            Make.Sprite(sticker, picture, width, Vector3.UnitZ * side * 3 * Layer).DoubleSided = true;
        sticker.ScaleTo(1, 0.2f).From(0.5f).Ease(Ease.OutBack);
    }

    public Tween FoldTo(float degrees, float seconds) => Tween.To(Node, () => Fold, value => Fold = value, degrees, seconds);

    /// <summary>Several at a time add up.</summary>
    public Tween FoldBy(float degrees, float seconds) => Tween.By(Node, () => Fold, value => Fold = value, degrees, seconds);

    /// <summary>Little light falls into a solid, so a gap shows as one.</summary>
    public void DarkenInside(float seconds)
    {
        var inside = Make.Solid(Paper.Node, AddSide(new MeshBuilder(), shape, Inside, Layer).Build(), Paper.Colour);
        inside.ColourTo(Paper.Colour * InsideShade, seconds);
    }

    private static Mesh Card(FaceShape shape) => AddSide(AddSide(new MeshBuilder(), shape, Inside, 0), shape, -Inside, 0).Build();

    /// <param name="lift">Out of the paper.</param>
    private static MeshBuilder AddSide(MeshBuilder builder, FaceShape shape, int side, float lift)
    {
        AddField(shape.Outline, BorderShade, lift);
        AddField(shape.Inset(BorderWidth), Colour.White, lift + Layer);
        return builder;

        void AddField(IEnumerable<Vector2> outline, Colour colour, float height)
        {
            builder.Colour = colour;
            Vector3[] corners = [.. outline.Select(corner => new Vector3(corner, side * height))];
            if (side != Inside)
                Array.Reverse(corners, 1, corners.Length - 1);
            builder.Face(corners);
        }
    }
}
