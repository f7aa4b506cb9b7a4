using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>Something flat to see and to tap, within its object's box.</summary>
public abstract class Graphic : Component
{
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>0 keeps the colours, 1 takes them all away.</summary>
    public float Grey { get; set; }

    /// <summary>0 shows the picture, 1 only its shape filled with <see cref="Colour"/> (a silhouette, a white flash).</summary>
    public float Flat { get; set; }

    /// <summary>Whether taps stop here; the event then climbs to the nearest object above that handles it.</summary>
    public bool CatchesPointer { get; set; } = true;

    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour.WithAlpha(value);
    }

    /// <summary>How many pictures it lays over each other, as an outline below letters.</summary>
    internal virtual int Layers => 1;

    public abstract void Draw(Painter painter);

    /// <param name="point">In the object's own coordinates.</param>
    public virtual bool Covers(Vector2 point) => Node.Box.Contains(point);
}

/// <summary>An invisible area that takes taps.</summary>
public sealed class HitArea : Graphic
{
    /// <summary>Grows (or shrinks) the box, so that a small thing suits a child's finger.</summary>
    public float Margin { get; set; }

    public override void Draw(Painter painter) { }

    public override bool Covers(Vector2 point) => Node.Box.Grow(Margin).Contains(point);
}

/// <summary>Shows what lies below only within its box, and only there takes taps for it.</summary>
public sealed class ClipBox : Component;

/// <summary>
/// Draws an object out of turn: before or after everything else of its layer. A layer is the nearest object above with a <see cref="Layer"/>.
/// </summary>
public sealed class DrawOrder : Component
{
    public int Order { get; set; }
}

/// <summary>Keeps the <see cref="DrawOrder"/>s below to itself, so that a game's board can never come up above a window.</summary>
public sealed class Layer : Component;
