/*
 * Builds a board of planes by laying flights and exchanging them one at a time. Draw adds flights
 * from FreeFlight until the number is right, writes the board and has a planner count the
 * undecided planes and the possible plans. A full set that meets the recipe is returned at once;
 * one that doesn't is kept as the base for further changes if it is no worse than the best. A
 * flight is a list of cells with the plane first, and no two flights share a cell.
 */
using Brelvox.Engine.Storage;
using Games.FlightNumber;
using Games.Kit;

namespace Brelvox.Questions.Routes;

/// <param name="Skies">One of them is drawn.</param>
/// <param name="Undecided">So many planes have room in more than one heading.</param>
/// <param name="MostPlans">In no more ways can all planes fly.</param>
public sealed record FlightRecipe(CellGrid[] Skies, int Planes, int Undecided, int MostPlans = 1);

/// <summary>Lays flights that keep clear of each other, and moves one at a time until the planes have choices of which few are right.</summary>
public sealed class FlightNumberMaker() : BoardMaker<FlightRecipe>(new FlightNumberRules())
{
    private const int ChangesPerPlane = 60,
        TriesPerFlight = 40;

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<FlightRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new([new(3, 2), new(3, 3)], 1, 0, MostPlans: 2)),
        new(2, 5, 2, 4, new([new(3, 2), new(3, 3), new(4, 3)], 2, 0, MostPlans: 2)),
        new(6, 14, 2, 6, new([new(4, 3), new(4, 4)], 3, 1)),
        new(15, 29, 4, 8, new([new(4, 4), new(5, 4)], 4, 2)),
        new(30, 49, 5, 10, new([new(5, 4), new(5, 5)], 5, 3)),
        new(50, 64, 6, 12, new([new(5, 5)], 6, 4)),
        new(65, 84, 8, 15, new([new(6, 6)], 8, 6)),
        new(85, 100, 10, 19, new([new(7, 7)], 10, 8)),
    ];

    protected override JsonMap? Draw(FlightRecipe recipe, Random random)
    {
        var grid = random.OneOf(recipe.Skies);
        var flights = new List<List<int>>();
        // Lower than any rating, so that the first full set is taken whatever it scores.
        var best = int.MinValue;
        for (var change = 0; change < ChangesPerPlane * recipe.Planes; change++)
        {
            // The changes are made to a copy of the list, so a round that fails also takes back
            // its removal.
            var changed = flights.ToList();
            // A full set must lose a flight to make room for the new one. An unfinished set loses
            // one in a third of the rounds, which loosens a sky that is too crowded to fill.
            if (changed.Count == recipe.Planes || changed.Count > 0 && random.Next(3) == 0)
                changed.RemoveAt(random.Next(changed.Count));
            if (FreeFlight(grid, changed, random) is not { } flight)
                continue;
            changed.Add(flight);
            // Only full sets are rated; until then each added flight is simply kept.
            if (changed.Count < recipe.Planes)
            {
                flights = changed;
                continue;
            }
            var question = Write(grid, changed, random);
            var planner = new FlightPlanner(new FlightNumberBoard(question));
            // Each part is zero when its wish is met and otherwise minus what is amiss. With 2
            // undecided planes wanted and 1 plan allowed, a board with 1 and 3 rates -1 - 2 = -3.
            var rating = Math.Min(0, planner.Undecided - recipe.Undecided) + Math.Min(0, recipe.MostPlans - planner.Plans);
            if (rating == 0)
                return question;
            // Equal ratings replace the old set too, so the search keeps moving.
            if (rating >= best)
                (best, flights) = (rating, changed);
        }
        return null;
    }

    /// <returns>The plane's cell, then those it flies over; null when no room was found.</returns>
    private static List<int>? FreeFlight(CellGrid grid, List<List<int>> others, Random random)
    {
        var taken = others.SelectMany(flight => flight).ToHashSet();
        for (var tries = 0; tries < TriesPerFlight; tries++)
        {
            // The upper bound is exclusive, so the number stays below the count of columns: in a
            // sky four wide it is 3 at most.
            var number = random.Next(FlightNumberBoard.LeastNumber, Math.Min(grid.Columns, FlightNumberBoard.MostNumber + 1));
            var heading = random.OneOf(Ways.All);
            List<int> flight = [random.Next(grid.Count)];
            // The plane's own cell counts as well, so a number of 2 needs three cells. At the edge
            // the loop stops early and the flight is too short for the test below.
            while (flight.Count <= number && grid.Next(flight[^1], heading) is { } next)
                flight.Add(next);
            if (flight.Count > number && !taken.Overlaps(flight))
                return flight;
        }
        return null;
    }

    /// <summary>The planes head anywhere.</summary>
    private static JsonMap Write(CellGrid grid, List<List<int>> flights, Random random)
    {
        // "0" stands for a cell without a plane. The cells flown over are not marked.
        var cells = grid.Cells.Select(_ => "0").ToArray();
        // The number is read back from the flight's length: three cells give 2. The heading is
        // drawn anew, so the board does not tell the one that the flight was laid in.
        foreach (var flight in flights)
            cells[flight[0]] = $"{random.OneOf(FlightNumberBoard.Letters)}{flight.Count - 1}";
        return new() { ["board"] = cells.Chunk(grid.Columns).Select(row => string.Join(',', row)).ToList<object?>() };
    }
}
