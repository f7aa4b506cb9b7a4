/*
 * Draws a small example card with a finished water path: source on the left of the upper row, two
 * corner pipes in the middle column, flower on the right of the lower row. It is made of pictures
 * and outlets already set as watered, with no board behind it.
 */
namespace Games.WaterPipeMaze;

/// <summary>Two pipes that lead the water to a flower.</summary>
public static class WaterPipeMazeExample
{
    private static readonly Colour Tile = Colour.Hex("#ffc94d"),
        Petals = Colour.Hex("#ff8fb8");

    public static void Show(GameScreen screen, Picture pipe)
    {
        var cells = new CellField(3, 2, CellField.UsualCell);
        var size = new Vector2(cells.Cell);
        var example = ExampleCard.Create(screen, "panel_green", cells.Size);
        // Unturned, the corner opens up and right, towards the flower. Turned by 180 degrees it
        // opens down and left, towards the source.
        foreach (var (row, angle) in new[] { (0, 180), (1, 0) })
        {
            var tile = Make.Box(example, "tile", size, cells.At(1, row));
            CellBlob.Create(tile, [(0, 0)], cells.Cell, Tile);
            Make.Picture(tile, pipe, "pipe", size).Node.Angle = angle;
        }
        AddOutlet(cells.At(0, 0), Direction.Right, null);
        AddOutlet(cells.At(2, 1), Direction.Left, Petals);

        void AddOutlet(Vector2 at, Direction inwards, Colour? petals) =>
            Make.Box(example, "outlet", size, at)
                .Add(
                    new WaterPipeMazeOutlet
                    {
                        Inwards = inwards,
                        Petals = petals,
                        IsWatered = true,
                    }
                );
    }
}
