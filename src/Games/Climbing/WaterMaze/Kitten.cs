/*
 * Builds the walker's mesh when the class is initialised and hands out that one instance from then
 * on.
 */
using Brelvox.Engine.Space;

namespace Games.WaterMaze;

/// <summary>The walker's figure.</summary>
public static class Kitten
{
    private static readonly Colour Fur = Colour.Hex("#ffb14d"),
        Stripe = Colour.Hex("#e8792a");

    /// <summary>
    /// Has to stay below the colours: static initialisers run from top to bottom, and Build reads
    /// Fur and Stripe.
    /// </summary>
    public static Mesh Mesh { get; } = Build();

    private static Mesh Build()
    {
        var mesh = new MeshBuilder();
        mesh.BodyAndHead(Fur, Fur);
        mesh.Line(0.09f, new(0, 0.18f, -0.28f), new(0.06f, 0.24f, -0.42f), new(0.16f, 0.38f, -0.44f));
        foreach (var side in FigureParts.Sides)
        {
            // The turns come before the shift, so each ear tilts about its own base and is then
            // set on the head; side mirrors both lean and place.
            var ear =
                Matrix4x4.CreateRotationX(-0.35f)
                * Matrix4x4.CreateRotationZ(-0.55f * side)
                * Matrix4x4.CreateTranslation(0.19f * side, 0.65f, 0);
            mesh.Colour = Stripe;
            mesh.Turned([new(0.13f, 0), new(0.09f, 0.13f), new(0.03f, 0.24f), new(0, 0.25f)], ear, 10);
        }
        mesh.FeetAndFace(Colour.White);
        mesh.Dot(Colour.White, new Vector3(0, 0.52f, 0.26f), 0.09f);
        mesh.Dot(FigureParts.Rosy, new Vector3(0, 0.58f, 0.315f), 0.032f);
        return mesh.Build();
    }
}
