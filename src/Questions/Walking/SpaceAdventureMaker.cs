/*
 * Shuffles start, goal, holes and rocks over a square grid and keeps the board only when it passes
 * two tests. Draw first turns down boards on which Guessing finds that the player can get lost,
 * then plays the solution and counts the places that offer a choice. A null result means that this
 * draw is dropped.
 */
using Brelvox.Engine.Storage;
using Games.SpaceAdventure;

namespace Brelvox.Questions.Walking;

/// <param name="Forks">On the way, the ship has a choice at least so often.</param>
public sealed record SpaceAdventureRecipe(int Side, int Holes, int Rocks, int Forks);

public sealed class SpaceAdventureMaker() : BoardMaker<SpaceAdventureRecipe>(new SpaceAdventureRules())
{
    protected override IReadOnlyList<Stretch<SpaceAdventureRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(3, 1, 0, 0)),
        new(2, 3, 3, 3, new(3, 2, 0, 0)),
        new(4, 6, 2, 4, new(4, 3, 0, 1)),
        new(7, 9, 3, 4, new(4, 3, 1, 0)),
        new(10, 14, 3, 5, new(4, 5, 1, 2)),
        new(15, 19, 3, 5, new(5, 7, 1, 2)) { FewestBlindPresses = 40 },
        new(20, 34, 4, 5, new(5, 8, 2, 2)) { FewestBlindPresses = 42 },
        new(35, 49, 5, 6, new(5, 10, 3, 3)) { FewestBlindPresses = 60 },
        new(50, 64, 6, 8, new(6, 12, 4, 4)) { FewestBlindPresses = 80 },
        new(65, 82, 7, 10, new(7, 15, 6, 5)) { FewestBlindPresses = 100 },
        new(83, 100, 9, 13, new(8, 19, 9, 6)) { FewestBlindPresses = 100 },
    ];

    protected override JsonMap? Draw(SpaceAdventureRecipe recipe, Random random)
    {
        var cells = Enumerable.Repeat(".", recipe.Side * recipe.Side).ToArray();
        // One letter stands for one cell: 5 holes and 1 rock give "sgrrrrrb", which fills the
        // first 8 cells until the shuffle spreads them. The string must not be longer than the
        // grid has cells.
        var things = "sg" + new string('r', recipe.Holes) + new string('b', recipe.Rocks);
        foreach (var (index, thing) in things.Index())
            cells[index] = $"{thing}";
        random.Shuffle(cells);
        var question = new JsonMap { ["maze"] = cells.Chunk(recipe.Side).Select(row => string.Join(',', row)).ToList<object?>() };
        var board = new SpaceAdventureBoard(question);
        if (Guessing.CanGetLost(board))
            return null;
        var forks = 0;
        foreach (var hop in board.Solve() ?? [])
        {
            // Counted before the hop is applied, because the choice belongs to the place the ship
            // is about to leave. Places with 1, 3 and 2 possible moves make 2 forks.
            forks += board.Moves().Count() > 1 ? 1 : 0;
            board.Apply(hop);
        }
        return forks >= recipe.Forks ? question : null;
    }
}
