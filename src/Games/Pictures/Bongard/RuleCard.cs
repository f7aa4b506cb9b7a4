/*
 * Builds a hint card for a panel puzzle and moves the figure that looks over it. Create leaves the
 * card inactive; Show empties and refills it for the puzzle at hand, and Hide only switches it
 * off, so old content stays until the next Show. Both send the holder to its height through
 * MoveHolder.
 */
namespace Games.Bongard;

/// <summary>The hint: it says what to look at, and shows two small pictures that differ in just that.</summary>
public sealed class RuleCard : Component
{
    private const float Height = 330,
        ExampleZoom = 0.72f,
        ExampleStep = 112,
        PopSeconds = 0.3f,
        HolderLift = 160;

    private Node holder = null!;

    /// <param name="holder">Stands where the card appears, and rises to look over it.</param>
    public static RuleCard Create(Node side, Node holder)
    {
        // Sets the card's lower edge on that of the side: for a side 730 high the card's middle
        // lies at -200.
        var place = new Vector2(0, (Height - side.Size.Y) / 2);
        var card = Make.Picture(side, "panels/panel_cream", new Vector2(MathF.Min(side.Size.X - 10, 500), Height), place).Node;
        card.SetActive(false);
        return card.Add(new RuleCard { holder = holder });
    }

    public void Hide()
    {
        Node.SetActive(false);
        MoveHolder(0);
    }

    public void Show(BongardPuzzle puzzle)
    {
        Node.DestroyChildren();
        Node.SetActive(true);
        Node.ScaleTo(1, PopSeconds).From(0).Ease(Ease.OutBack);
        MoveHolder(HolderLift);
        var rule = puzzle.Rule;
        var words = LocalText.Get($"bongard/{rule?.Name ?? "shape"}");
        Make.Text(Node, words, 36, new Vector2(Node.Size.X - 60, 100), new Vector2(0, 90), Make.Ink);
        // Without a rule the card keeps just the words for "shape".
        if (rule is null)
            return;
        var (one, other) = Plate.Examples(puzzle.Motif, rule);
        AddExample(one, -ExampleStep);
        AddExample(other, ExampleStep);
        Make.Picture(Node, GameArt.Get(this, "unlike"), "unlike", new Vector2(64), new Vector2(0, -48));
    }

    private void MoveHolder(float height)
    {
        // Stops a move still under way, so that a quick Hide after Show does not leave two tweens
        // pulling at one height.
        holder.KillTweens();
        holder.MoveYTo(height, PopSeconds).Ease(Ease.OutCubic);
    }

    private void AddExample(Plate plate, float x)
    {
        var box = Make.Box(Node, "example", Vector2.Zero, new Vector2(x, -48));
        box.Zoom = ExampleZoom;
        plate.Motif.Draw(box, plate.Dials, name => GameArt.Get(this, name));
    }
}
