/*
 * Lets the child drag out rectangles and keeps the board and its pictures in step. A press creates
 * the selection, entering cells resizes it and the release runs FinishSelecting, which lays it,
 * erases with it or shows it as rejected. While selection is set, no other rectangle can be
 * started. coverRects and the board's plots share colour numbers as keys, so both must change
 * together, as they do in Lay and EraseRectangle.
 */
using Games.Painting;

namespace Games.SquarePuzzle;

/// <summary>Dividing a field into beds, each as large as its one number says. There is no wrong answer.</summary>
[Game("squarepuzzle")]
public class SquarePuzzleController : PaintingGame
{
    private const float showGrayTime = 0.35f;

    private static readonly Colour Fence = Colour.Hex("#c98a4b"),
        FenceEdge = Colour.Hex("#7a4a1e");

    private readonly Dictionary<int, PlotCover> coverRects = [];
    private readonly Dictionary<int, PlotNumber> numbers = [];
    private Node covers = null!;

    /// <summary>The rectangle that is being drawn, or is still shown as rejected.</summary>
    private PlotCover? selection;
    /// <summary>
    /// Chosen at the press and still free at the release, as nothing is laid in between.
    /// </summary>
    private int curC;
    private bool isDragging;

    /// <summary>A rectangle only grows while it is drawn. Without this, it spans from its lower left corner to the finger.</summary>
    public bool newSystem { get; set; } = true;

    public SquarePuzzleBoard Board { get; private set; } = null!;

    public override bool IsReady => base.IsReady && selection is null;

    public override void Furnish() => Furnish("panel_green", hidesNumber: false);

    /// <summary>
    /// Distinct leaves one point for a rectangle of a single cell, such as "2,1-2,1".
    /// </summary>
    public override IEnumerable<Gesture> Show(string move) => [Stroke([.. Plot.ParseCorners(move).Distinct()])];

    /// <summary>What stands on each cell of a rectangle of this colour.</summary>
    public virtual Picture Crop(int look) => Art($"crop_{look}");

    /// <param name="hidesNumber">The example has a "?".</param>
    protected void Furnish(string panel, bool hidesNumber)
    {
        var card = FurnishWithCard(panel, "panel_cream");
        Screen.AddScenery(Folder);
        PlotExample.Show(card, Crop, hidesNumber);
    }

    protected override CellGrid Read(JsonMap question)
    {
        selection = null;
        isDragging = false;
        Board = new SquarePuzzleBoard(question);
        return Board.Grid;
    }

    protected override void Build(Node field)
    {
        // Entries of an earlier question would otherwise be recoloured and cheered along with the
        // new ones.
        coverRects.Clear();
        numbers.Clear();
        BuildGround(field);
        // Added between the ground and the numbers, so that beds made later keep that place in the
        // order of nodes.
        covers = new Node("covers", field);
        foreach (var cell in Board.Grid.Cells.Where(Board.HasNumber))
            numbers[cell] = PlotNumber.Create(field, Cells.At(cell), Board.NumberOf(cell), Board.IsHidden(cell));
    }

    protected virtual void BuildGround(Node field) => AddCells(field, "soil", Fence, FenceEdge);

    /// <param name="ground">The game has two pictures of it, which alternate.</param>
    protected void AddCells(Node field, string ground, Colour border, Colour edge)
    {
        CellPlate.Add(field, Cells, Board.ExistPanel, 38, border, edge);
        foreach (var cell in Board.Grid.Cells.Where(Board.ExistPanel))
        {
            var picture = Art($"{ground}_{(Board.Grid.IsEven(cell) ? 0 : 1)}");
            Make.Picture(field, picture, "panel", new Vector2(Cells.Cell), Cells.At(cell));
        }
    }

    protected override void OnPress(int cell)
    {
        if (selection is not null || !Board.ExistPanel(cell))
            return;
        isDragging = true;
        curC = Board.GetNextColor();
        selection = PlotCover.Create(covers, Cells, Plot.Of(Board.Grid, cell), curC);
        Play("piece");
        ChangeTextColor();
    }

    /// <summary>The rectangle never reaches over a missing cell.</summary>
    protected override void OnEnter(int cell)
    {
        if (!isDragging)
            return;
        var (before, entered) = (selection!.Plot, Plot.Of(Board.Grid, cell));
        // With 1,1-3,3 drawn and cell 2,2 entered, the new system keeps 1,1-3,3; the other starts
        // from the lower left 1,3 and shrinks to 1,2-2,3.
        var spanned = (newSystem ? before : before.LowerLeft).With(entered);
        if (spanned == before || !Board.CheckAllActive(spanned))
            return;
        selection.SetCoverRectangle(spanned);
        // Quiet when the finger only goes back over cells that were covered before.
        if (!before.Overlaps(entered))
            Play("piece");
        ChangeTextColor();
    }

    protected override void OnRelease()
    {
        if (!isDragging)
            return;
        // The rectangle stops following the finger at once, while selection still blocks a new
        // press.
        isDragging = false;
        Run(() => FinishSelecting(selection!));
    }

    private async Task FinishSelecting(PlotCover drawn)
    {
        if (Board.CheckCorrectRect(drawn.Plot))
            Lay(drawn);
        else
        {
            // A tap that makes no valid bed takes away the one lying there; on a 1 or a "?" the
            // single cell is valid and is laid instead.
            if (drawn.Plot.Area == 1)
                EraseRectangle(drawn.Plot);
            else
                await showGrayRectangle(drawn);
            drawn.Node.Destroy();
        }
        // Cleared before the colours are set, so that a rejected rectangle no longer counts as
        // covering its numbers.
        selection = null;
        ChangeTextColor();
        if (Board.CheckFinished())
            Win(Correct);
    }

    private void Lay(PlotCover drawn)
    {
        // Must come before the board's Lay, whose plots may not overlap if the count of areas is
        // to tell when the field is full.
        EraseRectangle(drawn.Plot);
        Board.Lay(drawn.Plot, curC);
        coverRects[curC] = drawn;
        drawn.Plant(Crop, Board.HasNumber);
        drawn.Sprout();
    }

    /// <summary>Every rectangle that reaches under this one goes, whole.</summary>
    private void EraseRectangle(Plot plot)
    {
        foreach (var color in Board.ColorsUnder(plot))
        {
            Board.ClearColor(color);
            coverRects[color].Node.Destroy();
            coverRects.Remove(color);
        }
    }

    private async Task showGrayRectangle(PlotCover drawn)
    {
        drawn.Reject();
        Buddy.Startle();
        await Wait.Seconds(showGrayTime);
    }

    private void ChangeTextColor()
    {
        foreach (var (cell, number) in numbers)
        {
            var place = Plot.Of(Board.Grid, cell);
            // Covered means under the drawn rectangle or under a laid one; without a selection the
            // first test is null and fails.
            number.ChangeTextColor(selection?.Plot.Overlaps(place) == true || Board.ColorsUnder(place).Count > 0);
        }
    }

    private Task Correct()
    {
        // The field is full now, so a revealed number takes the covered colours.
        foreach (var number in numbers.Values)
            number.ChangeQuestionToNumber();
        foreach (var cover in coverRects.Values)
            cover.Cheer();
        return Task.CompletedTask;
    }
}
