using Brelvox.Engine.Space;

namespace Games.Kit;

/// <summary>What the figures of <see cref="FreeWalker"/>s share. One stands on the origin and looks along z, with its face turned up to the child.</summary>
public static class FigureParts
{
    public static readonly Colour Rosy = Colour.Hex("#ff8fa3");

    public static ReadOnlySpan<float> Sides => [-1, 1];

    public static void BodyAndHead(this MeshBuilder mesh, Colour body, Colour head)
    {
        mesh.Colour = body;
        mesh.Ball(new Vector3(0, 0.2f, -0.08f), new Vector3(0.2f, 0.19f, 0.25f), 12);
        mesh.Colour = head;
        mesh.Ball(new Vector3(0, 0.5f, 0.04f), new Vector3(0.33f, 0.27f, 0.28f));
    }

    /// <summary>Adds the feet, outlines all that is there, and paints eyes and cheeks on it.</summary>
    public static void FeetAndFace(this MeshBuilder mesh, Colour feet)
    {
        mesh.Colour = feet;
        foreach (var side in Sides)
            mesh.Ball(new Vector3(0.12f * side, 0.06f, 0.12f), new Vector3(0.08f, 0.06f, 0.1f), 8);
        mesh.Outline(Make.Ink, 0.03f);
        foreach (var side in Sides)
        {
            mesh.Dot(Make.Ink, new Vector3(0.12f * side, 0.64f, 0.235f), 0.052f);
            mesh.Dot(Colour.White, new Vector3(0.11f * side, 0.68f, 0.25f), 0.019f);
            mesh.Dot(Rosy, new Vector3(0.21f * side, 0.55f, 0.215f), 0.052f);
        }
    }

    public static void Dot(this MeshBuilder mesh, Colour colour, Vector3 at, float radius)
    {
        mesh.Colour = colour;
        mesh.Ball(at, new Vector3(radius), 8);
    }
}
