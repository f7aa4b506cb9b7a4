/*
 * Gives the block maze its space-station colours and its figure, which the base class takes
 * through the overrides. The figure is an alien mesh, built once and shared by all looks of this
 * type.
 */
using Brelvox.Engine.Space;
using Games.Rittai;

namespace Games.RittaiWarp;

/// <summary>A small alien beams itself about a space station, back to its saucer.</summary>
public sealed class StationLook : RittaiLook
{
    private static readonly Colour Skin = Colour.Hex("#8fe86a"),
        Lamp = Colour.Hex("#ffe04d");
    /// <summary>
    /// Must stay below Skin and Lamp: static fields are set in the order they are written, and
    /// BuildAlien reads both.
    /// </summary>
    private static readonly Mesh Alien = BuildAlien();

    public override ColourBands<MazeColours> Bands { get; } =
        new(
            (1, new("#5c7ce8", "#36429c", "#7fa0ff")),
            (20, new("#2f9ab8", "#27548c", "#4fc4d8")),
            (40, new("#8a5fd8", "#45388f", "#b88af5")),
            (60, new("#c45aa8", "#553480", "#f58ac4")),
            (80, new("#6a6ad8", "#2e3578", "#ffc94d"))
        );

    public override Mesh Figure => Alien;

    protected override Colour Ladders => Lamp;

    protected override Colour Fences => Colour.Hex("#56d8f5");

    protected override Colour Rails => Colour.Hex("#ff9a4d");

    private static Mesh BuildAlien()
    {
        var mesh = new MeshBuilder();
        mesh.BodyAndHead(Colour.Hex("#ff7fae"), Skin);
        foreach (var side in FigureParts.Sides)
        {
            // The factor side mirrors each part across the middle. Rod and dot share tip, so the
            // lamp sits on the rod's end.
            var tip = new Vector3(0.27f * side, 0.78f, -0.3f);
            mesh.Colour = Skin;
            mesh.Rod(new Vector3(0.12f * side, 0.68f, -0.06f), tip, 0.045f);
            mesh.Ball(new Vector3(0.34f * side, 0.54f, 0.02f), new Vector3(0.09f, 0.05f, 0.07f), 8);
            mesh.Dot(Lamp, tip, 0.075f);
        }
        mesh.FeetAndFace(Lamp);
        mesh.Colour = Make.Ink;
        // The middle point lies 0.035 lower than the ends, which bends the mouth into a smile.
        mesh.Line(0.025f, new(-0.06f, 0.58f, 0.305f), new(0, 0.545f, 0.32f), new(0.06f, 0.58f, 0.305f));
        return mesh.Build();
    }
}
