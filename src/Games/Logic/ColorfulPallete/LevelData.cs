/*
 * Carries one question between its JSON form and the game. Read checks the board's sides, the
 * cells and the pattern choices before it builds the record, and ToJson writes the values back
 * under the same keys. The frame has a fixed 64 cells whatever the board's size, so a 3 by 5 board
 * still comes with 64 entries.
 */
namespace Games.ColorfulPallete;

/// <summary>A question. Its fields are named and ordered as its keys.</summary>
/// <param name="cells">The whole <see cref="Frame"/>, of which the upper left part is used.</param>
public sealed record LevelData(
    int sortingnum,
    int id,
    string name,
    int level,
    string subtitle,
    bool is_hint,
    bool is_touch_hint,
    int gridSizeX,
    int gridSizeY,
    int cellSize,
    bool[] pattern_choices,
    CellBlockData[] cells
)
{
    public const int LeastSide = 2,
        MostSide = 8,
        PatternCount = 4;

    public static CellGrid Frame => new(MostSide, MostSide);

    public CellGrid Grid => new(gridSizeX, gridSizeY);

    /// <summary>
    /// A choice's position is the pattern's enum number: true, false, true, false offers patterns 0
    /// and 2.
    /// </summary>
    public IEnumerable<CellBlockPattern> Offered =>
        pattern_choices.Index().Where(choice => choice.Item).Select(choice => (CellBlockPattern)choice.Index);

    /// <summary>The longer the board, the smaller its cells.</summary>
    public static int GetCellSizeFromGrid(int x, int y)
    {
        const int Largest = 200,
            Step = 20,
            OfUnknownGrid = 60;
        var side = Math.Max(x, y);
        // Only the longer side counts: 2 gives 200, 5 gives 140 and 8 gives 80. A side outside 2
        // to 8 gives 60.
        return side is >= LeastSide and <= MostSide ? Largest - Step * (side - LeastSide) : OfUnknownGrid;
    }

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static LevelData Read(JsonMap question)
    {
        var (x, y) = (question.Int("gridSizeX"), question.Int("gridSizeY"));
        if (Math.Min(x, y) < LeastSide || Math.Max(x, y) > MostSide)
            throw new FormatException($"A board of {x} by {y} cells does not fit the frame.");
        var cells = question.Texts("cells").ConvertAll(CellBlockData.Parse);
        if (cells.Count != Frame.Count)
            throw new FormatException($"\"cells\" must list {Frame.Count} cells.");
        var choices = question.List("pattern_choices").ConvertAll(Question.ParseBool);
        // More than four choices are accepted as long as those past the fourth are false; they are
        // cut off below. No true at all gives -1 here and passes.
        if (choices.Count < PatternCount || choices.LastIndexOf(true) >= PatternCount)
            throw new FormatException($"\"pattern_choices\" must speak of {PatternCount} patterns.");
        // The cell size is worked out from the sides, so a "cellSize" in the question is not read.
        return new(
            question.Int("sortingnum"),
            question.Int("id"),
            question.Text("name"),
            question.Int("level"),
            question.Text("subtitle"),
            question.Flag("is_hint"),
            question.Flag("is_touch_hint"),
            x,
            y,
            GetCellSizeFromGrid(x, y),
            [.. choices.Take(PatternCount)],
            [.. cells]
        );
    }

    public JsonMap ToJson()
    {
        var question = QuestionKeys.Begin(sortingnum, id, name, level, subtitle, is_hint, is_touch_hint);
        question["gridSizeX"] = gridSizeX;
        question["gridSizeY"] = gridSizeY;
        question["cellSize"] = cellSize;
        question["pattern_choices"] = pattern_choices.Cast<object?>().ToList();
        question["cells"] = cells.Select(cell => (object?)cell.ToString()).ToList();
        return question;
    }
}
