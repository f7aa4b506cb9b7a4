/*
 * Makes decks on which arrows fly and barrels explode, and exactly one balloon survives. Draw lays
 * arrows, rocks, barrels and duds in turn, running a Broadside after each piece to see whether it
 * does its job. HasChain and AddBalloons then work on the finished layout, and the balloons come
 * last because their cells depend on what is hit. All steps write to one array of codes, and a
 * null from Draw drops the whole attempt.
 */
using Brelvox.Engine.Storage;
using Games.Archery;
using Games.BalloonsBombs;

namespace Brelvox.Questions.Logic;

/// <param name="Level">Names the board's size.</param>
/// <param name="Barrels">Those that explode.</param>
/// <param name="Duds">Barrels that nothing reaches.</param>
public sealed record DeckRecipe(int Level, int Side, int Balloons, int Arrows, int Rocks = 0, int Barrels = 0, int Duds = 0)
{
    /// <summary>
    /// Without diagonals only the first four of the aim codes are used, otherwise the first eight.
    /// </summary>
    public bool Diagonals { get; init; } = true;

    /// <summary>One barrel must be set off by another.</summary>
    public bool Chain { get; init; }
}

/// <summary>Lays out arrows, rocks and barrels, and then puts balloons on cells that are hit, and one on a cell that is not.</summary>
public sealed class BalloonsBombsMaker() : BoardMaker<DeckRecipe>(new BalloonsBombsRules())
{
    private const int Tries = 60;

    public override int ThinkingSeconds => 8;

    protected override int Choice => 6;

    protected override IReadOnlyList<Stretch<DeckRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(5, 5, 3, 1) { Diagonals = false }),
        new(2, 3, 1, 1, new(5, 5, 4, 2) { Diagonals = false }),
        new(4, 6, 1, 1, new(7, 5, 5, 2)),
        new(7, 9, 1, 1, new(7, 5, 4, 2, Rocks: 1) { Diagonals = false }),
        new(10, 13, 1, 1, new(10, 5, 5, 1, Barrels: 1) { Diagonals = false }),
        new(14, 21, 1, 1, new(15, 5, 6, 2, Rocks: 1, Barrels: 1)),
        new(22, 26, 1, 1, new(15, 5, 6, 1, Barrels: 2) { Chain = true }),
        new(27, 32, 1, 1, new(30, 5, 6, 2, Barrels: 1, Duds: 1)),
        new(33, 49, 1, 1, new(30, 5, 7, 3, Rocks: 1, Barrels: 1, Duds: 1)),
        new(50, 69, 1, 1, new(50, 6, 9, 4, Rocks: 2, Barrels: 2, Duds: 1)),
        new(70, 89, 1, 1, new(70, 7, 12, 5, Rocks: 3, Barrels: 2, Duds: 1) { Chain = true }),
        new(90, 100, 1, 1, new(90, 8, 15, 6, Rocks: 3, Barrels: 3, Duds: 2) { Chain = true }),
    ];

    protected override JsonMap? Draw(DeckRecipe recipe, Random random)
    {
        var codes = new int[recipe.Side * recipe.Side];
        var deck = new ShipDeck(recipe.Side, codes);
        var aims = Aim.GridCodes.Take(recipe.Diagonals ? 8 : 4).ToArray();

        // Puts down so many pieces on random empty cells, taking back each one that doesn't fit.
        // The tries are shared by all pieces of the call, and a cell that is already taken uses
        // one up too. A count of zero succeeds at once.
        bool Place(int count, Func<int> code, Func<Broadside, int, bool> fits)
        {
            for (var tries = 0; count > 0 && tries < Tries; tries++)
            {
                var cell = random.Next(codes.Length);
                if (codes[cell] != ShipDeck.Empty)
                    continue;
                // The piece has to be on the board before the shots are worked out, since it may
                // change them.
                codes[cell] = code();
                if (fits(new Broadside(deck), cell))
                    count--;
                else
                    codes[cell] = ShipDeck.Empty;
            }
            return count == 0;
        }

        // Each step builds on the ones before: rocks need flights to stop, and barrels and duds
        // are told apart by whether the shots reach them. The first step that fails skips the
        // rest.
        var isLaid =
            Place(recipe.Arrows, () => random.OneOf(aims), (shots, _) => shots.Flights.All(shot => shot.Length > 3))
            && Place(recipe.Rocks, () => ShipDeck.Rock, (shots, _) => EveryRockStopsAnArrow(deck, shots))
            && Place(recipe.Barrels, () => ShipDeck.Barrel, (shots, cell) => shots.Hits.ContainsKey(cell))
            && Place(recipe.Duds, () => ShipDeck.Barrel, (shots, cell) => !shots.Hits.ContainsKey(cell));
        // HasChain must run before the balloons are added, because it takes an empty list of hits
        // to mean that the lone barrel was not reached.
        if (!isLaid || recipe.Chain && !HasChain(deck) || !AddBalloons(recipe, codes, random))
            return null;
        return new JsonMap { ["level"] = recipe.Level, ["board"] = codes.Select(code => (object?)(long)code).ToList() };
    }

    /// <summary>
    /// Looks at all rocks, not just the new one, so a rock that takes the arrow from an earlier
    /// rock is refused. The flight must be longer than 1.
    /// </summary>
    private static bool EveryRockStopsAnArrow(ShipDeck deck, Broadside shots) =>
        deck.With(ShipDeck.Rock).All(rock => shots.Flights.Exists(shot => shot.Rock == rock && shot.Length > 1));

    /// <summary>
    /// Builds a new array, so trying out a change leaves the real board alone. The callback gets
    /// the cell first and the old code second.
    /// </summary>
    private static ShipDeck Changed(ShipDeck deck, Func<int, int, int> code) =>
        new(deck.Grid.Columns, [.. deck.Codes.Select((old, cell) => code(cell, old))]);

    /// <summary>A barrel explodes that would not if it were the only one.</summary>
    private static bool HasChain(ShipDeck deck) =>
        new Broadside(deck).Hits.Keys.Any(barrel =>
            new Broadside(Changed(deck, (cell, old) => old == ShipDeck.Barrel && cell != barrel ? ShipDeck.Empty : old))
                .Hits
                .Count == 0
        );

    /// <summary>Where there are rocks or duds, the survivor looks as doomed as the others: it stands behind the one or beside the other.</summary>
    private static bool AddBalloons(DeckRecipe recipe, int[] codes, Random random)
    {
        // With a balloon on every empty cell, a single Broadside tells for each of them whether it
        // would be hit.
        var deck = new ShipDeck(recipe.Side, codes);
        var full = Changed(deck, (_, old) => old == ShipDeck.Empty ? ShipDeck.Balloon : old);
        var hits = new Broadside(full).Hits;
        var hitsWithoutRocks = new Broadside(Changed(full, (_, old) => old == ShipDeck.Rock ? ShipDeck.Empty : old)).Hits;
        // Doomed by looks is a cell that would be hit if the rocks were gone, or one with a barrel
        // of either kind around it.
        bool LooksDoomed(int cell) =>
            hitsWithoutRocks.ContainsKey(cell) || deck.Grid.Around(cell).Any(near => codes[near] == ShipDeck.Barrel);

        var free = deck.With(ShipDeck.Empty).ToArray();
        random.Shuffle(free);
        var safe = free.Where(cell => !hits.ContainsKey(cell) && (recipe.Rocks + recipe.Duds == 0 || LooksDoomed(cell)));
        // One fewer than asked for are taken from the cells that are hit, and one from the others:
        // of 5 balloons 4 burst. If either kind runs short, the count falls below the recipe and
        // the caller rejects the board. The list is complete before any code is written.
        var balloons = free.Where(hits.ContainsKey).Take(recipe.Balloons - 1).Concat(safe.Take(1)).ToList();
        balloons.ForEach(cell => codes[cell] = ShipDeck.Balloon);
        return balloons.Count == recipe.Balloons;
    }
}
