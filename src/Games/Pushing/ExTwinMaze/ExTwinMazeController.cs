/*
 * Shows the mazes of one board side by side and turns a pad press into motion of all players at
 * once. Build makes a root, tiles and players, and ShowBoard sets the players on their cells.
 * Animate then shows a step that was taken and Bump one that was refused. Both pair the board's
 * twins with the player components by position in the list, so the two lists must keep the same
 * order. Each twin's own direction comes from WayFor on the board.
 */
namespace Games.ExTwinMaze;

/// <summary>Sun and moon cross the sky on both sides of a mirror, and want to come home in the same step.</summary>
[Game("extwinmaze", Preview = 4)]
public sealed class ExTwinMazeController : PadMaze<ExTwinMazeBoard>
{
    private const float BumpSoundAfter = 0.125f,
        GoalSoundAfter = 0.25f,
        MirrorWidth = 32,
        LargestZoom = 0.9f;

    private readonly List<(CellField Cells, Node Root, List<ExTwinMazeTile> Tiles)> mazes = [];
    private List<ExTwinMazePlayer> playerList = [];

    /// <summary>A pad is being held and has moved the players already.</summary>
    private bool continuousClickFlag;

    /// <summary>Night on the left, day on the right.</summary>
    private Image sky = null!;

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        base.Furnish();
        sky = Screen.AddLandscape(Colour.Hex("#ffd9ec"), Art("landscape"));
        foreach (var pad in Screen.Side.AllBelow<LongPressButton>(alsoInactive: true))
        {
            // The press itself sounds the first step, so Animate plays the sound only from the
            // second step of a held pad onwards.
            pad.onPointerDown = GameSounds.Get(this, "step");
            pad.onRelease += OnRelase;
        }
    }

    public void OnRelase() => continuousClickFlag = false;

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        sky.Mirrored = true;
    }

    /// <summary>
    /// A left-handed board swaps the two kinds, and Parse turns the solver's sideways moves to
    /// match. A solver's left becomes right here, and the player written as normal, now opposite,
    /// turns it back to left.
    /// </summary>
    protected override ExTwinMazeBoard Read(JsonMap question) => new(question, IsLefty());

    protected override void Build()
    {
        // One mirror width is added before dividing because n mazes have only n - 1 gaps. With a
        // board 1000 wide and two mazes, a field is 516 and a room 484, and 484 + 32 + 484 fills
        // the 1000.
        var fieldWidth = (Screen.Board.Size.X + MirrorWidth) / Board.Mazes.Count;
        var room = new Vector2(fieldWidth - MirrorWidth, Screen.Board.Size.Y);
        var fields = new CellField(Board.Mazes.Count, 1, fieldWidth);
        mazes.Clear();
        for (var number = 0; number < Board.Mazes.Count; number++)
            CreateMaze(number, room, fields.At(number));
        playerList = [.. Board.PlayerList.Select(twin => ExTwinMazePlayer.Create(mazes[twin.MazeNum].Root, twin.Type))];
    }

    protected override void ShowBoard()
    {
        foreach (var (twin, player) in Twins())
            player.Place(PlaceOf(twin));
    }

    protected override async Task Animate(ExTwinMazeBoard before, Direction pad)
    {
        if (continuousClickFlag)
            Play("step");
        continuousClickFlag = true;
        // The winning step is not awaited: GoHome starts its tweens and timers and returns at
        // once.
        if (Board.IsSolved)
            GoHome(pad);
        else
            await All((twin, player) => player.Move(twin.WayFor(pad), PlaceOf(twin)));
    }

    protected override Task Bump(Direction pad)
    {
        if (Board.HitsBorder(pad))
        {
            After(BumpSoundAfter, () => Play("not_move"));
            return All((twin, player) => player.MoveWhenHitWall(twin.WayFor(pad)));
        }
        Play("tornado");
        return All((twin, player) => player.MoveWhenHitTornado(twin.WayFor(pad), TornadoAhead(twin, pad)));
    }

    /// <summary>The solver knows nothing of the left hand, for which left and right have changed places.</summary>
    protected override Direction Parse(string move) =>
        base.Parse(move) is var pad && IsLefty() && !pad.IsVertical() ? pad.Opposite() : pad;

    private IEnumerable<(Twin Twin, ExTwinMazePlayer Player)> Twins() => Board.PlayerList.Zip(playerList);

    private Vector2 PlaceOf(Twin twin) => mazes[twin.MazeNum].Cells.At(twin.Pos);

    /// <summary>
    /// The tiles were made in the order of the grid's cells, so a cell number is also an index into
    /// them. Null means that this twin is not the one that meets a tornado.
    /// </summary>
    private ExTwinMazeTile? TornadoAhead(Twin twin, Direction pad) =>
        Board.HitsTornado(twin, pad) ? mazes[twin.MazeNum].Tiles[Board.Target(twin, pad)!.Value] : null;

    private async Task All(Func<Twin, ExTwinMazePlayer, Tween> show)
    {
        // ToList starts every tween before the first is awaited; without it the players would move
        // one after another.
        foreach (var tween in Board.PlayerList.Zip(playerList, show).ToList())
            await tween;
    }

    private void GoHome(Direction pad)
    {
        foreach (var (twin, player) in Twins())
        {
            var (_, root, tiles) = mazes[twin.MazeNum];
            tiles[twin.Pos].GoalAction();
            player.MoveGoal(twin.WayFor(pad), PlaceOf(twin));
            After(GoalSoundAfter, () => Play("goal"));
            After(GoalSoundAfter, () => Effects.Stars(Make.Box(root, "joy", player.Node.Size, PlaceOf(twin))));
        }
    }

    private void CreateMaze(int number, Vector2 room, Vector2 at)
    {
        var cells = new CellField(Board.Mazes[number].Grid);
        var root = Make.Box(Field, $"maze{number}", cells.Size, at);
        var outer = cells.Size + new Vector2(cells.Cell * MazePictures.RimRoom);
        // The smaller ratio makes the rim fit both ways. A room of 484 by 600 and an outer size of
        // 800 by 800 give 0.605, while a small maze stops at 0.9.
        root.Zoom = MathF.Min(LargestZoom, MathF.Min(room.X / outer.X, room.Y / outer.Y));
        var kind = Board.KindOf(number);
        MazePictures.Slab(root, cells.Size, cells.Cell, Colour.Hex(kind == TileType.OppositePlayer ? "#45368f" : "#3f9fe0"));
        mazes.Add(
            (
                cells,
                root,
                [
                    .. cells.Grid.Cells.Select(cell =>
                        ExTwinMazeTile.Create(root, cells.At(cell), Board.TypeAt(number, cell), kind)
                    ),
                ]
            )
        );
    }
}
