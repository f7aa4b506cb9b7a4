/*
 * Builds boards of square frames with roads running through them, stage by stage from a table of
 * recipes. Draw keeps one set of open sides per frame, and LayRoad writes each road into those
 * shared sets, so later roads see which frames are taken. The finished sets give the answer pieces
 * and the stars, and a random part of the frames is then marked as missing. A null from either
 * step gives up the whole attempt.
 */
using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.PathGame;

namespace Brelvox.Questions.Routes;

/// <param name="Blanks">How many frames may stay without a road.</param>
/// <param name="HasDeadEnds">A road may end on the board instead of at a star.</param>
public sealed record PathGameRecipe(int Columns, int Rows, int Roads, int Blanks, bool HasDeadEnds);

/// <summary>Lets roads wander in from the edge and takes some pieces out. The rules refuse boards with a second filling.</summary>
public sealed class PathGameMaker() : BoardMaker<(PathGameRecipe Board, int Fewest, int Most)>(new PathGameRules())
{
    protected override IReadOnlyList<Stretch<(PathGameRecipe Board, int Fewest, int Most)>> Stretches { get; } =
    [
        Missing(1, 1, 1, 1, new(2, 1, 1, 0, false)),
        Missing(2, 3, 2, 3, new(3, 1, 1, 0, false)),
        Missing(4, 8, 2, 4, new(2, 2, 1, 1, false)),
        Missing(9, 14, 3, 4, new(3, 2, 1, 1, false)),
        Missing(15, 18, 3, 4, new(3, 2, 1, 0, true)),
        Missing(19, 28, 4, 5, new(3, 2, 2, 1, true)),
        Missing(29, 49, 5, 7, new(3, 3, 2, 1, true)),
        Missing(50, 74, 7, 9, new(4, 3, 2, 1, true)),
        Missing(75, 89, 9, 10, new(4, 4, 2, 2, true)),
        Missing(90, 100, 11, 12, new(4, 4, 3, 1, true)),
    ];

    protected override JsonMap? Draw((PathGameRecipe Board, int Fewest, int Most) recipe, Random random)
    {
        var grid = new CellGrid(recipe.Board.Columns, recipe.Board.Rows);
        var sides = grid.Cells.Select(_ => new HashSet<Direction>()).ToArray();
        for (var road = 0; road < recipe.Board.Roads; road++)
            if (!LayRoad(grid, sides, recipe.Board.HasDeadEnds, random))
                return null;
        if (sides.Count(open => open.Count == 0) > recipe.Board.Blanks)
            return null;
        var frames = grid.Cells.ToArray();
        random.Shuffle(frames);
        // Drawn from all frames, blank ones included. Most may not exceed the number of frames:
        // the 3 by 1 board has three and can lose all three.
        var missing = frames[..random.Next(recipe.Fewest, recipe.Most + 1)];
        return new JsonMap
        {
            ["ans"] = sides.Select(open => (object?)PathPieces.TypeOf(open)).ToList(),
            ["init_state"] = grid.Cells.Select(frame => (object?)!missing.Contains(frame)).ToList(),
            ["star_state"] = PathGameBoard.Markers(grid).ConvertAll(marker => (object?)sides[marker.Frame].Contains(marker.Side)),
            ["is_taikai"] = 0,
            ["fake_choises"] = false,
        };
    }

    /// <summary>
    /// Passes the bounds on twice, because Draw sees only the recipe and needs them there to choose
    /// how many pieces to take.
    /// </summary>
    private static Stretch<(PathGameRecipe, int, int)> Missing(int first, int last, int fewest, int most, PathGameRecipe board) =>
        new(first, last, fewest, most, (board, fewest, most));

    /// <returns>False when it found no room, or got stuck where it may not end.</returns>
    private static bool LayRoad(CellGrid grid, HashSet<Direction>[] sides, bool mayEndInside, Random random)
    {
        // Only frames without a road can be entered, so two roads never share a frame.
        var entries = PathGameBoard.Markers(grid).FindAll(marker => sides[marker.Frame].Count == 0);
        if (entries.Count == 0)
            return false;
        var (frame, from) = random.OneOf(entries);
        sides[frame].Add(from);
        var length = 1;
        // The length counts frames, the first included. On six frames the limit is drawn from 2 to
        // 6, and a road that gets stuck earlier is simply shorter.
        for (var longest = random.Next(Math.Max(2, grid.Count / 3), grid.Count + 1); length < longest; length++)
        {
            var ways = Ways.All.Where(way => grid.Next(frame, way) is { } next && sides[next].Count == 0).ToList();
            if (ways.Count == 0)
                break;
            var onward = random.OneOf(ways);
            sides[frame].Add(onward);
            frame = grid.Next(frame, onward)!.Value;
            sides[frame].Add(onward.Opposite());
        }
        if (length == 1)
            return false;
        var exits = Ways.All.Where(way => grid.Next(frame, way) is null).ToList();
        if (mayEndInside && (exits.Count == 0 || random.Next(3) == 0))
            return true;
        // The last frame has just the side it was entered by, which leads to a neighbour, so
        // adding an outward side succeeds and gives true.
        return exits.Count > 0 && sides[frame].Add(random.OneOf(exits));
    }
}
