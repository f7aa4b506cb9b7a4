namespace Games.SquarePuzzle;

public sealed class SquarePuzzleTemplate()
    : DrawingGameTemplate<SquarePuzzleController>(panel: "panel_green", cardPanel: "panel_cream")
{
    private const float CardMargin = 70;

    public override string Qtype => "squarepuzzle";

    /// <summary>The card shows a small field that is done: the rule for those who cannot read yet.</summary>
    protected override void Furnish(SquarePuzzleController game, Node card)
    {
        game.Screen.AddScenery(Folder);
        var cells = new CellField(3, 2, CellField.UsualCell);
        var room = (card.Size - new Vector2(CardMargin)) / cells.Size;
        var example = new Node("example", card) { Zoom = MathF.Min(room.X, room.Y), Y = 6 };
        AddBed(new Plot(0, 0, 1, 1), color: 1, numberCell: 0);
        AddBed(new Plot(2, 0, 2, 1), color: 2, numberCell: 5);

        void AddBed(Plot plot, int color, int numberCell)
        {
            PlotCover.Create(example, cells, plot, color).Plant(name => GameArt.Get(game, name), cell => cell == numberCell);
            PlotNumber.Create(example, cells.At(numberCell), plot.Area, isHidden: false).ChangeTextColor(isCovered: true);
        }
    }
}
