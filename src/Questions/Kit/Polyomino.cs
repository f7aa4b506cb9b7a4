using Games.Kit.Dots;

namespace Brelvox.Questions;

/// <summary>Shapes of squares that hang together; a square is named by its upper left corner.</summary>
public static class Polyomino
{
    /// <param name="isFree">Whether a square may be taken.</param>
    /// <returns>Null when it was shut in before it had its size.</returns>
    public static List<Dot>? Grow(Dot seed, int size, Func<Dot, bool> isFree, Random random)
    {
        List<Dot> squares = [seed];
        while (squares.Count < size)
        {
            var beside = squares
                .SelectMany(Neighbours)
                .Distinct()
                .Where(square => isFree(square) && !squares.Contains(square))
                .ToList();
            if (beside.Count == 0)
                return null;
            squares.Add(beside[random.Next(beside.Count)]);
        }
        return squares;
    }

    public static Dot[] Neighbours(Dot square) =>
        [
            square with
            {
                X = square.X - 1,
            },
            square with
            {
                X = square.X + 1,
            },
            square with
            {
                Y = square.Y - 1,
            },
            square with
            {
                Y = square.Y + 1,
            },
        ];
}
