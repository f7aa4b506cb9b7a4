using Brelvox.Engine.Space;

namespace Games.WaterMaze;

/// <summary>The walker's figure. It stands on the origin and looks along z, with its face turned up to the child.</summary>
public static class Kitten
{
    private static readonly Colour Fur = Colour.Hex("#ffb14d"),
        Stripe = Colour.Hex("#e8792a"),
        Rosy = Colour.Hex("#ff8fa3");

    public static Mesh Mesh { get; } = Build();

    private static Mesh Build()
    {
        var mesh = new MeshBuilder { Colour = Fur };
        mesh.Ball(new Vector3(0, 0.2f, -0.08f), new Vector3(0.2f, 0.19f, 0.25f), 12);
        mesh.Ball(new Vector3(0, 0.5f, 0.04f), new Vector3(0.33f, 0.27f, 0.28f));
        mesh.Line(0.09f, new(0, 0.18f, -0.28f), new(0.06f, 0.24f, -0.42f), new(0.16f, 0.38f, -0.44f));
        foreach (var side in (float[])[-1, 1])
        {
            var ear =
                Matrix4x4.CreateRotationX(-0.35f)
                * Matrix4x4.CreateRotationZ(-0.55f * side)
                * Matrix4x4.CreateTranslation(0.19f * side, 0.65f, 0);
            mesh.Colour = Stripe;
            mesh.Turned([new(0.13f, 0), new(0.09f, 0.13f), new(0.03f, 0.24f), new(0, 0.25f)], ear, 10);
            mesh.Colour = Colour.White;
            mesh.Ball(new Vector3(0.12f * side, 0.06f, 0.12f), new Vector3(0.08f, 0.06f, 0.1f), 8);
        }
        mesh.Outline(Make.Ink, 0.03f);
        foreach (var side in (float[])[-1, 1])
        {
            Dot(mesh, Make.Ink, new Vector3(0.12f * side, 0.64f, 0.235f), 0.052f);
            Dot(mesh, Colour.White, new Vector3(0.11f * side, 0.68f, 0.25f), 0.019f);
            Dot(mesh, Rosy, new Vector3(0.21f * side, 0.55f, 0.215f), 0.052f);
        }
        Dot(mesh, Colour.White, new Vector3(0, 0.52f, 0.26f), 0.09f);
        Dot(mesh, Rosy, new Vector3(0, 0.58f, 0.315f), 0.032f);
        return mesh.Build();
    }

    private static void Dot(MeshBuilder mesh, Colour colour, Vector3 at, float radius)
    {
        mesh.Colour = colour;
        mesh.Ball(at, new Vector3(radius), 8);
    }
}
