/*
 * Draws the example card for the mitten game by filling a canvas with a fixed board of 3 by 2 dots
 * and switching on the lines of two ready strokes.
 */
using Games.Kit.Dots;
using Games.Kit.Paths;

namespace Games.ConnectMark;

public sealed class ConnectMarkTemplate()
    : DrawingGameTemplate<ConnectMarkController>(panel: "panel_white", cardPanel: "panel_blue")
{
    public override string Qtype => "connectmark";

    public override int PreviewNumber => 12;

    /// <summary>The card shows two pairs whose threads keep apart.</summary>
    protected override void Furnish(ConnectMarkController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        var cells = new CellField(3, 2, ConnectMarkCanvasController.NodeInterval);
        var map = DotMap.Grid(cells.Columns, cells.Rows, cells.Cell);
        var example = ExampleCard.Frame(card, cells.Size).Add<ConnectMarkCanvasController>();
        // Init comes before the strokes because it makes the threads that SetActive looks up. Mark
        // 1 stands at 0,0 and 1,1 and mark 2 at 1,0 and 2,1, which are the ends of the strokes
        // below.
        example.Init(new ConnectMarkQuestion(CellCodes.ByCharacters(["120", "012"])), map);
        foreach (var stroke in Array.ConvertAll(["0,0>0,1>1,1", "1,0>2,0>2,1"], Stroke.Parse))
        foreach (var (from, to) in stroke.Zip(stroke.Skip(1)))
            example.SetActive(new DotLine(from, to), true);
    }
}
