namespace Games.RiverMaze;

public enum Level
{
    VeryEasy,
    Easy,
    Normal,
    Hard,
    VeryHard,
}

/// <summary>Turns taps into moves and shows what the board makes of them.</summary>
public sealed class RiverMazeController : SimpleGameController, IPlaysMoves
{
    /// <summary>A small board leaves room for the pond and the reeds beside it.</summary>
    private const float LargestScale = 1.3f;

    /// <summary>For the flag and the frog in the top row.</summary>
    private const float Headroom = 40;

    /// <summary>By level: the meadow from spring to dusk.</summary>
    private static readonly string[] Meadows = ["#b4ea8e", "#86d9a0", "#9fd066", "#5fb8a4", "#4c7f96"];

    private readonly Stack<RiverMazeBoard> actionHistory = new();
    private readonly Dictionary<TilePosition, RiverMazeTile> tiles = [];
    private readonly List<RiverMazePath> paths = [];
    private RiverMazeBoard board = null!;

    public GameScreen Screen { get; set; } = null!;
    public Node FieldRect { get; set; } = null!;
    public GridLayout MazeGrid { get; set; } = null!;
    public RiverMazePlayer Player { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;
    public LongPressButton UndoButton { get; set; } = null!;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        board = new RiverMazeBoard(question);
        actionHistory.Clear();
        UndoButton.Disable();
        MazeGrid.Node.DestroyChildren();
        tiles.Clear();
        paths.Clear();
        FieldRect.Group().Alpha = 0;
        Player.Stop();
        Run(WaitThenCreateGame);
    }

    public override void SetToLeftHandMode() => Screen.SetToLeftHandMode();

    public void OnClickedUndoButton()
    {
        if (answering || Player.IsMoving || !actionHistory.TryPop(out var before))
            return;
        if (actionHistory.Count == 0)
            UndoButton.Disable();
        PlayAssist.Finish();
        board = before;
        foreach (var (position, tile) in tiles)
            tile.SetSwitchEnable(!board.AlreadyPushed(position));
        ShowFlow();
        Player.Initialize(tiles[board.Player]);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move) =>
        [Gesture.Tap(tiles.Values.First(tile => tile.Position.ToString() == move).Node.CanvasCentre)];

    bool IPlaysMoves.IsReady => !answering && !Player.IsMoving && FieldRect.Group().Alpha >= 1;

    private static Level LevelOf(int sortingnum) => (Level)Math.Clamp(sortingnum / 20, 0, 4);

    private async Task WaitThenCreateGame()
    {
        var level = LevelOf(question.sortingnum);
        Screen.Tint(Colour.Hex(Meadows[(int)level]));
        CreateTile(level);
        await Wait.EndOfFrame();
        CreatePath(level);
        await Wait.EndOfFrame();
        Player.Initialize(tiles[board.Player]);
        ShowFlow();
        FixScale();
        await FieldRect.FadeTo(1, 0.1f).Ease(Ease.Linear);
        if (isSortingNumOne && board.Solve() is [var first, ..])
            PlayAssist.Tap(tiles[first].Node, Vector2.Zero);
    }

    private void CreateTile(Level level)
    {
        MazeGrid.Columns = board.Columns;
        foreach (var (position, type) in board.Tiles)
        {
            var tile = new Node($"{position}", MazeGrid.Node).Add<RiverMazeTile>();
            tile.Initialize(type, level, position, () => OnClickedTile(tile));
            tiles[position] = tile;
        }
    }

    private void CreatePath(Level level)
    {
        foreach (var (start, end) in board.Paths)
        {
            var path = new Node("path", MazeGrid.Node).Add<RiverMazePath>();
            path.Initialize(tiles[start].Place, tiles[end].Place, level);
            paths.Add(path);
        }
        // All paths lie behind all tiles, lower ones behind higher ones.
        foreach (var path in paths.OrderByDescending(path => path.Node.Y))
            path.Node.MoveFirst();
    }

    private void FixScale() => FieldRect.Zoom = Screen.FillScale(MazeGrid.Node.Size + new Vector2(0, Headroom), LargestScale);

    private void OnClickedTile(RiverMazeTile target)
    {
        if (answering || Player.IsMoving || !board.IsJoined(target.Position))
            return;
        PlayAssist.Finish();
        Run(() => MovePlayer(target));
    }

    private async Task MovePlayer(RiverMazeTile target)
    {
        if (board.BackFlow(target.Position))
        {
            Buddy.Startle();
            await Player.MoveFail(target.Place, board.Flow);
            return;
        }
        OnClickAnswer();
        var before = board.Copy();
        var isVertical = board.Player.X == target.Position.X;
        board.Apply(target.Position);
        actionHistory.Push(before);
        await Player.Move(target.Place, isVertical);
        if (board.IsSolved)
        {
            await OnGoal();
            return;
        }
        if (board.Flow != before.Flow)
            ReverseFlow(target);
        MoveFinished();
    }

    private async Task OnGoal()
    {
        Buddy.Cheer();
        Player.SetTrigger(AnimationTriggers.Goal);
        Effects.Stars(tiles[board.Player].Node);
        await SubmitAnswer(true, null);
    }

    private void ReverseFlow(RiverMazeTile pressed)
    {
        PlayAudio(GameSounds.Get(this, "switch"));
        pressed.SetSwitchEnable(false);
        ShowFlow();
    }

    private void ShowFlow()
    {
        foreach (var path in paths)
            path.ChangeFlowDirection(board.Flow);
        Player.ChangePlayerDirection(board.Flow);
    }
}
