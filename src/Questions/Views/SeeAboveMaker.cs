using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.SeeAbove;

namespace Brelvox.Questions.Views;

/// <param name="Moved">The other mazes are the first with so many blocks moved; with 0 each is drawn by itself.</param>
/// <param name="Mirrors">So many in a hundred have the mirror image of the first maze among them.</param>
public sealed record SeeAboveRecipe(int Size, int FewestWalls, int MostWalls, int Moved, int Mirrors = 0);

public sealed class SeeAboveMaker() : BoardMaker<SeeAboveRecipe>(new SeeAboveRules())
{
    private static readonly (Direction Way, string Marker)[] Markers =
    [
        (Direction.Up, "n"),
        (Direction.Right, "e"),
        (Direction.Down, "s"),
        (Direction.Left, "w"),
    ];

    public override int ThinkingSeconds => 10;

    protected override int MostTries => 40_000;

    protected override IReadOnlyList<Stretch<SeeAboveRecipe>> Stretches { get; } =
    [
        new(1, 5, 1, 1, new(3, 4, 6, 0)),
        new(6, 19, 1, 1, new(3, 1, 4, 0)),
        new(20, 34, 1, 1, new(4, 5, 9, 0)),
        new(35, 59, 1, 1, new(4, 4, 7, 2, 15)),
        new(60, 79, 1, 1, new(5, 8, 11, 2, 25)),
        new(80, 100, 1, 1, new(5, 6, 9, 1, 40)),
    ];

    protected override JsonMap? Draw(SeeAboveRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Size, recipe.Size);
        var first = Dig();
        var second =
            random.Next(100) < recipe.Mirrors
                ? [.. first.Select(cell => grid.At(grid.Columns - 1 - grid.Column(cell), grid.Row(cell))!.Value)]
                : Other();
        var question = new JsonMap();
        foreach (var (key, free) in SeeAboveRules.Keys.Zip(Lineup.Of(random, [first, second, Other()]).All))
        {
            if (Cells(grid, free, random) is not { } cells)
                return null;
            question[key] = cells;
        }
        return question;

        List<int> Dig() =>
            Grow(grid, [random.Next(grid.Count)], grid.Count - random.Next(recipe.FewestWalls, recipe.MostWalls + 1), random);

        List<int> Other() =>
            recipe.Moved == 0 ? Dig() : Grow(grid, [.. first.Shuffled(random).Skip(recipe.Moved)], first.Count, random);
    }

    /// <summary>Frees cells beside free ones. It likes the ends of passages best, so that passages come of it and not one hall.</summary>
    private static List<int> Grow(CellGrid grid, List<int> free, int count, Random random)
    {
        int FreeBeside(int cell) => Ways.All.Count(way => grid.Next(cell, way) is { } next && free.Contains(next));
        while (free.Count < count)
            free.Add(
                grid.Cells.Where(cell => !free.Contains(cell) && FreeBeside(cell) > 0)
                    .MinBy(cell => FreeBeside(cell) + random.NextDouble() * 1.6)
            );
        return free;
    }

    /// <summary>The drone starts behind its marker, so a marker needs a free cell behind it. A free one before it makes a better first view.</summary>
    private static List<object?>? Cells(CellGrid grid, List<int> free, Random random)
    {
        var starts = (
            from cell in free
            from marker in Markers
            where grid.Next(cell, marker.Way.Opposite()) is { } behind && free.Contains(behind)
            select (Cell: cell, marker.Marker, SeesFar: grid.Next(cell, marker.Way) is { } ahead && free.Contains(ahead))
        ).ToList();
        if (starts.Count == 0)
            return null;
        var start = starts.MaxBy(start => (start.SeesFar, random.Next()));
        return
        [
            .. grid.Cells.Select(cell =>
                cell == start.Cell ? start.Marker
                : free.Contains(cell) ? "0"
                : "1"
            ),
        ];
    }
}
