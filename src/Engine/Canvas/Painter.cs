using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Space;
using Brelvox.Engine.Storage;

namespace Brelvox.Engine.Canvas;

/// <summary>Walks through the objects back to front and turns what they show into one <see cref="DrawList"/>.</summary>
public sealed class Painter
{
    /// <summary>The canvas is always this high; its width follows the window.</summary>
    public const float CanvasHeight = 1080;

    /// <summary>Canvas units in one world unit: a view 10 units high fills the canvas.</summary>
    public const float WorldUnit = 108;

    private static readonly Painter Shared = new();

    private DrawList list = new();
    private float pixelsPerUnit = 1;
    private float alpha = 1;
    private int layersDrawn;
    private Area clip = Area.Everything;
    private View? space;

    private Painter() { }

    /// <summary>From the object being drawn to the canvas.</summary>
    public Matrix4x4 Matrix { get; private set; } = Matrix4x4.Identity;

    public DrawList List => list;

    public Area Clip => clip;

    /// <summary>Opacity of all groups above in the same space. On the canvas a group fades as a whole, when all of it has been drawn.</summary>
    public float GroupAlpha => alpha;

    /// <summary>Screen pixels that one unit of the object being drawn covers now.</summary>
    public float PixelsPerLocalUnit =>
        pixelsPerUnit
        * MathF.Max(
            SeenLength(Vector3.UnitX),
            MathF.Max(SeenLength(Vector3.UnitY), space is null ? 0 : SeenLength(Vector3.UnitZ))
        );

    /// <summary>The camera of the space being drawn; null on the canvas.</summary>
    public Diorama? Camera { get; private set; }

    internal static void PaintAll(World world, DrawList list, float pixelsPerUnit)
    {
        list.Clear();
        list.CanvasSize = world.CanvasSize;
        PaintScale.NewFrame(pixelsPerUnit);
        Snapshot.HandOver(list);
        Shared.Begin(list, pixelsPerUnit);
        Shared.Visit(world.Root, Matrix4x4.Identity);
        list.GroupByPage();
    }

    /// <summary>Draws one object and all below it into a list of its own, the object's pivot in the middle.</summary>
    public static void PaintOne(Node node, DrawList list, Vector2 canvasSize, float pixelsPerUnit)
    {
        var painter = new Painter();
        list.Clear();
        list.CanvasSize = canvasSize;
        painter.Begin(list, pixelsPerUnit);
        Matrix4x4.Invert(node.Local, out var back);
        painter.Visit(node, back);
    }

    /// <summary>A picture painted as sharply as the object being drawn shows it.</summary>
    /// <param name="stretch">Units of the object that one of the picture covers.</param>
    public PictureRegion Region(Picture picture, float stretch) =>
        picture.At(stretch * PixelsPerLocalUnit, space is null ? stretch * pixelsPerUnit : PaintScale.Screen);

    /// <summary>A picture stretched over a part of the object's own coordinates.</summary>
    public void Picture(Picture picture, Area to, Colour colour, float grey = 0, float flat = 0, bool mirrored = false)
    {
        if (!picture.Alive || colour.A * alpha <= 0)
            return;
        var size = picture.Size;
        var stretch = MathF.Max(to.Width / MathF.Max(size.X, 0.01f), to.Height / MathF.Max(size.Y, 0.01f));
        var region = Region(picture, MathF.Abs(stretch));
        if (mirrored)
            region = region with { U0 = region.U1, U1 = region.U0 };
        Quad(region, to, colour, grey, flat);
    }

    public void Quad(in PictureRegion region, Area to, Colour colour, float grey = 0, float flat = 0)
    {
        var first = list.AddFlat(region.Page, clip, 4, 6, out var corners, out var indices);
        var packed = colour.Pack(alpha);
        corners[0] = At(to.Min.X, to.Min.Y, region.U0, region.V1, packed, grey, flat);
        corners[1] = At(to.Max.X, to.Min.Y, region.U1, region.V1, packed, grey, flat);
        corners[2] = At(to.Max.X, to.Max.Y, region.U1, region.V0, packed, grey, flat);
        corners[3] = At(to.Min.X, to.Max.Y, region.U0, region.V0, packed, grey, flat);
        indices[0] = first;
        indices[1] = first + 1;
        indices[2] = first + 2;
        indices[3] = first;
        indices[4] = first + 2;
        indices[5] = first + 3;
    }

    /// <summary>Free triangles: fill the spans with corners made by <see cref="At"/> and with indices counted from the returned number.</summary>
    public int Triangles(TexturePage? page, int cornerCount, int indexCount, out Span<Corner> corners, out Span<int> indices) =>
        list.AddFlat(page, clip, cornerCount, indexCount, out corners, out indices);

    public Corner At(float x, float y, float u, float v, uint packedColour, float grey = 0, float flat = 0)
    {
        if (space is { } view)
        {
            var seen = Diorama.Project(Vector3.Transform(new Vector3(x, y, 0), Matrix), view.ViewProjection, view.Window);
            return new Corner(seen.X, seen.Y, u, v, packedColour, grey, flat);
        }
        return new Corner(
            x * Matrix.M11 + y * Matrix.M21 + Matrix.M41,
            x * Matrix.M12 + y * Matrix.M22 + Matrix.M42,
            u,
            v,
            packedColour,
            grey,
            flat
        );
    }

    /// <summary>A mesh at the place of the object being drawn. Outside a <see cref="Diorama"/> it is seen from straight ahead.</summary>
    /// <param name="place">From the mesh to its space; mostly <see cref="Matrix"/>.</param>
    public void Mesh(Mesh mesh, in Matrix4x4 place, in Look look)
    {
        var half = new Vector2(list.CanvasSize.X / 2, list.CanvasSize.Y / 2);
        var view =
            space
            ?? new View(
                Matrix4x4.CreateOrthographicOffCenterLeftHanded(-half.X, half.X, -half.Y, half.Y, -2000, 2000),
                new Area(-half, half),
                Vector3.Normalize(new Vector3(0.35f, -0.8f, 0.6f))
            );
        list.AddMesh(mesh, place, view, look, clip);
    }

    /// <summary>Draws what stands in a space of its own, through its camera.</summary>
    internal void EnterSpace(Diorama camera, in View view)
    {
        var before = (space, Camera, clip, Matrix);
        space = view;
        Camera = camera;
        clip = clip.Common(view.Window);
        var start = list.BeginSpace();
        var children = camera.Node.Children;
        for (var i = 0; i < children.Count; i++)
            Visit(children[i], Matrix4x4.Identity);
        list.EndSpace(start);
        (space, Camera, clip, Matrix) = before;
    }

    internal void PaintChildren(Node node)
    {
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            Visit(children[i], Matrix);
    }

    /// <param name="place">From the world's canvas to the object being drawn.</param>
    internal void PaintWorld(World world, in Matrix4x4 place)
    {
        var before = Matrix;
        Visit(world.Root, place * before);
        Matrix = before;
    }

    /// <summary>Draws into another list for a moment, fully opaque.</summary>
    internal void DrawInto(DrawList other, FlatMesh mesh)
    {
        var (listBefore, alphaBefore) = (list, alpha);
        (list, alpha) = (other, 1);
        other.Clear();
        mesh.Draw(this, null, Colour.White, 0, 0);
        (list, alpha) = (listBefore, alphaBefore);
    }

    /// <summary>How long a step of the object being drawn is on the canvas.</summary>
    private float SeenLength(Vector3 step)
    {
        var way = Vector3.TransformNormal(step, Matrix);
        if (space is not { } view)
            return new Vector2(way.X, way.Y).Length();
        // Only a short step is sure to end before the camera.
        const float Short = 0.01f;
        var from = Diorama.Project(Matrix.Translation, view.ViewProjection, view.Window);
        return Vector2.Distance(from, Diorama.Project(Matrix.Translation + way * Short, view.ViewProjection, view.Window))
            / Short;
    }

    private void Begin(DrawList target, float scale)
    {
        list = target;
        pixelsPerUnit = scale;
        alpha = 1;
        clip = Area.Everything;
    }

    private void Visit(Node node, in Matrix4x4 above)
    {
        if (!node.ActiveSelf)
            return;
        var (alphaAbove, clipAbove, orderAbove) = (alpha, clip, list.Order);
        var opacity = 1f;
        var matrix = node.Local * above;
        Matrix = matrix;
        var layerStart = -1;
        var goOn = true;
        Gradient? gradient = null;

        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (!components[i].IsActive)
                continue;
            switch (components[i])
            {
                case CanvasGroup group when space is null:
                    opacity = group.Alpha;
                    break;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    break;
                case DrawOrder order:
                    list.Order = order.Order;
                    break;
                case Layer:
                    layerStart = list.BeginLayer();
                    break;
                case Gradient found:
                    gradient = found;
                    break;
            }
        }
        if (alpha > 0 && opacity > 0)
        {
            var (start, drawnBefore) = opacity < 1 ? (list.Here(), layersDrawn) : default;
            for (var i = 0; i < components.Count; i++)
            {
                if (components[i] is Graphic { IsActive: true } graphic)
                {
                    var first = list.Corners.Length;
                    Draw(graphic);
                    gradient?.Tint(list.CornersFrom(first), matrix);
                }
                else if (components[i] is ClipBox { IsActive: true })
                    clip = clip.Common(BoundsOf(node.Box, matrix));
                else if (components[i] is IOwnPainter { IsActive: true } own)
                    goOn &= own.PaintBelow(this);
            }
            if (goOn && !clip.IsEmpty)
                PaintChildren(node);
            clip = clipAbove;
            if (opacity < 1)
                Fade(start, opacity, drawnBefore);
        }
        if (layerStart >= 0)
            list.EndLayer(layerStart, orderAbove);
        (alpha, clip, list.Order) = (alphaAbove, clipAbove, orderAbove);
        Matrix = above;
    }

    /// <summary>Several things fade as the one picture that they make. If each faded by itself, what they cover would show through.</summary>
    private void Fade(in DrawPlace start, float opacity, int drawnBefore)
    {
        if (layersDrawn <= drawnBefore + 1 && !list.HasMeshSince(start))
        {
            list.Thin(start, opacity);
            return;
        }
        layersDrawn = drawnBefore + 1;
        list.EndLayer(start.Command, list.Order);
        if (list.TakeOut(start, pixelsPerUnit) is not var (sheet, pixels))
            return;
        var corner = new Vector2(pixels.X, pixels.Y) / pixelsPerUnit - list.CanvasSize / 2;
        var size = new Vector2(pixels.Width, pixels.Height);
        var (u, v) = (size.X / sheet.Page.Width, 1 - size.Y / sheet.Page.Height);
        Matrix = Matrix4x4.Identity;
        Quad(
            new PictureRegion(sheet.Page, 0, v, u, 1),
            new Area(corner, corner + size / pixelsPerUnit),
            Colour.White.WithAlpha(opacity)
        );
    }

    /// <summary>One that fails would fail in every frame, so it is left out from then on.</summary>
    private void Draw(Graphic graphic)
    {
        try
        {
            var before = list.Corners.Length;
            graphic.Draw(this);
            if (list.Corners.Length > before)
                layersDrawn += graphic.Layers;
        }
        catch (Exception error)
        {
            Log.Error($"{graphic} can't be drawn", error);
            graphic.Enabled = false;
        }
    }

    /// <summary>The upright rectangle around a box seen through a matrix.</summary>
    internal static Area BoundsOf(Area box, in Matrix4x4 matrix)
    {
        Vector2 a = Through(box.Min, matrix),
            b = Through(box.Max, matrix);
        Vector2 c = Through(new Vector2(box.Min.X, box.Max.Y), matrix),
            d = Through(new Vector2(box.Max.X, box.Min.Y), matrix);
        return new Area(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    internal static Vector2 Through(Vector2 point, in Matrix4x4 m) =>
        new(point.X * m.M11 + point.Y * m.M21 + m.M41, point.X * m.M12 + point.Y * m.M22 + m.M42);
}

/// <summary>A component that draws what lies below its object by itself, such as a view into space.</summary>
public interface IOwnPainter
{
    bool IsActive { get; }

    /// <returns>True when the children are still to be drawn the usual way.</returns>
    bool PaintBelow(Painter painter);
}
