using System.Numerics;
using Brelvox.Engine.Drawing;
using Brelvox.Engine.Objects;

namespace Brelvox.Engine.Canvas;

/// <summary>
/// Runs a world aside, a frame for each of ours whatever our time scale is, and shows it in its object's box. Our taps and keys never reach it.
/// The world stands still while this is switched off, and ends with it.
/// </summary>
/// <param name="shown">The part of the world's canvas that must fit into the box. Add a <see cref="ClipBox"/> first to hide what juts out.</param>
public sealed class WorldView(World world, Area shown) : Component, IOwnPainter
{
    bool IOwnPainter.PaintBelow(Painter painter)
    {
        var zoom = MathF.Min(Node.Size.X / shown.Width, Node.Size.Y / shown.Height);
        var place = Matrix4x4.CreateScale(zoom);
        place.Translation = new Vector3(Node.Box.Centre - shown.Centre * zoom, 0);
        using var visit = world.Visit();
        painter.PaintWorld(world, place);
        return true;
    }

    protected override void OnFrame()
    {
        using var visit = world.Visit();
        world.Step();
    }

    protected override void OnDestroyed() => world.End();
}
