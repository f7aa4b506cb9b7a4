/*
 * Runs the frog counting game: Furnish lays out pond, scene, buttons and counter, and Build fills
 * the scene for a question. The four views come from turning questionParent, while the camera
 * itself only rises for the answer and sinks again. A button calls SwitchCamera, which turns the
 * scene and marks the view. Reveal turns back to the opening view, lifts the camera and numbers
 * the frogs. Furnish has to come first, as Build works on its nodes, and puzzle is null until
 * Build has read a question.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.FrogCount;

/// <summary>The child looks at an island from several sides and counts its frogs. The view from above then shows them all.</summary>
[Game("frogcount", Preview = 8)]
public sealed class FrogCountController : CountGame
{
    private const float answerCameraTime = 0.5f,
        resetMoveTime = 0.1f,
        GlanceSeconds = 0.3f,
        Shore = 0.15f;

    /// <summary>What the scene gives up to the buttons; the round island leaves them the rest of their corner.</summary>
    private static readonly Vector2 ButtonRoom = new(200, 0);

    private static readonly Colour Sand = Colour.Hex("#fff3c9"),
        Cliff = Colour.Hex("#d9a566"),
        BottomBlock = Colour.Hex("#e0b27c"),
        TopBlock = Colour.Hex("#ffe2a8");

    /// <summary>Seen from above, a frog's number stands beside its back.</summary>
    private static readonly Vector3 TagPlace = new(0.38f, 0.5f, -0.34f);

    private readonly List<Node> frogs = [];
    private Image pond = null!;
    private FrogCountCamera centerMainCamera = null!;
    private Node switchCameraButtonsParentRect = null!,
        tags = null!;
    private FrogCountPuzzle puzzle = null!;

    /// <summary>By <see cref="Direction"/>.</summary>
    public IReadOnlyList<FrogCountCameraButton> cameraButtons { get; private set; } = [];

    /// <summary>Holds the island with its blocks and frogs, and turns.</summary>
    public Node questionParent { get; private set; } = null!;

    /// <summary>
    /// Comes from the question's "ans", not from the frogs in the scene; FrogCountRules.Check
    /// compares the two.
    /// </summary>
    protected override int RightCount => puzzle.Ans;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        pond = Screen.AddLandscape(Colour.Hex("#7fd6c2"), Art("pond"));
        var room = Screen.Board.Size;
        // On a board 1000 wide the scene is 800 wide and centred 100 to the left, so it runs from
        // -500 to 300. The button panel begins at 204 and overlaps its corner.
        var space = Make.Space(Screen.Board, room - ButtonRoom, -ButtonRoom / 2, Vector3.Zero);
        space.Near = 1;
        centerMainCamera = new FrogCountCamera(space);
        questionParent = new Node("island", space.Node);
        tags = Make.Box(Screen.Board, "tags", room);
        (switchCameraButtonsParentRect, cameraButtons) = FrogCountCameraButton.CreateAll(this, Art("lily_pad"));
        Counter = AnswerPads.Counter(Screen.Side, FrogCountRules.MostCount, Enter);
    }

    public override void SetToLeftHandMode()
    {
        base.SetToLeftHandMode();
        pond.Mirrored = true;
        switchCameraButtonsParentRect.X *= -1;
        // The parent is the scene's own node, which moves from 100 left of the middle to 100
        // right. The signs are flipped, not set, so a second call would put scene and buttons
        // back.
        questionParent.Parent!.X *= -1;
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        Node.Add<BeautifulGraphics>();
    }

    /// <summary>The finger looks from every side before it answers, as a child has to.</summary>
    public override IEnumerable<Gesture> Show(string move) =>
        cameraButtons
            .Where(button => !button.disabled && button.direction != Direction.Down)
            .SelectMany(button =>
                new[] { Gesture.Tap(button.Node.CanvasCentre), Gesture.Rest(puzzle.CameraRotateTime + GlanceSeconds) }
            )
            .Concat(base.Show(move));

    public void SwitchCamera(Direction direction)
    {
        FinishTutorial();
        Play("switch_camera");
        TurnScene(direction, puzzle.CameraRotateTime);
        MarkView(direction);
    }

    protected override void Build(JsonMap question)
    {
        questionParent.DestroyChildren();
        tags.DestroyChildren();
        frogs.Clear();
        // Locks them all first, because this question may allow fewer views than the last one did.
        foreach (var button in cameraButtons)
            button.ToggleDisabled(true);
        puzzle = new FrogCountPuzzle(question);
        BuildScene(question.Int("sortingnum"));
        TurnScene(Direction.Down, resetMoveTime);
        // After an answer the camera is still raised, and BuildScene has just fitted the new scene
        // at that height, so it has to come down here.
        centerMainCamera.RaiseTo(0, isScreenshot ? 0 : resetMoveTime);
        foreach (var view in puzzle.Views)
            cameraButtons[(int)view].ToggleDisabled(false);
        MarkView(Direction.Down);
        if (isSortingNumOne)
            PlayAssist.Tap(cameraButtons[(int)Direction.Up].Node, Vector2.Zero);
    }

    protected override async Task Reveal(string answer)
    {
        FinishTutorial();
        // Not awaited: the turn runs alongside the camera's rise, and both take half a second. The
        // tags wait for the end of the rise.
        TurnScene(Direction.Down, answerCameraTime);
        await centerMainCamera.RaiseTo(1, answerCameraTime);
        Play("croak");
        // The list keeps the order of puzzle.Frogs, so the numbers run row by row from the far
        // one, and from left to right.
        foreach (var (counted, frog) in frogs.Index())
        {
            CountTag.Show(tags, new Node("tag place", frog) { Position = TagPlace }, counted + 1);
            if (answer == RightAnswer)
                frog.PunchScale(0.3f, 0.8f, 5);
        }
    }

    protected override string? AnswerData(string answer) => answer;

    private void BuildScene(int sortingNum)
    {
        var radius = puzzle.Radius + Shore;
        Make.Solid(questionParent, new Island(new Vector2(radius)).Build(Sand, Cliff, 0.02f), Colour.White);
        centerMainCamera.Fit(puzzle, radius);
        foreach (var stack in puzzle.Stacks)
            for (var layer = 0; layer < stack.Height; layer++)
            {
                // Half a block above the layer's underside: at 0.95 a block, layer 0 has its
                // middle at 0.475 and layer 1 at 1.425.
                var middle = stack.Foot + Vector3.UnitY * (layer + 0.5f) * FrogCountPuzzle.BlockHeight;
                var block = Make.Cubes(questionParent, Meshes.Cube, layer == 0 ? BottomBlock : TopBlock, middle);
                block.Node.Scale = new Vector3(1, FrogCountPuzzle.BlockHeight, 1);
            }
        // The question's number as seed gives the same starting phases whenever it is built, and
        // one shared generator gives each frog its own draw.
        var random = new Random(sortingNum);
        foreach (var seat in puzzle.Frogs)
        {
            var frog = new Node("frog", questionParent) { Position = seat };
            frog.Add(new FrogCountFrog(random)).SetSkin(sortingNum);
            frogs.Add(frog);
        }
    }

    private void TurnScene(Direction view, float seconds)
    {
        // A turn still running would otherwise pull at the same angles as the new one.
        questionParent.KillTweens();
        questionParent.TurnTo(new Vector3(0, FrogCountPuzzle.cameraRotations[(int)view], 0), seconds).Ease(Ease.OutCubic);
    }

    private void MarkView(Direction view)
    {
        foreach (var button in cameraButtons)
            button.ToggleActive(button.direction == view);
    }

    private void FinishTutorial()
    {
        if (isSortingNumOne)
            PlayAssist.Finish();
    }
}
