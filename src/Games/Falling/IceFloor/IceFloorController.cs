/*
 * Dresses the shared ice game as a rink: it reads the comma-coded board, picks the ice colour by
 * question number and puts up the fences. The walls come from the board, which decides where a
 * slide stops, so what is drawn matches what blocks.
 */
namespace Games.IceFloor;

/// <summary>A walrus pup in a rubber ring slides through a rink of fences to its fish.</summary>
[Game("icefloor")]
public sealed class IceFloorController : IceGame<IceFloorBoard>
{
    private static readonly ColourBands<(string Ice, string Fence)> Bands = new(
        (1, ("#9fe0fa", "#ff8a80")),
        (20, ("#a3ecdf", "#ffa94d")),
        (40, ("#a9d2ff", "#ff8fc0")),
        (60, ("#c6c9ff", "#4fd0a0")),
        (80, ("#8fd8f0", "#b58cff"))
    );

    protected override Colour Frame { get; } = Colour.Hex("#bfe6ff");

    protected override Colour IceColour => Colour.Hex(Bands[question.sortingnum].Ice);

    protected override IceFloorBoard Read(JsonMap question) => new(question);

    protected override void BuildWalls()
    {
        // Walls names each wall once, although two cells may touch it, so no two fences stand in
        // the same place.
        foreach (var (cell, side) in Board.Walls)
        {
            var fence = Stand("fence", Ice.At(Ice.Field.Side(cell, side)), new Vector2(200, 260));
            fence.Colour = Colour.Hex(Bands[question.sortingnum].Fence);
            // One picture serves both ways a fence can run; walls to the left or right of a cell
            // show it mirrored.
            fence.Mirrored = !side.IsVertical();
        }
    }
}
