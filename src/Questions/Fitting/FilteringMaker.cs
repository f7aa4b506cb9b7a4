/*
 * Draws panel puzzles in which groups of panels must be moved to lie under the holes of one or two
 * covers. Draw makes the shapes and has Seat place the same ones twice, once for the goal and once
 * for the start. The covers are cut from the goal, while the panels are written where the start
 * has them. A board is dropped when the groups fit the open squares in more than one way, or when
 * the goal's mirror image is open too.
 */
using Brelvox.Engine.Storage;
using Games.Filtering;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <param name="Sizes">The panels of each group.</param>
/// <param name="Apart">Whether a group's panels may stand apart.</param>
/// <param name="Spare">Holes of each cover beyond those that are needed.</param>
public sealed record ShutterRecipe(int Side, int[] Sizes, bool Apart, int Covers, int Spare);

/// <summary>Seats the groups, cuts holes over them and moves them away. A child who forgets the mirror must not be right by chance.</summary>
public sealed class FilteringMaker() : BoardMaker<ShutterRecipe>(new FilteringRules())
{
    public override int ThinkingSeconds => 11;

    /// <summary>
    /// Sizes must not be longer than the list of panel types, because each group takes a type of
    /// its own. The largest recipes have three groups.
    /// </summary>
    protected override IReadOnlyList<Stretch<ShutterRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(2, [1], Apart: false, Covers: 1, Spare: 0)),
        new(2, 4, 1, 1, new(3, [2], Apart: false, Covers: 1, Spare: 0)),
        new(5, 7, 1, 1, new(3, [2], Apart: true, Covers: 1, Spare: 1)),
        new(8, 14, 2, 2, new(3, [2, 1], Apart: false, Covers: 1, Spare: 0)),
        new(15, 27, 2, 3, new(3, [2, 2], Apart: true, Covers: 1, Spare: 1)),
        new(28, 39, 2, 3, new(4, [3, 2], Apart: true, Covers: 1, Spare: 2)),
        new(40, 44, 2, 2, new(3, [2, 1], Apart: false, Covers: 2, Spare: 1)),
        new(45, 59, 2, 3, new(4, [3, 2], Apart: true, Covers: 2, Spare: 3)),
        new(60, 79, 3, 4, new(4, [3, 2, 2], Apart: true, Covers: 2, Spare: 3)),
        new(80, 100, 3, 4, new(5, [3, 3, 3], Apart: true, Covers: 2, Spare: 5)),
    ];

    protected override JsonMap? Draw(ShutterRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var shapes = Array.ConvertAll(recipe.Sizes, size => Shape(size, recipe, random));
        // Both seatings use the same shapes without turning them, so each group gets from start to
        // goal by sliding alone.
        if (Seat(shapes, grid, random) is not { } goal || Seat(shapes, grid, random) is not { } start)
            return null;
        var needed = goal.SelectMany(group => group.Squares).ToHashSet();
        var others = grid.Squares().Except(needed).ToArray();
        var types = Enum.GetValues<PanelType>();
        random.Shuffle(others);
        random.Shuffle(types);
        // Each cover has the needed holes and its own slice of the shuffled rest. With Spare 3 the
        // first takes squares 0 to 2 and the second 3 to 5, so no spare hole is in both.
        var covers = Enumerable
            .Range(0, recipe.Covers)
            .Select(cover => needed.Union(others.Skip(cover * recipe.Spare).Take(recipe.Spare)).ToHashSet())
            .ToList();
        // Only what is open in every cover counts. With two covers that is just the needed
        // squares; with one, its spare holes stay open as well and can let in a second way.
        var open = covers.Aggregate<IEnumerable<Dot>>(Enumerable.Intersect).ToHashSet();
        // Swaps left and right: on a side of 4, column 0 becomes 3 and column 1 becomes 2.
        Dot Mirrored(Dot place) => place with { X = recipe.Side - 1 - place.X };
        var ways = Tiling.All(open, shapes, Freedom.Fixed, []).ToList();
        // The second test refuses a goal whose mirrored squares are all open, such as one that
        // lies wholly in the middle column of a side of 3.
        if (ways.Count > 1 || needed.All(place => open.Contains(Mirrored(place))))
            return null;
        // Covers are written in mirror image, so a hole needed in column 0 of 3 is written in
        // column 2. A cover that the recipe lacks becomes an empty list.
        List<object?> Cover(int index) =>
            index < covers.Count ? SquareRows.Of(grid, spot => covers[index].Contains(Mirrored(spot)) ? "1" : "0") : [];
        string Mark(Dot place) =>
            start.FindIndex(group => group.Squares.Contains(place)) is >= 0 and var index
                ? FilteringBoard.CodeOf(types[index])
                : "*";
        return new JsonMap
        {
            ["center_panel"] = SquareRows.Of(grid, Mark),
            ["left_cover"] = Cover(0),
            ["right_cover"] = Cover(1),
        };
    }

    /// <summary>Smaller than the window, so that it can move both ways.</summary>
    private static Polyomino Shape(int size, ShutterRecipe recipe, Random random)
    {
        // A side of 5 still gives a box of 3, and a side of 2 a box of one square, so Sizes must
        // fit into that box.
        var side = Math.Min(3, recipe.Side - 1);
        var box = new CellGrid(side, side).Squares().ToArray();
        random.Shuffle(box);
        return new(recipe.Apart ? box.Take(size) : Polyomino.Grow(box[0], size, box.Contains, random)!);
    }

    /// <summary>
    /// Earlier groups take their squares out of the free ones, so groups do not overlap. Null means
    /// that a later group found no room.
    /// </summary>
    private static List<Polyomino>? Seat(Polyomino[] shapes, CellGrid grid, Random random)
    {
        var free = grid.Squares().ToHashSet();
        var seated = new List<Polyomino>();
        foreach (var shape in shapes)
        {
            if (shape.Placements(free, Freedom.Fixed).ToList() is not [_, ..] places)
                return null;
            seated.Add(random.OneOf(places));
            free.ExceptWith(seated[^1].Squares);
        }
        return seated;
    }
}
