using Games.BlockBridge;
using Games.Kit;
using Games.Kit.Dots;
using Games.Kit.Polyominoes;

namespace Brelvox.Questions.Fitting;

/// <summary>A board for the block bridge with the way that is meant, and the rafts on that way.</summary>
public sealed class RiverPlan(CellGrid grid, List<Dot> way)
{
    /// <summary>Of the cells beside the way. Islands keep rafts from fitting everywhere.</summary>
    private const double IslandShare = 0.35;

    private const int LongestRaft = 3;

    private readonly Dictionary<Dot, string> codes = [];

    public CellGrid Grid => grid;
    public List<Polyomino> Rafts { get; } = [];

    /// <returns>Null when the dice fell badly.</returns>
    public static RiverPlan? Draw(CellGrid grid, int[] sizes, Random random)
    {
        var plan = new RiverPlan(grid, Wander(grid, random));
        return plan.LayRafts(sizes, random) ? plan : null;
    }

    public List<object?> Rows() => SquareRows.Of(grid, square => codes[square]);

    /// <summary>Puts a wall across another route, where it hinders neither the way nor its rafts.</summary>
    public bool Fence(List<int> route, Random random)
    {
        var squares = route.ConvertAll(cell => new Dot(grid.Column(cell), grid.Row(cell)));
        var steps = squares.Zip(squares.Skip(1)).Where(step => !IsNeeded(step.First, step.Second)).ToList();
        if (steps.Count == 0)
            return false;
        var (from, to) = random.OneOf(steps);
        codes[new[] { from, to }.Min()] += from.Y == to.Y ? BlockType.RightWall : BlockType.BottomWall;
        return true;
    }

    /// <summary>From the board's rim until it is shut in; it never touches itself.</summary>
    private static List<Dot> Wander(CellGrid grid, Random random)
    {
        var along = random.Next(grid.Rows);
        List<Dot> way = [random.Next(2) == 0 ? new Dot(0, along) : new Dot(along, grid.Rows - 1)];
        bool IsOpen(Dot square) =>
            grid.At(square.X, square.Y) is not null
            && !way.Contains(square)
            && Polyomino.Neighbours(square).Count(way.Contains) == 1;
        while (Polyomino.Neighbours(way[^1]).Where(IsOpen).ToList() is { Count: > 0 } open)
            way.Add(random.OneOf(open));
        return way;
    }

    private bool LayRafts(int[] sizes, Random random)
    {
        var free = grid.Squares().Except([way[0], way[^1]]).ToHashSet();
        foreach (var size in sizes)
        {
            var seeds = way.FindAll(free.Contains);
            if (seeds.Count == 0 || Polyomino.Grow(random.OneOf(seeds), size, free.Contains, random) is not { } squares)
                return false;
            Rafts.Add(new Polyomino(squares));
            free.ExceptWith(squares);
        }
        foreach (var square in grid.Squares())
        {
            var isIsland = free.Contains(square) && (way.Contains(square) || random.NextDouble() < IslandShare);
            codes[square] = isIsland ? $"{BlockType.Floor}" : "";
        }
        (codes[way[0]], codes[way[^1]]) = ($"{BlockType.Start}", $"{BlockType.Goal}");
        return Rafts.TrueForAll(raft => Math.Max(raft.Box.Columns, raft.Box.Rows) <= LongestRaft);
    }

    private bool IsNeeded(Dot one, Dot other) =>
        way.Contains(one) && way.Contains(other)
        || Rafts.Exists(raft => raft.Squares.Contains(one) && raft.Squares.Contains(other));
}
