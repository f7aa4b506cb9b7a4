using Brelvox.Engine.Storage;
using Core;
using Games.Crocodile;
using Games.Kit;

namespace Brelvox.Questions.Walking;

/// <param name="Twists">Moves at which a step into a watched cell is open too.</param>
public sealed record CrocodileRecipe(int Size, int Crocodiles, int Walls, int Twists) : MazeRecipe(Twists);

public sealed class CrocodileMaker() : MazeMaker<CrocodileRecipe, CrocodileBoard>(new CrocodileRules())
{
    private const string Facings = "NESW";

    protected override int Choice => 1;

    protected override int MostTries => 512;

    protected override int MostChanges => 1200;

    /// <summary>The watched cells are wrong turns too, and the solver does not count them.</summary>
    protected override double Breadth => 1.7;

    protected override IReadOnlyList<Stretch<CrocodileRecipe>> Stretches { get; } =
    [
        new(1, 1, 4, 5, new(4, 1, 0, 1)),
        new(2, 7, 4, 6, new(4, 1, 2, 1)),
        new(8, 14, 6, 8, new(5, 2, 3, 2)),
        new(15, 29, 7, 9, new(5, 2, 5, 3)) { FewestBlindPresses = 70 },
        new(30, 49, 9, 12, new(6, 3, 8, 4)) { FewestBlindPresses = 85 },
        new(50, 64, 11, 13, new(6, 4, 9, 5)) { FewestBlindPresses = 85 },
        new(65, 89, 14, 17, new(8, 6, 16, 7)) { FewestBlindPresses = 110 },
        new(90, 100, 18, 22, new(8, 7, 16, 9)) { FewestBlindPresses = 110 },
    ];

    protected override MazeSketch[] Sketch(CrocodileRecipe recipe, Random random)
    {
        var sketch = new MazeSketch(new CellGrid(recipe.Size, recipe.Size)).Scatter("P", 1, random).Scatter("G", 1, random);
        return [sketch.ScatterArrows(recipe.Crocodiles, 1, Facings, random).ScatterWalls(recipe.Walls, random)];
    }

    protected override void Change(MazeSketch[] floors, Random random)
    {
        if (random.Next(4) == 0)
            floors[0].TurnArrows(Facings, random);
        else
            base.Change(floors, random);
    }

    /// <summary>Written from the right, the sketch's walls on right sides become the game's walls on left sides.</summary>
    protected override JsonMap Write(MazeSketch[] floors) =>
        new() { ["maze"] = floors[0].Rows().ConvertAll<object?>(row => string.Join(',', $"{row}".Split(',').Reverse())) };

    protected override bool IsTwist(CrocodileBoard before, Direction way, CrocodileBoard after) =>
        Ways.All.Any(side => before.Target(side) is { } cell && before.GetFacingCroc(cell) != null);
}
