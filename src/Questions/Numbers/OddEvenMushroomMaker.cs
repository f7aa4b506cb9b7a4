using Brelvox.Engine.Storage;
using Games.Kit;
using Games.OddEvenMushroom;

namespace Brelvox.Questions.Numbers;

/// <param name="Positions">The rows of beds, as "mazepos" has them.</param>
/// <param name="Kinds">The codes from which cells are drawn.</param>
/// <param name="Changes">The most cells that break the pattern.</param>
public sealed record MushroomRecipe(string[] Positions, int Lines, int Length, string Kinds, int Changes);

/// <summary>
/// A single bed mirrors itself and several beds are twins, but for a few cells: who sees that has only those to count.
/// </summary>
public sealed class OddEvenMushroomMaker() : BoardMaker<MushroomRecipe>(new OddEvenMushroomRules())
{
    private const char Empty = '.';

    public override int ThinkingSeconds => 4;

    protected override IReadOnlyList<Stretch<MushroomRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(["h"], 2, 2, "111.", 2)),
        new(2, 9, 1, 1, new(["h"], 2, 5, "111.", 2)),
        new(10, 19, 1, 1, new(["h"], 3, 5, "111.", 2)),
        new(20, 22, 1, 1, new(["h"], 2, 3, "110", 2)),
        new(23, 39, 1, 1, new(["v,v"], 3, 3, "11110.", 3)),
        new(40, 43, 1, 1, new(["h"], 2, 3, "112.", 2)),
        new(44, 59, 1, 1, new(["h"], 4, 5, "111120.", 3)),
        new(60, 79, 1, 1, new(["v,v"], 3, 4, "111120.", 4)),
        new(80, 100, 1, 1, new(["h,h", "h,h"], 2, 4, "11111200.", 6)),
    ];

    protected override JsonMap? Draw(MushroomRecipe recipe, Random random)
    {
        char Any() => random.OneOf(recipe.Kinds);
        var beds = recipe.Positions.Sum(row => row.Split(',').Length);
        var grid = new CellGrid(recipe.Length, recipe.Lines);
        var pattern = grid.Cells.Select(_ => Any()).ToArray();
        if (beds == 1)
            foreach (var cell in grid.Cells)
                pattern[cell] = pattern[grid.At(grid.Columns - 1 - grid.Column(cell), grid.Row(cell))!.Value];
        var cells = Enumerable.Repeat(pattern, beds).SelectMany(bed => bed).ToArray();
        for (var change = 0; change < recipe.Changes; change++)
            cells[random.Next(cells.Length)] = Any();
        // A line without mushrooms would look like a forgotten piece of the bed.
        bool HasBareLine(char[] bed) =>
            grid
                .Cells.GroupBy(grid.Row)
                .Concat(grid.Cells.GroupBy(grid.Column))
                .Any(line => line.All(cell => bed[cell] == Empty));
        if (
            cells.Count(code => code != Empty) < cells.Length / 2
            || cells.Chunk(grid.Count).Any(HasBareLine)
            || recipe.Kinds.Any(kind => kind != Empty && !cells.Contains(kind))
        )
            return null;
        List<object?> Beds(IEnumerable<string> codes) =>
            [
                .. codes
                    .Chunk(grid.Count)
                    .Select(bed => bed.Chunk(grid.Columns).Select(line => string.Join(',', line)).ToList<object?>()),
            ];
        return new JsonMap
        {
            ["mazepos"] = recipe.Positions.ToList<object?>(),
            ["maze"] = Beds(cells.Select(code => $"{code}")),
            ["anim"] = Beds(Letters(cells).Select(letters => letters == "" ? $"{Empty}" : letters)),
        };
    }

    /// <summary>In each pass, neighbours in reading order hug as long as they have caps left.</summary>
    private static string[] Letters(char[] cells)
    {
        var letters = Array.ConvertAll(cells, _ => "");
        var caps = Array.ConvertAll(cells, code => code == Empty ? 0 : code - '0');
        foreach (var roles in (string[])["aA", "bB", "cC"])
        {
            var members = Enumerable.Range(0, cells.Length).Where(cell => caps[cell] > 0).ToList();
            if (members.Count % 2 == 1)
                members.Remove(members.LastOrDefault(cell => caps[cell] == 1, members[^1]));
            foreach (var (place, cell) in members.Index())
            {
                letters[cell] += roles[place % 2];
                caps[cell]--;
            }
        }
        return letters;
    }
}
