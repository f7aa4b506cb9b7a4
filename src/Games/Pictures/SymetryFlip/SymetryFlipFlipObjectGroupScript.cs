namespace Games.SymetryFlip;

/// <summary>One copy of a figure on the screen: cut from coloured paper, with a darker line around it.</summary>
public sealed class SymetryFlipFlipObjectGroupScript : Component
{
    private const float LineWidth = 10;
    private static readonly Colour LineShade = new(0.45f, 0.4f, 0.55f);

    private Paper paper = null!;

    public Colour Colour
    {
        get => paper.Colour;
        set
        {
            paper.Colour = value;
            foreach (var line in Node.AllBelow<Line>(alsoInactive: true))
                line.Colour = value * LineShade;
        }
    }

    public static SymetryFlipFlipObjectGroupScript Create(Node parent, string name)
    {
        var node = new Node(name, parent);
        return node.Add(new SymetryFlipFlipObjectGroupScript { paper = node.Add(new Paper { CatchesPointer = false }) });
    }

    /// <param name="scale">Canvas units for each of the figure's.</param>
    public void Show(FlipFigure figure, float scale, Colour colour)
    {
        paper.Cut([.. figure.Quarters.SelectMany(quarter => quarter.Corners).Select(corner => corner * scale)]);
        Node.DestroyChildren();
        foreach (var ring in figure.Outline())
            new Node("outline", Node)
                .Add(new Line { Width = LineWidth, IsClosed = true })
                .Set([.. ring.Select(corner => corner * scale)]);
        Colour = colour;
    }

    public Tween GetColorAnimation(Colour colour, float seconds) =>
        Tween.To(Node, () => Colour, value => Colour = value, colour, seconds).Ease(Ease.Linear);

    /// <summary>It darkens away from the pivot and in no other way, so that a mirror image is shaded alike.</summary>
    private sealed class Paper : MeshGraphic
    {
        private static readonly Colour RimShade = new(0.92f, 0.84f, 0.9f);

        private Vector2[] corners = [];

        public void Cut(Vector2[] triangles)
        {
            corners = triangles;
            Rebuild();
        }

        protected override void Build(FlatMesh mesh)
        {
            int Corner(Vector2 at) => mesh.Add(at, colour: Colour.Lerp(Colour.White, RimShade, at.Length() / FlipTable.Radius));
            for (var i = 0; i < corners.Length; i += 3)
                mesh.Triangle(Corner(corners[i]), Corner(corners[i + 1]), Corner(corners[i + 2]));
        }
    }
}
