/*
 * Gives the game its garden colours and the dragon that walks in them. The colours are picked by
 * question number and maze, while the figure is one mesh, built from simple shapes when the class
 * is first used and shared from then on.
 */
using Brelvox.Engine.Space;
using Games.Rittai;

namespace Games.ExRittaiWarp;

/// <summary>A baby dragon hops between gardens in the sky, back to its nest.</summary>
public sealed class GardenLook : RittaiLook
{
    private static readonly Colour Scales = Colour.Hex("#ff7a59"),
        Horn = Colour.Hex("#ffe98a");
    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below the two colours
    /// that BuildDragon reads.
    /// </summary>
    private static readonly Mesh Dragon = BuildDragon();

    /// <summary>
    /// The steps of 20 match the controller's NumbersABand: question 85 looks up 85 for its first
    /// maze and (85 + 20) % 100 = 5 for its second.
    /// </summary>
    public override ColourBands<MazeColours> Bands { get; } =
        new(
            (0, new("#9fdcff", "#5fbf6a", "#ff9fc0")),
            (20, new("#a8e8ea", "#d66f9c", "#ffd34d")),
            (40, new("#ffd9b8", "#c9853f", "#e8604f")),
            (60, new("#d9c8ff", "#8a72d0", "#7fe0c8")),
            (80, new("#8fa0ee", "#2f9f98", "#f5f0ff"))
        );

    public override Mesh Figure => Dragon;

    protected override Colour Ladders => Colour.Hex("#ffcf33");

    protected override Colour Fences => Colour.Hex("#1c6b4a");

    protected override Colour Rails => Colour.Hex("#e8483f");

    private static Mesh BuildDragon()
    {
        var mesh = new MeshBuilder();
        mesh.BodyAndHead(Scales, Scales);
        // A tail, low at the back; the face looks towards positive z.
        mesh.Line(0.09f, new(0, 0.14f, -0.28f), new(0.06f, 0.14f, -0.44f), new(0.16f, 0.2f, -0.52f));
        foreach (var side in FigureParts.Sides)
        {
            // The builder's colour holds for the shapes that follow, so it is set again before
            // each change.
            mesh.Colour = Horn;
            mesh.Ball(new Vector3(0.17f * side, 0.73f, -0.16f), new Vector3(0.06f, 0.07f, 0.14f), 8);
            mesh.Colour = Colour.Hex("#8fe0ff");
            mesh.Ball(new Vector3(0.36f * side, 0.32f, -0.14f), new Vector3(0.17f, 0.04f, 0.13f), 8);
        }
        mesh.FeetAndFace(Horn);
        mesh.Colour = Colour.Hex("#ffd9b0");
        mesh.Ball(new Vector3(0, 0.52f, 0.28f), new Vector3(0.14f, 0.08f, 0.09f), 10);
        foreach (var side in FigureParts.Sides)
            mesh.Dot(Make.Ink, new Vector3(0.05f * side, 0.58f, 0.325f), 0.018f);
        return mesh.Build();
    }
}
