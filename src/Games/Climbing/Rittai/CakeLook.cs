/*
 * Gives the block maze its cake world: colour bands, fittings in fixed colours, and a mouse as the
 * walker's figure. The mouse is built once in a static field and shared by all looks of this
 * class.
 */
using Brelvox.Engine.Space;

namespace Games.Rittai;

/// <summary>A mouse on a tablecloth climbs over cakes and wafers to a strawberry.</summary>
public sealed class CakeLook : RittaiLook
{
    private static readonly Colour Fur = Colour.Hex("#cdbdf2");
    /// <summary>
    /// Must stay below Fur: static fields are set in the order they are written, and BuildMouse
    /// reads Fur.
    /// </summary>
    private static readonly Mesh Mouse = BuildMouse();

    /// <summary>The cloth is dark, so that the cream on the cakes stands out as the upper level.</summary>
    public override ColourBands<MazeColours> Bands { get; } =
        new(
            (1, new("#ffdbe6", "#2a93b0", "#9fe4f0")),
            (20, new("#fff0b3", "#2a9678", "#9fe6c4")),
            (40, new("#cdf3df", "#4470cc", "#b4d0ff")),
            (60, new("#d3ebff", "#7358c0", "#cdb8fa")),
            (80, new("#e6d6ff", "#218791", "#8fe0e0"))
        );

    public override Mesh Figure => Mouse;

    protected override Colour Ladders => Colour.Hex("#ff5252");

    protected override Colour Fences => Colour.Hex("#ff9ab8");

    protected override Colour Rails => Colour.Hex("#a8602f");

    private static Mesh BuildMouse()
    {
        var mesh = new MeshBuilder();
        mesh.BodyAndHead(Colour.Hex("#ffd34d"), Fur);
        foreach (var side in FigureParts.Sides)
            mesh.Ball(new Vector3(0.27f * side, 0.68f, -0.14f), new Vector3(0.18f, 0.07f, 0.18f), 14);
        // Line and Ball take no colour of their own, so the builder's colour has to be set before
        // them.
        mesh.Colour = FigureParts.Rosy;
        mesh.Line(0.045f, new(0, 0.16f, -0.3f), new(-0.08f, 0.2f, -0.44f), new(0.04f, 0.3f, -0.52f));
        mesh.FeetAndFace(FigureParts.Rosy);
        // The inner ears lie 0.045 higher than the outer ones (0.725 against 0.68), so that they
        // show on top though they are thinner.
        foreach (var side in FigureParts.Sides)
            mesh.Ball(new Vector3(0.28f * side, 0.725f, -0.15f), new Vector3(0.115f, 0.04f, 0.115f), 12);
        mesh.Dot(Colour.White, new Vector3(0, 0.53f, 0.28f), 0.085f);
        mesh.Dot(Colour.Hex("#ff5f86"), new Vector3(0, 0.58f, 0.345f), 0.04f);
        return mesh.Build();
    }
}
