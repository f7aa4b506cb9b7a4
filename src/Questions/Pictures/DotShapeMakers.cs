/*
 * Makes boards of dots in which a regular triangle or square hides among decoys. DotScatterMaker
 * finds the regular shapes of a lattice once, on first use. Draw picks one that suits the recipe,
 * lets Begin turn it into the first dots, and adds decoys for as long as Fits accepts a free dot.
 * Two of the makers supply only rules, lattice and recipes; IcFindSquareMaker also replaces Begin
 * and Fits, because its first dot is the corner to be found.
 */
using System.Numerics;
using Brelvox.Engine.Storage;
using Games.FindSquare;
using Games.FindTriangle;
using Games.IcFindSquare;
using Games.Kit;

namespace Brelvox.Questions.Pictures;

/// <param name="Decoys">Dots that are no corners.</param>
/// <param name="Lures">So many of them are placed where they nearly make the shape.</param>
/// <param name="Tilts">As <see cref="DotLattice.Tilt"/> counts them.</param>
public sealed record DotShapeRecipe(int Decoys, int Lures, float ShortestSide, params int[] Tilts);

/// <summary>Lays a regular shape on the lattice, then adds dots one by one where they spoil nothing.</summary>
public abstract class DotScatterMaker(GameRules rules, DotLattice lattice) : BoardMaker<DotShapeRecipe>(rules)
{
    /// <summary>A square's first and last corner lie opposite.</summary>
    private readonly Lazy<List<int[]>> shapes = new(() =>
        [
            .. DotLattice
                .Picks([.. Enumerable.Range(0, lattice.Count)], lattice.Corners)
                .Where(lattice.IsRegular)
                .Select(shape => shape.OrderBy(dot => Vector2.Distance(lattice[dot], lattice[shape[0]])).ToArray()),
        ]
    );

    protected DotLattice Lattice => lattice;

    protected sealed override JsonMap? Draw(DotShapeRecipe recipe, Random random)
    {
        // The 0.01 allows for rounding, so that a side of exactly ShortestSide still passes.
        var fitting = shapes.Value.FindAll(shape =>
            recipe.Tilts.Contains(lattice.Tilt(shape)) && lattice.SideOf(shape) > recipe.ShortestSide - 0.01f
        );
        var dots = Begin(random.OneOf(fitting), random);
        for (var decoy = 0; decoy < recipe.Decoys; decoy++)
        {
            var free = Enumerable.Range(0, lattice.Count).Except(dots).Shuffled(random);
            // Lures come last: with 5 decoys and 2 lures, decoys 3 and 4, counted from 0, must be
            // lures.
            var wantsLure = decoy >= recipe.Decoys - recipe.Lures;
            // Dot 0 is a real dot, so -1 stands for none found. Earlier decoys are not taken back;
            // the whole draw is given up.
            if (free.FirstOrDefault(dot => Fits(dots, dot, wantsLure), -1) is not (>= 0 and var found))
                return null;
            dots.Add(found);
        }
        return new JsonMap { ["point"] = dots.Cast<object?>().ToList() };
    }

    /// <summary>
    /// The copy matters: Draw appends decoys to this list, and the shape's array is kept for later
    /// draws.
    /// </summary>
    protected virtual List<int> Begin(int[] shape, Random random) => [.. shape];

    protected virtual bool Fits(List<int> dots, int decoy, bool wantsLure)
    {
        // Only groups with the new dot need a test, as the others were tested when their own last
        // decoy was added. The least skew shows how near the dot comes to completing another
        // shape.
        var skew = DotLattice.Picks(dots, lattice.Corners - 1).Min(others => lattice.Skew([.. others, decoy]));
        return skew >= DotShapeRules.VisibleSkew && (!wantsLure || skew < DotShapeRules.TemptingSkew);
    }
}

public sealed class FindTriangleMaker() : DotScatterMaker(new FindTriangleRules(), DotLattice.Triangles)
{
    /// <summary>
    /// Numbers after the side are the tilts allowed: new(3, 1, 2, 0, 1) means three decoys, one of
    /// them a lure, sides of at least 2, and tilt 0 or 1.
    /// </summary>
    protected override IReadOnlyList<Stretch<DotShapeRecipe>> Stretches { get; } =
    [
        new(1, 5, 3, 3, new(1, 0, 2, 0)),
        new(6, 14, 3, 3, new(2, 0, 2, 0)),
        new(15, 19, 3, 3, new(2, 0, 1.7f, 1)),
        new(20, 36, 3, 3, new(3, 1, 2, 0, 1)),
        new(37, 42, 3, 3, new(2, 1, 2, 2)),
        new(43, 60, 3, 3, new(4, 2, 2, 1, 2)),
        new(61, 80, 3, 3, new(5, 3, 2.5f, 1, 2)),
        new(81, 100, 3, 3, new(6, 3, 2.5f, 2)),
    ];
}

public sealed class FindSquareMaker() : DotScatterMaker(new FindSquareRules(), DotLattice.Squares)
{
    protected override IReadOnlyList<Stretch<DotShapeRecipe>> Stretches { get; } =
    [
        new(1, 5, 4, 4, new(1, 0, 2, 0)),
        new(6, 14, 4, 4, new(3, 1, 2, 0)),
        new(15, 19, 4, 4, new(2, 0, 1.4f, 1)),
        new(20, 36, 4, 4, new(5, 2, 2, 0, 1)),
        new(37, 42, 4, 4, new(2, 0, 2, 2)),
        new(43, 60, 4, 4, new(5, 3, 2, 1, 2)),
        new(61, 80, 4, 4, new(7, 4, 2, 2)),
        new(81, 100, 4, 4, new(9, 6, 3, 2)),
    ];
}

public sealed class IcFindSquareMaker() : DotScatterMaker(new IcFindSquareRules(), DotLattice.Squares)
{
    protected override IReadOnlyList<Stretch<DotShapeRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(0, 0, 2, 0)),
        new(2, 9, 1, 1, new(1, 0, 2, 0)),
        new(10, 10, 1, 1, new(0, 0, 1, 1)),
        new(11, 18, 1, 1, new(1, 0, 1, 1)),
        new(19, 33, 1, 1, new(2, 1, 2, 0, 1)),
        new(34, 34, 1, 1, new(0, 0, 2, 2)),
        new(35, 46, 1, 1, new(1, 0, 2, 2)),
        new(47, 64, 1, 1, new(2, 1, 2, 2)),
        new(65, 82, 1, 1, new(3, 2, 2, 2)),
        new(83, 100, 1, 1, new(5, 3, 3, 2)),
    ];

    /// <summary>
    /// Fits takes the first dot as the missing corner, so shuffling lets it be any of the four.
    /// </summary>
    protected override List<int> Begin(int[] shape, Random random) => [.. shape.Shuffled(random)];

    /// <summary>A lure makes a right angle with two other dots, but no square that fits on the board.</summary>
    protected override bool Fits(List<int> dots, int decoy, bool wantsLure)
    {
        var puzzle = new MissingCorner(dots[0], [.. dots[1..], decoy]);
        if (wantsLure && !DotLattice.Picks(dots[1..], 2).Any(pair => IsRightAngle(pair[0], decoy, pair[1])))
            return false;
        // Squares are counted over every lattice dot, so a decoy that allows a second one anywhere
        // is refused.
        return Enumerable.Range(0, Lattice.Count).SelectMany(puzzle.SquaresAt).Count() == 1;
    }

    /// <summary>
    /// The arms are square to each other when their dot product is 0, as for (2, 1) and (-1, 2): -2
    /// + 2.
    /// </summary>
    private bool IsRightAngle(int one, int corner, int other) =>
        Vector2.Dot(Lattice[one] - Lattice[corner], Lattice[other] - Lattice[corner]) == 0;
}
