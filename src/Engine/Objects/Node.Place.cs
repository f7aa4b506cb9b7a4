using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Space;

namespace Brelvox.Engine.Objects;

/// <summary>
/// Where an object stands. One tree serves canvas boxes, sprites and meshes: x right, y up, z away from the viewer, turns in degrees applied z, x, y.
/// On a scene the unit is the canvas unit, with the origin in the middle of the screen.
/// An object with the default anchors and no sized parent is simply placed by <see cref="Position"/>.
/// </summary>
public sealed partial class Node
{
    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    private Vector2 anchored,
        anchorMin = Middle,
        anchorMax = Middle,
        pivot = Middle,
        sizeDelta;
    private float z;
    private Quaternion rotation = Quaternion.Identity;
    private Vector3 angles;

    /// <summary>Distance of the pivot from the anchor.</summary>
    public Vector2 Anchored
    {
        get => anchored;
        set => anchored = value;
    }

    /// <summary>Where in the parent's box this one hangs: (0, 0) is its lower left corner, (1, 1) its upper right one.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => anchorMin = value;
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => anchorMax = value;
    }

    /// <summary>Where a layout has put it last.</summary>
    internal Vector2? LaidAt { get; set; }

    /// <summary>Both anchors at once.</summary>
    public Vector2 Anchor
    {
        set => anchorMin = anchorMax = value;
    }

    /// <summary>The point of the own box that is placed, turned about and scaled from.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => pivot = value;
    }

    /// <summary>The size, or with anchors apart what it is larger than the room between them.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => sizeDelta = value;
    }

    public Vector2 Size
    {
        get => sizeDelta + (anchorMax == anchorMin ? Vector2.Zero : (anchorMax - anchorMin) * ParentSize);
        set => sizeDelta = value - (anchorMax == anchorMin ? Vector2.Zero : (anchorMax - anchorMin) * ParentSize);
    }

    /// <summary>The own box around the pivot.</summary>
    public Area Box
    {
        get
        {
            var size = Size;
            return new Area(-pivot * size, (Vector2.One - pivot) * size);
        }
    }

    /// <summary>From the parent's pivot.</summary>
    public Vector3 Position
    {
        get => new(anchored + AnchorPoint, z);
        set
        {
            anchored = new Vector2(value.X, value.Y) - AnchorPoint;
            z = value.Z;
        }
    }

    public float X
    {
        get => Position.X;
        set => Position = Position with { X = value };
    }

    public float Y
    {
        get => Position.Y;
        set => Position = Position with { Y = value };
    }

    public Quaternion Rotation
    {
        get => rotation;
        set
        {
            rotation = value;
            angles = Turns.ToAngles(value);
        }
    }

    /// <summary>Turns about the three axes in degrees, as they were set.</summary>
    public Vector3 Angles
    {
        get => angles;
        set
        {
            angles = value;
            rotation = Turns.FromAngles(value);
        }
    }

    /// <summary>The flat turn on the canvas, counter-clockwise.</summary>
    public float Angle
    {
        get => angles.Z;
        set => Angles = angles with { Z = value };
    }

    public Vector3 Scale { get; set; } = Vector3.One;

    /// <summary>The same scale in all directions.</summary>
    public float Zoom
    {
        get => Scale.X;
        set => Scale = new Vector3(value);
    }

    /// <summary>Things below measure their place from here and are seen by a camera of their own.</summary>
    public bool IsSpaceOfItsOwn { get; set; }

    public Matrix4x4 Local =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(Position);

    /// <summary>From here to the scene (or to the space of its own that this stands in).</summary>
    public Matrix4x4 Matrix
    {
        get
        {
            var matrix = Local;
            for (var node = Parent; node is { IsSpaceOfItsOwn: false }; node = node.Parent)
                matrix *= node.Local;
            return matrix;
        }
    }

    public Vector3 WorldPosition
    {
        get => Matrix.Translation;
        set => Position = Parent is { IsSpaceOfItsOwn: false } parent ? Turns.Back(parent.Matrix, value) : value;
    }

    public Quaternion WorldRotation
    {
        get
        {
            var turn = rotation;
            for (var node = Parent; node is { IsSpaceOfItsOwn: false }; node = node.Parent)
                turn = node.rotation * turn;
            return turn;
        }
        set => Rotation = Parent is { IsSpaceOfItsOwn: false } parent ? Quaternion.Inverse(parent.WorldRotation) * value : value;
    }

    /// <summary>The scale on screen, as the product of all scales above.</summary>
    public Vector3 WorldScale
    {
        get
        {
            var scale = Scale;
            for (var node = Parent; node is { IsSpaceOfItsOwn: false }; node = node.Parent)
                scale *= node.Scale;
            return scale;
        }
    }

    /// <summary>A point of the screen as this object sees it; flat things with no depth work too.</summary>
    public Vector2 ToLocal(Vector2 canvasPoint)
    {
        var local = Turns.Back(Matrix, new Vector3(canvasPoint, 0));
        return new Vector2(local.X, local.Y);
    }

    public Vector2 ToCanvas(Vector2 localPoint)
    {
        var point = Vector3.Transform(new Vector3(localPoint, 0), Matrix);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>Where the middle of the own box is on the canvas.</summary>
    public Vector2 CanvasCentre => ToCanvas(Box.Centre);

    /// <summary>Changes the pivot without moving the box.</summary>
    public void MovePivot(Vector2 to)
    {
        var shift = new Vector3((to - pivot) * Size, 0);
        pivot = to;
        Position += Vector3.Transform(shift * Scale, rotation);
    }

    private Vector2 ParentSize => Parent is { IsSpaceOfItsOwn: false } parent ? parent.Size : Vector2.Zero;

    private Vector2 AnchorPoint
    {
        get
        {
            if (Parent is not { IsSpaceOfItsOwn: false } parent)
                return Vector2.Zero;
            var at = anchorMin + (anchorMax - anchorMin) * pivot;
            return at == parent.pivot ? Vector2.Zero : (at - parent.pivot) * parent.Size;
        }
    }

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale, Vector2 Size) ScreenPlace
    {
        get => (WorldPosition, WorldRotation, WorldScale, Size);
        set
        {
            WorldPosition = value.Position;
            WorldRotation = value.Rotation;
            var above = Parent is { IsSpaceOfItsOwn: false } parent ? parent.WorldScale : Vector3.One;
            Scale = new Vector3(Share(value.Scale.X, above.X), Share(value.Scale.Y, above.Y), Share(value.Scale.Z, above.Z));
            Size = value.Size;

            static float Share(float wanted, float given) => given == 0 ? 0 : wanted / given;
        }
    }
}
