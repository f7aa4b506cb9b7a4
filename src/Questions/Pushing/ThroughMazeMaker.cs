using Brelvox.Engine.Storage;
using Core;
using Games.Kit;
using Games.ThroughMaze;

namespace Brelvox.Questions.Pushing;

/// <summary>The size includes the border; the piece is one of the types from <see cref="FirstType"/> to <see cref="LastType"/>.</summary>
public sealed record ThroughMazeRecipe(int Columns, int Rows, int FirstType, int LastType);

/// <summary>Drops blocks into the piece's shortest way, again and again, and takes others away, until that way is long enough.</summary>
public sealed class ThroughMazeMaker() : BoardMaker<ThroughMazeRecipe>(new ThroughMazeRules())
{
    private const int MostChanges = 250,
        BlocksInAHundred = 6;

    public override int ThinkingSeconds => 9;

    protected override int MostTries => 400;

    protected override IReadOnlyList<Stretch<ThroughMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 3, new(6, 5, 1, 3)) { FirstMove = "Right" },
        new(2, 9, 5, 8, new(7, 6, 0, 3)),
        new(10, 19, 8, 12, new(9, 7, 1, 4)),
        new(20, 39, 12, 18, new(11, 9, 2, 7)),
        new(40, 59, 17, 24, new(13, 10, 5, 13)),
        new(60, 79, 24, 32, new(15, 12, 9, 19)),
        new(80, 100, 32, 48, new(18, 14, 10, 19)),
    ];

    protected override JsonMap? Draw(ThroughMazeRecipe recipe, Random random)
    {
        var stretch = Stretches.First(stretch => stretch.Recipe == recipe);
        var aim = random.Next(stretch.FewestMoves, stretch.MostMoves + 1);
        var reef = new Reef(recipe, random);
        if (reef.Way() is not { } way)
            return null;
        for (var change = 0; change < MostChanges && way.Moves < aim; change++)
        {
            var before = reef.Cells.ToArray();
            reef.Block(way.Swept[random.Next(way.Swept.Count)]);
            if (change % 2 == 1)
                reef.ClearSome();
            if (reef.Way() is { } longer && longer.Moves >= way.Moves)
                way = longer;
            else
                before.CopyTo(reef.Cells, 0);
        }
        reef.Grow(way.Swept);
        return reef.ToQuestion();
    }

    /// <summary>A maze in the making, with the piece at the left and the opening far from it.</summary>
    private sealed class Reef
    {
        private readonly Random random;
        private readonly CellGrid grid;
        private readonly int type,
            anchor;

        /// <summary>The cells that may change: not the border, nor those under the piece at its start.</summary>
        private readonly List<int> inner;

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
                Cells[blocks[random.Next(blocks.Count)]] = (char)TileType.Floor;
        }

        /// <summary>Lets lone blocks grow into clumps, beside the way.</summary>
        public void Grow(List<int> way)
        {
            bool IsInnerBlock(int cell) => Cells[cell] == (char)TileType.Block && inner.Contains(cell);
            var shore = inner
                .Except(way)
                .Where(cell => Ways.All.Any(side => IsInnerBlock(grid.Next(cell, side)!.Value)))
                .ToList();
            foreach (var cell in shore.Where(_ => random.Next(2) == 0))
                Block(cell);
        }

        /// <returns>The length of the shortest way and the cells that it passes; null without a way.</returns>
        public (int Moves, List<int> Swept)? Way()
        {
            var board = new ThroughMazeBoard(ToQuestion());
            if (board.Solve() is not { } moves)
                return null;
            var swept = new List<int>();
            foreach (var move in moves)
            {
                board.Apply(move);
                swept.AddRange(board.PlayerCells);
            }
            return (moves.Count, swept);
        }

        public JsonMap ToQuestion()
        {
            var cells = Cells.ToArray();
            cells[anchor] = (char)(cells[anchor] == (char)TileType.Block ? TileType.Block_Start : TileType.Floor_Start);
            return new JsonMap
            {
                ["playertype"] = (long)type,
                ["maze"] = cells.Chunk(grid.Columns).Select(row => new string(row)).ToList<object?>(),
            };
        }

        private IEnumerable<int> Opening(int width, int height)
        {
            var side = random.GetItems([Direction.Right, Direction.Right, Direction.Up, Direction.Down], 1)[0];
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
