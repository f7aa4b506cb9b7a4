using Brelvox.Engine.Storage;
using Games.BlockOverlap;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Pictures;

/// <param name="Freedom">What may have happened to the second slice.</param>
public sealed record BlockOverlapRecipe(int FewestSquares, int MostSquares, Freedom Freedom);

/// <summary>Grows a slice and lays a copy over it. A solution has a move for each overlapping square, and one to hand it in.</summary>
public sealed class BlockOverlapMaker() : BoardMaker<BlockOverlapRecipe>(new BlockOverlapRules())
{
    private const int MostRows = 5,
        MostColumns = 6;

    /// <summary>What a slice grows in.</summary>
    private static readonly CellGrid Room = new(4, 3);

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<BlockOverlapRecipe>> Stretches { get; } =
    [
        new(1, 3, 2, 2, new(2, 4, Freedom.Fixed)),
        new(4, 14, 2, 3, new(4, 6, Freedom.Fixed)),
        new(15, 22, 2, 3, new(3, 4, Freedom.Turns)),
        new(23, 42, 2, 3, new(5, 5, Freedom.Turns)),
        new(43, 62, 3, 4, new(6, 6, Freedom.Turns)),
        new(63, 82, 3, 5, new(7, 7, Freedom.Turns)),
        new(83, 100, 4, 6, new(8, 9, Freedom.Turns)),
    ];

    protected override JsonMap? Draw(BlockOverlapRecipe recipe, Random random)
    {
        var seed = new Dot(random.Next(Room.Columns), random.Next(Room.Rows));
        var count = random.Next(recipe.FewestSquares, recipe.MostSquares + 1);
        var left = new Polyomino(Polyomino.Grow(seed, count, dot => Room.At(dot.X, dot.Y) is not null, random)!);
        // The card would show an upright slice turned.
        if (recipe.Freedom == Freedom.Fixed && left.Box.Columns < left.Box.Rows)
            return null;
        var pose = left.Poses(recipe.Freedom).MinBy(_ => random.Next())!;
        var right = pose.With(random.Next(count), left.Squares[random.Next(count)]);
        var both = new Polyomino(left.Squares.Union(right.Squares));
        if (both.Squares.Count == count || both.Box.Rows > MostRows || both.Box.Columns > MostColumns)
            return null;

        // Or they would pass through each other on their way apart.
        if (left.Squares.Sum(square => square.X) > right.Squares.Sum(square => square.X))
            (left, right) = (right, left);

        string Row(Polyomino slice, int y) =>
            string.Join(
                ',',
                Enumerable.Range(both.Corner.X, both.Box.Columns).Select(x => slice.Squares.Contains(new Dot(x, y)) ? 1 : 0)
            );
        List<object?> Rows(Polyomino slice) => [.. Enumerable.Range(both.Corner.Y, both.Box.Rows).Select(y => Row(slice, y))];
        return new JsonMap { ["left"] = Rows(left), ["right"] = Rows(right) };
    }
}
