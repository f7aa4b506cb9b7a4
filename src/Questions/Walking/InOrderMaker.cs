using Brelvox.Engine.Storage;
using Games.InOrder;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Route">The pads of the way along which the keys are laid, with start and goal.</param>
/// <param name="Spare">Further pads beside it.</param>
/// <param name="HasTrap">Who takes a shortest way to each next key must get stuck.</param>
public sealed record InOrderRecipe(int Columns, int Rows, int Keys, int Route, int Spare, bool HasTrap = true);

public sealed class InOrderMaker() : BoardMaker<InOrderRecipe>(new InOrderRules())
{
    protected override int SearchLimit => 8000;

    protected override IReadOnlyList<Stretch<InOrderRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, new(3, 2, 1, 5, 0, HasTrap: false)),
        new(2, 7, 5, 7, new(3, 3, 2, 7, 1, HasTrap: false)),
        new(8, 14, 7, 10, new(4, 3, 3, 10, 1, HasTrap: false)),
        new(15, 29, 8, 12, new(4, 4, 2, 12, 2)),
        new(30, 49, 11, 15, new(4, 4, 3, 15, 1)),
        new(50, 64, 13, 18, new(5, 4, 4, 18, 1)),
        new(65, 79, 16, 22, new(5, 5, 5, 22, 2)),
        new(80, 100, 20, 28, new(6, 5, 6, 27, 2)),
    ];

    protected override JsonMap? Draw(InOrderRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var route = RandomPath.Of(grid, recipe.Route, random);
        var cells = Enumerable.Repeat(" ", grid.Count).ToArray();
        var spare = route.SelectMany(grid.Neighbours).Except(route).Shuffled(random).Take(recipe.Spare);
        foreach (var pad in route.Concat(spare))
            cells[pad] = "X";
        (cells[route[0]], cells[route[^1]]) = ("S", "G");
        var places = Enumerable.Range(1, route.Count - 2).Shuffled(random).Take(recipe.Keys).Order();
        foreach (var (number, place) in places.Index())
            cells[route[place]] = $"{number}";
        var border = string.Join(',', Enumerable.Repeat(" ", grid.Columns + 2));
        var rows = cells.Chunk(grid.Columns).Select(row => $" ,{string.Join(',', row)}, ");
        var question = new JsonMap
        {
            ["maze"] = rows.Prepend(border).Append(border).ToList<object?>(),
            ["level"] = LevelOf(grid),
        };
        return recipe.HasTrap && YieldsToHaste(new InOrderBoard(question)) ? null : question;
    }

    /// <summary>The larger the pond, the wider the view that the question asks for.</summary>
    private static long LevelOf(CellGrid grid) =>
        grid.Columns switch
        {
            <= 4 => 10,
            5 => 20,
            _ => 50,
        };

    /// <summary>Some chain of shortest ways, each to the next key, ends at the goal.</summary>
    private static bool YieldsToHaste(InOrderBoard start)
    {
        for (List<InOrderBoard> front = [start]; front.Count > 0; )
        {
            front = [.. front.SelectMany(Steps)];
            if (front.Exists(board => board.IsSolved))
                return true;
            if (front.FindAll(board => board.CurrentKeyNum > start.CurrentKeyNum) is [_, ..] arrived)
                return arrived.Exists(YieldsToHaste);
        }
        return false;

        static IEnumerable<InOrderBoard> Steps(InOrderBoard board) =>
            from way in Ways.All
            let next = (InOrderBoard)board.Copy()
            where next.Apply(way)
            select next;
    }
}
