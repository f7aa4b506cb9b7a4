/*
 * Judges a question without showing it. Solving and checking build a board from the JSON and leave
 * the filling to CopySearch, while the form is made from the raw rows. Nothing is kept between
 * calls.
 */
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Games.FillShape;

public sealed class FillShapeRules : GameRules
{
    /// <summary>Where the tutorial's finger taps.</summary>
    public static readonly Dot GuideTile = new(1, 0);

    public override string Qtype => "fillshape";

    public static bool IsGuide(JsonMap question) => question.Text("name") == "fillshape0101" || question.Int("sortingnum") == 1;

    /// <summary>
    /// Takes the first way that the search lists, and gives null when it lists none.
    /// </summary>
    public override Solution? Solve(JsonMap question, int limit = 10_000_000) =>
        new CopySearch(new FillShapeBoard(question), limit) is { Ways: [var way, ..] } search
            ? Solution.Of(way, search.Positions)
            : null;

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new FillShapeBoard(question);
        if (board.IsSolved)
            yield return "is solved from the start";
        if (new CopySearch(board, freedom: Freedom.TurnsAndFlips).Ways.Count > 1)
            yield return "can be filled in another way, if only with mirrored copies";
        if (IsGuide(question) && !IsWorthATap(board))
            yield return "has no bubble to place where the finger taps";
    }

    /// <summary>Board and shape turn each by itself, but are mirrored only together.</summary>
    public override string Form(JsonMap question)
    {
        // Each key is brought to its own form, so the two may be turned by different amounts.
        string Written(Func<string, string> row) =>
            string.Join(
                ' ',
                ((string[])["maze", "answershape"]).Select(key =>
                    Forms.OfRows(question.Texts(key).ConvertAll(row.Invoke), Symmetry.Turns)
                )
            );
        // The mirrored text reverses the cells of each row under both keys at once: "a,b,c"
        // becomes "c,b,a". Keeping the ordinally smaller text gives a question and its mirror
        // image the same form.
        string[] sides = [Written(row => row), Written(row => string.Join(',', row.Split(',').Reverse()))];
        return $"{sides.Min(StringComparer.Ordinal)} x{question.Int("answerblocknum")}";
    }

    /// <summary>
    /// The tile must lie on the grid, be free, and be covered in at least one filling. The search
    /// comes last because it costs the most.
    /// </summary>
    private static bool IsWorthATap(FillShapeBoard board) =>
        board.Grid.At(GuideTile.X, GuideTile.Y) is { } cell
        && !board.IsFixed(cell)
        && new CopySearch(board).Ways.SelectMany(way => way).Any(copy => copy.Squares.Contains(GuideTile));
}
