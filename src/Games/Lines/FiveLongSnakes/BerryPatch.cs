/*
 * Builds the whole picture of a snake board in one pass, from the ground up to the snakes. Create
 * reads the board once, cell by cell, and records each snake's controller in Snakes, so that
 * callers can reach it by its tile. ShowExample uses the same path on a small fixed board for the
 * card.
 */
using Games.Kit.Dots;

namespace Games.FiveLongSnakes;

/// <summary>The picture of a board: grass with a berry on each free cell, rocks, and the snakes.</summary>
public sealed class BerryPatch : Component
{
    private const int Tufts = 3;
    private const float BerrySize = 88,
        RockSize = 184;

    private static readonly Colour Light = Colour.Hex("#c9f09a"),
        Dark = Colour.Hex("#b3e582"),
        Soil = Colour.Hex("#6aa84a");

    public Dictionary<FiveLongSnakesSnakeTile, FiveLongSnakesBodyController> Snakes { get; } = [];

    public static BerryPatch Create(Node parent, FiveLongSnakesBoard board)
    {
        var patch = new Node("patch", parent).Add<BerryPatch>();
        var cells = new CellField(board.Grid);
        var ground = new Node("ground", patch.Node);
        ground.Add<DrawOrder>().Order = InkLine.Ground;
        void Plant(string art, float size, int cell) =>
            Make.Picture(ground, GameArt.Get(patch, art), art, new Vector2(size), cells.At(cell));

        MazePictures.Slab(ground, cells.Size, cells.Cell, Soil);
        foreach (var cell in board.Grid.Cells)
        {
            MazePictures.Tile(ground, cells, cell, board.Grid.IsEven(cell) ? Light : Dark);
            // Picks one of grass_1 to grass_3 for each cell, so rocks and berries have grass
            // beneath them.
            Plant($"grass_{Chance.Below(Tufts) + 1}", cells.Cell, cell);
            // A cell that is neither rock nor free gets no berry.
            if (board.IsRock(cell))
                Plant("rock", RockSize, cell);
            else if (board.IsFree(cell))
                Plant("berry", BerrySize, cell);
        }
        // Snakes hang from the patch and not from the ground node, which has a drawing order of
        // its own.
        foreach (var snake in board.listSnakes)
            patch.Snakes[snake] = FiveLongSnakesBodyController.Create(patch.Node, cells, snake);
        return patch;
    }

    /// <summary>A full-grown snake whose cells are counted.</summary>
    public static void ShowExample(Node card)
    {
        var board = new FiveLongSnakesBoard(["2,0,0", "r,0,0"]);
        var cells = new CellField(board.Grid);
        var example = ExampleCard.Frame(card, cells.Size);
        var snake = board.listSnakes[0];
        // The path runs 1, 4, 5, 2 around the three-wide board and leaves out cell 3, the rock. It
        // is laid before Create, which asks just once which cells are free.
        foreach (var cell in (int[])[1, 4, 5, 2])
            snake.InsertSnakeBody(cell);
        Create(example, board).Snakes[snake].ReOrderBody(isSelected: false);
        foreach (var (place, cell) in snake.Cells.Index())
        {
            // Numbers follow the order of snake.Cells, from 1; the offset moves each badge to the
            // upper left of its cell, off the middle of the body.
            var badge = Make.Picture(example, "panels/round_white", new Vector2(84), cells.At(cell) + new Vector2(-56, 56));
            Make.Text(badge.Node, $"{place + 1}", 52, badge.Node.Size, new Vector2(0, 5), Make.Ink);
        }
    }
}
