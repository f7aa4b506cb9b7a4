/*
 * Runs the game from scene to verdict. Furnish builds the yard, the figure and its hidden copy
 * once, and LoadQuestion puts a new board, colours and walls into them. While the child turns the
 * figure, OnTurn keeps it in the place that the board computes. The go button starts DoAnswer,
 * which shows the copy, lets the board judge the pose, sends one figure to each wall and submits
 * the result after a wait.
 */
using Games.Kit.Solids;
using Games.RotateProjection;

namespace Games.ExRotateProjection;

/// <summary>The child turns a figure until it fits two holes at once. Then it doubles, and one flies at each wall.</summary>
[Game("exrotateprojection")]
public sealed class ExRotateProjectionController : TurningGame
{
    /// <summary>
    /// Speed is in yard units per second. JudgingSeconds is the wait after a wrong answer, and
    /// BehindWall is how far a fitting figure flies past the wall.
    /// </summary>
    private const float Speed = 10,
        JudgingSeconds = 1,
        BehindWall = 2;

    private const float FennecSize = 190;

    /// <summary>How strongly the question's sky also tints the night around the panel.</summary>
    private const float Glow = 0.5f;

    /// <summary>Between the middles of a cube and the tile that it touches.</summary>
    private const float Contact = (1 + HoleWall.Thickness) / 2;

    private static readonly Colour Touched = Colour.Hex("#cccccc");

    /// <summary>No sky has the colour of its blocks.</summary>
    private static readonly ColourBands<Theme> Themes = new(
        (int.MinValue, new("#4a4aa8", "#ffffff", CubeColours.Yellow)),
        (0, new("#45239a", "#fff3c7", CubeColours.Yellow)),
        (20, new("#a02a6c", "#e9ffe9", CubeColours.Green)),
        (40, new("#b8483c", "#e9f7ff", CubeColours.Blue)),
        (60, new("#0f6f80", "#ffe3e3", CubeColours.Pink)),
        (80, new("#1f52c0", "#f3e1ff", CubeColours.Violet))
    );

    private ExRotateProjectionBoard? board;
    /// <summary>
    /// Kept from SelectTexture so that the copy gets the same colour as the figure.
    /// </summary>
    private Colour blockColour;

    /// <summary>Shows through the evening glow of the landscape.</summary>
    private Fill sky = null!;
    private FlyingFigure copiedBlockBox = null!;
    private Onlooker fennec = null!;

    public GateYard Yard { get; private set; } = null!;

    protected override TurningBoard? Board => board;

    /// <summary>
    /// With the walls at 5 this is 7, which takes 0.7 seconds at full speed.
    /// </summary>
    private float WayThrough => Yard.DistanceToBlocks + BehindWall;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        sky = Screen.AddLandscape(Colour.Hex("#ffd9a0"), Art("desert")).AddGround();
        Yard = new GateYard(Screen.Board);
        var mark = Art("touched");
        Hold(new FlyingFigure(Yard.Space, mark));
        copiedBlockBox = new FlyingFigure(Yard.Space, mark);
        // Half the onlooker's width in from the lower left corner, measured from the middle: a
        // board of 1000 by 600 gives (-405, -300).
        var foot = new Vector2(FennecSize / 2, 0) - Screen.Board.Size / 2;
        fennec = new Onlooker(this, Screen.Board, "fennec", FennecSize, foot);
        DecideButton = AnswerPads.Go(Screen.Side, OnClickedGoButton);
    }

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        // Stays null until the new level has been read, so a question that throws leaves no old
        // board behind.
        board = null;
        fennec.Calm();
        copiedBlockBox.Node.SetActive(false);
        board = new ExRotateProjectionBoard(new LevelData(question));
        SelectTexture(question.Int("sortingnum"));
        CreateGame(board);
        ShowTutorialHand();
    }

    public void OnClickedGoButton()
    {
        if (!IsReady)
            return;
        OnClickAnswer();
        PlayAssist.Finish();
        Touch.EndTouch();
        Run(() => DoAnswer(board!));
    }

    /// <summary>
    /// The cubes' middle need not be the point they turn about, so each turn also shifts the node,
    /// in the same time as the turn.
    /// </summary>
    protected override void OnTurn() => Cubes.Node.MoveTo(board!.Offset, FlyingFigure.TurnSeconds).Ease(Ease.Linear);

    protected override void OnFrame() => Cubes.Shade(Touch.Touching ? Touched : Colour.White);

    private void SelectTexture(int sortingNum)
    {
        var theme = Themes[sortingNum];
        sky.Colour = Colour.Hex(theme.Sky);
        SetBackgroundColor(sky.Colour.WithAlpha(Glow));
        blockColour = theme.Blocks * Colour.Hex(theme.BlockLight);
    }

    private void CreateGame(ExRotateProjectionBoard start)
    {
        // Radius plus offset bounds how far any cube gets from the origin during a turn. With 2
        // and 0.5 the yard has to leave room for 2.5.
        Yard.Show(start.Level, start.Figure.Radius + start.Offset.Length());
        Cubes.Show(start.Figure, blockColour);
        Cubes.Node.Position = start.Offset;
        // A figure that passed its wall was shrunk to zero, so both need their size back for the
        // next question.
        Cubes.Node.Zoom = copiedBlockBox.Node.Zoom = 1;
    }

    private async Task DoAnswer(ExRotateProjectionBoard decided)
    {
        CopyBlocksObject(decided);
        var isRight = decided.Apply(Move.Decide);
        MoveBlocksBothToXZ(decided);
        // The flights are not awaited. A right answer waits just as long as a flight through the
        // wall takes, a wrong one for the fixed time.
        await Wait.Seconds(isRight ? WayThrough / Speed : JudgingSeconds);
        if (isRight)
        {
            Buddy.Cheer();
            fennec.Cheer();
        }
        await SubmitAnswer(isRight, null);
    }

    private void CopyBlocksObject(ExRotateProjectionBoard decided)
    {
        // The copy appears exactly on top of the figure, so the two seem to be one until they
        // part.
        copiedBlockBox.Node.SetActive(true);
        copiedBlockBox.Show(decided.Figure, blockColour);
        copiedBlockBox.Node.Position = decided.Offset;
    }

    private void MoveBlocksBothToXZ(ExRotateProjectionBoard decided)
    {
        // Both start through Run without waiting, so they fly at the same time.
        Run(() => Push(Cubes, Wall.Left, decided));
        Run(() => Push(copiedBlockBox, Wall.Right, decided));
    }

    private async Task Push(FlyingFigure figure, Wall wall, ExRotateProjectionBoard decided)
    {
        const float Rebound = 1,
            ReboundSeconds = 0.4f;
        var way = ExRotateProjectionBoard.WayTo(wall);
        // Each wall is judged by itself: one figure may pass while the other bounces off.
        var blocked = decided.Blocked(wall).ToList();
        // A blocked cube can travel until it touches the wall's tiles, less the depth it already
        // has towards the wall. The foremost blocked cube thus sets the shortest way. WayThrough
        // is always in the list, so Min has a value even when nothing is blocked.
        var distance = blocked
            .Select(cube => Yard.DistanceToBlocks - Contact - Vector3.Dot(decided.PlaceOf(cube), way))
            .Append(WayThrough)
            .Min();
        // The distance may be negative, but the duration must not be, hence the absolute value.
        await figure.Node.MoveBy(way * distance, MathF.Abs(distance) / Speed).Ease(Ease.Linear);
        if (blocked.Count == 0)
        {
            Effects.Stars(figure.Marker);
            figure.Node.ScaleTo(0, ReboundSeconds).Ease(Ease.InBack);
            return;
        }
        Play("collision");
        Yard[wall].Knock();
        Buddy.Startle();
        fennec.Startle();
        figure.MarkBumped(blocked);
        await figure.Node.MoveBy(-way * Rebound, ReboundSeconds).Ease(Ease.OutCubic);
    }

    private sealed record Theme(string Sky, string BlockLight, Colour Blocks);
}
