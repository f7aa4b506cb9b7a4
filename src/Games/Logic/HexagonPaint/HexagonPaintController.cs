/*
 * Turns taps on a honeycomb into moves and shows what they do to the bees. Build makes a panel for
 * each of Board.Panels and a number for each clue; a panel's index is also its move, so a tap
 * calls Move with it. Animate then pours or drains that panel and updates the numbers that count
 * it. Which cells are full is always asked of the Board, not of the pictures.
 */
namespace Games.HexagonPaint;

/// <summary>The child fills cells with honey until each bee has its number of them around it. There is no wrong answer.</summary>
[Game("hexagonpaint")]
public sealed class HexagonPaintController : BoardGame<HexagonPaintQuestion, int>
{
    /// <summary>From the middle of a cell to that of the next.</summary>
    public const float Step = 200;

    public static readonly Vector2 PanelSize = new(208, 240);

    private static readonly ColourBands<Colour> Gardens = new(
        (1, Colour.Hex("#a9e58a")),
        (30, Colour.Hex("#8fdcc0")),
        (60, Colour.Hex("#9fd0f5")),
        (80, Colour.Hex("#e3b5ee"))
    );

    private HexagonPaintPanel[] panels = [];
    private HexagonPaintNumber[] numbers = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddScenery(Folder);
        Furnish(screen);
        ExampleCard.Create(screen, "panel_green", HoneyExample.Size).Add<HoneyExample>();
    }

    protected override HexagonPaintQuestion Read(JsonMap question) => new(question);

    /// <summary>The first levels have their numbers call instead.</summary>
    protected override void Guide() { }

    protected override void Build()
    {
        // Numbers are measured along with panels, so the bounds cover the whole comb, and taking
        // off their centre puts it in the middle of the field.
        List<Vector2> places = [.. Board.Panels.Concat(Board.Numbers.Select(number => number.At)).Select(at => at.Place * Step)];
        var bounds = Area.Around(places);
        Node Cell(string name, Hex at) => Make.Box(Field, name, PanelSize, at.Place * Step - bounds.Centre);
        Screen.Tint(Gardens[question.sortingnum]);
        // The bounds run through the middles of the outer cells, so half a cell is missing on each
        // side. Two cells side by side give bounds of 200 by 0 and a field of 408 by 240.
        Field.Size = bounds.Size + PanelSize;
        Field.Zoom = Screen.FillScale(Field.Size, most: 1.4f);
        panels =
        [
            .. Board.Panels.Select(
                (at, i) => Cell($"panel {i}", at).Add(new HexagonPaintPanel { OnPointerClicked = () => Move(i) })
            ),
        ];
        numbers = [.. Board.Numbers.Select(clue => Cell("number", clue.At).Add(new HexagonPaintNumber { Clue = clue }))];
    }

    protected override void ShowBoard()
    {
        if (Board.PlayHintAnimation)
            Array.ForEach(numbers, number => number.PlayHintAnimation());
    }

    protected override Task Animate(HexagonPaintQuestion before, int move)
    {
        // No other bee's count can have changed. The list is empty for a panel that touches no
        // bee, and then just the honey moves.
        var counting = Array.FindAll(numbers, number => number.Clue.RefPanels.Contains(move));
        foreach (var number in counting)
            number.Show(Board.SelectedNumber(number.Clue));
        // The Board already holds the move, so a selected panel is one that has just been filled.
        if (Board.IsSelected(move))
        {
            panels[move].Select();
            ShowRanges(counting.Select(number => number.Clue));
        }
        else
            panels[move].Deselect();
        return Task.CompletedTask;
    }

    protected override Task Celebrate()
    {
        Array.ForEach(numbers, number => number.Dance());
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(int move) => [Gesture.Tap(panels[move].Node.CanvasCentre)];

    /// <summary>Where two numbers share a panel, it blinks for the one that is over.</summary>
    private void ShowRanges(IEnumerable<Clue> clues)
    {
        var isOver = clues.ToLookup(clue => Board.SelectedNumber(clue) > clue.TargetNumber);
        foreach (var panel in isOver[false].SelectMany(clue => clue.RefPanels))
            panels[panel].TargetRangeAnimation();
        // This loop must come second: a panel's new blink replaces the one it has, so the bee that
        // is over wins a shared panel. A lookup gives an empty group for a missing key, so either
        // loop may have nothing to do.
        foreach (var panel in isOver[true].SelectMany(clue => clue.RefPanels))
            panels[panel].OverRangeAnimation();
    }
}
