using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Pointer;

namespace Brelvox.Engine.Space;

/// <summary>
/// A window into space: what stands below its object is measured from there and seen by a camera of its own, inside the object's box.
/// x right, y up, z away from the viewer.
/// </summary>
public sealed class Diorama : Component, IOwnPainter, IOwnHitTest
{
    private readonly List<(Node Node, float Distance)> touched = [];
    private Area window = Area.At(Vector2.Zero, new Vector2(100));

    public Vector3 CameraPosition { get; set; } = new(0, 0, -10);

    /// <summary>Degrees about the three axes; (0, 0, 0) looks along z.</summary>
    public Vector3 CameraAngles { get; set; }

    /// <summary>Visible height in degrees; 0 makes the camera orthographic.</summary>
    public float FieldOfView { get; set; } = 30;

    /// <summary>Visible height in units of an orthographic camera.</summary>
    public float ViewHeight { get; set; } = 10;

    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 200;

    /// <summary>The way the light goes, as the camera's space sees it: it stays with the viewer, so a turned figure is always well lit.</summary>
    public Vector3 Light { get; set; } = Vector3.Normalize(new Vector3(0.45f, -0.75f, 0.5f));

    /// <summary>From space to clip space, for the box's present shape.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            Matrix4x4.Invert(
                Matrix4x4.CreateFromQuaternion(Turns.FromAngles(CameraAngles)) * Matrix4x4.CreateTranslation(CameraPosition),
                out var view
            );
            var aspect = window.Height > 0 ? window.Width / window.Height : 1;
            return view
                * (
                    FieldOfView > 0
                        ? Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, aspect, Near, Far)
                        : Matrix4x4.CreateOrthographicLeftHanded(ViewHeight * aspect, ViewHeight, Near, Far)
                );
        }
    }

    /// <summary>Turns the camera towards a point.</summary>
    public void LookAt(Vector3 target)
    {
        var way = target - CameraPosition;
        CameraAngles = new Vector3(
            -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * 180 / MathF.PI,
            MathF.Atan2(way.X, way.Z) * 180 / MathF.PI,
            0
        );
    }

    /// <summary>Moves the camera, without turning it, as near as it can come with all these points in view and in the middle of the box.</summary>
    /// <param name="fill">The share of the box that they may take.</param>
    public void Frame(IReadOnlyList<Vector3> points, float fill = 0.94f)
    {
        var turn = Turns.FromAngles(CameraAngles);
        var seen = points.Select(point => Vector3.Transform(point, Quaternion.Inverse(turn))).ToList();
        var aspect = Node.Size.X / MathF.Max(Node.Size.Y, 1);
        var up = MathF.Tan(FieldOfView / 2 * MathF.PI / 180) * fill;
        var slope = new Vector2(up * aspect, up);
        // Each side of the view is a plane; it is pushed inwards until it touches a point.
        var high = seen.Select(point => point.AsVector2() - slope * point.Z).Aggregate(Vector2.Max);
        var low = seen.Select(point => point.AsVector2() + slope * point.Z).Aggregate(Vector2.Min);
        var half = (high - low) / 2;
        var (nearest, farthest) = (seen.Min(point => point.Z), seen.Max(point => point.Z));
        var room = MathF.Max(farthest - nearest, half.Length()) + 10;
        var z = FieldOfView > 0 ? -MathF.Max(half.X / slope.X, half.Y / slope.Y) : nearest - room;
        ViewHeight = 2 * MathF.Max(half.Y, half.X / aspect) / fill;
        CameraPosition = Vector3.Transform(new Vector3((high + low) / 2, z), turn);
        Near = MathF.Max(0.1f, (nearest - z) / 4);
        Far = farthest - z + room * 2;
    }

    /// <summary>As the other one, for a box.</summary>
    public void Frame(Vector3 min, Vector3 max, float fill = 0.94f) =>
        Frame(
            [
                .. Enumerable
                    .Range(0, 8)
                    .Select(i => new Vector3(
                        (i & 1) == 0 ? min.X : max.X,
                        (i & 2) == 0 ? min.Y : max.Y,
                        (i & 4) == 0 ? min.Z : max.Z
                    )),
            ],
            fill
        );

    /// <summary>Where a point of space is seen on the canvas.</summary>
    public Vector2 ToCanvas(Vector3 point)
    {
        window = Window(Node.Matrix);
        return Project(point, ViewProjection, window);
    }

    /// <summary>The line of sight through a point of the canvas.</summary>
    public Ray RayAt(Vector2 canvasPoint)
    {
        window = Window(Node.Matrix);
        Matrix4x4.Invert(ViewProjection, out var back);
        var clip = (canvasPoint - window.Centre) / (window.Size / 2);
        var from = Unproject(new Vector3(clip, 0), back);
        return new Ray(from, Vector3.Normalize(Unproject(new Vector3(clip, 1), back) - from));
    }

    bool IOwnPainter.PaintBelow(Painter painter)
    {
        window = Window(painter.Matrix);
        painter.EnterSpace(this, new View(ViewProjection, window, LightInSpace()));
        return false;
    }

    void IOwnHitTest.Hit(Vector2 canvasPoint, List<Node> hits)
    {
        window = Window(Node.Matrix);
        if (!window.Contains(canvasPoint))
            return;
        var ray = RayAt(canvasPoint);
        touched.Clear();
        foreach (var shape in Node.AllBelow<SolidShape>())
            if (shape.IsActive && shape.CatchesPointer && shape.DistanceOnRay(ray) is { } distance)
                touched.Add((shape.Node, distance));
        touched.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        foreach (var (node, _) in touched)
            hits.Add(node);
    }

    protected override void OnCreated() => Node.IsSpaceOfItsOwn = true;

    internal static Vector2 Project(Vector3 point, in Matrix4x4 viewProjection, Area window)
    {
        var clip = Vector4.Transform(new Vector4(point, 1), viewProjection);
        return window.Centre + new Vector2(clip.X, clip.Y) / MathF.Max(clip.W, 1e-4f) * window.Size / 2;
    }

    private Area Window(in Matrix4x4 matrix) => Painter.BoundsOf(Node.Box, matrix);

    private Vector3 LightInSpace() => Vector3.Transform(Light, Turns.FromAngles(CameraAngles));

    private static Vector3 Unproject(Vector3 clip, in Matrix4x4 back)
    {
        var point = Vector4.Transform(new Vector4(clip, 1), back);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }
}
