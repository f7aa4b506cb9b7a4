/*
 * Connects the path rules of SuperOneStrokeBoard with one button per active cell. Build makes the
 * buttons and passes the cells the pen enters to Enter; OnSelected and OnBacked then bring
 * sockets, sounds and lights in line with the path. Which numbers shine or blink is derived afresh
 * from Board.NumberChecked in ChangeTargetOfAnimation, so it must run whenever a number joins or
 * leaves the path.
 */
using Games.Kit.Dots;
using Games.Kit.Paths;

namespace Games.SuperOneStroke;

/// <summary>Laying one wire from the battery through every socket. The number that must come next blinks; a refused step is passed over in silence.</summary>
[Game("superonestroke")]
public sealed class SuperOneStrokeController : PathGame<SuperOneStrokeBoard>
{
    public static readonly Colour Wire = Colour.Hex("#ffcf40");

    private static readonly ColourBands<MazeColours> Colours = new(
        (1, new("#ffe6bd", "#2fae7c", "#17705a")),
        (20, new("#ffdfd2", "#2aa3b8", "#176684")),
        (40, new("#fdf0b8", "#4a88e0", "#27509e")),
        (60, new("#d8f3df", "#8270dc", "#4b3a9e")),
        (80, new("#d9e6ff", "#b85c9e", "#6e2862"))
    );

    private readonly Dictionary<int, SuperOneStrokeButton> buttons = [];
    private Fill wall = null!;
    /// <summary>
    /// The one blinking number, or null when no number is left to reach.
    /// </summary>
    private Tween? numSequence;

    public IEnumerable<SuperOneStrokeButton> NumberBtns => buttons.Values.Where(button => button.Number is not null);

    protected override string Rider => "spark";

    protected override float LineWidth => 44;

    protected override Colour LineColour => Wire;

    /// <summary>The card shows a small circuit that works.</summary>
    public override void Furnish()
    {
        var card = FurnishWithCard("panel_cream", "panel_night");
        wall = SetScene("workshop", "#d98f4e", "lemur").AddGround();
        var cells = new CellField(3, 2, CellField.UsualCell);
        // The wire runs down, right, up, right and down through two rows of three cells. It meets
        // 1 in cell 4, 2 in cell 2 and 3 in cell 5, matching the numbers listed by cell below.
        var example = ShowExample(card, cells, [0, 3, 4, 1, 2, 5]);
        foreach (var (cell, number) in ((int?[])[null, null, 2, null, 1, 3]).Index())
            SuperOneStrokeButton.Create(example, cells.At(cell), isStart: cell == 0, number).SetLight(true);
    }

    protected override SuperOneStrokeBoard Read(JsonMap question) => new(question);

    protected override void Build(Node field, CellPen pen)
    {
        var cells = Board.ActiveCells.ToList();
        DrawCircuitBoard(field, cells);
        // Without this, buttons of an earlier board could stay under cells that the new one lacks,
        // and NumberBtns would still return them.
        buttons.Clear();
        foreach (var cell in cells)
        {
            buttons[cell] = SuperOneStrokeButton.Create(field, Cells.At(cell), Board.IsStart(cell), Board.Number(cell));
            if (Board.IsStart(cell))
                buttons[cell].Beckon();
        }
        // Needs the finished buttons. With no path yet NumberChecked is 0, so the lamp with 1
        // starts to blink.
        ChangeTargetOfAnimation();
        pen.Entered += cell => Enter(cell);
    }

    protected override void OnSelected(int cell)
    {
        // A count of one means that the path has just begun. It can begin only on the battery, so
        // this cell is the one to light.
        if (Board.Path.Count == 1)
        {
            foreach (var button in buttons.Values)
                button.StopBeckoning();
            buttons[cell].SetLight(true);
        }
        buttons[cell].SetSelected(true);
        Onlooker?.Calm();
        Play(Board.Number(cell) is null ? "piece" : "number");
        // A plain cell leaves NumberChecked as it was, so the blinking goes on undisturbed.
        if (Board.Number(cell) is not null)
            ChangeTargetOfAnimation();
    }

    protected override void OnBacked(IReadOnlyList<int> released)
    {
        foreach (var cell in released)
            buttons[cell].SetSelected(false);
        // Without a number among the released cells the next target is the same, and neither
        // lights nor onlooker react.
        if (released.All(cell => Board.Number(cell) is null))
            return;
        ChangeTargetOfAnimation();
        Onlooker?.Startle();
    }

    protected override void Celebrate(int cell, float delay)
    {
        // Plain bulbs stay dark while the wire is laid and light up only here.
        buttons[cell].SetLight(true);
        buttons[cell].Hop(delay);
    }

    private void DrawCircuitBoard(Node field, List<int> cells)
    {
        var colours = Colours[nextQuestion.Int("sortingnum")];
        wall.Colour = colours.Panel;
        var places = cells.ConvertAll(cell => (Board.Grid.Column(cell), Board.Grid.Row(cell)));
        var plate = CellBlob.Create(
            field,
            places,
            Cells.Cell,
            colours.Floor,
            colours.Wall,
            Colour.Lerp(colours.Floor, Colour.White, 0.4f)
        );
        // The blob's places are columns and rows counted from cell 0, so it is anchored there.
        plate.Anchored = Cells.At(0);
        plate.Add<DrawOrder>().Order = InkLine.Ground;
    }

    /// <summary>Numbers that have been passed shine, the next one blinks, the others are dark.</summary>
    private void ChangeTargetOfAnimation()
    {
        // Must come before the loop, or the old blink would switch its lamp again after the loop
        // has set it.
        numSequence?.Kill();
        foreach (var button in NumberBtns)
            button.SetLight(button.Number <= Board.NumberChecked);
        // With 2 as the last number passed, 1 and 2 shine, 3 blinks and 4 stays dark. After the
        // highest number nothing is found and the sequence becomes null.
        numSequence = NumberBtns.LastOrDefault(button => button.Number == Board.NumberChecked + 1)?.PlayNextNumberAnimation();
    }
}
