/*
 * Makes and paints a puzzle that asks in how many ways a price can be paid with given coins. The
 * constructor picks a purse, then draws prices until the number of ways fits the step, and keeps
 * the full list of ways. Ways finds them by recursion, one kind of coin after the other. The
 * length of the list is the answer, and the solution paints its first entry and then all of it as
 * a table, so the order in which Ways yields them matters.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>In how many ways can a price be paid exactly? At the last step each kind of coin must be used.</summary>
public sealed class CoinWays : CometPuzzle
{
    /// <summary>
    /// By step, then purse, then coin. Coins go from the largest down, which the solution relies on
    /// when it starts with Coins[0].
    /// </summary>
    private static readonly int[][][] Purses =
    [
        [
            [5, 1],
            [5, 2],
            [10, 5],
            [2, 1],
        ],
        [
            [10, 5, 1],
            [5, 2, 1],
            [10, 5, 2],
        ],
        [
            [10, 5, 1],
            [5, 2, 1],
            [20, 10, 5],
            [10, 5, 2],
        ],
        [
            [10, 5, 2, 1],
            [50, 20, 10, 5],
            [20, 5, 2, 1],
        ],
    ];
    /// <summary>
    /// The fewest and most ways for each step, both included.
    /// </summary>
    private static readonly (int Least, int Most)[] Counts = [(3, 4), (6, 8), (10, 14), (15, 20)];
    /// <summary>
    /// Chosen by the coin's place in the purse, not by its worth, so there must be as many as the
    /// longest purse has coins.
    /// </summary>
    private static readonly (int Light, int Full)[] Metals =
    [
        (0xffe98a, 0xf5a623),
        (0xffffff, 0xb4c0e4),
        (0xf7c9a0, 0xd98c4f),
        (0xc9f7ff, 0x6cc9f5),
    ];

    /// <summary>How many of each coin.</summary>
    private readonly List<int[]> ways;

    public CoinWays(int step, Random random)
    {
        // Coins and UsesEveryKind must be set before a price is drawn, because Ways reads both.
        Coins = Purses[step][random.Next(Purses[step].Length)];
        UsesEveryKind = step == Comet.Steps - 1;
        var (least, most) = Counts[step];
        // Take stops one past the limit, enough to know that a price has too many ways. With coins
        // 5 and 1 at the first step, 9 has two ways and is refused, 12 has three and fits, and 20
        // has five and is refused.
        Price = Until(
            () => random.Next(4, 160),
            price => Ways(price, 0).Take(most + 1).Count() is var count && count >= least && count <= most
        );
        ways = [.. Ways(Price, 0)];
    }

    /// <summary>The largest first.</summary>
    public int[] Coins { get; }
    public int Price { get; }
    public bool UsesEveryKind { get; }

    public override int Answer => ways.Count;

    internal override Words Question => new(UsesEveryKind ? "coins/every" : "coins", Price);

    internal override IReadOnlyList<SolutionPage> Solution =>
        [new(new("coins/first", Coins[0], Price), PaintFirstWay), new(new("coins/table", Coins[0]), PaintTable)];

    internal override void Paint(Painting painting)
    {
        painting
            .FillEdged(Shape.Box(new Vector2(0, 270), 1200, 44, 20), 0xf0b98a, 0xb9713a)
            .FillEdged(Shape.Box(new Vector2(-400, 135), 270, 226, 16), 0xd7a6ff, 0x9152d8)
            .Fellow(Price, new Vector2(-400, -50), 190)
            .FillEdged(Shape.Box(new Vector2(-400, 40), 304, 56, 14), 0xd7a6ff, 0xa96be6)
            .FillEdged(Shape.Box(new Vector2(-400, 158), 210, 120, 24), 0xffffff, 0xfff1c9)
            .Text($"{Price}", new Vector2(-400, 158), 92, Red);
        // Each kind gets a stack with its large coin on top. The heights of 7, 9, 11 and so on are
        // only for show and say nothing about how many coins may be used.
        foreach (var (kind, _) in Coins.Index())
        {
            // Centres the stacks around 215; four kinds stand closer together than three.
            float x = 215 + (kind - (Coins.Length - 1) / 2f) * (Coins.Length < 4 ? 230 : 185);
            int height = 7 + kind * 2;
            // The sideways shift runs through −5, 0 and 5, so that the stack looks uneven but is
            // the same in each painting.
            for (int coin = 0; coin < height; coin++)
                painting.FillEdged(
                    Shape.Box(new Vector2(x + coin * 7 % 3 * 5 - 5, 236 - coin * 24), 150, 24, 11),
                    Metals[kind].Light,
                    Metals[kind].Full,
                    4
                );
            PaintCoin(painting, kind, new Vector2(x, 166 - height * 24), 80);
        }
    }

    /// <summary>
    /// Yields the counts for the coins from `kind` on that add up to `rest`. With coins 5 and 2, 12
    /// gives [2, 1] and [0, 6]; one 5 leaves 7, which no number of 2s can pay. It works lazily, so
    /// a caller can stop early.
    /// </summary>
    private IEnumerable<int[]> Ways(int rest, int kind)
    {
        // No kinds are left: the way counts only if nothing remains to be paid. The empty array is
        // the end to which the callers add their counts in front.
        if (kind == Coins.Length)
        {
            if (rest == 0)
                yield return [];
            yield break;
        }
        // Counting down puts the ways with most of the largest coin first and keeps equal counts
        // next to each other. The start never exceeds the rest, so the rest can't become negative;
        // if each kind is required and one coin is already too much, the loop doesn't run.
        for (int count = rest / Coins[kind]; count >= (UsesEveryKind ? 1 : 0); count--)
            foreach (int[] others in Ways(rest - count * Coins[kind], kind + 1))
                yield return [count, .. others];
    }

    private void PaintCoin(Painting painting, int kind, Vector2 centre, float radius) =>
        painting
            .FillEdged(Shape.Circle(centre, radius), Metals[kind].Light, Metals[kind].Full)
            .Fill(Shape.Outline(Shape.Circle(centre, radius * 0.8f), 3), Painting.Edge, strength: 0.3f)
            .Text($"{Coins[kind]}", centre, radius * 0.95f);

    private void PaintFirstWay(Painting painting)
    {
        // Turns counts into single coins: [2, 1] becomes kinds 0, 0, 1. There is a first way, as
        // each step asks for at least three.
        int[] kinds = [.. ways[0].SelectMany((count, kind) => Enumerable.Repeat(kind, count))];
        // Many coins move together to fit the width, and their size follows the distance so that
        // they don't overlap.
        float pitch = MathF.Min(200, Room.X / kinds.Length);
        foreach (var (place, kind) in kinds.Index())
            PaintCoin(painting, kind, new Vector2((place - (kinds.Length - 1) / 2f) * pitch, -90), pitch * 0.45f);
        painting.Formula($"{string.Join(" + ", kinds.Select(kind => Coins[kind]))} = {Price}", new Vector2(0, 130), 72, 0);
    }

    /// <summary>One column for each way; those with the same number of the largest coin stand on one colour.</summary>
    private void PaintTable(Painting painting)
    {
        const float Row = 125;
        // The columns are centred at 65, not 0, to leave 130 on the left for the coins that label
        // the rows. The rows are centred at 35: three kinds stand at −90, 35 and 160.
        float pitch = MathF.Min(150, (Room.X - 130) / ways.Count),
            left = 65 - pitch * ways.Count / 2,
            top = 35 - Row * (Coins.Length - 1) / 2;
        for (int kind = 0; kind < Coins.Length; kind++)
            PaintCoin(painting, kind, new Vector2(left - 70, top + kind * Row), 52);
        // The number above a column counts from 1, so the last one is the answer.
        foreach (var (place, way) in ways.Index())
        {
            float x = left + (place + 0.5f) * pitch;
            painting
                .FillEdged(
                    Shape.Box(new Vector2(x, 35), pitch - 8, Row * Coins.Length, 16),
                    0xffffff,
                    way[0] % 2 == 0 ? 0xb5e6ff : 0xffd9e2,
                    3
                )
                .Text($"{place + 1}", new Vector2(x, top - 98), 36, Red);
            foreach (var (kind, count) in way.Index())
                painting.Text($"{count}", new Vector2(x, top + kind * Row), MathF.Min(58, pitch * 0.66f));
        }
    }
}
