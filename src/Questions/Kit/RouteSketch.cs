using Core;
using Games.Kit;

namespace Brelvox.Questions;

/// <summary>Tiles and paths for a maze in which no tile is entered twice: a winding route, and side ways that lead back into it.</summary>
public sealed class RouteSketch
{
    private readonly CellGrid grid;
    private readonly List<(int From, int To)> paths;

    /// <param name="moves">The length of the route.</param>
    /// <param name="sidePaths">So many paths are added to it; those that end nowhere go again.</param>
    public RouteSketch(CellGrid grid, int moves, int sidePaths, Random random)
    {
        this.grid = grid;
        Route = RandomPath.Of(grid, moves + 1, random);
        paths = [.. Route.Zip(Route.Skip(1), (one, other) => (Math.Min(one, other), Math.Max(one, other)))];
        var free = (
            from cell in grid.Cells
            from way in (Direction[])[Direction.Right, Direction.Down]
            where grid.Next(cell, way) is not null
            select (From: cell, To: grid.Next(cell, way)!.Value)
        )
            .Except(paths)
            .ToArray();
        random.Shuffle(free);
        for (var added = 0; added < sidePaths; added++)
            paths.AddRange(free.Except(paths).Where(path => PathsAt(path.From) + PathsAt(path.To) > 0).Take(1).ToList());
        while (paths.FindIndex(path => IsBlindEnd(path.From) || IsBlindEnd(path.To)) is var blind and >= 0)
            paths.RemoveAt(blind);
    }

    /// <summary>Its cells, from the start to the goal.</summary>
    public List<int> Route { get; }

    public IEnumerable<int> Tiles => grid.Cells.Where(cell => PathsAt(cell) > 0);

    /// <summary>No empty row or column pushes the board off the middle.</summary>
    public bool FillsGrid =>
        Tiles.DistinctBy(grid.Column).Count() == grid.Columns && Tiles.DistinctBy(grid.Row).Count() == grid.Rows;

    /// <summary>Every position that a board can come to, once for each way there. Only for boards on which no position comes again.</summary>
    public static IEnumerable<TBoard> Walks<TBoard, TMove>(TBoard start)
        where TBoard : Board<TMove>
        where TMove : notnull
    {
        var open = new Stack<TBoard>([start]);
        while (open.TryPop(out var board))
        {
            yield return board;
            foreach (var move in board.IsSolved ? [] : board.Moves())
            {
                var next = (TBoard)board.Copy();
                if (next.Apply(move))
                    open.Push(next);
            }
        }
    }

    /// <summary>Paths between cells, as a question writes them.</summary>
    public static List<object?> Write(CellGrid grid, IEnumerable<(int From, int To)> paths) =>
        [
            .. paths
                .Order()
                .Select(path => $"{grid.Column(path.From)}{grid.Row(path.From)}-{grid.Column(path.To)}{grid.Row(path.To)}"),
        ];

    public List<object?> Paths() => Write(grid, paths);

    /// <param name="things">By cell; tiles without one are <paramref name="plain"/>.</param>
    /// <param name="none">For a cell without a tile.</param>
    public List<object?> Rows(IReadOnlyDictionary<int, string> things, string plain, string none) =>
        [
            .. grid
                .Cells.Select(cell => PathsAt(cell) > 0 ? things.GetValueOrDefault(cell, plain) : none)
                .Chunk(grid.Columns)
                .Select(row => string.Join(',', row)),
        ];

    private int PathsAt(int cell) => paths.Count(path => path.From == cell || path.To == cell);

    private bool IsBlindEnd(int cell) => PathsAt(cell) == 1 && !Route.Contains(cell);
}
