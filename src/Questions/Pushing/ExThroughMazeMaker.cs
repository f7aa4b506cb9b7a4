using Brelvox.Engine.Storage;
using Core;
using Games.ExThroughMaze;
using Games.Kit;

namespace Brelvox.Questions.Pushing;

/// <summary>The size includes the border; the piece is one of the types from <see cref="FirstType"/> to <see cref="LastType"/>.</summary>
/// <param name="Filled">The share of the room that is built over before the search begins.</param>
/// <param name="Twists">Places on the way at which the piece turns.</param>
public sealed record ExThroughMazeRecipe(int Columns, int Rows, int FirstType, int LastType, double Filled, int Twists)
    : MazeRecipe(Twists);

/// <summary>Drops blocks into an empty room, and takes others away. The first sketch is the maze; the second holds type, angle and anchor of the piece.</summary>
public sealed class ExThroughMazeMaker() : MazeMaker<ExThroughMazeRecipe, ExThroughMazeBoard>(new ExThroughMazeRules())
{
    private const string Block = "b";

    /// <summary>In blocks, for a change. One that adds is refused far more often, so it must be tried more often, or the room runs empty.</summary>
    private static readonly int[] Gains = [-1, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1];

    public override int ThinkingSeconds => 10;

    protected override int MostChanges => 700;

    protected override int MostTries => 640;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<ExThroughMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 3, 4, new(6, 5, 0, 0, 0, 1)),
        new(2, 8, 4, 7, new(7, 6, 0, 1, 0.15, 1)),
        new(9, 19, 7, 10, new(8, 7, 0, 4, 0.2, 2)),
        new(20, 39, 10, 14, new(9, 8, 1, 5, 0.3, 2)),
        new(40, 59, 14, 18, new(11, 8, 2, 8, 0.3, 3)),
        new(60, 79, 18, 23, new(12, 9, 4, 11, 0.3, 4)),
        new(80, 100, 23, 30, new(13, 10, 6, 11, 0.3, 5)),
    ];

    protected override MazeSketch[] Sketch(ExThroughMazeRecipe recipe, Random random)
    {
        var grid = new CellGrid(recipe.Columns, recipe.Rows);
        var (type, angle) = (random.Next(recipe.FirstType, recipe.LastType + 1), random.Next(TurningShapes.Angles));
        var shape = TurningShapes.GetPlayerPosList(type, angle);
        var anchor = grid.At(
            1 - shape.Min(cell => cell.X),
            random.Next(1 - shape.Min(cell => cell.Y), Math.Max(1, grid.Rows - 1 - shape.Max(cell => cell.Y)))
        );
        var (maze, piece) = (new MazeSketch(grid), new MazeSketch(new CellGrid(3, 1)));
        (piece[0], piece[1], piece[2]) = ($"{type}", $"{angle}", $"{anchor}");
        var narrowest = Math.Min(shape.DistinctBy(cell => cell.X).Count(), shape.DistinctBy(cell => cell.Y).Count());
        foreach (var cell in grid.Cells.Except(Inner(grid)).Except(Opening(grid, narrowest, random)))
            maze[cell] = Block;
        for (var block = 0; block < recipe.Filled * Inner(grid).Count(); block++)
        {
            var fuller = maze.Copy();
            fuller[FreeCell([maze, piece], random)] = Block;
            if (Rules.Solve(Write([fuller, piece])) is not null)
                maze = fuller;
        }
        return [maze, piece];
    }

    /// <summary>A block comes, goes, or moves.</summary>
    protected override void Change(MazeSketch[] floors, Random random)
    {
        var maze = floors[0];
        var gain = random.OneOf(Gains);
        if (gain <= 0 && Inner(maze.Grid).Where(cell => maze[cell] == Block).ToArray() is [_, ..] blocks)
            maze[random.OneOf(blocks)] = "";
        if (gain >= 0)
            maze[FreeCell(floors, random)] = Block;
    }

    protected override JsonMap Write(MazeSketch[] floors)
    {
        var (type, angle, anchor) = PieceIn(floors);
        var maze = floors[0].Copy();
        maze[anchor] = maze[anchor] == Block ? "B" : "s";
        return new()
        {
            ["playertype"] = (long)type,
            ["angle"] = (long)angle,
            ["maze"] = maze.Rows(separator: ""),
        };
    }

    protected override int Twists(JsonMap question, Solution solution)
    {
        static bool IsTurn(string move) => move is ExThroughMazeBoard.TurnLeft or ExThroughMazeBoard.TurnRight;
        return solution.Moves.Where((move, i) => IsTurn(move) && (i == 0 || !IsTurn(solution.Moves[i - 1]))).Count();
    }

    private static (int Type, int Angle, int Anchor) PieceIn(MazeSketch[] floors) =>
        (int.Parse(floors[1][0]), int.Parse(floors[1][1]), int.Parse(floors[1][2]));

    private static IEnumerable<int> Inner(CellGrid grid) =>
        grid.Cells.Where(cell => grid.Column(cell) % (grid.Columns - 1) > 0 && grid.Row(cell) % (grid.Rows - 1) > 0);

    /// <summary>Any cell of the room that the piece does not begin on.</summary>
    private static int FreeCell(MazeSketch[] floors, Random random)
    {
        var (type, angle, anchor) = PieceIn(floors);
        var grid = floors[0].Grid;
        var covered = TurningShapes.GetPlayerPosList(type, angle).Select(cell => anchor + cell.Y * grid.Columns + cell.X);
        return random.OneOf([.. Inner(grid).Except(covered)]);
    }

    /// <summary>Far from the piece, which begins at the left.</summary>
    private static IEnumerable<int> Opening(CellGrid grid, int width, Random random)
    {
        var side = random.OneOf([Direction.Right, Direction.Right, Direction.Up, Direction.Down]);
        if (side == Direction.Right)
            return Enumerable.Range(random.Next(1, grid.Rows - width), width).Select(row => (row + 1) * grid.Columns - 1);
        var rowEnd = side == Direction.Up ? grid.Columns : grid.Count;
        return Enumerable.Range(rowEnd - 1 - width - random.Next(2), width);
    }
}
