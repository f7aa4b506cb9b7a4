/*
 * Makes a figure out of equal pieces, to be divided again by the player. Draw grows one random
 * shape, brings it into a lying pose, has Copies lay turned copies of it side by side, and writes
 * a mask for each copy and one for the shape itself. It returns null when the shape is too long or
 * the tray has no room for the copies.
 */
using Brelvox.Engine.Storage;
using Games.DivideBlockKaizen;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Painting;

namespace Brelvox.Questions.Fitting;

/// <param name="Snugness">See <see cref="Copies.Lay"/>.</param>
public sealed record BiscuitRecipe(int Pieces, int Side, int Squares, int Snugness, bool ShowsShape);

/// <summary>Lays copies of one shape against each other. The rules drop a figure that can be divided in a second way.</summary>
public sealed class DivideBlockKaizenMaker() : BoardMaker<BiscuitRecipe>(new DivideBlockKaizenRules())
{
    private const int LongestPiece = 4;

    public override int ThinkingSeconds => 10;

    /// <summary>
    /// In each row that hides the shape, there are fewer pieces than in the row before it.
    /// </summary>
    protected override IReadOnlyList<Stretch<BiscuitRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(Pieces: 2, Side: 4, Squares: 3, Snugness: 1, ShowsShape: true)),
        new(2, 6, 2, 2, new(Pieces: 2, Side: 4, Squares: 4, Snugness: 2, ShowsShape: true)),
        new(7, 14, 3, 3, new(Pieces: 3, Side: 5, Squares: 3, Snugness: 4, ShowsShape: true)),
        new(15, 26, 3, 3, new(Pieces: 3, Side: 5, Squares: 4, Snugness: 8, ShowsShape: true)),
        new(27, 30, 2, 2, new(Pieces: 2, Side: 5, Squares: 4, Snugness: 4, ShowsShape: false)),
        new(31, 42, 4, 4, new(Pieces: 4, Side: 6, Squares: 4, Snugness: 20, ShowsShape: true)),
        new(43, 49, 2, 2, new(Pieces: 2, Side: 5, Squares: 6, Snugness: 10, ShowsShape: false)),
        new(50, 62, 5, 5, new(Pieces: 5, Side: 7, Squares: 5, Snugness: 40, ShowsShape: true)),
        new(63, 74, 3, 3, new(Pieces: 3, Side: 6, Squares: 5, Snugness: 14, ShowsShape: false)),
        new(75, 86, 6, 6, new(Pieces: 6, Side: 8, Squares: 6, Snugness: 80, ShowsShape: true)),
        new(87, 100, 4, 4, new(Pieces: 4, Side: 7, Squares: 6, Snugness: 60, ShowsShape: false)),
    ];

    protected override JsonMap? Draw(BiscuitRecipe recipe, Random random)
    {
        var shape = new Polyomino(Polyomino.Grow(new Dot(0, 0), recipe.Squares, _ => true, random)!).AtCorner();
        // Once the shape is at least as wide as it is tall, the test of its columns bounds both
        // sides. Five squares in an upright line are turned to 5 columns and then refused, as 5 is
        // more than LongestPiece.
        if (shape.Box.Columns < shape.Box.Rows)
            shape = shape.Turned();
        if (shape.Box.Columns > LongestPiece)
            return null;
        if (
            Copies.Lay(shape, Lattice.Squares, new CellGrid(recipe.Side, recipe.Side), recipe.Pieces, recipe.Snugness, random)
            is not { } pieces
        )
            return null;
        // All pieces are masked over the box of the whole figure, so that their rows line up when
        // laid over each other. The shape's own mask covers just its own box.
        var figure = new Polyomino(pieces.SelectMany(piece => piece.Squares));
        return new JsonMap
        {
            ["blocks"] = pieces.ConvertAll<object?>(piece => Mask(figure, piece)),
            ["correct"] = Mask(shape, shape),
            ["show_correct"] = recipe.ShowsShape,
        };
    }

    /// <summary>
    /// A "0" means only that the square is not this piece's: it may belong to another piece or to
    /// none.
    /// </summary>
    private static List<object?> Mask(Polyomino whole, Polyomino piece) =>
        SquareRows.Of(whole, square => piece.Squares.Contains(square) ? "1" : "0");
}
