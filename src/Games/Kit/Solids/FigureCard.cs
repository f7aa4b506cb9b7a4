using Brelvox.Engine.Space;

namespace Games.Kit.Solids;

/// <summary>A figure on an answer card, as large as it and its rivals can all be.</summary>
public sealed class FigureCard
{
    private const float Fill = 0.93f;

    /// <summary>In cubes: a small figure must not grow without end.</summary>
    private const float LeastViewHeight = 3.2f;

    private static readonly Vector2 PaperOverhang = new(16, 20);

    private readonly Diorama space;

    /// <param name="all">The figures of all cards: they get one scale, or their size would tell.</param>
    /// <param name="angles">Where the camera looks from.</param>
    public FigureCard(Node card, CubeFigure figure, IEnumerable<CubeFigure> all, Vector3 angles, Colour paper)
    {
        var size = card.Size + PaperOverhang;
        Make.Box(card, "paper", size).Add(new RoundBox { Radius = 30, Colour = paper });
        space = Make.Space(card, size, default, angles, fieldOfView: 0);
        var height = all.Max(Frame);
        var ownHeight = Frame(figure);
        space.ViewHeight = MathF.Max(height, LeastViewHeight);
        Headroom = space.ViewHeight / ownHeight;
        Cubes = CubeScene.Add(space.Node, figure, Colour.White);
    }

    public MeshView Cubes { get; }

    /// <summary>The canvas box of the figure.</summary>
    public Node Node => space.Node;

    /// <summary>Canvas units for a cube's edge.</summary>
    public float CubeSize => Node.Size.Y / space.ViewHeight;

    /// <summary>At so many times its size the figure still fits the card.</summary>
    public float Headroom { get; }

    private float Frame(CubeFigure figure)
    {
        space.Frame([.. figure.Corners()], Fill);
        return space.ViewHeight;
    }
}
