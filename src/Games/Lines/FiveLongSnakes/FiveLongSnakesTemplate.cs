/*
 * Builds the template's example card from a tiny board of its own. The snake is grown through the
 * same rules as in play, drawn once, and then each of its cells gets a badge with its place, from
 * 1 at the egg to 5 at the head.
 */
using Games.Kit.Paths;

namespace Games.FiveLongSnakes;

public sealed class FiveLongSnakesTemplate()
    : DrawingGameTemplate<FiveLongSnakesController>(panel: "panel_green", cardPanel: "panel_green")
{
    public override string Qtype => "fivelongsnakes";

    public override int PreviewNumber => 12;

    /// <summary>The card shows a full-grown snake whose cells are counted.</summary>
    protected override void Furnish(FiveLongSnakesController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        // Two rows of three cells, numbered 0 to 5: the egg is on 0 and the rock on 3.
        var board = new FiveLongSnakesBoard(["2,0,0", "r,0,0"]);
        var cells = new CellField(board.Grid);
        var example = ExampleCard.Frame(card, cells.Size);
        var snake = board.listSnakes[0];
        // Each cell must lie beside the one before: 0, 1, 4, 5, 2. InsertSnakeBody refuses a wrong
        // step without an exception, which would leave the snake short.
        foreach (var cell in (int[])[1, 4, 5, 2])
            snake.InsertSnakeBody(cell);
        BerryPatch.Create(example, board).Snakes[snake].ReOrderBody(isSelected: false);
        foreach (var (place, cell) in snake.Cells.Index())
        {
            var badge = Make.Picture(example, "panels/round_white", new Vector2(84), cells.At(cell) + new Vector2(-56, 56));
            Make.Text(badge.Node, $"{place + 1}", 52, badge.Node.Size, new Vector2(0, 5), Make.Ink);
        }
    }
}
