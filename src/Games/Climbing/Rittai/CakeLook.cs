using Brelvox.Engine.Space;

namespace Games.Rittai;

/// <summary>A mouse on a tablecloth climbs over cakes and wafers to a strawberry.</summary>
public sealed class CakeLook : RittaiLook
{
    private static readonly Colour Fur = Colour.Hex("#cdbdf2");
    private static readonly Mesh Mouse = BuildMouse();

    public override ColourBands<MazeColours> Bands { get; } =
        new(
            (1, new("#ffdbe6", "#7fd8e8", "#4fb4e0")),
            (20, new("#fff0b3", "#86dcb4", "#48c096")),
            (40, new("#cdf3df", "#9cc2ff", "#7a9cf5")),
            (60, new("#d3ebff", "#bfa6f5", "#9d7fe8")),
            (80, new("#e6d6ff", "#6fd0d0", "#3fa8b8"))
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
        mesh.Colour = FigureParts.Rosy;
        mesh.Line(0.045f, new(0, 0.16f, -0.3f), new(-0.08f, 0.2f, -0.44f), new(0.04f, 0.3f, -0.52f));
        mesh.FeetAndFace(FigureParts.Rosy);
        foreach (var side in FigureParts.Sides)
            mesh.Ball(new Vector3(0.28f * side, 0.725f, -0.15f), new Vector3(0.115f, 0.04f, 0.115f), 12);
        mesh.Dot(Colour.White, new Vector3(0, 0.53f, 0.28f), 0.085f);
        mesh.Dot(Colour.Hex("#ff5f86"), new Vector3(0, 0.58f, 0.345f), 0.04f);
        return mesh.Build();
    }
}
