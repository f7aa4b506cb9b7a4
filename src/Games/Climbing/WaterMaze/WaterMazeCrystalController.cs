using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.WaterMaze;

/// <summary>A crystal that turns over its block. It has a small view of its own, so that the board need not be drawn again while nobody walks.</summary>
public sealed class WaterMazeCrystalController : Component
{
    private const float TurnSeconds = 12;

    /// <summary>On a large board it outgrows its cell, like the prize.</summary>
    private const float LeastSize = 112;
    private const int Facets = 6;

    private static readonly Colour CrystalOff = Colour.Hex("#ff9be0"),
        CrystalOn = Colour.Hex("#8ff0ff");
    private static readonly Mesh Gem = BuildGem();

    private MeshView gem = null!;
    private Image glow = null!;

    /// <param name="unit">What a cell measures on the canvas.</param>
    public static WaterMazeCrystalController Create(Node block, float unit)
    {
        var size = new Vector2(MathF.Max(unit * 1.2f, LeastSize));
        var node = Make.Box(SpaceMarker.Over(block), "crystal", size, new Vector2(0, unit * 0.25f));
        var crystal = node.Add<WaterMazeCrystalController>();
        crystal.glow = Make.Picture(node, "effects/glow", size * 1.4f);
        var space = Make.Space(node, node.Size, default, new Vector3(18, 0, 0), fieldOfView: 0);
        space.ViewHeight = 2.3f;
        space.CameraPosition = Vector3.Transform(space.CameraPosition, Turns.FromAngles(space.CameraAngles));
        crystal.gem = Make.Solid(space.Node, Gem, CrystalOff);
        crystal.gem.Node.SpinTo(new Vector3(0, 360, 0), TurnSeconds).Loop().InSteps();
        crystal.glow.Enabled = false;
        return crystal;
    }

    public void Show(bool isUpwater)
    {
        gem.Colour = isUpwater ? CrystalOn : CrystalOff;
        glow.Enabled = isUpwater;
        Node.PunchScale(0.35f, 0.5f, 6);
    }

    private static Mesh BuildGem()
    {
        var mesh = new MeshBuilder();
        var ring = Enumerable
            .Range(0, Facets + 1)
            .Select(i => MathF.SinCos(MathF.Tau * i / Facets))
            .Select(at => new Vector3(at.Cos, 0.3f, at.Sin) * 0.66f)
            .ToList();
        foreach (var (from, to) in ring.Zip(ring.Skip(1)))
        {
            mesh.Colour = Colour.White;
            mesh.Face(from, Vector3.UnitY, to).Face(to, -Vector3.UnitY, from);
            mesh.Colour = Make.Ink;
            mesh.Line(0.06f, to, from, Vector3.UnitY).Line(0.06f, from, -Vector3.UnitY);
        }
        return mesh.Build();
    }
}
