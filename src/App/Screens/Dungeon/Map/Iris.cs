/*
 * Builds a ring of 72 flat segments from the hole's edge out to a radius of 4000.
 */
namespace Brelvox.UI.Dungeon;

/// <summary>Darkness all around a round hole, which is as large as its object.</summary>
internal sealed class Iris : MeshGraphic
{
    private const int Sides = 72;
    private const float Reach = 4000;

    protected override void Build(FlatMesh mesh)
    {
        for (var i = 0; i <= Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Sides);
            var inner = mesh.Add(new Vector2(cos, sin) * Node.Size / 2);
            var outer = mesh.Add(new Vector2(cos, sin) * Reach);
            if (i == 0)
                continue;
            // Each step adds two corners, so minus 2 is the same corner one step back.
            mesh.Triangle(inner - 2, outer - 2, outer);
            mesh.Triangle(inner - 2, outer, inner);
        }
    }
}
