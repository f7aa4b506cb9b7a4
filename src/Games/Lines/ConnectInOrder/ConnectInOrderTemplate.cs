/*
 * Draws the example card for the bead game from a fixed level of 3 by 2 cells, extending the
 * chains by hand and letting the tray show them at rest.
 */
using Games.Kit.Paths;

namespace Games.ConnectInOrder;

public sealed class ConnectInOrderTemplate()
    : DrawingGameTemplate<ConnectInOrderController>(panel: "panel_cream", cardPanel: "panel_cream")
{
    public override string Qtype => "connectinorder";

    public override int PreviewNumber => 16;

    /// <summary>The card shows two chains, one of them over a plain bead.</summary>
    protected override void Furnish(ConnectInOrderController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        var level = new LevelData(new CellGrid(3, 2), [(0, 1), (LevelData.NoGroup, 0), (0, 2), (1, 1), (1, 2), (1, 3)]);
        var board = new ConnectInOrderBoard(level);
        var example = ExampleCard.Frame(card, new CellField(level.Grid).Size);
        example.Zoom *= 0.94f;
        var tray = new BeadTray(example, board);
        foreach (var chain in board.gameState)
        {
            // Cells count in reading order, so the heads 0 and 3 grow to 0, 1, 2 and 3, 4, 5. Tail
            // is read anew for the second insert.
            chain.InsertEnd(chain.Tail + 1);
            chain.InsertEnd(chain.Tail + 1);
            tray.Show(chain, isRaised: false);
        }
    }
}
