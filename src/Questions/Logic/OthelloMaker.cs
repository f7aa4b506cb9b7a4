/*
 * Builds a board by undoing moves from its end position. Draw fills a ragged patch of yellow
 * around the middle, cuts gaps among the outer cells, and calls TakeBack once for each piece.
 * TakeBack empties a yellow cell and turns parts of the lines that lead from it blue. The calls
 * change one shared board, so the first of them undoes the last move.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.Logic;
using Games.Othello;

namespace Brelvox.Questions.Logic;

/// <param name="Filled">The share of the cells that hold a piece at the end.</param>
/// <param name="Lines">The most lines that one piece turns.</param>
/// <param name="Quiet">How likely a piece turns nothing, and only closes a line for a later one.</param>
public sealed record OthelloRecipe(
    int Side,
    int Pieces,
    double Filled,
    int Lines,
    int Gaps = 0,
    double Quiet = 0,
    bool Slants = true
);

/// <summary>Plays backwards from a board of suns.</summary>
public sealed class OthelloMaker() : BoardMaker<OthelloRecipe>(new OthelloRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<OthelloRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 1, 0.4, 1, Slants: false)),
        new(2, 4, 1, 1, new(4, 1, 0.3, 1)),
        new(5, 9, 1, 1, new(4, 1, 0.55, 3)),
        new(10, 19, 2, 2, new(4, 2, 0.55, 2)),
        new(20, 29, 2, 2, new(4, 2, 0.6, 3, Gaps: 2, Quiet: 0.3)),
        new(30, 44, 2, 2, new(5, 2, 0.55, 3, Gaps: 2, Quiet: 0.2)),
        new(45, 64, 3, 3, new(5, 3, 0.62, 3, Gaps: 2, Quiet: 0.15)),
        new(65, 79, 3, 3, new(6, 3, 0.62, 4, Gaps: 4, Quiet: 0.15)),
        new(80, 100, 4, 4, new(6, 4, 0.7, 4, Gaps: 4, Quiet: 0.15)),
    ];

    protected override JsonMap? Draw(OthelloRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var board = new CellType[grid.Count];
        var middle = (recipe.Side - 1) / 2.0;
        double FromMiddle(int cell) => Math.Abs(grid.Column(cell) - middle) + Math.Abs(grid.Row(cell) - middle);
        // The random part can outweigh the distance: on side 4 a corner is 3 from the middle and
        // an inner cell 1, while up to 6 is added.
        List<int> cells = [.. grid.Cells.OrderBy(cell => FromMiddle(cell) + random.NextDouble() * recipe.Side * 1.5)];
        foreach (var cell in cells.Take((int)Math.Round(grid.Count * recipe.Filled)))
            board[cell] = CellType.YELLOW;
        foreach (var cell in cells.TakeLast(random.Next(recipe.Gaps + 1)))
            board[cell] = CellType.NONE;
        // The move undone first is the last one played, and it has to turn something; only earlier
        // ones may be quiet.
        for (var piece = 0; piece < recipe.Pieces; piece++)
            if (!TakeBack(grid, board, recipe, random, isQuiet: piece > 0 && random.NextDouble() < recipe.Quiet))
                return null;
        return NumberBoard.Write(grid, board.Select(piece => (int)piece), recipe.Pieces);
    }

    private static bool TakeBack(CellGrid grid, CellType[] board, OthelloRecipe recipe, Random random, bool isQuiet)
    {
        bool IsYellow(int cell) => board[cell] == CellType.YELLOW;
        var placed = random.OneOf([.. grid.Cells.Where(IsYellow)]);
        board[placed] = CellType.EMPTY;
        if (isQuiet)
            return true;
        // A line needs at least two yellow cells, as its far end has to stay yellow to close it.
        var lines = OthelloBoard
            .Directions.Where(way => recipe.Slants || way.X * way.Y == 0)
            .Select(way => OthelloBoard.Beyond(grid, placed, way).TakeWhile(IsYellow).ToArray())
            .Where(line => line.Length > 1)
            .ToArray();
        random.Shuffle(lines);
        // Next leaves out its upper bound, so a line of 4 turns 1 to 3 cells. Taking the larger of
        // two draws favours long turns: 3 comes up in 5 of 9 cases.
        foreach (var line in lines.Take(recipe.Lines))
        foreach (var cell in line[..Math.Max(random.Next(1, line.Length), random.Next(1, line.Length))])
            board[cell] = CellType.BLUE;
        return lines.Length > 0;
    }
}
