using Brelvox.Engine.Storage;
using Games.CombineBlocks;
using Games.Kit;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <param name="Sizes">The squares of each piece.</param>
/// <param name="Snugness">Of so many cuts the one with the shortest outline is taken: it tells least about its pieces.</param>
public sealed record SuitcaseRecipe(int Side, int[] Sizes, int Snugness, bool RotatesFirst);

/// <summary>Cuts the pieces out of a full suitcase, so that they fill its gap exactly.</summary>
public sealed class CombineBlocksMaker() : BoardMaker<SuitcaseRecipe>(new CombineBlocksRules())
{
    private const int MostWays = 2;

    public override int ThinkingSeconds => 10;

    protected override IReadOnlyList<Stretch<SuitcaseRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, [3], Snugness: 1, RotatesFirst: false)),
        new(2, 4, 1, 1, new(4, [4], Snugness: 1, RotatesFirst: false)),
        new(5, 14, 2, 2, new(4, [3, 4], Snugness: 1, RotatesFirst: false)),
        new(15, 29, 2, 2, new(4, [5, 5], Snugness: 3, RotatesFirst: true)),
        new(30, 49, 3, 3, new(5, [4, 4, 5], Snugness: 4, RotatesFirst: true)),
        new(50, 64, 3, 3, new(5, [5, 5, 6], Snugness: 10, RotatesFirst: true)),
        new(65, 84, 4, 4, new(6, [4, 4, 5, 5], Snugness: 14, RotatesFirst: true)),
        new(85, 100, 4, 4, new(6, [5, 5, 6, 6], Snugness: 30, RotatesFirst: true)),
    ];

    protected override JsonMap? Draw(SuitcaseRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var cuts = Enumerable.Range(0, recipe.Snugness).Select(_ => TouchingPieces.Lay(grid, recipe.Sizes, random));
        if (cuts.OfType<Polyomino[]>().MinBy(Outline) is not { } places)
            return null;
        random.Shuffle(places);
        var gap = places.SelectMany(place => place.Squares).ToHashSet();
        // A lone piece is one turn short: the turn that opens a play, or a single tap, makes it fit.
        var pieces = places.Select(place => place.Turned(places.Length == 1 ? -1 : random.Next(4)));
        var question = new JsonMap
        {
            ["board"] = SquareRows.Of(grid, square => gap.Contains(square) ? "0" : "1"),
            ["block"] = pieces.Select(piece => Codes(piece, grid)).ToList<object?>(),
            ["rotate_first"] = recipe.RotatesFirst,
        };
        return new CombineBlocksBoard(question).Ways().Skip(MostWays).Any() ? null : question;
    }

    private static int Outline(Polyomino[] places)
    {
        var gap = places.SelectMany(place => place.Squares).ToHashSet();
        return gap.SelectMany(Polyomino.Neighbours).Count(square => !gap.Contains(square));
    }

    private static List<object?> Codes(Polyomino piece, CellGrid grid) =>
        [.. grid.Squares().Select(square => piece.Squares.Contains(square) ? 1 : 0)];
}
