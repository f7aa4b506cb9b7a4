using System.Numerics;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Drawing;

namespace Brelvox.Engine.Space;

/// <summary>
/// The shadow that the mesh of the same object casts on a floor or a wall. Its colour is that of the ground in shade and not see-through,
/// so shadows that overlap stay one even shape. It does not end where the ground does.
/// </summary>
public sealed class HardShadow : Graphic
{
    /// <summary>So far it floats over its ground, which would else shine through.</summary>
    private const float Lift = 0.01f;

    public HardShadow() => CatchesPointer = false;

    /// <summary>In the measure of the space; its normal looks to the light.</summary>
    public Plane Ground { get; set; } = new(Vector3.UnitY, 0);

    /// <summary>The way the light goes.</summary>
    public Vector3 Light { get; set; } = -Vector3.UnitY;

    public override void Draw(Painter painter)
    {
        if (Get<MeshView>() is not { Mesh: { } mesh, IsActive: true } || Colour.A <= 0)
            return;
        var flattened = painter.Matrix * Matrix4x4.CreateShadow(-Light, Ground with { D = Ground.D - Lift });
        painter.Mesh(mesh, flattened, new Look(Colour.WithAlpha(painter.GroupAlpha), Lit: false, DoubleSided: true));
    }

    public override bool Covers(Vector2 point) => false;
}
