namespace Games.Kit.Paths;

/// <summary>
/// The little character that keeps to the tip of a path, so that the child always sees where to go on. It sits at the cell's corner, where it hides nothing.
/// Its pictures lie in the game's art folder: NAME (looking right) and NAME_proud.
/// </summary>
public sealed class PathRider : Component
{
    private const float Size = 118;

    /// <summary>The share of the way to its place that it covers in a frame.</summary>
    private const float Haste = 0.55f;

    /// <summary>A smaller move doesn't turn it round.</summary>
    private const float TurnDistance = 40;

    private static readonly Vector2 Perch = new(82, 84);

    private PathLine line = null!;
    private Image figure = null!;
    private Picture proud = null!;
    private bool isShown;

    /// <summary>Where it waits for a path that can begin at one place only.</summary>
    public Vector2? Home { get; set; }

    public static PathRider Create(Node parent, PathLine line, string art)
    {
        var game = parent.GetAbove<AbstractGameController>()!;
        var rider = Make.Box(parent, "rider", new Vector2(Size)).Add<PathRider>();
        rider.line = line;
        rider.proud = GameArt.Get(game, art + "_proud");
        rider.Node.Zoom = 0;
        rider.Node.Add<DrawOrder>().Order = 1;
        rider.figure = Make.Picture(new Node("body", rider.Node), GameArt.Get(game, art), "figure", new Vector2(Size));
        rider.figure.Node.Hover(7, 0.6f);
        return rider;
    }

    public void Cheer()
    {
        figure.Picture = proud;
        figure.Node.Parent!.HopTo(Vector2.Zero, Size * 0.4f, 0.8f, 2);
    }

    protected override void OnFrame()
    {
        var place = line.Tip + Perch ?? Home;
        if (place is not null)
            MoveTo(place.Value);
        if (isShown == place.HasValue)
            return;
        isShown = !isShown;
        Node.ScaleTo(isShown ? 1 : 0, 0.2f).Ease(isShown ? Ease.OutBack : Ease.InQuad);
    }

    private void MoveTo(Vector2 place)
    {
        var across = place.X - Node.Anchored.X;
        if (isShown && MathF.Abs(across) > TurnDistance)
            figure.Mirrored = across < 0;
        Node.Anchored = isShown ? Vector2.Lerp(Node.Anchored, place, Haste) : place;
    }
}
