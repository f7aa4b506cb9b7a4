using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.ThroughMaze;

namespace Brelvox.Questions.Pushing;

/// <summary>The size includes the border; the piece is one of the types from <see cref="FirstType"/> to <see cref="LastType"/>.</summary>
/// <param name="Detour">By so many moves its way is longer than that of a single cell: the gaps that the eye finds first are too small.</param>
public sealed record ThroughMazeRecipe(int Columns, int Rows, int FirstType, int LastType, int Detour = 0);

/// <summary>Drops blocks into the piece's shortest way, again and again, and takes others away, until that way is long enough. Room for wrong turns stays beside it, in passages and not in halls.</summary>
public sealed class ThroughMazeMaker() : BoardMaker<ThroughMazeRecipe>(new ThroughMazeRules())
{
    private const int MostChanges = 2500,
        MostHalls = 2,
        BlocksInAHundred = 6,
        GrownInAHundred = 30;

    private const double PositionsPerMove = 1.8,
        MovesAHallIsWorth = 1;

    public override int ThinkingSeconds => 9;

    protected override int MostTries => 1200;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<ThroughMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(6, 5, 1, 3)) { FirstMove = "Right" },
        new(2, 9, 5, 8, new(7, 6, 0, 3)),
        new(10, 19, 7, 11, new(9, 7, 1, 4)),
        new(20, 39, 11, 16, new(11, 9, 2, 7, 2)),
        new(40, 59, 15, 21, new(13, 10, 5, 13, 4)),
        new(60, 79, 20, 26, new(15, 12, 9, 19, 7)),
        new(80, 100, 26, 36, new(18, 13, 10, 19, 11)),
    ];

    protected override JsonMap? Draw(ThroughMazeRecipe recipe, Random random)
    {
        var stretch = Stretches.First(stretch => stretch.Recipe == recipe);
        var aim = random.Next(stretch.FewestMoves, stretch.MostMoves + 1);
        var reef = new Reef(recipe, random);
        if (reef.Way() is not { } way)
            return null;
        for (var change = 0; change < MostChanges && Lack(way) > 0; change++)
        {
            var before = reef.Cells.ToArray();
            IReadOnlyList<int> places = way.Halls.Count > 0 && random.Next(3) > 0 ? random.OneOf(way.Halls) : way.Swept;
            reef.Block(random.OneOf(places));
            if (change % 2 == 1)
                reef.ClearSome();
            if (reef.Way() is { } longer && Lack(longer) <= Lack(way))
                way = longer;
            else
                before.CopyTo(reef.Cells, 0);
        }
        if (way.Detour < recipe.Detour || HallsOf(way) > MostHalls)
            return null;
        reef.Grow(way);
        return reef.ToQuestion();

        double Lack(Passage found) =>
            Math.Abs(aim - found.Moves)
            + Math.Max(0, recipe.Detour - found.Detour)
            + found.Narrowness
            + MovesAHallIsWorth * HallsOf(found);

        // The small boards that teach the rule may be one room.
        int HallsOf(Passage found) => recipe.Detour > 0 ? found.Halls.Count : 0;
    }

    /// <param name="Swept">The cells that the piece passes on its shortest way.</param>
    /// <param name="Lure">Those that a single cell would pass.</param>
    /// <param name="Narrowness">How many positions are lacking beside the way.</param>
    /// <param name="Halls">The cells of each stretch of open water in which the piece could go round in a circle.</param>
    private sealed record Passage(int Moves, List<int> Swept, List<int> Lure, int Narrowness, List<int[]> Halls)
    {
        public int Detour => Math.Max(0, Moves - Lure.Count);
    }

    /// <summary>A maze in the making, with the piece at the left and the opening far from it.</summary>
    private sealed class Reef
    {
        private const int SingleCell = 0;

        private readonly Random random;
        private readonly CellGrid grid;
        private readonly int type,
            anchor;

        /// <summary>The cells that may change: not the border, nor those under the piece at its start.</summary>
        private readonly List<int> inner;

        /// <summary>Every rectangle that is one cell wider and higher than the piece.</summary>
        private readonly List<int[]> halls;

        public Reef(ThroughMazeRecipe recipe, Random random)
        {
            this.random = random;
            grid = new CellGrid(recipe.Columns, recipe.Rows);
            type = random.Next(recipe.FirstType, recipe.LastType + 1);
            var shape = PlayerShapes.GetPlayerPosList(type);
            var (width, height) = (shape.Max(cell => cell.X) + 1, shape.Max(cell => cell.Y) + 1);
            anchor = grid.At(1, random.Next(1, grid.Rows - height))!.Value;
            var piece = shape.Select(cell => anchor + cell.Y * grid.Columns + cell.X).ToList();
            inner = [.. grid.Cells.Where(cell => Ways.All.All(way => grid.Next(cell, way) is not null)).Except(piece)];
            var hall = grid.Cells.Where(cell => grid.Column(cell) <= width && grid.Row(cell) <= height).ToArray();
            halls =
            [
                .. grid
                    .Cells.Where(corner => grid.At(grid.Column(corner) + width, grid.Row(corner) + height) is not null)
                    .Select(corner => Array.ConvertAll(hall, cell => corner + cell)),
            ];
            Cells = [.. grid.Cells.Select(_ => (char)TileType.Block)];
            foreach (
                var cell in inner.Where(_ => random.Next(100) >= BlocksInAHundred).Concat(piece).Concat(Opening(width, height))
            )
                Cells[cell] = (char)TileType.Floor;
        }

        public char[] Cells { get; }

        public void Block(int cell)
        {
            if (inner.Contains(cell))
                Cells[cell] = (char)TileType.Block;
        }

        public void ClearSome()
        {
            if (inner.FindAll(cell => Cells[cell] == (char)TileType.Block) is [_, ..] blocks)
                Cells[random.OneOf(blocks)] = (char)TileType.Floor;
        }

        /// <summary>Fills the open water with blocks, so that the way is not the only thing built. The lure and room for wrong turns stay.</summary>
        public void Grow(Passage way)
        {
            var water = inner.Except(way.Swept).Except(way.Lure).Where(cell => Cells[cell] == (char)TileType.Floor).ToArray();
            random.Shuffle(water);
            bool IsSparse() => 100 * inner.Count(cell => Cells[cell] == (char)TileType.Block) < GrownInAHundred * inner.Count;
            foreach (var cell in water.TakeWhile(_ => IsSparse()))
            {
                Block(cell);
                if (Way() is not { } left || left.Narrowness > way.Narrowness)
                    Cells[cell] = (char)TileType.Floor;
            }
        }

        /// <returns>Null without a way.</returns>
        public Passage? Way()
        {
            var board = new ThroughMazeBoard(ToQuestion());
            if (Search.Explore(board, int.MaxValue) is not ({ } moves, var positions))
                return null;
            var single = new ThroughMazeBoard(ToQuestion(SingleCell, board.PlayerCells.Last()));
            var narrowness = Math.Max(0, (int)(PositionsPerMove * moves.Count) - positions);
            return new(moves.Count, Sweep(board, moves), Sweep(single, single.Solve()!), narrowness, halls.FindAll(IsOpen));
        }

        public JsonMap ToQuestion() => ToQuestion(type, anchor);

        private static List<int> Sweep(ThroughMazeBoard board, IReadOnlyList<Direction> moves)
        {
            var swept = new List<int>();
            foreach (var move in moves)
            {
                board.Apply(move);
                swept.AddRange(board.PlayerCells);
            }
            return swept;
        }

        private bool IsOpen(int[] cells) => Array.TrueForAll(cells, cell => Cells[cell] == (char)TileType.Floor);

        private JsonMap ToQuestion(int playerType, int start)
        {
            var cells = Cells.ToArray();
            cells[start] = (char)(cells[start] == (char)TileType.Block ? TileType.Block_Start : TileType.Floor_Start);
            return new JsonMap
            {
                ["playertype"] = (long)playerType,
                ["maze"] = cells.Chunk(grid.Columns).Select(row => new string(row)).ToList<object?>(),
            };
        }

        private IEnumerable<int> Opening(int width, int height)
        {
            var side = random.OneOf([Direction.Right, Direction.Right, Direction.Up, Direction.Down]);
            return side == Direction.Right
                ? Enumerable
                    .Range(random.Next(1, grid.Rows - height), height)
                    .Select(row => grid.At(grid.Columns - 1, row)!.Value)
                : Enumerable
                    .Range(grid.Columns - 1 - width - random.Next(2), width)
                    .Select(column => grid.At(column, side == Direction.Up ? 0 : grid.Rows - 1)!.Value);
        }
    }
}
