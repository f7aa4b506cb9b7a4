namespace Games.SquarePuzzle;

/// <summary>A small field that is done: the rule for those who cannot read yet.</summary>
public static class PlotExample
{
    private const float CardMargin = 70;

    /// <param name="hidesNumber">The smaller bed shows a "?".</param>
    public static void Show(Node card, Func<int, Picture> crop, bool hidesNumber)
    {
        var cells = new CellField(3, 2, CellField.UsualCell);
        var room = (card.Size - new Vector2(CardMargin)) / cells.Size;
        var example = new Node("example", card) { Zoom = MathF.Min(room.X, room.Y), Y = 6 };
        AddBed(new Plot(0, 0, 1, 1), color: 1, numberCell: 0, isHidden: false);
        AddBed(new Plot(2, 0, 2, 1), color: 2, numberCell: 5, hidesNumber);

        void AddBed(Plot plot, int color, int numberCell, bool isHidden)
        {
            PlotCover.Create(example, cells, plot, color).Plant(crop, cell => cell == numberCell);
            PlotNumber.Create(example, cells.At(numberCell), plot.Area, isHidden).ChangeTextColor(isCovered: true);
        }
    }
}
