using Core;
using Games.Kit;
using static Games.Kit.BlockStage;
using static Games.WaterMaze.WaterMazeStage;

namespace Brelvox.Questions.Climbing;

/// <summary>
/// A water maze in the making, on a lattice: posts where row and column are even, open courts where both are odd, and between two posts a link.
/// A link that is a block is a way for whoever is up and a wall for whoever is down, so the board holds two mazes at once.
/// </summary>
public sealed class WaterMazeSketch(CellGrid grid, string[] wishes)
{
    private static readonly string[] Posts = [Block, Block, Block, Block, Block, Crystal, Water];
    private static readonly string[] Links = [Block, Block, Block, Water, Water, Water, Raft, Raft, Bridge, Ladder, Stone];
    private static readonly string[] Courts = [Water, Water, Water, Ladder];

    public static WaterMazeSketch Random(int size, Random random)
    {
        var grid = new CellGrid(size, size);
        return new(grid, [.. grid.Cells.Select(cell => Any(grid, cell, random))]);
    }

    public WaterMazeSketch Changed(Random random)
    {
        string[] changed = [.. wishes];
        var cell = random.Next(grid.Count);
        // Some things only work together with their neighbours.
        for (int? at = cell; at is { } here; at = random.Next(2) == 0 ? grid.Next(here, random.OneOf(Ways.All)) : null)
            changed[here] = Any(grid, here, random);
        return new(grid, changed);
    }

    public WaterMazeSketch Without(int cell) => new(grid, [.. wishes[..cell], Water, .. wishes[(cell + 1)..]]);

    /// <summary>As a question writes it, without what would lead nowhere or be hidden.</summary>
    public string[] Codes()
    {
        string[] codes = [.. wishes];
        codes[^2] = codes[^3] = Water;
        for (var cell = 0; cell < codes.Length; cell++)
        {
            if (codes[cell] is Raft or Bridge)
                Span(codes, cell);
            else if (codes[cell] == Ladder && !SuitsLadder(codes, cell))
                codes[cell] = Water;
        }
        return codes;
    }

    /// <summary>A plain post; as the goal it must not be what a ladder or a piece takes its direction from.</summary>
    public bool CanBeGoal(string[] codes, int cell) =>
        codes[cell] == Block
        && grid.Row(cell) % 2 == 0
        && grid.Column(cell) % 2 == 0
        && At(codes, cell, Direction.Right) is not (Raft or Bridge)
        && Ways.All.All(way => At(codes, cell, way) != Ladder);

    private static string Any(CellGrid grid, int cell, Random random)
    {
        var choice = (grid.Row(cell) % 2 + grid.Column(cell) % 2) switch
        {
            0 => Posts,
            1 => Links,
            _ => Courts,
        };
        return random.OneOf(choice);
    }

    private string? At(string[] codes, int cell, Direction way) => grid.Next(cell, way) is { } next ? codes[next] : null;

    /// <summary>It leans on a block that doesn't hide it. And no barrier stands towards it, so next to a crystal's corner it would open a way around that.</summary>
    private bool SuitsLadder(string[] codes, int cell) =>
        Ways.All.Any(side => side != Direction.Down && At(codes, cell, side) == Block)
        && Ways.All.All(side =>
            !side.IsVertical()
            || grid.Next(cell, side) is not { } next
            || At(codes, next, Direction.Left) != Crystal && At(codes, next, Direction.Right) != Crystal
        );

    /// <summary>Lets a piece reach from its post to the next block, over a missing post if need be.</summary>
    private void Span(string[] codes, int link)
    {
        var way = grid.Row(link) % 2 == 0 ? Direction.Right : Direction.Down;
        var step = way == Direction.Right ? 1 : grid.Columns;
        var post = link + step;
        var under = codes[link] == Raft ? UnderRaft : UnderBridge;
        var behind = codes[link - step];
        var isAlone = Ways
            .All.Where(side => side.IsVertical() != way.IsVertical())
            .All(side => At(codes, post, side) is null or Water);
        if (behind is not (Block or Crystal))
            codes[link] = Water;
        else if (codes[post] is Block or Crystal)
            codes[link] = way == Direction.Right && behind != Block ? Water : codes[link];
        else if (!isAlone || post == grid.Count - 3)
            codes[link] = Water;
        else if (At(codes, post, way) == Block)
            Lay("2", 2);
        else if (At(codes, post, way) is Raft or Bridge && codes[post + 2 * step] is Block or Crystal)
            Lay("3", 3);
        else
            codes[link] = Water;

        void Lay(string end, int length)
        {
            codes[link] = end;
            for (var i = 1; i < length; i++)
                codes[link + i * step] = under;
        }
    }
}
