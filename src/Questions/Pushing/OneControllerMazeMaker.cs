/*
 * Finds goals by playing forwards from random starts. Draw scatters walls and crabs, searches
 * breadth-first for boards first reached after a drawn number of presses, and makes the crabs'
 * cells on one of them the goals. If no such board fits the recipe, Draw gives null.
 */
using Brelvox.Engine.Storage;
using Games.Kit;
using Games.OneControllerMaze;

namespace Brelvox.Questions.Pushing;

/// <param name="NeedsHolding">The goals lie otherwise than the starts, so one crab must be held while another goes on.</param>
public sealed record OneControllerMazeRecipe(int Columns, int Rows, int Crabs, int Walls, bool NeedsHolding = true);

/// <summary>Draws walls and starts, and puts the goals where the crabs can be after so many presses and no fewer.</summary>
public sealed class OneControllerMazeMaker() : BoardMaker<OneControllerMazeRecipe>(new OneControllerMazeRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<OneControllerMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 2, new(3, 2, 2, 0, NeedsHolding: false)),
        new(2, 4, 2, 3, new(3, 2, 2, 1)),
        new(5, 14, 3, 5, new(3, 3, 2, 2)),
        new(15, 29, 5, 7, new(4, 3, 2, 3)),
        new(30, 44, 7, 9, new(4, 4, 2, 5)),
        new(45, 49, 3, 5, new(3, 3, 3, 2)),
        new(50, 64, 9, 12, new(5, 5, 2, 9)),
        new(65, 84, 7, 10, new(4, 4, 3, 5)),
        new(85, 100, 10, 13, new(5, 5, 3, 9)),
    ];

    protected override JsonMap? Draw(OneControllerMazeRecipe recipe, Random random)
    {
        var stretch = Stretches.First(stretch => ReferenceEquals(stretch.Recipe, recipe));
        var sketch = new MazeSketch(new CellGrid(recipe.Columns, recipe.Rows)).ScatterWalls(recipe.Walls, random);
        for (var crab = 1; crab <= recipe.Crabs; crab++)
            sketch.Scatter($"s{crab}", 1, random);
        // A board cannot be read without goals, so it gets some for the time being.
        var trial = sketch.Copy();
        // These go into the copy alone, so the sketch keeps those cells free for the real goals.
        for (var crab = 1; crab <= recipe.Crabs; crab++)
            trial.Scatter($"g{crab}", 1, random);
        var start = new OneControllerMazeBoard(new() { ["maze"] = trial.Rows() });
        // An end is dropped if any crab stands on any start, even another crab's, since writing
        // the goal there would erase that start. Recipes without holding take just the ends where
        // the crabs moved alike.
        var ends = FirstReachedAfter(start, random.Next(stretch.FewestMoves, stretch.MostMoves + 1))
            .FindAll(end => !end.Positions.Any(start.Positions.Contains) && IsOutOfStep(start, end) == recipe.NeedsHolding);
        if (ends.Count == 0)
            return null;
        // Positions count from 0, the crabs' codes from 1.
        foreach (var (crab, cell) in random.OneOf(ends).Positions.Index())
            sketch[cell] = $"g{crab + 1}";
        return new() { ["maze"] = sketch.Rows() };
    }

    /// <summary>
    /// Compares how far each crab has come: shifts (1, 0) and (1, 0) are in step, (1, 0) and (0, 1)
    /// are not.
    /// </summary>
    private static bool IsOutOfStep(OneControllerMazeBoard start, OneControllerMazeBoard end)
    {
        var grid = start.Grid;
        var shifts = start.Positions.Zip(
            end.Positions,
            (from, to) => (grid.Column(to) - grid.Column(from), grid.Row(to) - grid.Row(from))
        );
        return shifts.Distinct().Count() > 1;
    }

    /// <summary>
    /// As seen spans all layers, a board reachable in two presses cannot turn up again in the third
    /// layer. If no new boards are left, the front becomes empty and stays so.
    /// </summary>
    private static List<OneControllerMazeBoard> FirstReachedAfter(OneControllerMazeBoard start, int presses)
    {
        HashSet<string> seen = [start.Key];
        List<OneControllerMazeBoard> front = [start];
        for (var press = 0; press < presses; press++)
        {
            // Each way gets its own copy, since Apply changes the board; a press that it refuses
            // is dropped before its key is noted.
            front =
            [
                .. from board in front
                from way in Ways.All
                let next = (OneControllerMazeBoard)board.Copy()
                where next.Apply(way) && seen.Add(next.Key)
                select next,
            ];
        }
        return front;
    }
}
