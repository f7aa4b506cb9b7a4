/*
 * Runs a game in which one unbroken stroke must pass over the cells. Build makes a button for each
 * active cell and ties the pen to the board; OnSelected and OnBacked then keep the buttons in step
 * with the path. Lifting the pen early clears everything, while Celebrate lights the cells of a
 * finished wire. The buttons are keyed by cell number, so Build must fill them before any of these
 * run.
 */
using Games.Kit.Paths;

namespace Games.OneStroke;

/// <summary>Stringing fairy lights in one stroke: a wire that is let go too early is gone.</summary>
[Game("onestroke", Preview = 4)]
public sealed class OneStrokeController : PathGame<OneStrokeBoard>
{
    private readonly Dictionary<int, OneStrokeButton> buttons = [];

    protected override string Rider => "robin";

    protected override float LineWidth => 36;

    protected override Colour LineColour => Colour.Hex("#ffb02e");

    /// <summary>The card shows a small string that shines.</summary>
    public override void Furnish()
    {
        var card = FurnishWithCard("panel_night", "panel_night");
        Screen.AddLandscape(Colour.Hex("#a9c8f5"), Art("winter"));
        var cells = new CellField(3, 2, CellField.UsualCell);
        // On three columns this runs along the first row and back along the second, so each step
        // joins neighbours.
        var example = ShowExample(card, cells, [0, 1, 2, 5, 4, 3]);
        foreach (var cell in cells.Grid.Cells)
            OneStrokeButton.Create(example, cells.At(cell), isStart: cell == 0, cell).Light();
    }

    public void OnReleaseAll()
    {
        if (Board.IsSolved)
            return;
        // The buttons are reset while the path still lists its cells; after the cut it could no
        // longer tell which to reset.
        OnBacked(Board.Path);
        Board.CutTo(0);
        Line.Show(Board.Path);
    }

    protected override OneStrokeBoard Read(JsonMap question) => new(question);

    protected override void Build(Node field, CellPen pen)
    {
        buttons.Clear();
        // Column plus twice the row gives neighbours different glass: a step right adds 1 and a
        // step down adds 2, which never meet modulo the five colours.
        foreach (var cell in Board.ActiveCells)
            buttons[cell] = OneStrokeButton.Create(
                field,
                Cells.At(cell),
                Board.IsStart(cell),
                Board.Grid.Column(cell) + 2 * Board.Grid.Row(cell)
            );
        pen.Entered += cell => Enter(cell);
        pen.Lifted += OnReleaseAll;
        PlayAssist.Finish();
        // The finger is shown only if a solution with at least two cells is found, and it points
        // out just the first step.
        if (isSortingNumOne && Board.Solve() is [var battery, var next, ..])
            PlayAssist.Move(Node, Place(battery), Place(next));

        Vector2 Place(int cell) => Node.ToLocal(field.ToCanvas(Cells.At(cell)));
    }

    protected override void OnSelected(int cell)
    {
        PlayAssist.Finish();
        buttons[cell].SetSelected(true);
        buttons[cell].Wiggle();
        // The first cell has no wire leading to it yet, so it stays silent.
        if (Board.Path.Count > 1)
            Play("render_line");
    }

    protected override void OnBacked(IReadOnlyList<int> released)
    {
        foreach (var cell in released)
            buttons[cell].SetSelected(false);
    }

    protected override void Celebrate(int cell, float delay)
    {
        buttons[cell].Light();
        buttons[cell].Hop(delay);
    }
}
