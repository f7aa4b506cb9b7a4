/*
 * Paints the ground beneath a question's roads. Lay first tiles the grid in two alternating
 * strengths of white, then sets rocking plants on cells that hold no shown point and lie clear of
 * the roads. It keeps no state, and the same question gives the same plants.
 */
using Games.Kit.Paths;

namespace Games.ShortCut;

/// <summary>What lies below the roads: mown squares to measure them by, and plants where no road comes near.</summary>
public static class Meadow
{
    /// <summary>In cells, from the nearest road.</summary>
    private const float PlantRoom = 0.48f;

    private static readonly string[] Plants = ["bush", "daisies", "tree", "mushrooms"];

    public static void Lay(Node ground, ShortCutQuestion question, Func<string, Picture> art)
    {
        var cells = new CellField(question.Grid);
        ground.Group().CatchesPointer = false;
        foreach (var cell in cells.Grid.Cells)
            MazePictures.Tile(ground, cells, cell, Colour.White.WithAlpha(cells.Grid.IsEven(cell) ? 0.2f : 0.08f));
        bool HasRoom(int cell) =>
            question.Roads.All(road =>
                Polyline.Distance(cells.At(cell), cells.At(road.From), cells.At(road.To)) > PlantRoom * cells.Cell
            );
        foreach (var (count, cell) in cells.Grid.Cells.Where(cell => !question.IsShown(cell) && HasRoom(cell)).Index())
        {
            // Index counts after the filter, so the kinds follow one another from plant to plant,
            // and the goal picks the first: goal 6 starts with entry 2, the tree.
            var name = Plants[(count + question.Goal) % Plants.Length];
            var plant = Make.Picture(ground, art(name), name, new Vector2(cells.Cell * 0.66f), cells.At(cell)).Node;
            plant.Rock(2, 1.6f + count % 3 * 0.3f);
        }
    }
}
