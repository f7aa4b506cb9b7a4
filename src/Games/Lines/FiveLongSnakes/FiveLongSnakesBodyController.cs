/*
 * Draws one snake from its list of cells: a line for the body, spots between the ends, the egg on
 * the first cell and the head on the last. Create hands over the snake and the cell field, and
 * Setup then builds the parts. The view does not watch the snake, so ReOrderBody has to be called
 * after each change of its cells or of its selection.
 */
using Games.Kit.Paths;

namespace Games.FiveLongSnakes;

/// <summary>A snake as it is seen: the egg that it came from, a spotted body, and the head.</summary>
public sealed class FiveLongSnakesBodyController : Component
{
    public const float Width = 104;

    private const float EggSize = 176,
        StepSeconds = 0.08f;

    private static readonly Colour[] SnakeColors = Array.ConvertAll(
        ["#ff8fb3", "#5fc0ff", "#ffcf40", "#b995ff", "#ff9a52"],
        Colour.Hex
    );

    private static readonly Colour[] SnakeFinishedColors = Array.ConvertAll(
        ["#e85c8f", "#3593e6", "#e6a512", "#8f68e8", "#ec7127"],
        Colour.Hex
    );

    private readonly List<Image> spots = [];
    private FiveLongSnakesSnakeTile snake = null!;
    private CellField cells;
    private PathLine body = null!;
    private Image egg = null!;

    public FiveLongSnakesSnakeHead Head { get; private set; } = null!;

    public static FiveLongSnakesBodyController Create(Node parent, CellField cells, FiveLongSnakesSnakeTile snake)
    {
        var view = new Node("snake", parent).Add(new FiveLongSnakesBodyController { snake = snake, cells = cells });
        view.Setup();
        return view;
    }

    /// <summary>Draws the snake as it lies now.</summary>
    public void ReOrderBody(bool isSelected)
    {
        var length = snake.Cells.Count;
        body.Show(snake.Cells);
        // The finished palette applies as soon as the snake is full, and a cut brings the other
        // one back.
        body.Colour = (snake.IsCompleted() ? SnakeFinishedColors : SnakeColors)[snake.SnakeColor];
        Head.Colour = body.Colour;
        // A snake of one cell hides this egg, as its head sits on the same cell. Lengths 2 to 5
        // show egg_1 to egg_4, and Max keeps length 1 from asking for egg_0.
        egg.Enabled = length > 1;
        // The shell cracks further with each cell.
        egg.Picture = GameArt.Get(this, $"egg_{Math.Max(1, length - 1)}_tint");
        // Spot 0 belongs to cell 1, so neither egg nor head gets one. At length 4, spots 0 and 1
        // lie on cells 1 and 2, and spot 2 is off.
        foreach (var (place, spot) in spots.Index())
        {
            spot.Enabled = place + 2 < length;
            if (spot.Enabled)
                spot.Node.Anchored = cells.At(snake.Cells[place + 1]);
        }
        Head.Node.MoveTo(cells.At(snake.Head), StepSeconds);
        Head.ReOrderBody(length, isSelected);
    }

    public void ChangeToWinningState()
    {
        // The win takes a full snake back to the palette of the growing ones.
        Head.Colour = body.Colour = SnakeColors[snake.SnakeColor];
        Head.ChangeToWinningState();
    }

    private void Setup()
    {
        var start = cells.At(snake.Cells[0]);
        body = PathLine.Create(Node, cells, Width, default);
        for (var middle = 2; middle < FiveLongSnakesSnakeTile.FullLength; middle++)
            spots.Add(Make.Picture(Node, GameArt.Get(this, "spots"), "spots", new Vector2(Width)));
        egg = Make.Picture(Node, null, "egg", new Vector2(EggSize), start);
        egg.Colour = Colour.Lerp(SnakeColors[snake.SnakeColor], Colour.White, 0.7f);
        Head = FiveLongSnakesSnakeHead.Create(Node, start, egg.Colour);
        // This uses the body, the spots, the egg and the head, so it has to come last.
        ReOrderBody(isSelected: false);
    }
}
