using Brelvox.Engine.Storage;
using Games.CoinMazeBattle;
using Games.Kit;

namespace Brelvox.Questions.Versus;

/// <summary>
/// Mazes that look the same from both starts, with a coin in the middle to rule out a tie.
/// All have the difficulty number 1: a match earns no points, so the play never climbs.
/// </summary>
public sealed class CoinMazeBattleMaker : Maker
{
    private const int Seed = 1;

    /// <summary>Coins, walls and warps count in pairs. The first maze is a short one, for the preview.</summary>
    private static readonly (int Mazes, int Side, int Coins, int Walls, int Warps)[] Kinds =
    [
        (1, 5, 3, 4, 0),
        (7, 5, 7, 6, 1),
        (16, 7, 11, 14, 1),
        (16, 7, 13, 16, 2),
    ];

    public override GameRules Rules { get; } = new CoinMazeBattleRules();

    public override List<JsonMap> Make()
    {
        var random = new Random(Seed);
        List<(JsonMap, int, double)> mazes = [];
        HashSet<string?> forms = [];
        foreach (var kind in Kinds)
        {
            for (var end = mazes.Count + kind.Mazes; mazes.Count < end; )
            {
                var maze = Draw(new CellGrid(kind.Side, kind.Side), kind.Coins, kind.Walls, kind.Warps, random);
                if (!Rules.Check(maze).Any() && forms.Add(Rules.Form(maze)))
                    mazes.Add((maze, 1, kind.Coins));
            }
        }
        return Record(mazes);
    }

    private static JsonMap Draw(CellGrid grid, int coins, int walls, int warps, Random random)
    {
        var codes = new string[grid.Count];
        int Opposite(int cell) => grid.Count - 1 - cell;
        void Put(int cell, string code, string opposite) => (codes[cell], codes[Opposite(cell)]) = (code, opposite);

        // The second player sits on the left.
        Put(0, "e", "p");
        Put(grid.Count / 2, "c", "c");
        var free = Enumerable.Range(1, grid.Count / 2 - 1).ToArray();
        random.Shuffle(free);
        foreach (var (i, cell) in free.Take(warps).Index())
            Put(cell, $"{i * 2 + 1}", $"{i * 2 + 2}");
        foreach (var cell in free.Skip(warps).Take(coins))
            Put(cell, "c", "c");

        var seams = (
            from cell in grid.Cells
            from next in grid.Neighbours(cell)
            where next > cell && cell < Opposite(next)
            select (cell, next)
        ).ToArray();
        random.Shuffle(seams);
        for (var (i, built) = (0, 0); built < walls && i < seams.Length; i++)
        {
            var (cell, next) = seams[i];
            var walled = codes.ToArray();
            var mark = next == cell + 1 ? "|" : "_";
            walled[cell] += mark;
            walled[Opposite(next)] += mark;
            // No corner of the maze is shut off.
            if (new EdgeWalls(CellCodes.ByCommas(Rows(walled, grid))).Steps(cell, end => end == next) is not null)
                (codes, built) = (walled, built + 1);
        }
        return new JsonMap { ["map"] = Rows(codes, grid).ToList<object?>() };
    }

    private static IEnumerable<string> Rows(string[] codes, CellGrid grid) =>
        codes.Chunk(grid.Columns).Select(row => string.Join(',', row));
}
