/*
 * Runs the hidden box game. Furnish makes the screen, and Build replaces the stack on background
 * for a question and keeps its number of hidden boxes for RightCount. Frame works out two camera
 * settings, a near one for the question and a wide one to which Reveal goes through WidenView.
 * Until the first start, isFirstAnim lets Build put the boxes away, and OnStartedGame brings them
 * in. The work on the single boxes is left to HiddenCountFloor.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.HiddenCount;

/// <summary>The child counts the boxes that can't be seen. Then the cardboard vanishes floor by floor, and they turn out to be gifts.</summary>
[Game("hiddencount")]
public sealed class HiddenCountController : CountGame
{
    private const float boxGapDis = 0.6f,
        SecondsPerFloor = 0.1f,
        ExpandSeconds = 0.2f,
        ScoreSeconds = 0.3f;

    private const float PalletHeight = 0.25f,
        PalletBrim = 0.22f,
        Fill = 0.88f;

    private const float ReindeerSize = 230,
        ReindeerShare = 0.2f,
        ReindeerFoot = 20,
        ScoreSize = 200;

    private static readonly Vector3 CameraAngles = new(28, -38, 0);

    private static readonly Colour PalletColour = Colour.Hex("#e2566b"),
        TileColour = Colour.Hex("#fff6e8");

    private Diorama space = null!;

    /// <summary>From where the gifts are all in view when they have spread.</summary>
    private (Vector3 Position, float Height) wideView;
    private Onlooker reindeer = null!;
    private int hidCubeNum;
    private bool isFirstAnim = true;

    /// <summary>Holds the pallet and the floors.</summary>
    public Node background { get; private set; } = null!;

    public Node scoreDisplay { get; private set; } = null!;
    public Label Score { get; private set; } = null!;
    public List<HiddenCountFloor> qfloor { get; } = [];

    protected override int RightCount => hidCubeNum;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#7fc8b8"), Art("parcel_room"));
        var room = Screen.Board.Size;
        // A fifth of the board's width, but at most 230: a board 1000 wide gives 200 and a foot at
        // x = -420, 20 farther left than would bring the figure flush with the edge.
        var size = MathF.Min(ReindeerSize, room.X * ReindeerShare);
        var foot = new Vector2((size - room.X) / 2 - 20, ReindeerFoot);
        reindeer = new Onlooker(this, Screen.Board, "reindeer", size, foot);
        // Boxes on their way come in from behind the frame.
        var reach = SpaceWindow.Inside(Screen.Panel);
        space = Make.Space(Screen.Board, reach, -Screen.Board.Anchored, CameraAngles, fieldOfView: 0);
        background = new Node("stack", space.Node);
        var corner = (room - new Vector2(ScoreSize)) / 2;
        scoreDisplay = Make.Ornament(Screen.Board, "panels/round_white", ScoreSize, corner).Node;
        Score = Make.Text(scoreDisplay, "", ScoreSize * 0.56f, new Vector2(ScoreSize), new Vector2(0, 8), Make.Ink).OneLine();
        Counter = AnswerPads.Counter(Screen.Side, HiddenCountRules.MostCount, Enter);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        StartFirstAnimation();
    }

    protected override void Build(JsonMap question)
    {
        scoreDisplay.SetActive(false);
        background.DestroyChildren();
        qfloor.Clear();
        reindeer.Calm();
        var stack = HiddenCountStack.Read(question);
        hidCubeNum = stack.HiddenCubeCount;
        AddPallet(stack);
        for (var floor = 0; floor < stack.Side; floor++)
            qfloor.Add(new HiddenCountFloor(this, stack, floor, question.Int("sortingnum")));
        Frame(stack);
        // Once false it stays false, so a stage other than these two, or the first start, ends the
        // opening for good.
        isFirstAnim &= stage is Stage.easy or Stage.normal;
        // Floors count from 0, so a tallest stack of 3 has its top on floor 2. There are as many
        // floors as Side, whatever the heights, so the last in qfloor need not be the top one.
        if (isFirstAnim)
            PrepFirstAnimation(topFloor: stack.Heights.Max() - 1);
    }

    protected override async Task Reveal(string answer)
    {
        // Lasts as long as the floors take to go and the gifts to spread: three floors give 3 *
        // 0.1 + 0.2 = 0.5 seconds.
        WidenView(qfloor.Count * SecondsPerFloor + ExpandSeconds);
        foreach (var floor in Enumerable.Reverse(qfloor))
        {
            floor.HideBoxes();
            Play("count_cube");
            await Wait.Seconds(SecondsPerFloor);
        }
        foreach (var (number, floor) in qfloor.Index())
        {
            floor.ExpandHiddenBoxes(boxGapDis, ExpandSeconds);
            // Floor 0 stays on the pallet, floor 1 rises by 0.6 and floor 2 by 1.2, which opens a
            // gap of 0.6 between neighbours.
            floor.Node.MoveYTo(floor.Node.Y + number * boxGapDis, ExpandSeconds);
        }
        // A right answer ends the method without waiting for the gifts to spread; a wrong one goes
        // on to show the true number.
        if (answer == RightAnswer)
        {
            reindeer.Cheer();
            return;
        }
        reindeer.Startle();
        UpdatePointDisplay(hidCubeNum);
        await Wait.Seconds(ScoreSeconds);
    }

    protected override string? AnswerData(string answer) => answer;

    private void PrepFirstAnimation(int topFloor)
    {
        foreach (var (number, floor) in qfloor.Index())
            floor.SpreadNCoverBox(number == topFloor);
    }

    private void StartFirstAnimation()
    {
        if (isFirstAnim)
            qfloor.ForEach(floor => floor.StartCover());
        isFirstAnim = false;
    }

    private void UpdatePointDisplay(int correctCount)
    {
        Score.Text = $"{correctCount}";
        scoreDisplay.PopIn(ScoreSeconds);
    }

    private void AddPallet(HiddenCountStack stack)
    {
        const float TileThickness = 0.02f;
        var reach = stack.Side / 2f + PalletBrim;
        var pallet = new MeshBuilder { Colour = PalletColour }
            .RoundedBox(new(-reach, -PalletHeight, -reach), new(reach, -TileThickness, reach), new Vector3(0.1f))
            .Outline(Make.Ink, 0.03f);
        Make.Solid(background, pallet.Build(), Colour.White);
        foreach (var tile in stack.Tiles)
        {
            // The pallet stops 0.02 below zero to leave room for the tiles, and half a thickness
            // down puts a tile's top at the height PlaceOf gives.
            var place = HiddenCountFloor.PlaceOf(tile, stack.Side) - Vector3.UnitY * TileThickness / 2;
            Make.Cubes(background, Meshes.Cube, TileColour, place).Node.Scale = new Vector3(1, TileThickness, 1);
        }
    }

    /// <summary>Comes as near as the boxes allow.</summary>
    private void Frame(HiddenCountStack stack)
    {
        var (half, height) = (stack.Side / 2f, stack.Heights.Max());
        var reach = half + PalletBrim;
        // The outermost points as the camera sees them: three lower corners of the pallet for
        // left, bottom and right, and the far upper corner of the stack for the top.
        Vector3[] standing =
        [
            new(-reach, -PalletHeight, -reach),
            new(reach, -PalletHeight, -reach),
            new(reach, -PalletHeight, reach),
            new(-half, height, half),
        ];
        var farGift = HiddenCountFloor.Expanded(HiddenCountFloor.PlaceOf(0, stack.Side), boxGapDis);
        // A hidden box has another above it, so at height 3 the highest gift is on floor 1: its
        // top is at 2 and rises by 0.6, which is 3 - 1 + (3 - 2) * 0.6 = 2.6.
        space.Frame([.. standing, farGift + new Vector3(-0.5f, height - 1 + (height - 2) * boxGapDis, 0.5f)], Fill);
        wideView = (space.CameraPosition, space.ViewHeight);
        // Has to come second, because the camera stays where the last call puts it, and the
        // question is shown from near.
        space.Frame(standing, Fill);
    }

    private void WidenView(float seconds)
    {
        // The start is read once, outside the tween. Read again at each step it would already have
        // moved, and share would no longer measure the whole way.
        var (position, height) = (space.CameraPosition, space.ViewHeight);
        Tween
            .Count(
                space.Node,
                0f,
                1f,
                seconds,
                share =>
                {
                    space.CameraPosition = Vector3.Lerp(position, wideView.Position, share);
                    space.ViewHeight = float.Lerp(height, wideView.Height, share);
                }
            )
            .Ease(Ease.OutQuad);
    }
}
