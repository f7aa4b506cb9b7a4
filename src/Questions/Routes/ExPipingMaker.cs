/*
 * Builds boards for two trains from two random walks that run from the left edge to the right one.
 * Draw has Lay try until two walks fit the recipe, fills the grid with random panels, writes the
 * tracks over them and lets a planner measure the easiest solution. Lay calls Wander twice with
 * one growing list, so the second walk sees the first. Cells count from zero, but the Id of a
 * passage counts from one, hence the ones added and taken away.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.ExPiping;
using Games.Kit;
using Games.Piping;

namespace Brelvox.Questions.Routes;

/// <param name="Length">The easiest two routes together have at least so many panels.</param>
/// <param name="Crossings">They meet themselves or each other so often.</param>
/// <param name="Locked">Of a hundred panels about so many are locked.</param>
public sealed record TwoTrackRecipe(int Columns, int Rows, int Length, Range Crossings, int Locked, int Level);

/// <summary>Lays two winding tracks that may cross, fills the rest at random, and keeps the board if it has no short cut.</summary>
public sealed class ExPipingMaker() : BoardMaker<TwoTrackRecipe>(new ExPipingRules())
{
    /// <summary>
    /// So many pairs of walks are tried in one draw; the sequence is lazy, so the first pair that
    /// fits ends the trying.
    /// </summary>
    private const int Walks = 300;

    public override int ThinkingSeconds => 11;

    protected override IReadOnlyList<Stretch<TwoTrackRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 3, 4, 0..0, 0, 10)),
        new(2, 6, 2, 6, new(3, 3, 7, 0..0, 20, 10)),
        new(7, 14, 3, 8, new(3, 3, 8, 1..1, 15, 20)),
        new(15, 27, 5, 11, new(4, 3, 11, 1..2, 15, 30)),
        new(28, 40, 7, 14, new(4, 4, 14, 1..2, 15, 40)),
        new(41, 55, 9, 18, new(5, 4, 17, 1..3, 12, 50)),
        new(56, 70, 12, 22, new(5, 5, 21, 1..3, 12, 60)),
        new(71, 84, 14, 26, new(6, 5, 25, 2..4, 10, 70)),
        new(85, 100, 17, 32, new(6, 6, 30, 2..5, 10, 80)),
    ];

    protected override JsonMap? Draw(TwoTrackRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        if (
            Enumerable.Range(0, Walks).Select(_ => Lay(grid, recipe, random)).FirstOrDefault(laid => laid is not null)
            is not { } tracks
        )
            return null;
        var cells = grid.Cells.Select(_ => PipingMaker.AnyPiece(random, recipe.Locked)).ToArray();
        // Two passages with the same Id mean that the tracks cross there, and only "++" serves
        // both.
        foreach (var passages in tracks.SelectMany(track => track).GroupBy(passage => passage.Id))
            cells[passages.Key - 1] = passages.Count() > 1 ? "++" : PipingMaker.PieceFor(passages.First(), random, recipe.Locked);
        // The marks are appended, so the panels must be in place first. The first train gets "-s1"
        // and "-g1".
        foreach (var (train, track) in tracks.Index())
        {
            cells[track[0].Id - 1] += $"-s{train + 1}";
            cells[track[^1].Id - 1] += $"-g{train + 1}";
        }
        var question = new JsonMap
        {
            ["pipe"] = cells.Chunk(recipe.Columns).Select(row => string.Join(',', row)).ToList<object?>(),
            ["level"] = recipe.Level,
        };
        // The random panels may open a shorter way than the tracks laid, so the length is measured
        // again on the finished board.
        return new TwoTrackPlanner(new ExPipingBoard(question), SearchLimit).Panels.Count >= recipe.Length ? question : null;
    }

    /// <returns>Null when the walks got stuck or don't fit the recipe.</returns>
    private static List<Passage>[]? Lay(CellGrid grid, TwoTrackRecipe recipe, Random random)
    {
        var laid = new List<Passage>();
        // The upper bound of Next is exclusive: a length of 11 asks 4, 5 or 6 panels of the first
        // walk.
        var least = recipe.Length / 2 + random.Next(-1, 2);
        // The second walk owes only what the first left over. After a long first walk that may be
        // nothing, and then any way across will do.
        if (
            Wander(grid, laid, least, random) is not { } first
            || Wander(grid, laid, recipe.Length - first.Count, random) is not { } second
        )
            return null;
        // Twelve passages over eleven cells make one crossing. No cell holds three, since a third
        // could not be at right angles to both others.
        var crossings = laid.Count - laid.DistinctBy(passage => passage.Id).Count();
        // Both ends of the range are allowed here, unlike in slices: 1..2 means one or two
        // crossings.
        var fits = crossings >= recipe.Crossings.Start.Value && crossings <= recipe.Crossings.End.Value;
        // A first walk of 7 needs a second of at least 4, so that neither train's way is trifling.
        return fits && second.Count * 2 >= first.Count ? [first, second] : null;
    }

    /// <summary>A walk from the left edge to the right one. It passes over what is laid only at right angles.</summary>
    private static List<Passage>? Wander(CellGrid grid, List<Passage> laid, int least, Random random)
    {
        // A cell is open if nothing is laid on it, or if what lies there runs straight and across
        // the new heading. Bends can't be crossed.
        bool MayEnter(int cell, Direction heading) =>
            laid.TrueForAll(passed =>
                passed.Id != cell + 1 || passed.In == passed.Out && passed.In.IsVertical() != heading.IsVertical()
            );
        // The list may already hold the other walk, so this one's length and result are counted
        // from here. A walk that fails leaves its passages behind, and Lay then gives up the whole
        // list.
        var begin = laid.Count;
        var (at, heading) = (random.Next(grid.Rows) * grid.Columns, Direction.Right);
        if (!MayEnter(at, heading))
            return null;
        while (true)
        {
            var (cell, isCrossing) = (at, laid.Exists(passed => passed.Id == at + 1));
            // On a crossing the walk must go straight on; elsewhere it may do anything but turn
            // back.
            var ways = Ways.All.Where(way => isCrossing ? way == heading : way != heading.Opposite()).ToList();
            // This must be asked before the ways are thinned out: to the right of the last column
            // there is no cell, so the next step would strike out the very way that leads home.
            var isHome =
                grid.Next(cell, Direction.Right) is null && laid.Count - begin + 1 >= least && ways.Contains(Direction.Right);
            ways.RemoveAll(way => grid.Next(cell, way) is not { } next || !MayEnter(next, way));
            if (!isHome && ways.Count == 0)
                return null;
            // One time in four the walk keeps its heading if it can, and otherwise any open way is
            // drawn. With three ways open, straight on comes to 1/4 + 3/4 · 1/3, or one half.
            var onward =
                isHome ? Direction.Right
                : ways.Contains(heading) && random.Next(4) == 0 ? heading
                : random.OneOf(ways);
            // The passage is noted only once its way out is known. Each round adds one and a cell
            // takes two at most, so the loop ends.
            laid.Add(new Passage(cell + 1, heading, onward));
            if (isHome)
                return laid[begin..];
            (at, heading) = (grid.Next(cell, onward)!.Value, onward);
        }
    }
}
