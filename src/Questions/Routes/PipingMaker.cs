using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.Piping;

namespace Brelvox.Questions.Routes;

/// <summary>The easiest route has at least <see cref="Length"/> panels; of a hundred panels about <see cref="Locked"/> are locked.</summary>
public sealed record PipingRecipe(int Columns, int Rows, int Length, int Locked);

/// <summary>Lays a winding track, fills the rest at random, and then changes pieces beside the track until no short cut is left.</summary>
public sealed class PipingMaker() : BoardMaker<PipingRecipe>(new PipingRules())
{
    private const int Repairs = 25;

    protected override IReadOnlyList<Stretch<PipingRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, 2, 2, 60)),
        new(2, 7, 2, 4, new(3, 2, 3, 20)),
        new(8, 16, 3, 8, new(3, 3, 5, 20)),
        new(17, 29, 5, 11, new(4, 3, 7, 15)),
        new(30, 44, 7, 15, new(4, 4, 9, 15)),
        new(45, 59, 9, 19, new(5, 4, 12, 12)),
        new(60, 74, 12, 24, new(5, 5, 15, 12)),
        new(75, 89, 15, 30, new(6, 5, 19, 10)),
        new(90, 100, 20, 40, new(7, 6, 25, 10)),
    ];

    protected override JsonMap? Draw(PipingRecipe recipe, Random random)
    {
        if (Wander(recipe, random) is not { } track)
            return null;
        var cells = new string[recipe.Columns * recipe.Rows];
        for (var i = 0; i < cells.Length; i++)
            cells[i] = AnyPiece(random, recipe.Locked);
        foreach (var passage in track)
            cells[passage.Id - 1] = PieceFor(passage, random, recipe.Locked);
        cells[track[0].Id - 1] += "-s";
        cells[track[^1].Id - 1] += "-g";
        for (var repair = 0; repair < Repairs; repair++)
        {
            var question = new JsonMap
            {
                ["pipe"] = cells.Chunk(recipe.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
            };
            if (new TrackPlanner(new PipingBoard(question), SearchLimit).Route is not { } easiest)
                return null;
            if (easiest.Count >= recipe.Length)
                return question;
            var beside = easiest.Select(panel => panel.Id).Except(track.Select(passage => passage.Id)).ToList();
            if (beside.Count == 0)
                return null;
            cells[random.OneOf(beside) - 1] = AnyPiece(random, recipe.Locked * 2);
        }
        return null;
    }

    internal static string AnyPiece(Random random, int locked) =>
        $"{(random.Next(5) < 3 ? "c" : "b")}-{random.Next(4) * 90}{(random.Next(100) < locked ? "-l" : "")}";

    internal static string PieceFor(Passage passage, Random random, int locked)
    {
        var angle = Enum.GetValues<Angle>().First(angle => angle.Leads(passage.In) == passage.Out);
        var kind = angle.IsCurve() ? "c" : "b";
        return random.Next(100) < locked ? $"{kind}-{angle.Degrees()}-l" : $"{kind}-{random.Next(4) * 90}";
    }

    /// <returns>A walk from the left edge to the right one that is long enough and never meets itself; null when it got stuck.</returns>
    private static List<Passage>? Wander(PipingRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var track = new List<Passage>();
        var (cell, heading) = (random.Next(grid.Rows) * grid.Columns, Direction.Right);
        bool IsFree(int next) => !track.Exists(passage => passage.Id == next + 1);
        while (grid.Next(cell, Direction.Right) is not null || track.Count + 1 < recipe.Length)
        {
            var ways = Ways.All.Where(way => grid.Next(cell, way) is { } next && IsFree(next)).ToList();
            if (ways.Count == 0)
                return null;
            // A liking for going straight on gives long runs, beside which there are fewer short cuts.
            var onward = ways.Contains(heading) && random.Next(4) == 0 ? heading : random.OneOf(ways);
            track.Add(new Passage(cell + 1, heading, onward));
            (cell, heading) = (grid.Next(cell, onward)!.Value, onward);
        }
        return [.. track, new Passage(cell + 1, heading, Direction.Right)];
    }
}
