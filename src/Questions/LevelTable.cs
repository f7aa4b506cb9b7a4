using Brelvox.Engine.Storage;

namespace Brelvox.Questions;

/// <summary>
/// Leads from a play's score to the difficulty of the next question, in one column for each kind of play.
/// A good play reaches the top band's score at the column's aim; a better one goes on climbing at the same pace.
/// </summary>
public static class LevelTable
{
    private const int Highest = 100;

    private static readonly Column[] Columns =
    [
        new("easy, and every play not named below", Start: 1, Aim: 25, TopScore: 80),
        new("normal", Start: 15, Aim: 50, TopScore: 240),
        new("hard", Start: 35, Aim: 75, TopScore: 400),
        new("very hard", Start: 55, Aim: 100, TopScore: 800),
        new("challenge", Start: 1, Aim: 100, TopScore: 800),
        new("first month's contest stage", Start: 1, Aim: 60, TopScore: 800),
        new("second", Start: 20, Aim: 80, TopScore: 800),
        new("third", Start: 40, Aim: 100, TopScore: 800),
    ];

    /// <summary>Classes that meet these puzzles for the first time climb at two thirds of the pace.</summary>
    private const double BeginnersPace = 2.0 / 3;

    public static string Write() =>
        $$"""
            {"question_levels": {
            {{Rows(1)}}
            }, "cambodia_question_levels": {
            {{Rows(BeginnersPace)}}
            }
            }

            """;

    /// <summary>The difficulty number that a score has earned.</summary>
    /// <param name="stage">0 for the first.</param>
    public static int Reached(int stage, int score) =>
        Enumerable.Range(1, Highest).LastOrDefault(level => Columns[stage].LeastScore(level, 1) <= score, 1);

    private static string Rows(double pace) =>
        string.Join(
            ",\n",
            Enumerable
                .Range(1, Highest)
                .Select(level => $"\"{level}\": {Json.Write(Columns.Select(column => column.LeastScore(level, pace)))}")
        );

    private sealed record Column(string Play, int Start, int Aim, int TopScore)
    {
        /// <summary>The numbers below the start are passed at a point each, so that the very first answer leads beyond them.</summary>
        public int LeastScore(int level, double pace) =>
            level <= Start ? level : Start + (int)Math.Round((TopScore - Start) * (level - Start) / ((Aim - Start) * pace));
    }
}
