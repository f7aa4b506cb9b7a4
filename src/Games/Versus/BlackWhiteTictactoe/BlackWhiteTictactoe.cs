/*
 * Runs a match from the opening to the retry picture. Loading a question starts EnumLoadLevel,
 * which makes a new board and pool, shows the instructions and then opens the floe. From there
 * each press reaches OnEndDrag, which selects a piece, drops it or flips one. The Board alone
 * decides whether a move is legal and whose turn it is; the tiles are redrawn from it after each
 * move. EndMove then either turns the panels to the next side or plays the ending.
 */
using BoardGame;

namespace Games.BlackWhiteTictactoe;

/// <summary>Three in a row with penguins that can be flipped from their black back to their white belly.</summary>
[Game("blackwhitetictactoe")]
public sealed partial class BlackWhiteTictactoe : IMultiplayerGame
{
    private const float PanelSeconds = 0.75f,
        SlideSeconds = 0.5f,
        HintSeconds = 4,
        RetryDelay = 2,
        ChoiceSize = 92;

    /// <summary>
    /// One of the choices, never a cell of the floe. Null when the next press on a cell can only be
    /// a flip.
    /// </summary>
    private BlackWhiteTictactoeTile? selectedTile;
    private Routine? flipHint;

    /// <summary>
    /// Outlives the match: InitPieces reads the side to move from the old board before replacing
    /// it.
    /// </summary>
    public BlackWhiteTictactoeBoard Board { get; private set; } = new(TurnState.White);
    public IReadOnlyList<BlackWhiteTictactoeTile> choices { get; private set; } = [];

    public override bool IsReady => TakesInput && rootObjectsCanvasGroup.Interactable && AreaToMove.IsEnabled;

    protected override Colour Background => Colour.Hex("#17649f");

    private BlackWhiteTictactoePlayerArea AreaToMove => playerAreas[Board.currentTurnState == TurnState.White ? 1 : 0];

    /// <summary>The pieces face the side to move.</summary>
    private float Facing => Board.currentTurnState == TurnState.White ? 90 : -90;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        Run(EnumLoadLevel);
    }

    public void OnPressedRetry()
    {
        Restart();
        foreach (var area in playerAreas)
            area.SetVisible(false, null, 0, PanelSeconds);
    }

    /// <summary>
    /// A move is "choice&gt;cell" for a drop or a lone cell for a flip: "2&gt;4" taps piece 2 and
    /// then cell 4, while "4" taps just cell 4.
    /// </summary>
    public override IEnumerable<Gesture> Show(string move)
    {
        var numbers = Array.ConvertAll(move.Split('>'), int.Parse);
        if (numbers is [var choice, _])
            yield return Gesture.Tap(choices[choice].Node.CanvasCentre);
        yield return Gesture.Tap(tiles[numbers[^1]].Node.CanvasCentre);
    }

    private async Task EnumLoadLevel()
    {
        SetCanvasGroupsVisible(gameCanvasGroup, false);
        SetCanvasGroupsVisible(imageRetry, false);
        EnableInput(rootObjectsCanvasGroup, false);
        InitRemoveDefaultCanvases();
        // Has to come before ShowPanels, which needs the new board to know the side to move and
        // the new pool to put into its panel.
        InitPieces();
        foreach (var area in playerAreas)
        {
            area.HideBadge();
            area.ShowInstructions(true, SlideSeconds);
        }
        ShowPanels(rotation: 0);
        await Introduce();
        foreach (var area in playerAreas)
            area.ShowInstructions(false, SlideSeconds);
        UpdateChoices();
        SetCanvasGroupsVisible(rootObjectsCanvasGroup, true);
        SetCanvasGroupsVisible(gameCanvasGroup, true);
        flipHint = Run(() => ShowVibratingPieces(HintSeconds));
    }

    private void InitPieces()
    {
        // Who made the last move opens the next game. The preview repeats one and the same match.
        Board = new BlackWhiteTictactoeBoard(GamePreview.IsRunning ? TurnState.White : Board.currentTurnState);
        // The old choices are destroyed below, so none of them may stay selected.
        selectedTile = null;
        foreach (var tile in tiles)
        {
            tile.Clear();
            tile.Face(Facing);
            tile.onEndDragCallback = OnEndDrag;
        }
        sharedChoices.DestroyChildren();
        var places = new CellField(1, BlackWhiteTictactoeBoard.initialPieces.Count, ChoiceSize);
        choices = [.. places.Grid.Cells.Select(index => CreateChoice(index, places.At(index)))];
    }

    private BlackWhiteTictactoeTile CreateChoice(int index, Vector2 at)
    {
        var choice = new BlackWhiteTictactoeTile(sharedChoices, index, ChoiceSize, at)
        {
            IsChoice = true,
            onEndDragCallback = OnEndDrag,
        };
        choice.SetPieceType(Board.Choice(index), isGhost: false);
        return choice;
    }

    private void ShowPanels(float rotation)
    {
        foreach (var area in playerAreas)
            area.SetVisible(area == AreaToMove, sharedChoices, rotation, PanelSeconds);
    }

    private void UpdateChoices()
    {
        foreach (var choice in choices)
            choice.SetPieceType(Board.Choice(choice.Index), isGhost: false);
        ShowPanels(Facing);
        foreach (var tile in tiles)
            tile.Face(Facing);
    }

    /// <summary>A tile is pressed.</summary>
    private void OnEndDrag(BlackWhiteTictactoeTile tile)
    {
        // Pressing the selected piece again puts it back.
        if (tile.IsChoice)
            Select(tile == selectedTile ? null : tile);
        else if (selectedTile is { } choice && Board.Drop(choice.Index, tile.Index))
        {
            // Drop has already changed the board here; what follows only shows it.
            choice.SetAsUsed();
            tile.Land();
            EndMove();
        }
        else if (Board.Flip(tile.Index))
        {
            // The first flip ends the hint for good. The routine stops before the tiles do, so it
            // can't set another one rolling.
            flipHint?.Stop();
            foreach (var cell in tiles)
                cell.DoVibrate(false);
            EndMove();
        }
        else
            tile.PlayShakeAnimation();
    }

    /// <summary>
    /// Null clears the selection. The tiles are redrawn either way, so the ghosts of the former
    /// choice vanish.
    /// </summary>
    private void Select(BlackWhiteTictactoeTile? choice)
    {
        selectedTile?.SetSelected(false);
        selectedTile = choice;
        choice?.SetSelected(true);
        ShowPlaceableGhosts();
    }

    /// <summary>Shows the board, with a ghost of the selected piece wherever it may go.</summary>
    private void ShowPlaceableGhosts()
    {
        foreach (var tile in tiles)
        {
            var isGhost = selectedTile is { } choice && Board.CanDrop(choice.Index, tile.Index);
            tile.SetPieceType(isGhost ? selectedTile!.PieceType : Board[tile.Index], isGhost);
            // Marks the piece flipped last, until the next move or the end of the match.
            tile.SetDizzy(tile.Index == Board.previouslyFlippedTile && !Board.HasEnded);
        }
    }

    private void EndMove()
    {
        // Needed even after a flip, when nothing is selected: this is what redraws the tiles from
        // the changed board.
        Select(null);
        if (Board.HasEnded)
            PlayGameoverSequence();
        else
            UpdateChoices();
    }

    private void PlayGameoverSequence()
    {
        flipHint?.Stop();
        EnableInput(rootObjectsCanvasGroup, false);
        foreach (var area in playerAreas)
        {
            // Both panels come in upright and without the pool, as no side is to move any more.
            area.SetVisible(true, null, 0, PanelSeconds);
            area.ShowGameOver(Board.ResultOf(area.Side));
        }
        // Without a winner there is no line, and no tile cheers.
        foreach (var cell in Board.Winner is { } winner ? Board.LineOf(winner) : [])
            tiles[cell].Cheer();
        // Takes input only once it is fully visible, 2 + 0.5 seconds after the last move.
        imageRetry.FadeTo(1, SlideSeconds).Delay(RetryDelay).OnComplete(() => EnableInput(imageRetry, true));
        Decide();
    }

    /// <summary>Until the first flip, a piece rolls a little now and then to show that it can be flipped.</summary>
    private async Task ShowVibratingPieces(float duration)
    {
        var cells = Enumerable.Range(0, BlackWhiteTictactoeBoard.CellCount).ToList();
        Predicate<int> isNormal = cell => BlackWhiteTictactoeBoard.IsNormal(Board[cell]);
        // Waits for the first piece that can be hinted at, so that the draw below isn't made from
        // an empty list.
        await Wait.Until(() => cells.Exists(isNormal));
        while (true)
        {
            // Gathered before the pause, so a piece put down meanwhile joins in from the next
            // round.
            var normal = cells.FindAll(isNormal);
            await Wait.Seconds(duration);
            tiles[normal[Chance.Below(normal.Count)]].DoVibrate(true);
        }
    }
}
