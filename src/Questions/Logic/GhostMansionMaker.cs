/*
 * Draws houses with blocks, ghosts and walls, and works out how many lamps they need. Draw
 * shuffles the rooms, picks walls from the list that Gaps yields, and builds a board to find
 * floors that no lamp can reach. Those become blocks, after which a second board is built and
 * searched for the lamp count. Question reads rooms anew on each call, so a board made before a
 * change to rooms is out of date and has to be built again.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.GhostMansion;
using Games.Kit;

namespace Brelvox.Questions.Logic;

public sealed record MansionRecipe(int Side, int Blocks, int Ghosts = 0, int Walls = 0);

/// <summary>Furnishes a house by chance, fills the corners that no lamp may light, and hands out as few lamps as will do.</summary>
public sealed class GhostMansionMaker() : BoardMaker<MansionRecipe>(new GhostMansionRules())
{
    public override int ThinkingSeconds => 11;

    protected override IReadOnlyList<Stretch<MansionRecipe>> Stretches { get; } =
    [
        new(1, 1, 1, 1, new(3, Blocks: 4)),
        new(2, 4, 2, 2, new(3, Blocks: 3)),
        new(5, 8, 1, 2, new(3, Blocks: 2, Ghosts: 1)),
        new(9, 11, 2, 2, new(3, Blocks: 2, Walls: 1)),
        new(12, 14, 2, 3, new(3, Blocks: 1, Ghosts: 1, Walls: 2)),
        new(15, 26, 3, 3, new(4, Blocks: 3, Ghosts: 1, Walls: 1)) { FewestBlindPresses = 30 },
        new(27, 38, 3, 4, new(4, Blocks: 1, Ghosts: 2, Walls: 3)) { FewestBlindPresses = 30 },
        new(39, 49, 4, 5, new(5, Blocks: 4, Ghosts: 2, Walls: 3)),
        new(50, 64, 5, 5, new(5, Blocks: 2, Ghosts: 2, Walls: 5)),
        new(65, 80, 6, 7, new(6, Blocks: 4, Ghosts: 3, Walls: 7)),
        new(81, 93, 7, 8, new(7, Blocks: 6, Ghosts: 4, Walls: 8)),
        new(94, 100, 8, 10, new(8, Blocks: 9, Ghosts: 5, Walls: 10)),
    ];

    protected override JsonMap? Draw(MansionRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Side, recipe.Side);
        // The kinds are laid out in a row and then shuffled, so their counts are exact. Side 3
        // with 2 blocks and 1 ghost starts as 00g111111.
        var rooms = grid
            .Cells.Select(cell =>
                cell < recipe.Blocks ? '0'
                : cell < recipe.Blocks + recipe.Ghosts ? 'g'
                : '1'
            )
            .ToArray();
        random.Shuffle(rooms);
        var walls = Gaps(grid, rooms).Shuffled(random).Take(recipe.Walls).ToList();
        JsonMap Question(int lamps)
        {
            // Rooms can turn into blocks after the walls were picked. Intersecting with the
            // present gaps drops a wall that now touches a block. A cell may carry both marks, as
            // in 1|_.
            var marks = walls.Intersect(Gaps(grid, rooms)).ToLookup(wall => wall.Cell, wall => wall.Mark);
            var codes = grid.Cells.Select(cell => rooms[cell] + string.Concat(marks[cell]));
            return new()
            {
                ["lightnum"] = lamps,
                ["board"] = codes.Chunk(grid.Columns).Select(row => (object?)string.Join(',', row)).ToList(),
            };
        }
        // The lamp count is not known yet. This board only tells where lamps may stand and what
        // they light.
        var house = new GhostMansionBoard(Question(1));
        var places = house.Moves().ToList();
        var hopeless = house.DarkFloors.Where(cell => !places.Exists(lamp => house.Lights(lamp, cell))).ToList();
        // The recipe's ghosts also limit how many floors may be turned into blocks. Without
        // ghosts, a single unreachable floor ends the draw.
        if (hopeless.Count > recipe.Ghosts)
            return null;
        hopeless.ForEach(cell => rooms[cell] = '0');
        // One lamp for each possible place keeps the lamp count from limiting the search, and Max
        // keeps it at 1 or more when there are no places.
        house = new GhostMansionBoard(Question(Math.Max(1, places.Count)));
        // A ghost that could be lit from no dark floor would not restrict the player. With no
        // ghosts, All is true.
        var isEveryGhostInDanger = grid
            .Cells.Where(house.HasGhost)
            .All(ghost => house.DarkFloors.Any(cell => house.Lights(cell, ghost)));
        // The search runs only after the ghosts have passed. A missing solution or a count of 0
        // gives null, and otherwise the count found becomes the lamps handed out.
        return isEveryGhostInDanger && house.Search(SearchLimit) is (not null, > 0 and var needed, _) ? Question(needed) : null;
    }

    /// <summary>The places at which a wall would stop light that nothing else stops.</summary>
    private static IEnumerable<(int Cell, char Mark)> Gaps(CellGrid grid, char[] rooms) =>
        from cell in grid.Cells
        from mark in "|_"
        let next = grid.Next(cell, mark == '|' ? Direction.Right : Direction.Down)
        where next is not null && rooms[cell] != '0' && rooms[next.Value] != '0'
        select (cell, mark);
}
