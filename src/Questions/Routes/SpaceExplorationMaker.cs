using Brelvox.Engine.Storage;
using Games.Kit;
using Games.SpaceExploration;

namespace Brelvox.Questions.Routes;

/// <param name="Directions">4 keeps the rockets level and upright; with 8 they also slant.</param>
/// <param name="AimsClose">The wrong rockets pass right beside the goal.</param>
public sealed record StarMapRecipe(int Side, int Rockets, int Directions, int Dummies, bool AimsClose);

public sealed class SpaceExplorationMaker() : BoardMaker<StarMapRecipe>(new SpaceExplorationRules())
{
    protected override IReadOnlyList<Stretch<StarMapRecipe>> Stretches { get; } =
    [
        new(1, 2, 1, 1, new(5, 2, 4, 0, AimsClose: false)),
        new(3, 5, 1, 1, new(5, 3, 4, 1, AimsClose: false)),
        new(6, 8, 1, 1, new(5, 3, 4, 2, AimsClose: true)),
        new(9, 10, 1, 1, new(5, 2, 8, 0, AimsClose: false)),
        new(11, 15, 1, 1, new(6, 3, 8, 2, AimsClose: true)),
        new(16, 20, 1, 1, new(7, 4, 8, 3, AimsClose: true)),
        new(21, 24, 1, 1, new(8, 5, 8, 5, AimsClose: true)),
    ];

    protected override JsonMap? Draw(StarMapRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var codes = new string?[grid.Count];
        // Below the top row: whoever lands stands on top of the planet.
        var goal = random.Next(grid.Columns, grid.Count);
        codes[goal] = StarMap.GoalCode;
        bool IsBeside(int cell, int other) =>
            Math.Abs(grid.Column(cell) - grid.Column(other)) <= 1 && Math.Abs(grid.Row(cell) - grid.Row(other)) <= 1;
        bool HasRoom(int cell) => !grid.Cells.Any(other => codes[other] is not null && IsBeside(cell, other));
        var crossed = new List<int>();
        // Where slanting rockets are new, all slant.
        var first = recipe is { Directions: 8, AimsClose: false } ? 4 : 0;
        for (var rocket = 0; rocket < recipe.Rockets; rocket++)
        {
            var direction = (RocketDirection)random.Next(first, recipe.Directions);
            bool Fits(List<int> line) =>
                line.Count >= 2
                && line.Contains(goal) == (rocket == 0)
                && (!recipe.AimsClose || line.Exists(cell => IsBeside(cell, goal)));
            var places = grid.Cells.Where(cell => HasRoom(cell) && Fits([.. StarMap.Line(grid, cell, direction)])).ToList();
            if (places.Count == 0)
                return null;
            var place = random.OneOf(places);
            codes[place] = $"{(int)direction}";
            crossed.AddRange(StarMap.Line(grid, place, direction));
        }
        // Rocks lie on the lines, the right one too, so that they tell nothing.
        foreach (var cell in crossed.Distinct().Where(cell => codes[cell] is null).Shuffled(random).Take(recipe.Dummies).ToList())
            codes[cell] = StarMap.DummyCode;
        var rows = codes.Select(code => code ?? ".").Chunk(grid.Columns);
        return new() { ["map"] = rows.Select(row => (object?)string.Join(',', row)).ToList() };
    }
}
