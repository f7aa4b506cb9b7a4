/*
 * Draws the walker of the number maze along with its number bubble and three small copies of
 * itself. Init builds these parts once and must run before the other methods. A step then goes
 * through MovePlayer, which hides bubble and copies, Show, which brings them back for the new
 * number, and Arrive, which adds the tile's effect.
 */
namespace Games.MathMaze;

/// <summary>The squirrel, with the number of its acorns in a bubble.</summary>
public sealed class MathMazePlayer : MazeWalker
{
    public const float Speed = 0.2f;

    /// <summary>Among chicks it steps aside, so that they can be seen.</summary>
    private const float SlideX = 30;

    private const float BombSeconds = 0.12f,
        PainSeconds = 0.8f;

    private static readonly Vector2[] CopyPlaces = [new(0, 30), new(-48, -18), new(48, -18)];

    private Image pop = null!;
    private Label numberText = null!;
    private Node multiChildImage = null!;

    public void Init()
    {
        multiChildImage = new Node("copies", Node);
        foreach (var at in CopyPlaces)
            Make.Picture(multiChildImage, GameArt.Get(this, "squirrel_down"), "copy", Node.Size * 0.62f, at);
        pop = Make.Picture(Node, null, "number", new Vector2(116), new Vector2(-104, 82));
        numberText = Make.Text(pop.Node, "", 70, new Vector2(88, 104), new Vector2(-2, 5)).OneLine();
        // Lets taps pass through the squirrel to the tile it covers.
        Node.Group().CatchesPointer = false;
    }

    /// <param name="isMultiplied">It stands among mirrors.</param>
    public void Show(int number, bool isMultiplied)
    {
        SetPlayerNumText(number);
        SetMultiplied(isMultiplied);
        Face(Direction.Down);
    }

    public Tween MovePlayer(Vector2 to, Direction way)
    {
        SetMultiplied(false);
        pop.Node.SetActive(false);
        // Arrive may still be sliding the node sideways; that tween would fight the walk over X.
        Node.KillTweens();
        return Walk(way, to, Speed).Ease(Ease.Linear);
    }

    /// <summary>Shows what the tile under it has done to the number.</summary>
    public void Arrive(char? symbol)
    {
        pop.Node.PunchScale(0.25f, 0.3f, 3);
        // The slide does not add up over several steps, since each walk goes to a fixed place.
        if (symbol == '-')
            Node.MoveXTo(Node.X + SlideX, BombSeconds);
        if (symbol is not ('-' or '*'))
            return;
        var art = symbol == '-' ? "minus_bomb" : "multiply_bomb";
        var bomb = Make.Picture(Node, GameArt.Get(this, art), art, Node.Size * 1.3f).Node;
        // The burst grows from half to full size and then removes itself, so none pile up under
        // the node.
        bomb.ScaleTo(1, BombSeconds).From(0.5f).OnComplete(bomb.Destroy);
    }

    public Tween Pain()
    {
        Pose("pain");
        return Body.ShakePosition(new Vector2(20, 0), PainSeconds, vibrations: 100).Ease(Ease.OutCubic);
    }

    /// <summary>The bubble is yellow for 0.</summary>
    private void SetPlayerNumText(int number)
    {
        pop.Node.SetActive(true);
        pop.Picture = GameArt.Get(this, number == 0 ? "pop_yellow" : "pop_black");
        // Swaps the hyphen for a true minus sign, so -3 reads "−3".
        numberText.Text = $"{number}".Replace('-', '−');
        numberText.Style = numberText.Style with { Colour = number == 0 ? Make.Brown : Colour.White };
    }

    private void SetMultiplied(bool isMultiplied)
    {
        multiChildImage.SetActive(isMultiplied);
        // Only the body turns invisible. The copies and the bubble hang on the node itself and
        // stay in view.
        Body.Group().Alpha = isMultiplied ? 0 : 1;
    }
}
