/*
 * Draws a square board of signed numbers and stores it with the best score that the rules find for
 * it. Draw builds the cell codes from the recipe's counts, shuffles them and has the board scored.
 * Matters then scores the same board again with one kind of cell blanked, and a draft in which a
 * kind present makes no difference is dropped.
 */
using Brelvox.Engine.Storage;
using Games.GetRich;

namespace Brelvox.Questions.Lines;

/// <summary>How many cells of each kind; the rest are empty.</summary>
/// <param name="Highest">Of what is added or taken away.</param>
public sealed record GetRichRecipe(int Side, int Adds, int Subtracts, int Multiplies, int Highest);

/// <summary>Scatters sums, and asks for the best score that a safe line can make.</summary>
public sealed class GetRichMaker() : BoardMaker<GetRichRecipe>(new GetRichRules())
{
    public override int ThinkingSeconds => 12;

    protected override IReadOnlyList<Stretch<GetRichRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 2, 0, 0, 2)),
        new(2, 7, 1, 1, new(3, 5, 0, 0, 3)),
        new(8, 14, 1, 1, new(3, 5, 2, 0, 3)),
        new(15, 21, 1, 1, new(3, 5, 0, 1, 3)),
        new(22, 30, 1, 1, new(3, 5, 3, 1, 5)),
        new(31, 42, 1, 1, new(4, 7, 4, 1, 4)),
        new(43, 54, 1, 1, new(4, 8, 6, 2, 5)),
        new(55, 68, 1, 1, new(5, 11, 9, 2, 5)),
        new(69, 80, 1, 1, new(5, 11, 11, 3, 6)),
        new(81, 92, 1, 1, new(6, 14, 15, 3, 6)),
        new(93, 100, 1, 1, new(7, 17, 21, 4, 6)),
    ];

    protected override JsonMap? Draw(GetRichRecipe recipe, Random random)
    {
        // A code is a sign and a value, such as +2. Empty cells take the range 0..0 and so read
        // n0; a side of 3 with two additions leaves 9 - 2 = 7 of them.
        IEnumerable<string> Some(int count, char sign, Range values) =>
            Enumerable.Range(0, count).Select(_ => $"{sign}{random.Within(values)}");
        string[] codes =
        [
            .. Some(recipe.Adds, '+', 1..recipe.Highest),
            .. Some(recipe.Subtracts, '-', 1..recipe.Highest),
            .. Some(recipe.Multiplies, '*', 2..3),
            .. Some(recipe.Side * recipe.Side - recipe.Adds - recipe.Subtracts - recipe.Multiplies, 'n', 0..0),
        ];
        random.Shuffle(codes);
        var question = new JsonMap { ["board"] = codes.ToList<object?>() };
        var board = new GetRichBoard(question);
        var best = GetRichRules.BestScore(board);
        question["border_score"] = best;
        return Matters(board, CalcType.Multiply, best) && Matters(board, CalcType.Subtract, best) ? question : null;
    }

    /// <summary>Without the cells of this kind, the best score would be another.</summary>
    private static bool Matters(GetRichBoard board, CalcType type, int best)
    {
        // This copy is what the loop reads and what the board gets back, since the board's own
        // cells are overwritten in between.
        Calculation[] all = [.. board.Cells];
        foreach (var (cell, sum) in all.Index())
            board.Cells[cell] = sum.CellType == type ? new(CalcType.None, 0) : sum;
        // A kind that isn't on the board passes, so recipes without it aren't refused. The score
        // must be taken before the cells are put back.
        var matters = all.All(sum => sum.CellType != type) || GetRichRules.BestScore(board) != best;
        all.CopyTo(board.Cells, 0);
        return matters;
    }
}
