/*
 * Runs one round of the maze with two mirrored balls. LoadQuestion builds a Disk, draws its Shown
 * maze under the wheel's RootDrag and puts both players there. A dragged player calls OnPlayerDrag
 * in its frames, which moves it against the Course maze, where the mirrored walls stand too, and
 * tests for the goal. Touching the goal starts OnFinished, which shuts input off and submits the
 * answer. Furnish has to come first, as loading uses the Wheel that it makes.
 */
using Games.RotateMaze;

namespace Games.DiskMaze;

/// <summary>The child drags one fish to the middle of the pond, and the other mirrors it. A drag beside them turns the pond.</summary>
[Game("diskmaze")]
public sealed class DiskMazeController : MiniGame, IPlaysMoves
{
    private const double GoalSeconds = 0.3;

    internal static readonly ColourBands<RotateMazePictures.Look> Looks = new(
        (0, Pond("#bfe8a8", "#7fce62", "#e8cfa0")),
        (5, Pond("#ffe7b8", "#e0a050", "#a8d890")),
        (10, Pond("#ffd9e4", "#f585ac", "#d8d2c8")),
        (20, Pond("#a8dcc0", "#3fb58a", "#f5c98a")),
        (40, Pond("#ffc9a0", "#3aa0d8", "#c8ccd8")),
        (80, Pond("#46508f", "#8f7cf0", "#f5d98a"))
    );

    private Disk disk = null!;
    private DiskMazeGoal currentGoal = null!;
    private Node rootWalls = null!;
    private bool isPlayerEnabled;

    public SteeringWheel Wheel { get; private set; } = null!;

    public DiskMazePlayer PlayerYellow { get; private set; } = null!;
    public DiskMazePlayer PlayerBlue { get; private set; } = null!;

    bool IPlaysMoves.IsReady => GetPlayerEnabled() && TakesInput;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        screen.AddScenery(Folder);
        DiskMazeExample.Create(screen);
        useRestart = true;
        Wheel = SteeringWheel.Create(screen);
        Furnish(screen);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // Input stays off until the disk, the walls and both fish have been replaced, and comes on
        // again in the last line.
        isPlayerEnabled = Wheel.IsInputEnabled = false;
        question.Require(QuestionKeys.Common);
        disk = new Disk(question);
        Wheel.Clear(disk.Shown);
        // The sortingnum is read from the inherited question, which the parameter of the same name
        // hides here.
        CreateMap(Looks[this.question.sortingnum]);
        var (start, radius) = (new Vector2(disk.BallStartingPosition, 0), disk.Shown.Parameters.BallRadius);
        // Yellow starts on the left and blue at the same distance on the right. They must be made
        // before they can be paired, and Move needs the twin.
        PlayerYellow = DiskMazePlayer.Create(this, "yellow", -start, radius);
        PlayerBlue = DiskMazePlayer.Create(this, "blue", start, radius);
        (PlayerYellow.TwinPlayer, PlayerBlue.TwinPlayer) = (PlayerBlue, PlayerYellow);
        isPlayerEnabled = Wheel.IsInputEnabled = true;
    }

    public override void OnGameFinished()
    {
        base.OnGameFinished();
        isPlayerEnabled = false;
    }

    public bool GetPlayerEnabled() => isPlayerEnabled && !model.IsTimeUp();

    public void PlayingPlayerPick() => Play("pick");

    /// <param name="destination">In the disk's own frame.</param>
    public void OnPlayerDrag(DiskMazePlayer player, Vector2 destination)
    {
        player.Move(destination, disk.Course);
        // The fish are at opposite points, so with a goal moved off the centre by
        // AddObjectMidPoint only one of them may touch it. Either one is enough.
        if (disk.Course.TouchesGoal(player.Node.Anchored) || disk.Course.TouchesGoal(player.TwinPlayer.Node.Anchored))
            Run(OnFinished);
    }

    /// <summary>Puts a wall or the goal half-way between two points of the disk. A pond has nothing of the other types.</summary>
    public void AddObjectMidPoint(Vector2 lastPos, Vector2 currentPos, ObjectTypes type)
    {
        // Points (10, 0) and (30, 20) give (20, 10).
        var point = (lastPos + currentPos) / 2;
        if (type == ObjectTypes.Goal)
            currentGoal.Node.Anchored = disk.Course.Goal = point;
        if (type != ObjectTypes.Wall)
            return;
        disk.AddWall(point);
        // The barriers are drawn afresh from the whole of Shown, so the old ones have to go first
        // or they would be there twice. The turned copy of the new wall is in Course only, and is
        // not drawn.
        rootWalls.DestroyChildren();
        RotateMazePictures.Barriers(rootWalls, disk.Shown, Looks[question.sortingnum]);
    }

    IEnumerable<Gesture> IPlaysMoves.Show(string move)
    {
        var ball = PlayerYellow.Node.Anchored;
        var sectors = disk.Sectors;
        // The move is matched with the text of a door that can be reached from the yellow fish's
        // present sector, not from its start. First throws if no door has that text.
        var door = sectors.StartingIn(sectors.SectorOf(ball)).Moves().First(door => $"{door}" == move);
        yield return new Gesture([.. disk.WayThrough(door, ball).Select(Wheel.RootDrag.ToCanvas)]);
    }

    private static RotateMazePictures.Look Pond(string garden, string ring, string stones) =>
        new(garden, "#dcf7fd", ring, stones, "#ffffff");

    private void CreateMap(RotateMazePictures.Look look)
    {
        Screen.Tint(Colour.Hex(look.Background));
        RotateMazePictures.Wheel(this, Wheel.RootDrag, disk.Shown, look);
        rootWalls = new Node("walls", Wheel.RootDrag);
        RotateMazePictures.Barriers(rootWalls, disk.Shown, look);
        currentGoal = Make.Box(Wheel.RootDrag, "goal", new Vector2(disk.Shown.Parameters.GoalSize * 1.2f)).Add<DiskMazeGoal>();
    }

    private void HidePlayer()
    {
        isPlayerEnabled = false;
        PlayerYellow.Hide();
        PlayerBlue.Hide();
    }

    private async Task OnFinished()
    {
        // This turns GetPlayerEnabled false before the first await, so a finger still dragging
        // during the wait cannot reach OnPlayerDrag and finish the round again.
        HidePlayer();
        Wheel.IsInputEnabled = false;
        OnClickAnswer();
        currentGoal.Bloom();
        Play("goal");
        Buddy.Cheer();
        await Wait.Seconds(GoalSeconds);
        await SubmitAnswer(true, null);
    }
}
