/*
 * Counts the shortest ways through a grid of streets from the lower left to the upper right, with
 * ponds that block crossings and, at the last step, a star to pass. The constructor draws ponds
 * and star again and again until the count falls within the limits of the town. The table of that
 * count is kept: its last entry is the answer, and the solution pages write its entries on the
 * crossings. Count reads Width, Height, Ponds and Star, so these must be set before it runs.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>How many ways lead to the flag, only rightwards and upwards and past the ponds? At the last step they must fetch a star.</summary>
public sealed class Streets : CometPuzzle
{
    /// <summary>
    /// Width and Height are in blocks. Least and Most bound the answer: the first town would have
    /// 10 ways without its pond, and with it must have 4 to 7.
    /// </summary>
    private static readonly (int Width, int Height, int Ponds, int Least, int Most)[] Towns =
    [
        (3, 2, 1, 4, 7),
        (4, 3, 1, 14, 26),
        (5, 4, 3, 28, 55),
        (7, 4, 2, 56, 99),
    ];

    private readonly int[,] ways;

    public Streets(int step, Random random)
    {
        var town = Towns[step];
        (Width, Height) = (town.Width, town.Height);
        // Each draw sets Ponds and Star as well as returning the table, so the table fits them
        // only while no draw follows the accepted one. A place is numbered row by row: in a town 3
        // wide, 5 is the crossing (1, 1).
        ways = Until(
            () =>
            {
                // Neither the start nor the goal.
                var places = Different(random, town.Ponds + 1, 1, (Width + 1) * (Height + 1) - 2)
                    .Select(place => (place % (Width + 1), place / (Width + 1)))
                    .ToArray();
                Ponds = places[1..];
                // One place more than the ponds need is drawn at every step, so the star can't
                // fall on a pond.
                Star = step == Comet.Steps - 1 ? places[0] : null;
                return Count();
            },
            counted =>
                Star is null or { X: >= 2 and <= 5, Y: >= 1 and <= 3 }
                && counted[Width, Height] >= town.Least
                && counted[Width, Height] <= town.Most
        );
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Crossings, counted from the start at the lower left.</summary>
    public (int X, int Y)[] Ponds { get; private set; } = [];
    public (int X, int Y)? Star { get; private set; }

    public override int Answer => ways[Width, Height];

    internal override Words Question => new(Star is null ? "streets" : "streets/star");

    internal override IReadOnlyList<SolutionPage> Solution =>
        [
            new(new("streets/begin"), painting => Paint(painting, countedUpTo: (Width + Height) / 2)),
            new(new(Star is null ? "streets/on" : "streets/on star"), painting => Paint(painting, countedUpTo: Width + Height)),
        ];

    /// <summary>
    /// The height sets the size: 4 blocks are 130 each, while 2 would be 260 and are held at 230.
    /// </summary>
    private float Block => MathF.Min(230, 520f / Height);

    internal override void Paint(Painting painting) => Paint(painting, countedUpTo: 0);

    private int[,] Count()
    {
        var counted = new int[Width + 1, Height + 1];
        // Both neighbours that a crossing adds up, the left and the lower, must already be
        // counted. Crossings gives them in such an order.
        foreach (var (x, y) in Crossings())
        {
            // Below zero means past the star in one direction and short of it in the other, so no
            // way can touch both. With the star at (3, 2), the crossing (4, 1) gives 1 * -1 and is
            // left out. Only ways through the star then reach the goal.
            bool missesStar = Star is var (starX, starY) && (x - starX) * (y - starY) < 0;
            // Skipped crossings stay 0 and so add nothing further on. With a pond at (1, 0), the
            // crossing (1, 1) gets 1 + 0 instead of 2.
            if (!Ponds.Contains((x, y)) && !missesStar)
                counted[x, y] = x + y == 0 ? 1 : (x > 0 ? counted[x - 1, y] : 0) + (y > 0 ? counted[x, y - 1] : 0);
        }
        return counted;
    }

    private IEnumerable<(int X, int Y)> Crossings() =>
        Enumerable.Range(0, Width + 1).SelectMany(x => Enumerable.Range(0, Height + 1).Select(y => (x, y)));

    /// <summary>
    /// Y grows upwards in the town but downwards in the picture, so it is turned round here.
    /// </summary>
    private Vector2 At(float x, float y) => new Vector2(x - Width / 2f, Height / 2f - y) * Block + new Vector2(0, 6);

    /// <param name="countedUpTo">The crossings so many blocks from the start show in how many ways they are reached.</param>
    private void Paint(Painting painting, int countedUpTo)
    {
        const float Street = 40;
        painting.FillEdged(
            Shape.Box(At(Width / 2f, Height / 2f), Width * Block + Street, Height * Block + Street, 24),
            0xffffff,
            0xf1ecff,
            5
        );
        // The houses follow from the place alone, so they stand the same in the question and on
        // the solution pages.
        foreach (var (x, y) in Crossings().Where(crossing => crossing.X < Width && crossing.Y < Height))
            PaintGarden(painting, At(x + 0.5f, y + 0.5f), Block - Street, hasHouse: (x * 2 + y) % 3 == 0);
        foreach (var (x, y) in Ponds)
            painting
                .FillEdged(Shape.Ellipse(At(x, y), 104, 88), 0x8fd8ff, 0x2f8fe0, 5)
                .Fill(Shape.Stroke([At(x, y) + new Vector2(-26, -12), At(x, y) + new Vector2(0, -12)], 6), 0xffffff)
                .Fill(Shape.Stroke([At(x, y) + new Vector2(2, 12), At(x, y) + new Vector2(26, 12)], 6), 0xffffff);
        if (Star is var (starX, starY))
            painting.PaintStar(At(starX, starY), countedUpTo == 0 ? 54 : 72);
        // Moves the flag aside on the solution pages to make room for the number at the goal.
        var goal = At(Width, Height) + new Vector2(countedUpTo == 0 ? 0 : 48, 20);
        painting
            .FillEdged(
                Shape.Polygon([goal + new Vector2(0, -76), goal + new Vector2(84, -50), goal + new Vector2(0, -24)]),
                0xff9d7a,
                0xf0553c,
                5
            )
            .Fill(Shape.Stroke([goal, goal + new Vector2(0, -78)], 9), Painting.Edge)
            .Fellow(0, At(0, 0), 104)
            .Arrow(At(0, 0) + new Vector2(-92, -60), -Vector2.UnitY, 70);
        if (countedUpTo == 0)
            painting.Arrow(At(0, 0) + new Vector2(88, 4), Vector2.UnitX, 56);
        // The start bears no number. Crossings that no counted way reaches, such as those that
        // miss the star, show 0.
        foreach (
            var (x, y) in Crossings()
                .Where(crossing => crossing.X + crossing.Y is > 0 and var far && far <= countedUpTo)
                .Except(Ponds)
        )
            painting.FillEdged(Shape.Circle(At(x, y), 37), 0xffffff, 0xfff1c9, 4).Text($"{ways[x, y]}", At(x, y), 42, Red);
    }

    private static void PaintGarden(Painting painting, Vector2 centre, float size, bool hasHouse)
    {
        Vector2 On(float x, float y) => centre + new Vector2(x, y) * size;
        painting.FillEdged(Shape.Box(centre, size, size, 16), 0xb9ef8a, 0x6fc75a, 4);
        if (hasHouse)
            painting
                .FillEdged(Shape.Box(On(0, 0.1f), size * 0.38f, size * 0.3f, 3), 0xffffff, 0xffe6b5, 3)
                .FillEdged(Shape.Polygon([On(-0.27f, -0.03f), On(0, -0.28f), On(0.27f, -0.03f)]), 0xff9d7a, 0xf0553c, 3);
        else
            painting
                .Fill(Shape.Stroke([On(0, 0), On(0, 0.25f)], size * 0.08f), 0x8a5a2a)
                .FillEdged(Shape.Circle(On(0, -0.07f), size * 0.19f), 0x6fd06a, 0x2f9a48, 3);
    }
}
