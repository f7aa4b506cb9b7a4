using Games.Kit.Dots;

namespace Games.DemonsOut;

/// <summary>Any right loop counts. A move of a solution is a stroke over several posts.</summary>
public sealed class DemonsOutRules : GameRules
{
    /// <summary>From this difficulty number on the fence has to bend inwards somewhere.</summary>
    private const int DentsFrom = 30;

    /// <summary>The tutorial's loop is no longer: its last fence may come anywhere in the stroke.</summary>
    private const int FencesPerStroke = 4;

    public override string Qtype => "demonsout";

    /// <summary>The loop turns the same way at every corner.</summary>
    public static bool IsRound(IReadOnlyList<Dot> corners)
    {
        var points = corners.Concat(corners.Take(2)).Select(corner => new Vector2(corner.X, corner.Y)).ToList();
        var turns = corners
            .Select((_, i) => DemonsOutUtils.Cross(points[i + 1] - points[i], points[i + 2] - points[i + 1]))
            .ToList();
        return turns.Min() >= 0 || turns.Max() <= 0;
    }

    public override string Form(JsonMap question)
    {
        var board = new DemonsOutBoard(question.Texts("data"));
        List<Dot>[] kinds = [board.Posts, board.listAnimals, board.listVillains];
        return Forms.OfCells(kinds.SelectMany((dots, kind) => dots.Select(dot => (dot.X, dot.Y, $"{kind}"))));
    }

    public override Solution? Solve(JsonMap question, int limit = 10_000_000)
    {
        var board = new DemonsOutBoard(question.Texts("data"));
        var search = new FenceSearch(board);
        if (search.Find(limit) is not { } corners || !board.IsAnswerCorrect(DemonsOutBoard.Around(corners)))
            return null;
        var strokes = corners
            .Index()
            .Chunk(FencesPerStroke)
            .Select(run => Stroke.Write([.. run.Select(corner => corner.Item), corners[(run[^1].Index + 1) % corners.Count]]));
        return new Solution([.. strokes], corners.Count * Math.Log2(2 + (double)search.Positions / corners.Count));
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = new DemonsOutBoard(question.Texts("data"));
        if (question.Int("sortingnum") == 1 && !board.IsAnswerCorrect(DemonsOutBoard.Around(board.Posts)))
            yield return "is a tutorial whose posts, in reading order, make no right loop";
    }

    public override IEnumerable<string> Shortcuts(JsonMap question, Solution solution, int number)
    {
        if (number >= DentsFrom && IsRound([.. solution.Moves.SelectMany(Stroke.Parse).Distinct()]))
            yield return "falls to a fence without a dent";
    }
}
