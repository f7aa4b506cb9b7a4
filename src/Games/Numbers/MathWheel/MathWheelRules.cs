/*
 * Judges a wheel question by loading it into a board and asking whether the Earth is safe. Each
 * method reads a board of its own, so the turning in PossibleAnswers doesn't reach the others.
 */
namespace Games.MathWheel;

public sealed class MathWheelRules : BoardRules<WheelMove>
{
    public override string Qtype => "mathwheel";

    public override MathWheelBoard Read(JsonMap question) => new(question);

    /// <summary>
    /// Launching from the start position is the miss, so a question that is solved there has none.
    /// </summary>
    public override IReadOnlyList<string>? Miss(JsonMap question) => Read(question).IsSafe ? null : [$"{WheelMove.Launch}"];

    /// <summary>The positions of the wheels for each that saves the Earth.</summary>
    public override int? PossibleAnswers(JsonMap question)
    {
        var board = Read(question);
        var positions = board.AllWheelValue.Aggregate(1, (all, wheel) => all * wheel.Length);
        var safe = 0;
        for (var position = 0; position < positions; position++)
        {
            // Takes position as a number with one digit for each wheel: with 3 and 4 wedges, 7
            // sets the first wheel to 1 and the second to 2. All wheels must be set before IsSafe
            // is asked.
            var rest = position;
            foreach (var (wheel, wedges) in board.AllWheelValue.Index())
            {
                board.UpdateStarPath(wheel, rest % wedges.Length);
                rest /= wedges.Length;
            }
            safe += board.IsSafe ? 1 : 0;
        }
        // Whole division, held at 2 or more: 12 positions with 5 safe give 2, with none safe 12.
        return Math.Max(2, positions / Math.Max(1, safe));
    }

    /// <summary>Read round from any star, either way.</summary>
    public override string Form(JsonMap question)
    {
        var board = Read(question);
        static string Round(IReadOnlyList<int> numbers, int first, int way) =>
            string.Join(',', numbers.Select((_, i) => numbers[(first + way * i + numbers.Count) % numbers.Count]));
        // Each wheel is read from the wedge on the star's ray, so how the wheels stand to the
        // stars is part of the key. The least text is taken, so the starting star doesn't matter.
        return (
            from star in Enumerable.Range(0, board.AllStarValue.Count)
            from way in (int[])[1, -1]
            let wheels = board.AllWheelValue.Select((wedges, wheel) => Round(wedges, board.StarPathPos(star, wheel) ?? 0, way))
            select $"{Round(board.AllStarValue, star, way)} {string.Join(' ', wheels)}"
        ).Min(StringComparer.Ordinal)!;
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var board = Read(question);
        if (board.IsSafe)
            yield return "is solved at the start";
        if (board.AllStarValue.Min() < 1)
            yield return "has a star that is harmless from the start";
        if (Enumerable.Range(0, board.AllWheelValue.Count).Any(wheel => board.StarPathPos(0, wheel) is null))
            yield return "has a wheel whose wedges don't suit the number of stars";
    }
}
