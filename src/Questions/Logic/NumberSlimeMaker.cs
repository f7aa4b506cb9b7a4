/*
 * Draws maze boards from a finished solution. GrowTeams lays out teams of cells that never touch
 * each other, and Draw shows one cell of each team, holding the team's size less one. TeamSearch
 * then lists ways to solve the board, and Draw blocks stray cells one at a time until few enough
 * ways are left. A draw that can't get there gives null.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.NumberSlime;

namespace Brelvox.Questions.Logic;

/// <param name="Largest">No team is larger.</param>
/// <param name="Solutions">The most that a board may have.</param>
/// <param name="Holes">The most that may be made to get there.</param>
public sealed record NumberSlimeRecipe(int Columns, int Rows, int Teams, int Largest, int Solutions, int Holes);

/// <summary>Lets teams grow until they are in each other's way, then makes holes where other solutions run.</summary>
public sealed class NumberSlimeMaker() : BoardMaker<NumberSlimeRecipe>(new NumberSlimeRules())
{
    /// <summary>
    /// Draw drops a board whose search reaches this, since its list of ways may then be incomplete.
    /// </summary>
    protected override int SearchLimit => 5_000;

    protected override IReadOnlyList<Stretch<NumberSlimeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 3, 1, 3, 99, 0)),
        new(2, 4, 2, 4, new(4, 3, 2, 3, 99, 0)),
        new(5, 9, 3, 6, new(4, 3, 2, 5, 4, 2)),
        new(10, 19, 4, 7, new(4, 4, 3, 4, 4, 2)),
        new(20, 39, 5, 9, new(4, 4, 3, 6, 2, 2)),
        new(40, 49, 7, 11, new(5, 4, 4, 6, 2, 3)),
        new(50, 64, 9, 13, new(5, 5, 4, 6, 2, 4)),
        new(65, 84, 10, 15, new(6, 5, 5, 6, 2, 4)),
        new(85, 100, 12, 18, new(6, 6, 6, 7, 2, 5)),
    ];

    protected override JsonMap? Draw(NumberSlimeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var teams = GrowTeams(grid, recipe, random);
        if (teams.Count < recipe.Teams || teams.Count(team => team.Count == 1) > 1)
            return null;
        var codes = Enumerable.Repeat(NumberSlimeBoard.Floor, grid.Count).ToArray();
        foreach (var team in teams)
            codes[random.OneOf(team)] = $"{team.Count - 1}";
        for (var holes = 0; holes <= recipe.Holes; holes++)
        {
            var question = new JsonMap
            {
                ["maze"] = codes.Chunk(grid.Columns).Select(object? (row) => string.Join(',', row)).ToList(),
            };
            var search = new TeamSearch(new NumberSlimeBoard(question), SearchLimit);
            // Ten times the allowed number is enough to see where the stray ways run, without
            // listing them all.
            var ways = search.Ways().Take(recipe.Solutions * 10).ToList();
            if (search.Positions >= SearchLimit)
                return null;
            if (ways.Count <= recipe.Solutions)
                return question;
            // Only cells outside the teams are counted, so a hole never destroys the solution that
            // the board was grown from. Without such a cell the ways differ only inside the teams'
            // own cells, and no hole can part them.
            var astray = ways.SelectMany(way => way)
                .Where(cell => !teams.Exists(team => team.Contains(cell)))
                .CountBy(cell => cell)
                .ToList();
            if (astray.Count == 0)
                return null;
            codes[astray.MaxBy(cell => cell.Value).Key] = NumberSlimeBoard.Hole;
        }
        return null;
    }

    private static List<List<int>> GrowTeams(CellGrid grid, NumberSlimeRecipe recipe, Random random)
    {
        var teams = new List<List<int>>();
        // Adds one random cell that is neither in nor next to another team. Except also drops
        // duplicates, so a cell that touches the team twice isn't likelier.
        bool TryAdd(List<int> team, IEnumerable<int> cells)
        {
            var others = teams.Where(other => other != team).SelectMany(other => other).ToHashSet();
            int[] free =
            [
                .. cells.Except(team).Where(cell => !others.Contains(cell) && !grid.Neighbours(cell).Any(others.Contains)),
            ];
            if (free.Length > 0)
                team.Add(random.OneOf(free));
            return free.Length > 0;
        }
        // The condition itself puts the first cell into the new team. It fails when no cell is
        // free, and Draw then sees too few teams.
        for (List<int> team = []; teams.Count < recipe.Teams && TryAdd(team, grid.Cells); team = [])
            teams.Add(team);
        for (var size = 1; size < recipe.Largest; size++)
            teams.ForEach(team => TryAdd(team, team.SelectMany(grid.Neighbours)));
        return teams;
    }
}
