/*
 * Plays the light puzzle without an answer button: turning a tile on the light's way is itself a
 * try. LoadQuestion lays the tiles, and a first laser is shot once the game runs. A tap leads to
 * Turn, which locks the tiles and clears the beam if the tile was on the last route, then shoots
 * again after the turn. A miss unlocks the tiles; a hit submits the answer. The last route and the
 * lock flag tie each shot to the next tap.
 */
using Games.Kit.Beams;

namespace Games.JrLaserBeam;

/// <summary>In the evening wood an animal shines its torch, and the child turns curves until the light finds its friend.</summary>
[Game("jrlaserbeam", Preview = 6)]
public sealed class JrLaserBeamController : MiniGame, IPlaysMoves
{
    private const float FirstLaserSeconds = 0.5f;

    /// <summary>Room around the tiles, and how large they may grow.</summary>
    private const float Rim = 60,
        MostZoom = 1.4f;

    /// <summary>The glade in the wood's picture, within which the tiles stay.</summary>
    private static readonly Vector2 Glade = new(980, 740);

    private static readonly ColourBands<MazeColours> Bands = new(
        (1, new("#3a6f9a", "#62a889", "#c9935a")),
        (30, new("#4a5fa5", "#5c9fa0", "#c9935a")),
        (67, new("#3d4488", "#6490b0", "#c9935a"))
    );

    private JrLaserBeamTile[] tileList = [];
    private CellField cells;
    private Beam laserLine = null!;
    private Fill sky = null!;
    private Routine? drawing;
    /// <summary>
    /// Cells of the latest laser, replaced at each shot. It decides whether a tap counts as a try.
    /// </summary>
    private IReadOnlyList<int> nowLaserRoute = [];

    /// <summary>Taps are refused: a laser is about to be judged, or the question is solved.</summary>
    private bool AnswerCheckFlag = true;

    public Node tilesField { get; private set; } = null!;

    public JrLaserBeamBoard Board { get; private set; } = null!;

    /// <summary>The animal of the next board.</summary>
    public CharType charNum { get; private set; }

    public bool IsReady => !AnswerCheckFlag && TakesInput;

    /// <summary>Every question begins with a laser that misses, so a dungeon must not start over after one.</summary>
    protected override bool KeepsBoardAfterWrongTry => true;

    public override void Furnish()
    {
        useRestart = true;
        var screen = GameScreen.Create(Node);
        sky = screen.AddLandscape(Colour.Hex("#3f9a78"), Art("wood")).AddGround();
        tilesField = new Node("tiles", screen.Board);
        ShowExample(screen);
        Furnish(screen);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // Stays set until a laser misses, so no tile can be turned before the first shot.
        AnswerCheckFlag = true;
        tilesField.DestroyChildren();
        tileList = [];
        Board = new JrLaserBeamBoard(question);
        CreateTiles();
        // Before the game has started, OnStartedGame shoots the first laser instead.
        if (gameReady)
            Run(StartFirstAnimation);
    }

    public override void OnStartedGame()
    {
        // Taken before the base call, so that the test below sees the state from before the start.
        var hasBegun = gameReady;
        base.OnStartedGame();
        if (!hasBegun && tileList.Length > 0)
            Run(StartFirstAnimation);
    }

    /// <summary>
    /// A move is written as the number of the cell to tap.
    /// </summary>
    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(tileList[int.Parse(move)].Node.CanvasCentre)];

    private static void ShowExample(GameScreen screen)
    {
        const CharType Animal = CharType.Owl;
        var cells = new CellField(3, 2, CellField.UsualCell);
        var example = ExampleCard.Create(screen, "panel_night", cells.Size);
        Vector2[] way = [cells.At(0, 0), cells.At(1, 0), cells.At(1, 1), cells.At(2, 1)];
        // Light going right enters pose 0 at its left side and leaves downwards; pose 2 takes it
        // in from above and leads it right. The poses must fit the way, which is written by hand.
        JrLaserBeamTile.Create(example, way[1]).SetHole(0);
        JrLaserBeamTile.Create(example, way[2]).SetHole(2);
        Beam.Create(example, Animal.Light()).Show(way);
        JrLaserBeamTile.Create(example, way[0]).SetStart(Animal, Direction.Right);
        var friend = JrLaserBeamTile.Create(example, way[^1]);
        Make.Picture(friend.Node, GameArt.Get(friend, Animal.Art("cheer_1")), "friend", friend.Node.Size * 0.9f);
    }

    private void CreateTiles()
    {
        var colours = Bands[question.sortingnum];
        cells = new CellField(Board.Grid);
        tilesField.Size = cells.Size + new Vector2(Rim);
        // The narrower side limits the zoom: a field of 1400 by 700 gives 0.7 and about 1.06, so
        // it may grow to 0.7 at most.
        var inGlade = Glade / tilesField.Size;
        tilesField.Zoom = Screen.FillScale(tilesField.Size, MathF.Min(MostZoom, MathF.Min(inGlade.X, inGlade.Y)));
        sky.Colour = colours.Panel;
        DarkFloor.Lay(tilesField, cells, colours);
        tileList = [.. Board.Grid.Cells.Select(CreateTile)];
        laserLine = Beam.Create(tilesField, charNum.Light());
        tileList[Board.Laser.Start].SetStart(charNum, Board.Laser.Heading);
        // The tiles were made before the beam; this puts the start after it among the children, as
        // is done for the goal below.
        tileList[Board.Laser.Start].Node.MoveLast();
        tileList[Board.Laser.Goal].SetGoal(charNum);
        tileList[Board.Laser.Goal].Node.MoveLast();
    }

    private JrLaserBeamTile CreateTile(int cell)
    {
        var tile = JrLaserBeamTile.Create(tilesField, cells.At(cell));
        // Null is a cell without a curve, whereas pose 0 is a curve.
        if (Board[cell] is { } pose)
            tile.SetHole(pose);
        tile.Pressed += () =>
        {
            // Asked at the press and not when the tile is made, since the lock changes during
            // play.
            if (IsReady)
                Run(() => Turn(cell));
        };
        return tile;
    }

    private async Task StartFirstAnimation()
    {
        await Wait.Seconds(FirstLaserSeconds);
        if (TakesInput)
            StartLaserRouteList();
    }

    private async Task Turn(int cell)
    {
        // A tile off the route turns without lock or new laser, so the child can prepare several
        // tiles without spending a try.
        var isOnRoute = nowLaserRoute.Contains(cell);
        if (isOnRoute)
            GoalCheck();
        // The board moves first, so that the tile turns to the new pose.
        if (Board.Apply(cell))
            Play("turn");
        await tileList[cell].Turn(Board[cell]);
        if (isOnRoute)
            StartLaserRouteList();
    }

    /// <summary>A piece of the laser's way turns, so the next laser decides.</summary>
    private void GoalCheck()
    {
        // Locks before the turn is awaited, so no second tap can change the board between this try
        // and its laser.
        AnswerCheckFlag = true;
        StopLaser();
        OnClickAnswer();
    }

    private void StopLaser()
    {
        // Null before the first shot. The routine has to stop too, or it would go on drawing after
        // the clear.
        drawing?.Stop();
        laserLine.Clear();
    }

    private void StartLaserRouteList()
    {
        var path = Board.Path(Board.Laser);
        nowLaserRoute = path.Cells;
        // The outcome is known before the light is drawn. A miss unlocks the tiles at once, so a
        // tap may interrupt the beam. A hit keeps them locked, and opens the answer here if no tap
        // has done so, as when the first laser already reaches the goal.
        if (path.End != BeamEnd.Goal)
        {
            AnswerCheckFlag = false;
            IncorrectAnswerFinished();
        }
        else if (!answering)
            OnClickAnswer();
        drawing = Run(() => LaserAnimation(path));
    }

    private async Task LaserAnimation(BeamPath path)
    {
        // The cheer or the spark waits until the light has arrived.
        await laserLine.Shoot(path, path.Points(cells));
        if (path.End == BeamEnd.Goal)
            await SuccessGoal();
        else
            laserLine.Spark();
    }

    private async Task SuccessGoal()
    {
        Play("found");
        Buddy.Cheer();
        tileList[Board.Laser.Goal].Cheer();
        Effects.Stars(tileList[Board.Laser.Goal].Node);
        // Must change before the answer is submitted, so that a board loaded after it shows the
        // next animal.
        charNum = charNum.Next();
        await SubmitAnswer(true, null);
    }
}
