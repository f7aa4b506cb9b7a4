/*
 * Lets the child drag O and X from two piles onto the holes, from hole to hole, or back to the
 * tray. Build lays out one panel for each cell, in the order of the cells, so that a cell's number
 * is also its index in Panels. Drop turns what was let go into a MarkMove and hands it to Move.
 * The board holds the truth and the panels only show it: Animate repaints them from it, and Bump
 * paints a mistake over them for a moment before ShowBoard puts them right.
 */
using Games.Archery;
using Games.Kit.Dragging;

namespace Games.FourIsInvalid;

/// <summary>The child fills a box with rings and crosses. A drop that makes four in a line is shown and undone; there is no wrong answer.</summary>
[Game("fourisinvalid")]
public sealed class FourIsInvalidController : TableGame<FourIsInvalidBoard, MarkMove>
{
    private const float MistakeSeconds = 0.8f,
        RuleHeight = 190;

    private Node boardRect = null!;

    public List<FourIsInvalidPanelElement> Panels { get; private set; } = [];

    /// <summary>The tray's O and X.</summary>
    public List<FourIsInvalidPanelElement> DragPieces { get; private set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        Furnish(Colour.Hex("#bdeedd"), frame: "box", tray: "counter", RuleHeight);
        Make.Picture(Table.Buttons, Art("rule"), "rule", Table.Buttons.Size);
    }

    protected override FourIsInvalidBoard Read(JsonMap question) => FourIsInvalidBoard.Read(question);

    protected override void Build()
    {
        // This must come first, since cells and piles alike hand boardRect to their draggables.
        boardRect = Table.AddBoard(new CellField(Board.Grid));
        Panels = [.. Board.Grid.Cells.Select(CreateCell)];
        SetDragPieces();
    }

    protected override void ShowBoard()
    {
        foreach (var (cell, panel) in Panels.Index())
            panel.Show(Board[cell]);
    }

    /// <summary>
    /// Covers a mark let go over its own cell, and one from a pile let go over the tray, where both
    /// ends are null.
    /// </summary>
    protected override bool Ignores(MarkMove move) => move.From == move.To;

    protected override Task Animate(FourIsInvalidBoard before, MarkMove move)
    {
        ShowBoard();
        if (move.To is { } cell)
            Panels[cell].Bounce();
        return Task.CompletedTask;
    }

    protected override async Task Bump(MarkMove move)
    {
        // The mistake is judged with the mark already lifted, so its old cell is shown empty
        // meanwhile.
        if (move.From is { } from)
            Panels[from].Show(Status.Hole);
        // The target is among these cells, so the refused mark is seen there although the board
        // does not hold it.
        foreach (var cell in Board.Mistakes(move))
        {
            Panels[cell].Show(move.Mark, isMistake: true);
            Panels[cell].Bounce();
        }
        await Wait.Seconds(MistakeSeconds);
        ShowBoard();
    }

    protected override Task Celebrate()
    {
        const float WaveSeconds = 0.05f;
        // The wave runs along the diagonals: column 2, row 3 bounces after 0.25 seconds.
        foreach (var (cell, panel) in Panels.Index())
            After((Board.Grid.Column(cell) + Board.Grid.Row(cell)) * WaveSeconds, panel.Bounce);
        Effects.Popper(Screen.Board);
        return Task.CompletedTask;
    }

    protected override IEnumerable<Gesture> Gestures(MarkMove move)
    {
        // Needs a target cell and one of the dropped marks, as the board's Moves gives them; the
        // piles hold no other status.
        var pile = DragPieces.First(piece => piece.PanelStatus == move.Mark);
        return [Gesture.Stroke(0.35f, pile.Node.CanvasCentre, Panels[move.To!.Value].Node.CanvasCentre)];
    }

    private void SetDragPieces()
    {
        var tray = Table.AddTray();
        tray.Add(new DropTarget { Dropped = thing => Drop(thing, null) });
        var above = new Vector2(0, tray.Size.Y / 4 - 10);
        DragPieces = [CreatePanel(tray, above, Status.DroppedMaru, null), CreatePanel(tray, -above, Status.DroppedBatsu, null)];
    }

    private FourIsInvalidPanelElement CreateCell(int cell)
    {
        var panel = CreatePanel(boardRect, new CellField(Board.Grid).At(cell), Board[cell], cell);
        // Marks set by the question and blank cells get no drop target. A hole stays a target once
        // filled, as a dropped mark can be replaced.
        if (Board[cell].TakesMark())
            panel.Node.Add(
                new DropTarget { Dropped = thing => Drop(thing, cell), Hovered = thing => panel.ShowHover(HoldsMark(thing)) }
            );
        return panel;
    }

    private FourIsInvalidPanelElement CreatePanel(Node parent, Vector2 at, Status status, int? cell)
    {
        var node = Make.Box(parent, $"{status}{cell}", new Vector2(CellField.UsualCell), at);
        var panel = node.Add(new FourIsInvalidPanelElement { PanelPosition = cell });
        // PanelPosition has to be set before this call, which picks the ground by it: null gives a
        // pile.
        panel.SetPanelValues(status, boardRect);
        if (panel.Drag is { } drag)
        {
            drag.IsFree = () => IsReady;
            drag.Lifted += () => PlayAudio(ArcheryArt.Lift);
        }
        return panel;
    }

    private static FourIsInvalidPanelElement SourceOf(Draggable thing) => thing.Home.Get<FourIsInvalidPanelElement>()!;

    private static bool HoldsMark(Draggable? thing) => thing is not null && SourceOf(thing).PanelStatus.IsDroppedPanel();

    private void Drop(Draggable thing, int? cell)
    {
        // Empty holes have a draggable too, so a carried thing may hold no mark.
        if (!HoldsMark(thing))
            return;
        var source = SourceOf(thing);
        // The picture goes home before the move, so that the repainting finds it in its own panel.
        source.ReturnAtOnce();
        if (cell is not null)
            PlayAudio(ArcheryArt.Drop);
        // A pile has no position, so From is null and the pile never runs out; from a cell, the
        // mark leaves that cell.
        Move(new MarkMove(source.PanelStatus, cell, source.PanelPosition));
    }
}
