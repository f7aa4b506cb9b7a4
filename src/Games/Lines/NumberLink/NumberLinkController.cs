using Games.Kit.Dots;

namespace Games.NumberLink;

/// <summary>Joining circles until each has its number of lines. The board is judged after every line, so a stroke can win before it ends.</summary>
public sealed class NumberLinkController : DotGame
{
    private const float Spacing = 260,
        Rim = 84,
        MostZoom = 1.5f;

    private static readonly ColourBands<Colour> Night = new(
        (1, Colour.Hex("#1c2266")),
        (20, Colour.Hex("#17456b")),
        (40, Colour.Hex("#3b2878")),
        (60, Colour.Hex("#4a2157")),
        (80, Colour.Hex("#12163d"))
    );

    private NumberLinkPuzzle puzzle = null!;
    private NumberLinkBoard? board;

    public Fill Sky { get; set; } = null!;

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        TriggerAnimationAtObviousPosition();
    }

    /// <summary>Hands the board in as right, whatever is drawn on it.</summary>
    public void NextChangedQuestion() => Win(() => Task.CompletedTask);

    protected override void Build(JsonMap question)
    {
        puzzle = new NumberLinkPuzzle(question);
        var grid = new CellField(puzzle.Columns, puzzle.Rows, Spacing);
        var map = new DotMap(
            puzzle.Numbers.Keys.ToDictionary(circle => circle, circle => grid.At(circle.X, circle.Y)),
            puzzle.Guides,
            Spacing
        );
        board = Spread(map, Rim, MostZoom, NumberLinkLineDraw.Width * 0.7f, Colour.Hex("#fff6cf")).Add<NumberLinkBoard>();
        board.SetUp(puzzle, Pen!, onChanged: SumbitAnswer);
        Sky.Colour = Night[question.Int("sortingnum")];
        Guide(this, () => Pen!.Tip is not null);
        // The first question's help waits for the end of the countdown.
        if (!isFirstQuestion)
            TriggerAnimationAtObviousPosition();
    }

    private void TriggerAnimationAtObviousPosition()
    {
        if (nextQuestion.Int("sortingnum") > NumberLinkRules.LastWithHelp || Pen is null)
            return;
        foreach (var circle in puzzle.Numbers.Keys.Where(puzzle.IsObvious))
            board!.Circles[circle].SetObviousAnimationTrigger();
    }

    private void SumbitAnswer()
    {
        if (puzzle.IsSolved)
            Win(Celebrate);
    }

    private Task Celebrate()
    {
        foreach (var circle in board!.Circles.Values)
            circle.Celebrate();
        return Task.CompletedTask;
    }
}
