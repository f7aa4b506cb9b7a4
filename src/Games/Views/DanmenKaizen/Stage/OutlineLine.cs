using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

/// <summary>The closed line around a cut face. It is round and thick, so it also shows while the pieces lie together.</summary>
public sealed class OutlineLine
{
    private const float Width = 0.085f;

    private readonly MeshView view;

    /// <summary>It starts hidden.</summary>
    public OutlineLine(Node piece, Outline outline, SharedMaterial material)
    {
        view = material.Wear(new Node("line", piece).Add<MeshView>());
        view.Enabled = false;
        Follow(outline);
    }

    /// <summary>Where it runs in the piece, with the shift and scale of a round line.</summary>
    public IReadOnlyList<Vector3> Points { get; private set; } = [];

    public bool IsShown => view.Enabled;

    public void Show() => view.Enabled = true;

    public void Follow(Outline outline)
    {
        Points = [.. outline.Line.Select(point => point * outline.LineScale + outline.LinePosition)];
        view.Mesh = new MeshBuilder().Line(Width, [.. Points, .. Points.Take(1)]).Build();
    }
}
