using Brelvox.Engine.Storage;
using Games.FitTheBlocks;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <param name="Spare">Holes beyond those that the piece needs.</param>
/// <param name="Flips">Whether the piece fits only when it is flipped; null for either.</param>
public sealed record WallRecipe(int Level, int Side, int Squares, int Spare, bool? Flips);

/// <summary>Cuts the piece out of a wall, then opens more holes as long as it fits in one place only.</summary>
public sealed class FitTheBlocksMaker() : BoardMaker<WallRecipe>(new FitTheBlocksRules())
{
    /// <summary>A longer piece would be smaller in the tray than on the wall.</summary>
    private const int LongestSide = 4;

    /// <summary>The tutorial's pieces need one quarter turn, to either side.</summary>
    private static readonly Polyomino[] FirstPieces =
    [
        Polyomino.Parse("0,0+1,0"),
        Polyomino.Parse("0,0+1,0+2,0"),
        Polyomino.Parse("0,0+1,0+1,1+2,1"),
    ];

    protected override IReadOnlyList<Stretch<WallRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(5, Side: 4, Squares: 0, Spare: 0, Flips: false)),
        new(2, 4, 1, 1, new(5, Side: 4, Squares: 4, Spare: 0, Flips: false)),
        new(5, 7, 1, 1, new(10, Side: 4, Squares: 5, Spare: 0, Flips: true)),
        new(8, 14, 1, 1, new(10, Side: 4, Squares: 4, Spare: 2, Flips: false)),
        new(15, 29, 1, 1, new(15, Side: 5, Squares: 5, Spare: 5, Flips: null)),
        new(30, 49, 1, 1, new(30, Side: 5, Squares: 6, Spare: 9, Flips: null)),
        new(50, 69, 1, 1, new(50, Side: 6, Squares: 6, Spare: 14, Flips: null)),
        new(70, 84, 1, 1, new(70, Side: 6, Squares: 7, Spare: 18, Flips: null)),
        new(85, 100, 1, 1, new(70, Side: 7, Squares: 8, Spare: 26, Flips: null)),
    ];

    protected override JsonMap? Draw(WallRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var wall = Polyomino.SquaresOf(grid, _ => true).ToHashSet();
        var piece = recipe.Squares == 0 ? random.OneOf(FirstPieces) : Grow(recipe, random);
        var places = piece.Placements(wall, Freedom.TurnsAndFlips).ToList();
        var place = recipe.Squares == 0 ? piece.Moved(1, 1) : random.OneOf(places);
        if (recipe.Flips == piece.IsLike(place, Freedom.Turns))
            return null;
        places.Remove(place);
        var holes = place.Squares.ToHashSet();
        for (var spare = 0; spare < recipe.Spare; spare++)
        {
            if (!OpenOne(holes, wall, places, random))
                return null;
        }
        return new JsonMap
        {
            ["level"] = recipe.Level,
            ["board"] = Marks(wall, square => !holes.Contains(square)),
            ["shape"] = Marks(wall, piece.Squares.Contains),
        };
    }

    private static Polyomino Grow(WallRecipe recipe, Random random)
    {
        var side = Math.Min(LongestSide, recipe.Side - 1);
        var box = Polyomino.SquaresOf(new CellGrid(side, side), _ => true).ToList();
        return new Polyomino(Polyomino.Grow(random.OneOf(box), recipe.Squares, box.Contains, random)!).AtCorner();
    }

    /// <summary>A new hole touches the old ones, so that the piece's own outline is lost among them.</summary>
    private static bool OpenOne(HashSet<Dot> holes, HashSet<Dot> wall, List<Polyomino> otherPlaces, Random random)
    {
        var beside = holes.SelectMany(Polyomino.Neighbours).Intersect(wall).Except(holes).Order().ToArray();
        random.Shuffle(beside);
        foreach (var square in beside)
        {
            holes.Add(square);
            if (!otherPlaces.Exists(place => place.FitsIn(holes)))
                return true;
            holes.Remove(square);
        }
        return false;
    }

    private static List<object?> Marks(HashSet<Dot> wall, Func<Dot, bool> isSet) =>
        [.. wall.Order().Select(square => isSet(square) ? 1L : 0L)];
}
