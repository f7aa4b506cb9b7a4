using Games.Kit.Dots;

namespace Games.FindSquare;

/// <summary>
/// Dots in a landscape, with an animal beside them that moves into the shape once it is found.
/// The game's art has a landscape, the animal, and a cover: what fills the shape, with a corner at the middle of its upper edge.
/// </summary>
public abstract class DotSceneGame(DotLattice lattice, string animal) : AnswerGame
{
    private const float LineWidth = 15,
        CoverSeconds = 0.3f,
        AnimalSize = 190,
        LeastPanelForAnimal = 1200;

    private static readonly Vector2 AnimalFoot = new(-500, -90);

    /// <summary>As the landscapes show it.</summary>
    private static readonly Vector2 BoardSize = new(796, 780);

    private Onlooker onlooker = null!;
    private Node bystander = null!;

    /// <summary>Holds the dots and lines of one question.</summary>
    public Node canvas { get; private set; } = null!;

    protected DotLattice Lattice => lattice;

    /// <summary>Of the true shape's sides.</summary>
    protected abstract Colour LineColour { get; }

    /// <param name="dot">The look of the dots on the example card.</param>
    /// <param name="lastDot">That of its last one.</param>
    protected void Furnish(Colour rim, string cardPanel, string dot, string lastDot)
    {
        var screen = GameScreen.Create(Node);
        Furnish(screen);
        screen.AddLandscape(rim, Art("landscape"));
        bystander = new Node("bystander", screen.Panel);
        onlooker = new Onlooker(this, bystander, animal, AnimalSize, AnimalFoot);
        bystander.SetActive(screen.Panel.Size.X >= LeastPanelForAnimal);
        canvas = Make.Box(screen.Panel, "dots", BoardSize, new Vector2(0, 6));
        canvas.Add<Layer>();
        screen.FitScenery(canvas);

        var example = Array.ConvertAll(Contour.Regular(lattice.Corners).Points, corner => corner * 1.7f * DotLattice.Step);
        var (top, bottom) = (example.Max(corner => corner.Y), example.Min(corner => corner.Y));
        var card = ExampleCard.Create(screen, cardPanel, new Vector2(3.6f * DotLattice.Step));
        var sketch = new Node("sketch", card) { Y = -(top + bottom) / 2 };
        sketch.Add<Layer>();
        Outline(sketch, example, LineColour);
        AddCover(sketch, example);
        foreach (var corner in example)
            ShapeDot.Create(sketch, corner, Art(corner == example[^1] ? lastDot : dot));
    }

    protected Vector2 PlaceOf(int dot) => lattice[dot] * DotLattice.Step;

    protected void ClearBoard()
    {
        canvas.DestroyChildren();
        onlooker.Calm();
        bystander.Zoom = 1;
    }

    /// <param name="corners">In their order around the shape.</param>
    protected void DrawOutline(IEnumerable<int> corners, Colour colour) => Outline(canvas, [.. corners.Select(PlaceOf)], colour);

    /// <summary>The true shape; it is filled, and the animal moves in, only when the child has found it.</summary>
    protected void ShowShape(IReadOnlyList<int> corners, bool isFound)
    {
        DrawOutline(corners, LineColour);
        if (!isFound)
        {
            onlooker.Startle();
            return;
        }
        Play("shape");
        var cover = AddCover(canvas, [.. corners.Select(PlaceOf)]);
        cover.ScaleTo(1, CoverSeconds).From(0).Ease(Ease.OutBack);
        bystander.Zoom = 0;
        var start = AnimalFoot + new Vector2(0, AnimalSize / 2);
        var guest = Make.Picture(canvas, Art(animal + "_happy"), "guest", new Vector2(AnimalSize), start).Node;
        guest.ScaleTo(Math.Clamp(cover.Size.X / AnimalSize / 2.4f, 0.5f, 1), CoverSeconds);
        guest.HopTo(cover.Anchored, 120, CoverSeconds);
    }

    private static void Outline(Node parent, Vector2[] corners, Colour colour)
    {
        foreach (var (i, corner) in corners.Index())
            InkLine.Create(parent, corner, corners[(i + 1) % corners.Length], LineWidth, colour).Show();
    }

    private Node AddCover(Node parent, Vector2[] corners)
    {
        var middle = corners.Aggregate(Vector2.Add) / corners.Length;
        var reach = corners[0] - middle;
        var cover = Make.Picture(parent, Art("cover"), "cover", new Vector2(2 * reach.Length()), middle).Node;
        cover.Angle = float.RadiansToDegrees(MathF.Atan2(-reach.X, reach.Y));
        cover.Add(new DrawOrder { Order = InkLine.Ground });
        return cover;
    }
}
