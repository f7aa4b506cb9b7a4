/*
 * Plays the game of comparing two cube figures. Furnish makes both plates with a fixed pool of
 * cubes each, and later levels only place, show and hide these. Build reads a question and calls
 * Present, or hands over to the editor during live editing; Reveal runs ShowSolution and lets the
 * builder react. The editor calls Present and ShowSolution too, so both work from levelData and
 * the cubes alone, without a question.
 */
using Games.InGameEditor;
using Games.Kit.Solids;

namespace Games.CountDifference;

/// <summary>The blue figure should be a copy of the yellow one. The child counts its misplaced cubes; then they fly to their places.</summary>
[Game("countdifference")]
public sealed class CountDifferenceController : CountGame
{
    private const float animationCubeMovementDuration = 0.6f,
        animationRotationDuration = 0.6f,
        animationMaterialChangeDelay = 0.2f,
        animationInitialPresentation = 0.45f;

    private const float OpeningSwing = 20,
        DegreesPerUnit = 0.25f;

    private const float BuilderSize = 200,
        BuilderShare = 0.18f,
        Horizon = 70;

    /// <summary>The two spaces overlap by their empty margins.</summary>
    private const float PlateShare = 0.58f;

    /// <summary>Flying cubes pass so far above the highest one.</summary>
    private const int Lift = 2;

    private static readonly Colour yellowMaterial = CubeColours.Yellow,
        blueMaterial = CubeColours.Blue;

    private CountDifferenceEditor? editor;
    private int problemMaxHeight;
    private Turntable rightPlate = null!,
        leftPlate = null!;
    private DragTurn[] turnings = [];
    private Onlooker builder = null!;

    public LevelData levelData { get; private set; } = new();
    public InGameLevelEditor inGameLevelEditor { get; private set; } = null!;
    public CountDifferenceCube[] cubesRight { get; private set; } = [];
    public CountDifferenceCube[] cubesLeft { get; private set; } = [];
    public Node Tags { get; private set; } = null!;

    public Node RootCubesRight => rightPlate.Root;

    public Node RootCubesLeft => leftPlate.Root;

    /// <summary>
    /// The answer is the number written in the level, while ShowSolution picks the cubes to move by
    /// their positions.
    /// </summary>
    protected override int RightCount => levelData.answer_count;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#ffb45e"), Art("building_site"));
        var size = MathF.Min(BuilderSize, Screen.Board.Size.X * BuilderShare);
        builder = new Onlooker(this, Screen.Board, "raccoon", size, new Vector2(0, Horizon));
        leftPlate = AddPlate(side: -1, Colour.Hex("#ffb52e"));
        rightPlate = AddPlate(side: 1, Colour.Hex("#4a9bf0"));
        cubesLeft = CountDifferenceCube.CreatePool(leftPlate.Floor);
        cubesRight = CountDifferenceCube.CreatePool(rightPlate.Floor);
        Tags = Make.Box(Screen.Board, "tags", Screen.Board.Size);
        var surface = Make.Box(Screen.Board, "touch area", Screen.Board.Size);
        surface.Add<HitArea>();
        Turntable.AddSign(surface);
        // Both turners sit on the one surface, so a single drag turns the two figures alike and
        // they stay comparable.
        turnings = Array.ConvertAll(
            [RootCubesLeft, RootCubesRight],
            figure => surface.Add(new DragTurn { Target = figure, DegreesPerUnit = DegreesPerUnit })
        );
        Counter = AnswerPads.Counter(Screen.Side, CountDifferenceRules.MostCount, Enter);
        inGameLevelEditor = InGameLevelEditor.Create(Node);
    }

    /// <summary>
    /// Fades and blocks the counter together, so that it can't be tapped while it is out of sight.
    /// </summary>
    public void SetCanvasGroupsVisible(bool visible)
    {
        Counter.Node.Group().Alpha = visible ? 1 : 0;
        EnableInput(visible);
    }

    public void EnableInput(bool enabled)
    {
        Counter.Node.TakeInput(enabled);
        // A designer has no counter, but must see the figures from all sides.
        foreach (var turning in turnings)
            turning.Enabled = enabled || inGameLevelEditor.IsLiveEditing();
    }

    public void Reset()
    {
        foreach (var cube in cubesLeft.Concat(cubesRight))
            cube.Reset();
        Tags.DestroyChildren();
        levelData = new();
    }

    /// <summary>Builds both figures and swings them into place.</summary>
    public void Present(LevelData level)
    {
        // Hides the whole pool first, or cubes of a larger level before would stay standing.
        Reset();
        levelData = level;
        // Zip stops at the shorter side: spare cubes stay hidden, and places beyond the pool are
        // dropped. Left cubes get no real target.
        foreach (var (cube, place) in cubesLeft.Zip(level.Left))
            Place(cube, place, default, yellowMaterial);
        foreach (var (cube, (place, target)) in cubesRight.Zip(level.Right))
            Place(cube, place, target, blueMaterial);
        // The highest layer at the start, or -1 without cubes; the flights in ShowSolution go
        // above it.
        problemMaxHeight = level.Right.Select(cube => cube.Place.Y).DefaultIfEmpty(-1).Max();

        // One scale and one axis for both, or equal cubes would not stand alike.
        var places = level.Right.SelectMany(cube => new[] { cube.Place, cube.Target }).Concat(level.Left);
        // An empty level, as the editor starts with, still gives Fit one default cube to measure.
        var room = new CubeFigure(places.DefaultIfEmpty());
        leftPlate.Fit(room, Lift);
        rightPlate.Fit(room, Lift);
        RootCubesRight.Angles = new Vector3(0, OpeningSwing, 0);
        RootCubesLeft.Angles = new Vector3(0, level.right_rotation + OpeningSwing, 0);
        Turn(RootCubesRight, level.right_rotation, animationInitialPresentation);
        Turn(RootCubesLeft, 0, animationInitialPresentation);
    }

    /// <summary>Both figures face the front, the misplaced cubes fly home, and what now matches turns yellow.</summary>
    public async Task ShowSolution()
    {
        // Rotation is a quaternion, so Y is no angle but is 0 for a figure that faces the front.
        // The list is fixed before the turning starts, and if it is empty there is no wait.
        var turned = new[] { RootCubesRight, RootCubesLeft }.Where(root => MathF.Abs(root.Rotation.Y) > 1e-5f).ToList();
        foreach (var root in turned)
            Turn(root, 0, animationRotationDuration);
        if (turned.Count > 0)
            await Wait.Seconds(animationRotationDuration);

        var blue = cubesRight.Where(cube => cube.Node.ActiveSelf).ToList();
        // Listed before the flight, since a cube that has arrived is no longer misplaced and would
        // get no number below.
        var moving = blue.FindAll(cube => cube.IsMisplaced);
        if (moving.Count > 0)
        {
            Play("attach");
            // First to a point above the target, then down: with the highest cube in layer 2, the
            // cubes gather at height 4 and so cross over the figure.
            await Fly(moving, cube => cube.targetPosition with { Y = problemMaxHeight + Lift });
            await Fly(moving, cube => cube.targetPosition);
            Play("attach");
        }
        CountTag.ShowAll(Tags, moving.Select(cube => cube.Node));

        var model = levelData.Left.ConvertAll(cube => cube.Centre);
        // A cube whose target has no partner in the left figure stays blue.
        foreach (var cube in blue.Where(cube => model.Contains(cube.targetPosition)))
            cube.SetMaterial(yellowMaterial);
        await Wait.Seconds(animationMaterialChangeDelay);
    }

    protected override void Build(JsonMap question)
    {
        // Stays hidden during live editing, where the method returns early.
        SetCanvasGroupsVisible(false);
        builder.Calm();
        Reset();
        if (inGameLevelEditor.IsLiveEditing())
        {
            // Made once and then kept, because its constructor adds controls to the panel and a
            // second one would add them again.
            editor ??= new CountDifferenceEditor(inGameLevelEditor, this);
            editor.Reset();
            return;
        }
        question.Require(QuestionKeys.Common);
        Present(LevelData.Read(question));
        SetCanvasGroupsVisible(true);
    }

    protected override async Task Reveal(string answer)
    {
        EnableInput(false);
        await ShowSolution();
        if (answer == RightAnswer)
            builder.Cheer();
        else
            builder.Startle();
    }

    private Turntable AddPlate(int side, Colour rim)
    {
        var board = Screen.Board;
        // On a board 1000 wide each space is 580 wide and centred at -250 or 250, so they overlap
        // by 80 in the middle.
        var size = board.Size * new Vector2(PlateShare, 1);
        var plate = new Turntable(board, size, new Vector2(side * board.Size.X / 4, 0), Colour.Hex("#fffaf0"), rim)
        {
            FrontMark = Colour.Hex("#ff4d5e"),
        };
        // Idle until someone switches on its test.
        plate.Space.Node.Add(new CountDifference3DCameraController { lookAtTarget = plate.Root });
        return plate;
    }

    /// <summary>
    /// The order matters: the name written by UpdateCube contains position and target, and the
    /// shade set by SetMaterial depends on the height.
    /// </summary>
    private static void Place(CountDifferenceCube cube, Cube place, Cube target, Colour material)
    {
        cube.Node.Position = place.Centre;
        cube.SetTargetPosition(target.X, target.Y, target.Z);
        cube.UpdateCube();
        cube.SetMaterial(material);
    }

    private static void Turn(Node root, float yaw, float seconds)
    {
        // A swing from Present may still be running and would pull the figure towards another
        // angle.
        root.KillTweens();
        root.TurnTo(new Vector3(0, yaw, 0), seconds).Ease(Ease.InOutQuad);
    }

    /// <summary>
    /// All cubes fly at once for 0.2 s, and the wait of 0.3 s leaves a short rest before the next
    /// leg.
    /// </summary>
    private static async Task Fly(List<CountDifferenceCube> cubes, Func<CountDifferenceCube, Vector3> goal)
    {
        foreach (var cube in cubes)
            cube.Node.MoveTo(goal(cube), animationCubeMovementDuration / 3).Ease(Ease.InOutQuad);
        await Wait.Seconds(animationCubeMovementDuration / 2);
    }
}
