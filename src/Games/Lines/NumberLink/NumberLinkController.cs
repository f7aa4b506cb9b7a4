/*
 * Runs a question from its data to the win. Build reads the puzzle, lays its circles out on a grid
 * and gives puzzle and pen to a new board, which calls SumbitAnswer after each line drawn or
 * removed. Easy questions also have their obvious circles pointed out, from Build or, for the
 * first question, from OnStartedGame.
 */
using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>Joining circles until each has its number of lines. The board is judged after every line, so a stroke can win before it ends.</summary>
[Game("numberlink")]
public sealed class NumberLinkController : DotGame
{
    /// <summary>
    /// Spacing is the distance between the centres of neighbouring circles. As a circle is 144
    /// wide, a gap of 116 stays between two in a row.
    /// </summary>
    private const float Spacing = 260,
        Rim = 84,
        MostZoom = 1.5f,
        ExampleZoom = 0.72f;

    private static readonly ColourBands<Colour> Night = new(
        (1, Colour.Hex("#1c2266")),
        (20, Colour.Hex("#17456b")),
        (40, Colour.Hex("#3b2878")),
        (60, Colour.Hex("#4a2157")),
        (80, Colour.Hex("#12163d"))
    );

    private Fill sky = null!;
    private NumberLinkPuzzle puzzle = null!;
    /// <summary>
    /// Null until the first Build, which also makes the puzzle.
    /// </summary>
    private NumberLinkBoard? board;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_night", "panel_night");
        sky = SetScene("funfair", "#f58fb8", "firefly").AddGround();
        ShowExample(card);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        TriggerAnimationAtObviousPosition();
    }

    /// <summary>Hands the board in as right, whatever is drawn on it.</summary>
    public void NextChangedQuestion() => Win(() => Task.CompletedTask);

    protected override void Build(JsonMap question)
    {
        // Throws a FormatException when the board has no rows, rows of different length or a cell
        // that is no number. Nothing of the old board or sky has been changed by then.
        puzzle = new NumberLinkPuzzle(question);
        var grid = new CellField(puzzle.Columns, puzzle.Rows, Spacing);
        var map = new DotMap(
            puzzle.Numbers.Keys.ToDictionary(circle => circle, circle => grid.At(circle.X, circle.Y)),
            puzzle.Guides,
            Spacing
        );
        board = Spread(map, Rim, MostZoom, NumberLinkLineDraw.Width * 0.7f, Colour.Hex("#fff6cf")).Add<NumberLinkBoard>();
        board.SetUp(puzzle, Pen!, onChanged: SumbitAnswer);
        sky.Colour = Night[question.Int("sortingnum")];
        Guide(this, () => Pen!.Tip is not null);
        // The first question's help waits for the end of the countdown.
        if (!isFirstQuestion)
            TriggerAnimationAtObviousPosition();
    }

    /// <summary>Three lamps that have their lines.</summary>
    private static void ShowExample(Node card)
    {
        var example = new Node("example", card) { Zoom = ExampleZoom, OutlivesQuestions = true };
        example.Add<Layer>();
        Vector2 left = new(-150, -115),
            top = new(0, 115),
            right = new(150, -115);
        foreach (var end in (Vector2[])[left, right])
            _ = new NumberLinkLineDraw(example, top, end);
        // Each number equals the lines that end at its place: both beams start at the top, one
        // ends left and one right. That is why ChangeImage can be given the number itself to show
        // a lit lamp.
        foreach (var (place, number) in ((Vector2, int)[])[(left, 1), (top, 2), (right, 1)])
        {
            var circle = new Node("circle", example) { Anchored = place }.Add<NumberLinkNumberCircle>();
            circle.SetUp(number);
            circle.ChangeImage(number);
        }
    }

    private void TriggerAnimationAtObviousPosition()
    {
        // A sortingnum of 39 still gets help, 40 does not.
        if (nextQuestion.Int("sortingnum") > NumberLinkRules.LastWithHelp || Pen is null)
            return;
        // A circle is obvious when its number equals its count of guides, such as a 3 in a corner
        // with all three neighbours present.
        foreach (var circle in puzzle.Numbers.Keys.Where(puzzle.IsObvious))
            board!.Circles[circle].SetObviousAnimationTrigger();
    }

    private void SumbitAnswer()
    {
        // Each circle must have exactly its number, so one line too many holds back the win until
        // it is tapped away.
        if (puzzle.IsSolved)
            Win(Celebrate);
    }

    private Task Celebrate()
    {
        foreach (var circle in board!.Circles.Values)
            circle.Celebrate();
        // The hops have only been started here. The finished task means that nobody who awaits it
        // is held up by them.
        return Task.CompletedTask;
    }
}
