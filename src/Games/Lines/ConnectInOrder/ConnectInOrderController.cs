/*
 * Runs a round in which a finger drags the tail of a chain from cell to cell. Build reads the
 * level, hooks up the pen's events and starts CallAnimation, which unlocks the pen once the beads
 * have appeared. OnTouched then puts the chain under the finger into dragged, Step changes its
 * length, and EndDrag lets it go. The board holds the chains and the tray draws them, so each
 * change to a chain is followed by a call to the tray.
 */
using Games.Kit.Dots;

namespace Games.ConnectInOrder;

/// <summary>Threading beads by their numbers. A chain grows and shrinks only at its tail, and the board is judged when the finger is lifted.</summary>
[Game("connectinorder", Preview = 16)]
public sealed class ConnectInOrderController : DotGame
{
    private const float Rim = 120,
        MostZoom = 1.3f,
        TapReach = 0.25f,
        AppearSeconds = 0.2f;

    private static readonly ColourBands<Colour> Cloth = new(
        (1, Colour.Hex("#ffd9b0")),
        (20, Colour.Hex("#a9e6de")),
        (40, Colour.Hex("#ffc6da")),
        (60, Colour.Hex("#b3d9ff")),
        (80, Colour.Hex("#d3c2ff"))
    );

    private BeadTray tray = null!;

    /// <summary>The chain that the finger came down on.</summary>
    private DoubleLinkedList? dragged;
    /// <summary>
    /// isPlayable keeps IsReady false until the beads have appeared; isPressed lasts from the first
    /// touch until EndDrag.
    /// </summary>
    private bool isPlayable,
        isPressed;
    private int currentBoardHeight,
        currentBoardWidth;

    public ConnectInOrderBoard currentBoard { get; private set; } = null!;

    public override bool IsReady => base.IsReady && isPlayable;

    public override void Furnish()
    {
        var card = FurnishWithCard("panel_cream", "panel_cream");
        Screen.AddScenery(Folder);
        BeadTray.ShowExample(card);
    }

    /// <summary>Whether this size differs from the one kept, which it replaces.</summary>
    public bool IsBoardChanged(int height, int width)
    {
        // Compared before the kept size is overwritten, so a second call with the same size
        // returns false.
        var isChanged = (height, width) != (currentBoardHeight, currentBoardWidth);
        (currentBoardHeight, currentBoardWidth) = (height, width);
        return isChanged;
    }

    protected override void Build(JsonMap question)
    {
        isPlayable = isPressed = false;
        dragged = null;
        currentBoard = new ConnectInOrderBoard(LevelData.Read(question));
        // Grid gives columns first, while the kept pair has the height first.
        var (columns, rows) = currentBoard.Level.Grid;
        (currentBoardHeight, currentBoardWidth) = (rows, columns);
        tray = new BeadTray(Spread(DotMap.Grid(columns, rows, CellField.UsualCell), Rim, MostZoom, 0, default), currentBoard);
        Screen.Tint(Cloth[question.Int("sortingnum")]);
        Screen.FitScenery(Pen!.Node);
        Pen.PicksUpDots = false;
        Pen.IsLocked = true;
        // The dragged chain's own cells stay open so that the finger can go back along it; cells
        // of other chains are barred.
        Pen.MayStep = (_, to) => currentBoard.IsFree(Cell(to)) || currentBoard.ChainAt(Cell(to)) == dragged;
        Pen.Touched += OnTouched;
        Pen.Stepped += (from, to) => Step(Cell(from), Cell(to));
        Pen.Released += EndDrag;
        Pen.Lifted += CheckAnswers;
        Pen.Tapped += OnTap;
        Run(CallAnimation);
        Guide(this, () => Pen.Tip is not null);
    }

    private int Cell(Dot dot) => currentBoard.Level.Grid.At(dot.X, dot.Y)!.Value;

    private async Task CallAnimation()
    {
        foreach (var node in tray.nodesArray)
            node.StartAnimation(AppearSeconds);
        await Wait.Seconds(AppearSeconds);
        isPlayable = true;
        Pen!.IsLocked = false;
    }

    private void OnTouched(Dot dot, bool isOn)
    {
        // Further touches are ignored until EndDrag, so dragged stays the chain of the first dot.
        if (!isOn || isPressed)
            return;
        isPressed = true;
        dragged = currentBoard.ChainAt(Cell(dot));
        if (dragged is not null)
            tray.Show(dragged, isRaised: true);
        ShowBand(Cell(dot));
    }

    private void Step(int previousNode, int currentNode)
    {
        // The chain changes only when the finger leaves from its tail. With cells 0, 1, 2, a step
        // from 2 to 1 drops 2, a step from 2 to 5 tries to add 5, and a step from 0 to 1 changes
        // nothing.
        if (dragged is { } chain && previousNode == chain.Tail)
        {
            if (currentNode == chain.BeforeTail)
                Retract(chain);
            else if (currentBoard.Extend(chain, currentNode))
            {
                PlayAudio(GameSounds.Get(this, "drag"));
                tray.ShowLink(chain, chain.Cells.Count - 1, isRaised: true);
            }
        }
        ShowBand(currentNode);
    }

    /// <summary>A loose end hangs from the finger only while it holds a tail.</summary>
    private void ShowBand(int held)
    {
        // With no chain held, dragged?.Tail is null and equals no cell, so the width becomes 0.
        Pen!.Band.Width = dragged?.Tail == held ? ConnectInOrderLine.Width : 0;
        Pen.Band.Colour = ConnectInOrderNode.ColourOf(dragged?.Group ?? LevelData.NoGroup);
    }

    private void Retract(DoubleLinkedList chain)
    {
        // Read before DeleteTail, since afterwards Tail is already the bead before it, and the
        // tray needs both.
        var tail = chain.Tail;
        chain.DeleteTail();
        tray.Release(tail, chain.Tail);
    }

    private void EndDrag()
    {
        if (dragged is not null)
            tray.Show(dragged, isRaised: false);
        dragged = null;
        isPressed = false;
    }

    private void OnTap(Vector2 point)
    {
        if (!IsReady || Map.DotAt(point, TapReach) is not null || Map.LineAt(point, TapReach) is not { } line)
            return;
        // Retract takes off just the tail, so the tapped line has to be the last link of a chain.
        if (currentBoard.ChainEndingIn(Cell(line.A), Cell(line.B)) is not { } chain)
            return;
        Retract(chain);
        CheckAnswers();
    }

    private void CheckAnswers()
    {
        if (!IsReady || !currentBoard.IsSolved)
            return;
        Pen!.IsLocked = true;
        Win(() =>
        {
            tray.Celebrate();
            return Task.CompletedTask;
        });
    }
}
