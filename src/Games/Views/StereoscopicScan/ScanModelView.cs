using Brelvox.Engine.Space;

namespace Games.StereoscopicScan;

/// <summary>A model with lines along its edges, before a camera without perspective.</summary>
public abstract class ScanModelView : Component
{
    /// <summary>From where the choices are seen, and in the end the hidden model.</summary>
    public static readonly Vector3 LookViewAngle = new(25, 35, 0);

    protected static readonly Colour ModelDefaultColor = new(0.239f, 0.659f, 0.698f),
        OutlineDefaultColor = new(0.121f, 0.847f, 0.835f);

    private const float LineWidth = 0.2f;
    private const int LineSides = 6;

    private List<MeshView> parts = [];
    private MeshView? outline;

    protected Diorama Camera => Get<Diorama>()!;

    /// <param name="toViewer">For the lines around round sides; zero leaves them out.</param>
    protected void Show(StereoscopicScanModelInfo model, Vector3 toViewer)
    {
        Node.DestroyChildren();
        parts = [.. model.Parts.Select(part => Make.Solid(Node, part, ModelDefaultColor))];
        var lines = new MeshBuilder();
        foreach (var (from, to) in model.Edges(toViewer))
            lines.Rod(from, to, LineWidth, LineSides);
        outline = Make.Solid(Node, lines.Build(), OutlineDefaultColor);
        outline.Lit = false;
    }

    protected void Paint(Colour model, Colour lines)
    {
        parts.ForEach(part => part.Colour = model);
        outline?.Colour = lines;
    }
}
