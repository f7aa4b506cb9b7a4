using System.Numerics;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Space;

/// <summary>Shows a mesh, in a <see cref="Diorama"/> or straight in a canvas box. Each one has its colour to itself.</summary>
public sealed class MeshView : Graphic
{
    public MeshView() => CatchesPointer = false;

    public Mesh? Mesh { get; set; }

    /// <summary>Stretched over each face, and as sharp as a face of one unit needs it.</summary>
    public Picture? Texture { get; set; }

    /// <summary>Pixels for each unit of the texture, for a mesh that the camera moves about in: its origin tells nothing of how near its faces come.</summary>
    public float? FixedSharpness { get; set; }

    public bool Lit { get; set; } = true;

    /// <summary>Seen from both sides.</summary>
    public bool DoubleSided { get; set; }

    /// <summary>
    /// Glass, water, or a texture with soft edges: it is drawn after all solid things, the farthest first.
    /// A solid thing whose colour fades is not meant: that keeps its inside to itself.
    /// </summary>
    public bool SeeThrough { get; set; }

    /// <summary>Always turned to the viewer, as a figure of paper would be.</summary>
    public bool FacesCamera { get; set; }

    public override void Draw(Painter painter)
    {
        var colour = Colour.WithAlpha(Colour.A * painter.GroupAlpha);
        if (Mesh is null || colour.A <= 0)
            return;
        var look = new Look(colour, Lit, SeeThrough, DoubleSided);
        if (Texture is { Alive: true })
        {
            var region = Texture.At(FixedSharpness ?? Sharpness(painter.PixelsPerLocalUnit / Texture.Size.X));
            look = look with { Texture = region.Page, Region = new Vector4(region.U0, region.V0, region.U1, region.V1) };
        }
        painter.Mesh(Mesh, FacesCamera && painter.Camera is { } camera ? TurnedTo(camera, painter.Matrix) : painter.Matrix, look);
    }

    public override bool Covers(Vector2 point) => false;

    /// <summary>In whole doublings, so that a thing that turns or comes nearer isn't painted again and again.</summary>
    private static float Sharpness(float needed) => MathF.Pow(2, Math.Clamp(MathF.Ceiling(MathF.Log2(needed * 1.2f)), -3, 2));

    private Matrix4x4 TurnedTo(Diorama camera, in Matrix4x4 place) =>
        Matrix4x4.CreateScale(Node.WorldScale)
        * Matrix4x4.CreateRotationZ(Node.Angle * MathF.PI / 180)
        * Matrix4x4.CreateFromQuaternion(Turns.FromAngles(camera.CameraAngles))
        * Matrix4x4.CreateTranslation(place.Translation);
}
