namespace Brelvox.UI.Dungeon;

/// <summary>A light whose glow is painted onto the stones. A torch shines only once it is lit.</summary>
internal readonly record struct Lamp(Vector3 At, Colour Colour, float Reach, bool IsTorch = false);

/// <summary>
/// All stones of one material in a hall. Each is a real block with cut corners and a bevel, in a bed of dark mortar.
/// The light is worked out for each corner in advance, so that drawing needs neither textures nor lamps.
/// </summary>
internal sealed class Stonework
{
    private const int Ring = 8;
    private const float Joint = 0.08f,
        Bevel = 0.34f,
        CutCorner = 0.2f,
        Height = 0.3f,
        MortarShade = 0.36f;

    private static readonly Vector3 Twilight = new(0.41f, 0.38f, 0.58f);

    private readonly List<Vector3> positions = [],
        normals = [];
    private readonly List<float> shades = [];
    private readonly List<int> indices = [];

    /// <param name="corners">Four, in turn around the stone.</param>
    /// <param name="outwards">The way its face looks.</param>
    /// <param name="tone">Around 1: no two stones are quite alike.</param>
    public void Add(Vector3[] corners, Vector3 outwards, float tone)
    {
        var first = positions.Count;
        var middle = (corners[0] + corners[1] + corners[2] + corners[3]) / 4;
        AddRing(corners, inset: 0, cut: 0, Vector3.Zero, outwards, _ => MortarShade);
        AddRing(corners, Joint, CutCorner, Vector3.Zero, outwards, _ => MortarShade);
        // The bevel is bright where it looks up and dark where it looks down.
        AddRing(corners, Joint, CutCorner, Vector3.Zero, outwards, at => tone * (0.8f + 0.6f * Vector3.Normalize(at - middle).Y));
        AddRing(corners, Bevel, CutCorner, outwards * Height, outwards, at => tone * (1 + 0.04f * (at - middle).Y));
        Join(first, first + Ring);
        Join(first + 2 * Ring, first + 3 * Ring);
        var face = first + 3 * Ring;
        for (var i = 2; i < Ring; i++)
            indices.AddRange([face, face + i - 1, face + i]);
    }

    public Mesh Paint(Colour material, IReadOnlyList<Lamp> lamps, bool torchesBurn)
    {
        var colours = new Colour[positions.Count];
        for (var i = 0; i < colours.Length; i++)
        {
            var glow = Vector3.Zero;
            for (var lamp = 0; lamp < lamps.Count; lamp++)
                if (torchesBurn || !lamps[lamp].IsTorch)
                    glow += GlowOf(lamps[lamp], positions[i], normals[i]);
            // Many lamps together must not bleach the stones.
            glow /= 1 + 0.5f * glow.X;
            // A little of the light's own colour stays on top, or a flame would leave a blue wall cold.
            var lit = (material.ToVector4().AsVector3() * (Twilight + glow) + glow * glow * 0.1f) * shades[i];
            colours[i] = new Colour(lit.X, lit.Y, lit.Z);
        }
        return new Mesh([.. positions], [.. normals], new Vector2[colours.Length], [.. indices], colours);
    }

    private static Vector3 GlowOf(Lamp lamp, Vector3 at, Vector3 normal)
    {
        var way = lamp.At - at;
        var nearness = 1 / (1 + way.LengthSquared() / (lamp.Reach * lamp.Reach));
        var facing = 0.7f + 0.3f * Vector3.Dot(Vector3.Normalize(way), normal);
        return lamp.Colour.ToVector4().AsVector3() * nearness * nearness * facing;
    }

    private void AddRing(Vector3[] corners, float inset, float cut, Vector3 lift, Vector3 normal, Func<Vector3, float> shade)
    {
        for (var i = 0; i < corners.Length; i++)
        {
            var back = Vector3.Normalize(corners[(i + 3) % 4] - corners[i]);
            var on = Vector3.Normalize(corners[(i + 1) % 4] - corners[i]);
            foreach (var along in (ReadOnlySpan<Vector3>)[back, on])
            {
                var at = corners[i] + (back + on) * inset + along * cut + lift;
                positions.Add(at);
                normals.Add(normal);
                shades.Add(shade(at));
            }
        }
    }

    private void Join(int outer, int inner)
    {
        for (var i = 0; i < Ring; i++)
        {
            var next = (i + 1) % Ring;
            indices.AddRange([outer + i, outer + next, inner + next, outer + i, inner + next, inner + i]);
        }
    }
}
