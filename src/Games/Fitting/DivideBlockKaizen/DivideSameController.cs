/*
 * Runs a colouring puzzle in which a figure is divided into pieces of one shape. Read makes the
 * board and the model shape, then Build lays one block per cell of the figure and decides whether
 * the model is visible. Paint stores a colour, refreshes the blocks around it and asks the board
 * for a verdict; a win sends the pieces apart. The model stays hidden behind a question until a
 * hint, unless the question shows it from the start.
 */
using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.DivideBlockKaizen;

/// <summary>Icing a big biscuit so that it breaks into pieces of one shape. There is no wrong answer.</summary>
[Game("divideblockkaizen")]
public sealed class DivideSameController : DividingGame
{
    private const float PartingSeconds = 0.35f;

    /// <summary>The share of its distance from the middle by which a piece moves out.</summary>
    private const float Parting = 0.08f;

    private const float LargestHintCell = 90,
        CountHeight = 110;

    private static readonly Colour Tray = Colour.Hex("#56689c"),
        TrayEdge = Colour.Hex("#24407a");

    /// <summary>
    /// Keyed by the cell's index in the grid; cells outside the figure have no entry, so filter
    /// with IsBlock before looking one up.
    /// </summary>
    private readonly Dictionary<int, DivideSameBlock> listOfBlock = [];
    private Node? hintBlockGroup;
    /// <summary>
    /// Name of the question whose hint was taken, kept across loads so that the same question opens
    /// with its shape visible. Loading a question of another name clears it.
    /// </summary>
    private string? hintQuestion;

    public Node hintFrame { get; private set; } = null!;
    public Label hintCountText { get; private set; } = null!;
    public Node qText { get; private set; } = null!;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_cream", "panel_white", isModel: true);
        Screen.Tint(Colour.Hex("#ffd9df"));
        Screen.AddScenery(Folder);
        var room = card.Size - new Vector2(90, 90 + CountHeight);
        var above = new Vector2(0, CountHeight / 2);
        hintFrame = Make.Box(card, "hint frame", room, above);
        qText = Make.Box(card, "question", room, above);
        Make.Picture(qText, Art("mystery"), "mystery", new Vector2(210), new Vector2(0, 34));
        var words = LocalText.Get("コンテンツ/divideblockkaizen/どんなかたち");
        Make.Text(qText, words, 40, room with { Y = 60 }, new Vector2(0, -110), Make.Ink);
        hintCountText = Make.Text(card, "", 88, room with { Y = 130 }, new Vector2(0, -room.Y / 2 - 5), Make.Ink);
    }

    public override void LoadQuestion(JsonMap question)
    {
        // Build reads useHint and hintQuestion, so both are settled before the base class loads
        // the question.
        useHint = !question.Flag("show_correct");
        if (hintQuestion == question.Text("name"))
            usedHint = true;
        else
            hintQuestion = null;
        base.LoadQuestion(question);
    }

    public override void Hint()
    {
        base.Hint();
        hintQuestion = nextQuestion.Text("name");
        ShowShape(true);
        hintFrame.PunchScale(0.2f, 0.35f, 2);
    }

    protected override CellGrid Read(JsonMap question)
    {
        Board = new DivideSameBoard(DivideSameBoard.ReadDivision(question));
        BuildShape(DivideSameBoard.ReadShape(question));
        return Board.Division.Grid;
    }

    protected override void Build(Node field)
    {
        CellPlate.Add(field, Cells, Board.Division.IsBlock, 40, Tray, TrayEdge);
        listOfBlock.Clear();
        foreach (var cell in Cells.Grid.Cells.Where(Board.Division.IsBlock))
            listOfBlock[cell] = DivideSameBlock.Create(field, Cells.At(cell));
        hintCountText.Text = $"× {Board.Division.Pieces.Count}";
        ShowShape(!useHint || hintQuestion is not null);
    }

    protected override void Paint(int cell, int? color)
    {
        Board[cell] = color;
        // Neighbours are redrawn too, because their joints depend on whether this cell now has
        // their colour. Two bare cells also compare equal, but Show draws no joints without a
        // colour.
        foreach (var near in Cells.Grid.Neighbours(cell).Append(cell).Where(Board.Division.IsBlock))
            listOfBlock[near].Show(Board[near], way => Cells.Grid.Next(near, way) is { } next && Board[next] == Board[near]);
        if (Board.CheckAnswer())
            Win(BreakApart);
    }

    private Task BreakApart()
    {
        foreach (var piece in Board.Division.Pieces)
        {
            var cells = Board.Division.CellsOf(piece).ToList();
            var middle = MiddleOf(piece);
            // Each piece moves by 8% of its own middle, so outer pieces go farther: one centred at
            // (200, -100) shifts by (16, -8).
            foreach (var cell in cells)
                listOfBlock[cell].Node.MoveBy(middle * Parting, PartingSeconds).Ease(Ease.OutBack);
            listOfBlock[HeartOf(piece)].Smile();
        }
        return Task.CompletedTask;
    }

    private void BuildShape(Polyomino shape)
    {
        // The frame outlives a question, so the previous shape must go before the new one is
        // added.
        hintFrame.DestroyChildren();
        var cells = new CellField(shape.Box);
        var room = hintFrame.Size / cells.Size;
        hintBlockGroup = new Node("shape", hintFrame)
        {
            Zoom = MathF.Min(LargestHintCell / cells.Cell, MathF.Min(room.X, room.Y)),
        };
        foreach (var square in shape.Squares)
            DivideSameBlock.Create(hintBlockGroup, cells.At(square.X, square.Y));
    }

    private void ShowShape(bool isShown)
    {
        // Shape and question take the same place on the card, so exactly one of them is switched
        // on.
        hintBlockGroup?.SetActive(isShown);
        qText.SetActive(!isShown);
    }
}
