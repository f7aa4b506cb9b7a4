/*
 * Draws a box of coloured holes and one coloured piece that belongs in a single place. Draw grows
 * the place first, colours its holes together with the spare ones, and then flips and turns a copy
 * to get the piece. The finished question is read back through FitTheColorfulBlocksBoard, which
 * judges whether the piece fits elsewhere and whether it needs the flip. A draw that fails comes
 * back as null.
 */
using Brelvox.Engine.Storage;
using Games.FitTheColorfulBlocks;
using Games.Kit;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <param name="Spare">Holes beyond those that the piece needs.</param>
/// <param name="Needs">What must be done to the piece; null for a turn or a flip, as it comes.</param>
public sealed record CandyRecipe(int Side, int Squares, int Colours, int Spare, Freedom? Needs);

/// <summary>Cuts a piece out of a box of coloured holes, and keeps the box when the piece fits nowhere else.</summary>
public sealed class FitTheColorfulBlocksMaker() : BoardMaker<CandyRecipe>(new FitTheColorfulBlocksRules())
{
    private const int LongestSide = 4;

    protected override IReadOnlyList<Stretch<CandyRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(Side: 2, Squares: 2, Colours: 2, Spare: 0, Freedom.Fixed)),
        new(2, 4, 1, 1, new(Side: 2, Squares: 3, Colours: 2, Spare: 0, Freedom.Turns)),
        new(5, 7, 1, 1, new(Side: 3, Squares: 3, Colours: 3, Spare: 0, Freedom.TurnsAndFlips)),
        new(8, 14, 1, 1, new(Side: 3, Squares: 3, Colours: 3, Spare: 3, Freedom.Turns)),
        new(15, 29, 1, 1, new(Side: 4, Squares: 4, Colours: 3, Spare: 5, null)) { FewestBlindPresses = 30 },
        new(30, 49, 1, 1, new(Side: 4, Squares: 4, Colours: 3, Spare: 9, null)) { FewestBlindPresses = 30 },
        new(50, 69, 1, 1, new(Side: 5, Squares: 5, Colours: 4, Spare: 16, null)),
        new(70, 84, 1, 1, new(Side: 5, Squares: 6, Colours: 3, Spare: 18, null)),
        new(85, 100, 1, 1, new(Side: 6, Squares: 6, Colours: 3, Spare: 27, null)),
    ];

    protected override JsonMap? Draw(CandyRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        var box = grid.Squares().ToArray();
        var palette = Enumerable.Range(1, FitTheColorfulBlocksBoard.ColourCount).ToArray();
        random.Shuffle(box);
        random.Shuffle(palette);
        // Grown inside the box, so the place lies wholly on the board.
        var place = new Polyomino(Polyomino.Grow(box[0], recipe.Squares, box.Contains, random)!);
        // The place's squares come first in the union, so Take keeps them all and fills up with
        // random others. With 4 squares and 5 spare, 9 of 16 cells become holes. Only the first
        // Colours entries of the shuffled palette are used.
        var holes = place
            .Squares.Union(box)
            .Take(recipe.Squares + recipe.Spare)
            .ToDictionary(hole => hole, _ => palette[random.Next(recipe.Colours)]);
        var colours = place.Squares.Select(square => holes[square]).ToList();
        // The piece itself must show all the colours of the recipe; those of spare holes do not
        // count.
        if (colours.Distinct().Count() < recipe.Colours || Math.Max(place.Box.Columns, place.Box.Rows) > LongestSide)
            return null;
        // A recipe without a fixed need tosses a coin, and otherwise only TurnsAndFlips asks for a
        // flip.
        var flips = recipe.Needs is null ? random.Next(2) == 0 : recipe.Needs == Freedom.TurnsAndFlips;
        // An unflipped piece gets one to three quarter turns, since none would leave it as it lies
        // on the board. A flipped one has changed already and may get none.
        var piece = (flips ? place.Flipped() : place).Turned(recipe.Needs == Freedom.Fixed ? 0 : random.Next(flips ? 0 : 1, 4));
        // Pairs squares and colours by position, which depends on Flipped and Turned keeping the
        // squares in order. Otherwise the piece's colours would no longer match its holes.
        var squares = piece.Squares.Zip(colours).ToDictionary();
        var question = new JsonMap
        {
            ["board"] = SquareRows.Of(grid, square => $"{holes.GetValueOrDefault(square)}"),
            ["block"] = SquareRows.Of(piece.Box, square => $"{squares.GetValueOrDefault(square)}"),
        };
        var board = new FitTheColorfulBlocksBoard(question);
        // The board must agree with the coin: a piece meant to be flipped must not fit unflipped,
        // and one that is only turned must. Each fitting move must also be the place it was cut
        // from.
        return flips != board.FitsUnflipped() && board.Moves().Where(board.IsFittable).All(place.Equals) ? question : null;
    }
}
