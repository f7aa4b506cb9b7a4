using Brelvox.Engine.Storage;
using Games.GoBeyond;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Falling;

/// <param name="Empty">About so many places on top.</param>
/// <param name="Largest">Cells of a group.</param>
/// <param name="Falls">Whether something has to fall into the road; null for either.</param>
public sealed record GorgeRecipe(int Level, int Columns, int Rows, int Empty, int Taps, int Smallest, int Largest, bool? Falls);

/// <summary>Fills the gorge with groups and keeps it when just one choice of them makes the road.</summary>
public sealed class GoBeyondMaker() : BoardMaker<GorgeRecipe>(new GoBeyondRules())
{
    /// <summary>Each has a colour of its own.</summary>
    private const int MostGroups = 13;

    public override int ThinkingSeconds => 11;

    protected override IReadOnlyList<Stretch<GorgeRecipe>> Stretches { get; } =
    [
        new(1, 3, 1, 1, new(1, Columns: 2, Rows: 4, Empty: 1, Taps: 1, 2, 4, Falls: false)),
        new(4, 7, 1, 1, new(10, Columns: 2, Rows: 4, Empty: 1, Taps: 1, 2, 4, Falls: true)),
        new(8, 12, 1, 1, new(10, Columns: 3, Rows: 4, Empty: 1, Taps: 1, 2, 5, Falls: true)),
        new(13, 14, 2, 2, new(10, Columns: 3, Rows: 4, Empty: 1, Taps: 2, 2, 4, Falls: null)),
        new(15, 19, 2, 2, new(10, Columns: 4, Rows: 6, Empty: 6, Taps: 2, 1, 4, Falls: null)) { FewestBlindPresses = 75 },
        new(20, 39, 2, 2, new(20, Columns: 4, Rows: 6, Empty: 6, Taps: 2, 1, 4, Falls: true)) { FewestBlindPresses = 75 },
        new(40, 49, 3, 3, new(40, Columns: 3, Rows: 6, Empty: 1, Taps: 3, 2, 4, Falls: true)) { FewestBlindPresses = 100 },
        new(50, 59, 3, 3, new(40, Columns: 4, Rows: 6, Empty: 2, Taps: 3, 2, 5, Falls: true)) { FewestBlindPresses = 120 },
        new(60, 79, 3, 3, new(60, Columns: 5, Rows: 7, Empty: 2, Taps: 3, 3, 6, Falls: true)) { FewestBlindPresses = 120 },
        new(80, 90, 4, 4, new(80, Columns: 5, Rows: 7, Empty: 2, Taps: 4, 3, 5, Falls: true)),
        new(91, 100, 4, 4, new(99, Columns: 6, Rows: 8, Empty: 2, Taps: 4, 3, 6, Falls: true)),
    ];

    protected override JsonMap? Draw(GorgeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var groups = Fill(grid, recipe, random);
        if (groups.Count <= recipe.Taps || groups.Count > MostGroups)
            return null;
        JsonMap Write() =>
            new()
            {
                ["level"] = recipe.Level,
                ["count"] = recipe.Taps,
                ["board"] = SquareRows.Of(grid, square => $"{groups.FindIndex(group => group.Contains(square)) + 1}"),
            };
        var start = new GoBeyondBoard(Write());
        if (start.Heap.Settled() != start.Heap || !start.Flaws.Any() || Endings(start, 0).Take(2).ToList() is not [var end])
            return null;
        var hasFallen = end.Heap.Groups.Any(group => end.Heap.DropOf(group, start.Heap) > 0);
        if (recipe.Falls == !hasFallen)
            return null;
        // The easiest questions point at group 1, so it has to be one that goes. Elsewhere its colour would give it away.
        if (recipe.Level == 1)
        {
            var gone = start.Heap.Groups.Except(end.Heap.Groups).First() - 1;
            (groups[0], groups[gone]) = (groups[gone], groups[0]);
        }
        return Write();
    }

    /// <summary>From the floor upwards. So that few taps make a road, the heap is no higher than they can take away.</summary>
    private static List<List<Dot>> Fill(CellGrid grid, GorgeRecipe recipe, Random random)
    {
        var free = grid.Squares().ToHashSet();
        for (var empty = random.Next(2 * recipe.Empty + 1); empty > 0; empty--)
            free.Remove(random.OneOf(free.GroupBy(square => square.X).ToList()).Min());
        var groups = new List<List<Dot>>();
        while (free.Count > 0)
        {
            List<Dot>? group = null;
            for (var size = random.Next(recipe.Smallest, recipe.Largest + 1); group is null; size--)
                group = Polyomino.Grow(free.Max(), size, free.Contains, random);
            groups.Insert(random.Next(groups.Count + 1), group);
            free.ExceptWith(group);
        }
        return groups;
    }

    /// <summary>The solved boards, one for each choice of groups.</summary>
    private static IEnumerable<GoBeyondBoard> Endings(GoBeyondBoard board, int lastTapped)
    {
        if (board.IsSolved)
            yield return board;
        foreach (var group in board.Moves().Where(group => group > lastTapped))
        {
            var next = (GoBeyondBoard)board.Copy();
            next.Apply(group);
            foreach (var end in Endings(next, group))
                yield return end;
        }
    }
}
