/*
 * Draws baths to be filled with equal copies of one shape, so that only the meant laying is left.
 * Draw grows a shape, lets CopySearch lay the copies, and then loops: OtherWay looks for a
 * different laying and Clues lists what would exclude it. The clues gather in one dictionary, and
 * the board is written anew from it before each search. A draw that breaks a limit or runs out of
 * clues ends in null.
 */
using Brelvox.Engine.Storage;
using Games.FillShape;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <param name="Squares">Of the shape; 0 for the tutorial's boards.</param>
/// <param name="MostFixed">Bubbles of one copy that may be given.</param>
public sealed record BathRecipe(int Columns, int Rows, int Squares, int Copies, int MostFixed, int MostHoles);

/// <summary>Lays the copies, gives one bubble of each, and then adds bubbles and holes until no other way is left.</summary>
public sealed class FillShapeMaker() : BoardMaker<BathRecipe>(new FillShapeRules())
{
    private const int LongestShape = 4,
        LayingLimit = 300;

    /// <summary>One bubble is missing, and it is the one that the finger shows.</summary>
    private static readonly (string Maze, string Shape)[] FirstBaths =
    [
        ("w,x,x/w,w,x", "x,x/x,x"),
        ("w,x,w/x,x,x", "x,x,x"),
        ("w,x,w/x,w,x", "x,x,x/e,x,e"),
    ];

    public override int ThinkingSeconds => 10;

    /// <summary>
    /// MostFixed stays below Squares wherever a shape is grown, so no copy is given away whole.
    /// With 4 squares and MostFixed 3, at least one bubble is left to place.
    /// </summary>
    protected override IReadOnlyList<Stretch<BathRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, 2, Squares: 0, Copies: 1, MostFixed: 0, MostHoles: 0)),
        new(2, 4, 1, 1, new(3, 3, Squares: 4, Copies: 1, MostFixed: 3, MostHoles: 0)),
        new(5, 9, 2, 2, new(4, 3, Squares: 3, Copies: 2, MostFixed: 2, MostHoles: 0)),
        new(10, 14, 2, 2, new(4, 4, Squares: 4, Copies: 2, MostFixed: 3, MostHoles: 1)),
        new(15, 27, 2, 2, new(4, 4, Squares: 4, Copies: 2, MostFixed: 2, MostHoles: 2)),
        new(28, 40, 3, 3, new(5, 5, Squares: 4, Copies: 3, MostFixed: 2, MostHoles: 2)),
        new(41, 49, 3, 3, new(5, 5, Squares: 5, Copies: 3, MostFixed: 2, MostHoles: 2)),
        new(50, 66, 4, 4, new(6, 6, Squares: 4, Copies: 4, MostFixed: 2, MostHoles: 3)),
        new(67, 84, 4, 4, new(6, 6, Squares: 5, Copies: 4, MostFixed: 2, MostHoles: 3)),
        new(85, 100, 5, 5, new(7, 7, Squares: 5, Copies: 5, MostFixed: 2, MostHoles: 3)),
    ];

    protected override JsonMap? Draw(BathRecipe recipe, Random random)
    {
        // The tutorial's boards are ready-made and skip the search below.
        if (recipe.Squares == 0)
        {
            var (maze, answer) = random.OneOf(FirstBaths);
            return Bath([.. maze.Split('/')], [.. answer.Split('/')], recipe.Copies);
        }
        // With no square barred the growth has room to go on, which is what the null-forgiving
        // mark relies on.
        var shape = new Polyomino(Polyomino.Grow(new Dot(0, 0), recipe.Squares, _ => true, random)!);
        // Only a straight bar of five is refused here, as the recipes go no higher than five
        // squares.
        if (Math.Max(shape.Box.Columns, shape.Box.Rows) > LongestShape)
            return null;
        var tub = new Polyomino(Polyomino.SquaresOf(new CellGrid(recipe.Columns, recipe.Rows), _ => true));
        Dictionary<Dot, string> given = [];
        // Reads the dictionary at the time of the call, so each call shows the clues given so far.
        // In the maze "x" is an open question, "w" a given bubble and "e" a hole; in the shape "e"
        // only fills up the box.
        JsonMap Written() =>
            Bath(
                SquareRows.Of(tub, square => given.GetValueOrDefault(square, "x")),
                SquareRows.Of(shape, square => shape.Squares.Contains(square) ? "x" : "e"),
                recipe.Copies
            );
        // The first laying found becomes the answer that the clues defend; without one the shape
        // does not fit often enough.
        if (new CopySearch(new FillShapeBoard(Written()), LayingLimit, random).Ways is not [var copies, ..])
            return null;
        foreach (var copy in copies)
            given[copy.Squares[random.Next(recipe.Squares)]] = "w";
        // Each round excludes the laying just found. The limits bound the rounds: two copies with
        // MostFixed 2 and no holes start with one bubble each and can gain two more at most.
        while (OtherWay(new FillShapeBoard(Written()), copies) is { } other)
        {
            // No clue is left within the limits, so the board would stay ambiguous.
            if (Clues(recipe, given, copies, other) is not [_, ..] clues)
                return null;
            var (square, code) = random.OneOf(clues);
            given[square] = code;
        }
        return Written();
    }

    /// <summary>Also one with mirrored copies: the game refuses it, but to a child it looks right.</summary>
    private static Polyomino[]? OtherWay(FillShapeBoard board, Polyomino[] copies) =>
        new CopySearch(board, freedom: Freedom.TurnsAndFlips).Ways.Find(way => !way.All(copies.Contains));

    /// <summary>What would rule out the other way: a bubble that it lacks, or a hole where it has one.</summary>
    private static List<(Dot Square, string Code)> Clues(
        BathRecipe recipe,
        Dictionary<Dot, string> given,
        Polyomino[] copies,
        Polyomino[] other
    )
    {
        var theirs = other.SelectMany(copy => copy.Squares).ToList();
        // Only squares of the meant copies that the other way leaves empty can tell the two apart.
        // A copy that has reached MostFixed gives no more.
        var bubbles = copies
            .Where(copy => copy.Squares.Count(given.ContainsKey) < recipe.MostFixed)
            .SelectMany(copy => copy.Squares)
            .Except(theirs);
        var mayDig = given.Values.Count(code => code == "e") < recipe.MostHoles;
        // A hole may go only where the other way has a bubble and the meant one has none, so
        // digging does not spoil the answer.
        var holes = mayDig ? theirs.Except(copies.SelectMany(copy => copy.Squares)) : [];
        return [.. bubbles.Select(square => (square, "w")), .. holes.Select(square => (square, "e"))];
    }

    private static JsonMap Bath(List<object?> maze, List<object?> shape, int copies) =>
        new()
        {
            ["maze"] = maze,
            ["answerblocknum"] = copies,
            ["answershape"] = shape,
        };
}
