/*
 * Dresses the counting game's scene and draws a finished five-tile road on its card, using the
 * same tiles as the game itself.
 */
using Games.Kit.Paths;

namespace Games.KazuKazoeMichi;

public sealed class KazuKazoeMichiTemplate()
    : DrawingGameTemplate<KazuKazoeMichiController>(panel: "panel_green", cardPanel: "panel_cream")
{
    public override string Qtype => "kazukazoemichi";

    /// <summary>The card shows a short road that takes a bend to reach its house at the right count.</summary>
    protected override void Furnish(KazuKazoeMichiController game, Node card)
    {
        SetScene(game, "autumn", "#e0823f", "doe");
        int[] road = [0, 3, 4, 1, 2];
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = PathExample.Create(card, cells, road, KazuKazoeMichiController.RoadWidth, KazuKazoeMichiTile.Road);
        var tiles = cells
            .Grid.Cells.Select(tile => KazuKazoeMichiTile.Create(example, cells.At(tile), cells.Grid.IsEven(tile)))
            .ToList();
        // The presets come first because UpdateTileDesign picks another text colour for a passed
        // preset than for a passed free tile.
        tiles[road[0]].InitializePreset(1, roof: null);
        tiles[road[^1]].InitializePreset(road.Length, KazuKazoeMichiController.LevelColours[0]);
        foreach (var (place, tile) in road.Index())
        {
            tiles[tile].SetSelectedNumber(place + 1, Direction.Left);
            // Passing 5 each time makes tile 2, which shows 5, the enlarged head; numbers 1 to 4
            // are painted as passed.
            tiles[tile].UpdateTileDesign(road.Length);
        }
    }
}
