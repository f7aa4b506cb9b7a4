/*
 * Runs the rounds of the race and joins the rules in the board, the pieces in the maze field and
 * the two players' menus. LoadQuestion clears the last round, builds the board and then the field,
 * and starts the introduction and countdown, which end by opening the pads. A pad press steps the
 * board at once and moves the piece after it; when the piece gets there, Arrive takes a coin or
 * follows a warp. Each coin is scored when its fade ends, and the last one leads to the result.
 */
using BoardGame;

namespace Games.CoinMazeBattle;

/// <summary>Two children race through one maze at once; who has more coins when the last is taken wins.</summary>
[Game("coinmazebattle")]
public sealed partial class CoinMazeBattleController : IMultiplayerGame
{
    /// <summary>
    /// CountdownSeconds covers the whole plate animation: 0.5 in, 5 of counting and 0.5 out.
    /// </summary>
    private const float SlideSeconds = 0.5f,
        CountdownSeconds = 6,
        FinishedSeconds = 3;

    private CoinMazeBattleBoard board = null!;
    private CoinMazeBattleField maze = null!;

    /// <summary>On the board, or still fading from it.</summary>
    private int uncountedCoins;
    private bool isRacing;

    public IReadOnlyList<CoinMazeBattlePlayerMenu> playerMenus { get; private set; } = [];

    /// <summary>
    /// Waits for both pieces to stand still, since a press for a moving piece is dropped.
    /// </summary>
    public override bool IsReady => isRacing && TakesInput && !maze.Players.Any(piece => piece.IsMoving);

    protected override Colour Background => Colour.Hex("#3a2a6e");

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        if (isFirstQuestion)
            InitRemoveDefaultCanvases();
        // Comes before the question is read, so that a question that fails still finds the old
        // maze gone and the pads off.
        ClearRound();
        try
        {
            board = new CoinMazeBattleBoard(question);
        }
        catch (FormatException fault) when (gameReady || !NeedsReadableStart)
        {
            // The skip button has gone with the bar.
            Log.Error($"The question \"{question.Text("name")}\" cannot be read: {fault.Message}");
            // This popup holds the button for the next round, so the players can still go on. When
            // the filter does not match, the exception goes on to the caller.
            SetCanvasGroupsVisible(resultPopup, true);
            return;
        }
        maze = new CoinMazeBattleField(gameCanvasGroup.Node, board, this);
        // Counted apart from board.Coins, which loses a coin on arrival, before its fade has
        // ended.
        uncountedCoins = board.Coins.Count;
        Run(EnumShowInstructions);
    }

    /// <param name="dir">A pad's code: 0 to 3 steer the first player, 4 to 7 the second.</param>
    public void OnDirectionalPadPressed(int dir)
    {
        // Code 6 gives 6 / 4 = 1, the second player, and 6 % 4 = 2, which is Up in PadWays.
        var (player, direction) = CoinMazeBattleBoard.ReadPadCode(dir);
        // One step at a time for each player; a press during a move is not stored for later.
        if (!isRacing || maze.Players[(int)player] is not { IsMoving: false } piece)
            return;
        playerMenus[(int)player].IsDirectionalPadPressed = true;
        var way = CoinMazeBattleBoard.PadWays[direction];
        // Step has already changed the board, so PlayerCurrentTile below is the cell the piece is
        // heading for. At a wall the piece just turns.
        if (board.Step(player, direction))
            piece.Move(way, maze.At(board.PlayerCurrentTile(player)), () => Arrive(player));
        else
            piece.Face(way);
    }

    public void OnDirectionalPadReleased(int playerIndex) => playerMenus[playerIndex].IsDirectionalPadPressed = false;

    public void OnPressedRetry() => Skip();

    public override IEnumerable<Gesture> Show(string move)
    {
        var (player, direction) = CoinMazeBattleBoard.ReadPadCode(int.Parse(move));
        return [Gesture.Tap(playerMenus[(int)player].Pads[direction].Node.CanvasCentre)];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Set for the lifetime of this game and taken back in OnDestroyed.
        World.Current.GoesOnUnseen = true;
    }

    protected override void OnDestroyed()
    {
        World.Current.GoesOnUnseen = false;
        base.OnDestroyed();
    }

    private void ClearRound()
    {
        // The maze field of the last round was built under this node.
        gameCanvasGroup.Node.DestroyChildren();
        foreach (var group in (CanvasGroup[])[gameCanvasGroup, stageFinishedPopup, resultPopup])
            SetCanvasGroupsVisible(group, false);
        SetCanvasGroupsVisible(instructionPopup, true);
        foreach (var menu in playerMenus)
        {
            menu.Init();
            menu.FixRect(IsIPhoneX());
        }
        SetRacing(false);
    }

    private void SetRacing(bool racing)
    {
        isRacing = racing;
        foreach (var menu in playerMenus)
            EnableInput(menu.PadGroup, racing);
    }

    /// <summary>
    /// Leads from the poster to the start: instructions slide in, Introduce is awaited, then the
    /// maze appears under the fading poster. Racing opens last, so no pad works before the
    /// countdown is over; a preview skips that countdown.
    /// </summary>
    private async Task EnumShowInstructions()
    {
        foreach (var menu in playerMenus)
            menu.SetInstructionsVisible(true, SlideSeconds);
        await Introduce();
        foreach (var menu in playerMenus)
        {
            menu.SetInstructionsVisible(false, SlideSeconds);
            menu.PadGroup.Alpha = 1;
        }
        SetCanvasGroupsVisible(gameCanvasGroup, true);
        await instructionPopup.FadeTo(0, SlideSeconds);
        SetCanvasGroupsVisible(instructionPopup, false);
        if (!GamePreview.IsRunning)
        {
            foreach (var menu in playerMenus)
                menu.PlayCountDown5();
            await Wait.Seconds(CountdownSeconds);
        }
        SetRacing(true);
    }

    private void Arrive(PlayerIndex player)
    {
        // Kept because board.Arrive moves the racer to the far end of a warp, while the coin lies
        // on the cell reached on foot.
        var tile = board.PlayerCurrentTile(player);
        // A coin excludes a warp jump on the same arrival; without one, a changed cell means that
        // a warp was taken.
        if (board.Arrive(player))
            maze.CoinDictionary[tile].AnimateFade(() => Count(player), player);
        else if (board.PlayerCurrentTile(player) != tile)
            maze.Players[(int)player].Jump(maze.At(board.PlayerCurrentTile(player)));
    }

    private void Count(PlayerIndex player)
    {
        playerMenus[(int)player].AddScore();
        // Reaches zero when the last fade has ended, so both scores are complete before the result
        // is worked out.
        if (--uncountedCoins == 0)
            Run(EnumStageFinished);
    }

    private async Task EnumStageFinished()
    {
        if (!GamePreview.IsRunning)
        {
            SetCanvasGroupsVisible(stageFinishedPopup, true);
            stageFinishedPopup.Node.PopIn(0.3f);
            await Wait.Seconds(FinishedSeconds);
            SetCanvasGroupsVisible(stageFinishedPopup, false);
            SetCanvasGroupsVisible(resultPopup, true);
        }
        EnumShowResult();
    }

    private void EnumShowResult()
    {
        SetRacing(false);
        // Equal scores, such as 3 and 3, give index 0, so one player is shown as the winner.
        var winner = playerMenus[0].PlayerScore >= playerMenus[1].PlayerScore ? 0 : 1;
        foreach (var (index, menu) in playerMenus.Index())
            menu.ShowResult(hasWon: index == winner);
        maze.Players[winner].Cheer();
        Decide();
    }
}
