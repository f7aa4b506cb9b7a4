/*
 * Draws a field of posts, animals and wolves that a closed loop of fences solves. Draw sets the
 * posts first, since Plan needs them to find a loop, and only then the creatures, which are placed
 * by their depth in that loop: animals inside, wolves outside. FenceSearch then looks for a
 * simpler loop, and each one with too few fences is spoiled by one more creature. Any step that
 * finds no place or no loop ends the draw with null. Put and Board share the tiles and the list of
 * free dots, so their order matters.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.DemonsOut;
using Games.Kit.Dots;

namespace Brelvox.Questions.Lines;

/// <param name="Fences">The fewest that solve it, and those of the loop that is planned.</param>
/// <param name="Animals">The least and the most; the same for <paramref name="Wolves"/>.</param>
public sealed record DemonsOutRecipe(int Rows, int Posts, Range Fences, Range Animals, Range Wolves, bool IsTutorial = false);

/// <summary>Plans a loop over some of the posts. As long as a simpler one would do, it adds a creature that spoils that one.</summary>
public sealed class DemonsOutMaker() : BoardMaker<DemonsOutRecipe>(new DemonsOutRules())
{
    private const int AnyStrokes = 9,
        TriesForEachCorner = 40;

    // In cells.
    private const double PostGap = 3,
        CreatureGap = 2.2,
        FenceGap = 0.95;

    /// <summary>The posts span at least this share of the field, both ways.</summary>
    private const double LeastSpread = 0.6;

    /// <summary>In degrees. Fences that meet more sharply stand in each other.</summary>
    private const float SharpestCorner = 35;

    public override int ThinkingSeconds => 11;

    /// <summary>
    /// Draw also hands this limit to its own search for the simplest loop, once for each creature
    /// it adds there and once more at the end.
    /// </summary>
    protected override int SearchLimit => 400_000;

    protected override int Choice => 1;

    /// <summary>None has 24 rows: on that field the creatures are too small for a child's eye.</summary>
    protected override IReadOnlyList<Stretch<DemonsOutRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, AnyStrokes, new(12, 4, 4..4, 3..3, 1..1, IsTutorial: true)),
        new(2, 6, 1, AnyStrokes, new(12, 5, 3..4, 2..3, 1..1)),
        new(7, 16, 1, AnyStrokes, new(12, 6, 4..5, 3..3, 2..2)),
        new(17, 29, 1, AnyStrokes, new(12, 8, 5..6, 3..4, 2..3)),
        new(30, 42, 1, AnyStrokes, new(12, 9, 6..7, 4..5, 3..4)),
        new(43, 56, 1, AnyStrokes, new(18, 11, 7..8, 4..6, 4..5)),
        new(57, 70, 1, AnyStrokes, new(18, 12, 8..10, 5..7, 5..6)),
        new(71, 85, 1, AnyStrokes, new(18, 14, 9..11, 6..8, 6..8)),
        new(86, 95, 1, AnyStrokes, new(18, 15, 10..12, 7..10, 7..9)),
        new(96, 100, 1, AnyStrokes, new(18, 16, 11..13, 7..11, 7..10)),
    ];

    protected override JsonMap? Draw(DemonsOutRecipe recipe, Random random)
    {
        var size = FieldSize.Of(recipe.Rows);
        var (columns, rows) = size.Cells.Grid;
        var tiles = new TileTypes[columns * rows];
        // Shuffled once, so that taking the first dot that fits is a draw by lot.
        var free = size.Cells.Grid.Cells.Select(cell => new Dot(cell % columns, cell / columns)).Shuffled(random).ToList();
        DemonsOutBoard Board() => new(size, tiles);
        // Sets one tile on the first free dot that fits, and changes nothing when there is none.
        // It then strikes out the dots nearer than CreatureGap, the chosen one included, so no
        // tile is written twice. A dot two columns away goes; one two columns and a row away, at
        // about 2.24, stays.
        bool Put(TileTypes type, Predicate<Dot> fits)
        {
            if (free.FindIndex(fits) is not (>= 0 and var index))
                return false;
            var dot = free[index];
            tiles[dot.Y * columns + dot.X] = type;
            free.RemoveAll(other => Distance(dot, other) < CreatureGap);
            return true;
        }

        for (var i = 0; i < recipe.Posts; i++)
        {
            // Put keeps dots only 2.2 cells apart, so the wider gap between posts is tested here
            // against those already set.
            var others = Board().Posts;
            if (!Put(TileTypes.Post, dot => others.TrueForAll(post => Distance(post, dot) >= PostGap)))
                return null;
        }
        if (Plan(Board(), recipe, random) is not { } plan)
            return null;
        // The depth is positive inside the loop and negative outside. Room turns FenceGap from
        // cells into the unit of these depths, and clearing that strip keeps creatures off the
        // planned fences.
        var planned = Board().Depths(DemonsOutBoard.Around(plan));
        var room = FenceGap * size.Cells.Cell;
        free.RemoveAll(dot => Math.Abs(planned(dot)) < room);
        // Stays as it is while dots are used up; Put looks only among the free ones, so a taken
        // dot can't come back.
        var inside = free.Where(dot => planned(dot) > 0).ToHashSet();
        if (!Put(TileTypes.MergePointAndAnimal, inside.Contains))
            return null;

        while (true)
        {
            // With fences of 4..5, a simplest loop of 3 is spoiled and the search runs again,
            // while one of 4 ends the loop. It can't go on forever, as each pass adds a creature
            // and both kinds have a most.
            var board = Board();
            if (new FenceSearch(board).Find(SearchLimit) is not { } simplest)
                return null;
            if (simplest.Count >= recipe.Fences.Start.Value)
                break;
            var depth = board.Depths(DemonsOutBoard.Around(simplest));
            // A wolf outside the plan but inside the simpler loop rules out the latter and leaves
            // the plan a solution.
            bool AddWolf() =>
                board.listVillains.Count < recipe.Wolves.End.Value
                && Put(TileTypes.Villain, dot => !inside.Contains(dot) && depth(dot) > 0);
            // The mirror case, an animal that the simpler loop shuts out; tried only when no wolf
            // could be set.
            bool AddAnimal() =>
                board.listAnimals.Count < recipe.Animals.End.Value
                && Put(TileTypes.Animal, dot => inside.Contains(dot) && depth(dot) < 0);
            if (!(AddWolf() || AddAnimal()))
                return null;
        }

        // The rest of the wolves prowl near the fence.
        while (Board().listVillains.Count < recipe.Wolves.Start.Value)
            if (!Put(TileTypes.Villain, dot => !inside.Contains(dot) && planned(dot) > -3 * room))
                return null;
        // These animals also go inside the plan, so it still solves the field.
        while (Board().listAnimals.Count < recipe.Animals.Start.Value)
            if (!Put(TileTypes.Animal, inside.Contains))
                return null;
        return new()
        {
            ["data"] = tiles.Chunk(columns).Select(row => string.Join(',', row.Select(tile => (int)tile))).ToList<object?>(),
        };
    }

    private static double Distance(Dot one, Dot other) => double.Hypot(one.X - other.X, one.Y - other.Y);

    /// <summary>A triangle that takes in one post after the other. The tutorial's loop joins all posts in reading order.</summary>
    private static List<Dot>? Plan(DemonsOutBoard board, DemonsOutRecipe recipe, Random random)
    {
        // The test of height takes the first and last post as top and bottom, so it relies on the
        // posts being in reading order. The width has no such order and needs Max and Min. On 12
        // rows the bound is 7.2, so the posts must lie at least 8 rows apart.
        var (posts, cells) = (board.Posts, board.Size.Cells);
        if (
            posts[^1].Y - posts[0].Y < cells.Rows * LeastSpread
            || posts.Max(post => post.X) - posts.Min(post => post.X) < cells.Columns * LeastSpread
        )
            return null;
        var search = new FenceSearch(board);
        Vector2 Way(Dot from, Dot to) => Vector2.Normalize(board.At(to) - board.At(from));
        // Both ways are unit vectors that lead away from the corner, so their product is the
        // cosine of its angle, and a larger one means a sharper corner. At 30 degrees it is about
        // 0.87, above the bound of about 0.82; at 90 it is 0.
        bool IsSharp(List<Dot> corners, int i) =>
            Vector2.Dot(
                Way(corners[i], corners[(i + 1) % corners.Count]),
                Way(corners[i], corners[(i + corners.Count - 1) % corners.Count])
            ) > MathF.Cos(float.DegreesToRadians(SharpestCorner));
        bool IsLoop(List<Dot> corners) =>
            !Enumerable.Range(0, corners.Count).Any(i => IsSharp(corners, i))
            && DemonsOutBoard.Around(corners) is var fences
            && fences.TrueForAll(search.IsDrawable)
            && board.IsValidInput(fences);

        if (recipe.IsTutorial)
            return IsLoop(posts) && DemonsOutRules.IsRound(posts) ? posts : null;
        var wanted = recipe.Fences.End.Value;
        // These three are not tested by themselves. As the recipes that come here want 4 fences or
        // more, a loop that is returned has passed IsLoop with its last corner.
        var loop = posts.Shuffled(random).Take(3).ToList();
        for (var tries = 0; tries < wanted * TriesForEachCorner && loop.Count < wanted; tries++)
        {
            // A copy, so that a corner that doesn't fit leaves the loop as it was.
            var longer = loop.ToList();
            // The new corner goes before an existing one; before the first is the same as after
            // the last on a ring, so each side can be split. The recipe must have at least as many
            // posts as fences, or none would be left to draw.
            longer.Insert(random.Next(loop.Count), posts.Except(loop).MinBy(_ => random.Next()));
            if (IsLoop(longer))
                loop = longer;
        }
        return loop.Count == wanted ? loop : null;
    }
}
