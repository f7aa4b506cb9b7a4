/*
 * Gives the ice maze its lake: a raised bank around the ice and a block on each blocked cell. The
 * base class does the sliding, while this class supplies the board, the colours and the walls.
 */
using Games.IceFloor;

namespace Games.IceFloor2nd;

/// <summary>Under the northern lights a snowman sledges across a lake, from rock to rock, after his hat.</summary>
[Game("icefloor2nd")]
public sealed class IceFloor2ndController : IceGame<IceFloor2ndBoard>
{
    private const float BankWidth = 46;

    private static readonly ColourBands<string> Bands = new(
        (1, "#8fe2ee"),
        (20, "#9ad6ff"),
        (40, "#86e3cf"),
        (60, "#f3c4ee"),
        (80, "#6fcdf2")
    );

    /// <summary>
    /// The rules hold the question with sortingnum 1 to this direction, so the finger shows a right
    /// first move.
    /// </summary>
    protected override Direction? Finger => IceFloor2ndRules.FirstSlide;

    protected override Colour Frame { get; } = Colour.Hex("#8fa4f0");

    protected override Colour IceColour => Colour.Hex(Bands[question.sortingnum]);

    protected override IceFloor2ndBoard Read(JsonMap question) => new(question);

    protected override void BuildWalls()
    {
        // The darker bank lies 33 lower than the light one and shows as its side.
        AddBank(-34, Colour.Hex("#8fa4e0"));
        AddBank(-1, Colour.Hex("#f4f8ff"));
        // Shore cells get neither tile nor block, so the bank shows there.
        foreach (var cell in Board.Grid.Cells.Where(Board.IsBlock))
            Stand("block", Ice.At(cell), new Vector2(290, 320));
    }

    /// <summary>
    /// Reaches 46 beyond the field on each side.
    /// </summary>
    private void AddBank(float height, Colour colour) =>
        Make.Box(Ice.AddLevel(height), "bank", Ice.Field.Size + new Vector2(2 * BankWidth))
            .Add(new RoundBox { Colour = colour, Radius = 2 * BankWidth });
}
