using Brelvox.Engine.Storage;
using Games.Kit;
using Games.MoreMelon;
using Spot = (int Column, int Row);

namespace Brelvox.Questions.Numbers;

public enum MelonLayout
{
    /// <summary>A row of melons, and below it the watermelons from its start.</summary>
    Rows,

    /// <summary>The same with gaps among the watermelons.</summary>
    Gaps,

    /// <summary>A heap of each kind.</summary>
    Heaps,

    /// <summary>Two heaps of one shape, but some watermelons are missing: who sees that need not count them all.</summary>
    Twins,

    /// <summary>One heap of both kinds.</summary>
    Mixed,

    /// <summary>Both kinds all over the ground.</summary>
    Strewn,

    /// <summary>Rows of melons, each with a row of watermelons beside it: what is longer here makes up for what is shorter there.</summary>
    Ranks,

    /// <summary>Melon, watermelon, melon: but some places break the pattern.</summary>
    Chequers,
}

public sealed record MelonRecipe(int Level, int FewestPairs, int MostPairs, int Ornaments, params MelonLayout[] Layouts)
{
    /// <summary>Where it is less than the level allows.</summary>
    public int? MostDifference { get; init; }
}

/// <summary>Draws the answer first, then lays out so many pairs and so many melons more.</summary>
public sealed class MoreMelonMaker() : BoardMaker<MelonRecipe>(new MoreMelonRules())
{
    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<MelonRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(10, 1, 2, 0, MelonLayout.Rows) { MostDifference = 2 }),
        new(2, 4, 1, 1, new(10, 1, 5, 0, MelonLayout.Rows)),
        new(5, 14, 1, 1, new(25, 2, 5, 0, MelonLayout.Gaps)),
        new(15, 27, 1, 1, new(30, 3, 6, 1, MelonLayout.Heaps, MelonLayout.Twins)),
        new(28, 42, 1, 1, new(35, 3, 6, 2, MelonLayout.Mixed, MelonLayout.Strewn)),
        new(43, 60, 1, 1, new(50, 6, 9, 3, MelonLayout.Heaps, MelonLayout.Twins, MelonLayout.Mixed)),
        new(61, 80, 1, 1, new(70, 9, 14, 4, MelonLayout.Twins, MelonLayout.Ranks, MelonLayout.Chequers)),
        new(81, 100, 1, 1, new(90, 14, 22, 6, MelonLayout.Twins, MelonLayout.Ranks, MelonLayout.Chequers)),
    ];

    protected override JsonMap? Draw(MelonRecipe recipe, Random random)
    {
        var level = MelonLevel.Of(recipe.Level);
        var pairs = random.Next(recipe.FewestPairs, recipe.MostPairs + 1);
        var melonCount = pairs + random.Next(recipe.MostDifference ?? level.MostDifference) + 1;
        var layout = random.OneOf(recipe.Layouts);
        var (melons, watermelons) = LayOut(layout, level, melonCount, pairs, random);
        if (melons.Count < melonCount)
            return null;
        var ornaments = Some(RoomFor(recipe.Ornaments, level, [.. melons, .. watermelons]), recipe.Ornaments, random)
            .ConvertAll(spot => Child(random.OneOf(MelonPicture.Ornaments), spot));
        var children = Paired(melons, watermelons, layout == MelonLayout.Twins ? TwinShift(level) : 0);
        return new JsonMap
        {
            ["level"] = recipe.Level,
            [Recipes.DraftKey] = new JsonMap
            {
                ["scene"] = random.OneOf(MelonPicture.Scenes),
                ["children"] = children.Concat(ornaments).Cast<object?>().ToList(),
            },
        };
    }

    /// <returns>Fewer melons than asked for where there is no room for them.</returns>
    private static (List<Spot> Melons, List<Spot> Watermelons) LayOut(
        MelonLayout layout,
        MelonLevel level,
        int count,
        int pairs,
        Random random
    )
    {
        var ground = Cells(level.Columns, level.Rows);
        var leftSide = Cells((level.Columns - 1) / 2, level.Rows);
        List<Spot> Moved(IEnumerable<Spot> spots, int right, int down) =>
            [.. spots.Select(spot => (spot.Column + right, spot.Row + down))];
        if (layout is MelonLayout.Mixed or MelonLayout.Strewn)
        {
            var all = layout == MelonLayout.Mixed ? Heap(ground, count + pairs, random) : Some(ground, count + pairs, random);
            var chosen = Some(all, pairs, random);
            return ([.. all.Except(chosen)], chosen);
        }
        if (layout == MelonLayout.Ranks)
            return Ranks(level, count, pairs, random);
        if (layout == MelonLayout.Chequers)
            return Chequers(level, count, pairs, random);
        var melons = layout is MelonLayout.Rows or MelonLayout.Gaps
            ? Cells(Math.Min(count, level.Columns), 1)
            : Heap(leftSide, count, random);
        var watermelons = layout switch
        {
            MelonLayout.Rows => Moved(melons.Take(pairs), 0, 1),
            MelonLayout.Gaps => Moved(Some(melons, pairs, random), 0, 1),
            MelonLayout.Twins => Moved(Some(melons, pairs, random), TwinShift(level), 0),
            _ => Moved(Heap(leftSide, pairs, random), TwinShift(level), 0),
        };
        return (melons, watermelons);
    }

    /// <summary>The free cells among the fruits, and as few around them as it takes: the wider a picture, the smaller its fruits.</summary>
    private static IEnumerable<Spot> RoomFor(int ornaments, MelonLevel level, List<Spot> fruits)
    {
        var (left, right) = (fruits.Min(spot => spot.Column), fruits.Max(spot => spot.Column));
        var (top, bottom) = (fruits.Min(spot => spot.Row), fruits.Max(spot => spot.Row));
        int Outside(Spot spot) => new[] { 0, left - spot.Column, spot.Column - right, top - spot.Row, spot.Row - bottom }.Max();
        var free = Cells(level.Columns, level.Rows).Except(fruits).OrderBy(Outside).ToList();
        return free.TakeWhile((spot, i) => i < ornaments || i > 0 && Outside(spot) == Outside(free[i - 1]));
    }

    private static (List<Spot> Melons, List<Spot> Watermelons) Ranks(MelonLevel level, int count, int pairs, Random random)
    {
        const int LeastLength = 2,
            Exchanges = 3;
        var ranks = level.Rows / 2;
        int[] watermelons = [.. Enumerable.Range(0, ranks).Select(rank => (pairs + rank) / ranks)];
        int[] melons = [.. watermelons];
        for (var exchange = 0; exchange < Exchanges; exchange++)
        {
            foreach (var lengths in (int[][])[watermelons, melons])
            {
                lengths[random.Next(ranks)]++;
                lengths[random.Next(ranks)]--;
            }
        }
        for (var left = count - pairs; left > 0; left--)
            melons[random.Next(ranks)]++;
        if (melons.Concat(watermelons).Any(length => length < LeastLength || length > level.Columns))
            return ([], []);
        List<Spot> all = [],
            others = [];
        for (var rank = 0; rank < ranks; rank++)
        {
            var isMelonAbove = random.Next(2);
            all.AddRange(Enumerable.Range(0, melons[rank]).Select(column => (column, 2 * rank + 1 - isMelonAbove)));
            others.AddRange(Enumerable.Range(0, watermelons[rank]).Select(column => (column, 2 * rank + isMelonAbove)));
        }
        return (all, others);
    }

    private static (List<Spot> Melons, List<Spot> Watermelons) Chequers(MelonLevel level, int count, int pairs, Random random)
    {
        var all = count + pairs;
        var width = Math.Max((all + level.Rows - 1) / level.Rows, level.Columns - 2 - random.Next(3));
        var block = Cells(width, (all + width - 1) / width).Take(all).ToLookup(spot => (spot.Column + spot.Row) % 2 == 0);
        var (usual, rest) = (block[true].ToList(), block[false].ToList());
        var broken = Some(rest, count - usual.Count, random);
        return ([.. usual, .. broken], [.. rest.Except(broken)]);
    }

    /// <summary>The closest two first, so that the lines between them stay short.</summary>
    /// <param name="shift">So many columns to its right a melon looks for its partner.</param>
    private static List<string> Paired(List<Spot> melons, List<Spot> watermelons, int shift)
    {
        var children = new List<string>();
        var waiting = melons.Concat(watermelons).ToHashSet();
        var couples =
            from melon in melons
            from watermelon in watermelons
            orderby double.Hypot(melon.Column + shift - watermelon.Column, melon.Row - watermelon.Row)
            select (melon, watermelon);
        foreach (var (melon, watermelon) in couples.Where(two => waiting.Contains(two.melon) && waiting.Contains(two.watermelon)))
        {
            waiting.ExceptWith([melon, watermelon]);
            children.AddRange(Child(MelonPicture.MelonToDelete, melon), Child(MelonPicture.Watermelon, watermelon));
        }
        return [.. children, .. waiting.Select(melon => Child(MelonPicture.Melon, melon))];
    }

    /// <summary>The cells about the middle of the room, with a ragged edge.</summary>
    private static List<Spot> Heap(List<Spot> room, int count, Random random)
    {
        const double Raggedness = 1.2;
        var (column, row) = (room.Average(spot => spot.Column), room.Average(spot => spot.Row));
        return
        [
            .. room.OrderBy(spot => double.Hypot(spot.Column - column, spot.Row - row) + random.NextDouble() * Raggedness)
                .Take(count),
        ];
    }

    private static int TwinShift(MelonLevel level) => level.Columns - (level.Columns - 1) / 2;

    private static List<Spot> Cells(int columns, int rows) =>
        [.. Enumerable.Range(0, columns * rows).Select(cell => (cell % columns, cell / columns))];

    private static List<Spot> Some(IEnumerable<Spot> spots, int count, Random random) => [.. spots.Shuffled(random).Take(count)];

    private static string Child(string name, Spot spot) => $"{name} {spot.Column} {spot.Row}";
}
