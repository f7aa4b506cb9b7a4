/*
 * Runs the counting game on one turntable. Furnish builds the scene and has to come first, since
 * Build clears and fills the plate and Reveal plays on it. The list of cubes ties the rounds
 * together: Build fills it from the question, RightCount takes the answer from its length, and
 * Reveal sends its nodes off with numbers.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Count;

/// <summary>The child turns a stack of sugar cubes and counts them. Then they fly off one by one, from the top, and each leaves its number.</summary>
[Game("count", Preview = 8)]
public sealed class CountController : CountGame
{
    private const float FlightHeight = 10,
        FlightSeconds = 3,
        SecondsPerCube = 0.3f;

    private const float HippoSize = 250,
        HippoShare = 0.22f,
        TableEdge = 70;

    /// <summary>The space reaches the rim of the panel, so that cubes fly out of sight behind it.</summary>
    private const float SkyAbove = 30;

    /// <summary>A lower stack is framed as if it were so high, which keeps its plate on the table.</summary>
    private const int FramedLayers = 3;

    private readonly List<Node> cubes = [];
    private DragTurn turning = null!;
    private Node tags = null!;
    private Onlooker hippo = null!;

    public Turntable Plate { get; private set; } = null!;

    /// <summary>
    /// Cubes that have flown off stay in the list, so the answer still holds during and after
    /// Reveal.
    /// </summary>
    protected override int RightCount => cubes.Count;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#ffb3c7"), Art("tea_party"));
        var room = Screen.Board.Size;
        var size = MathF.Min(HippoSize, room.X * HippoShare);
        // Puts the hippo at the left edge: in a room 1000 wide it is 220 wide and stands at -390,
        // so it begins at -500.
        hippo = new Onlooker(this, Screen.Board, "hippo", size, new((size - room.X) / 2, TableEdge));
        Plate = new Turntable(Screen.Board, room + new Vector2(0, SkyAbove), default, Colour.White, Colour.Hex("#6fa8ff"));
        tags = Make.Box(Screen.Board, "tags", room);
        var surface = Make.Box(Screen.Board, "touch area", room);
        surface.Add<HitArea>();
        turning = surface.Add(new DragTurn { Target = Plate.Root });
        Turntable.AddSign(surface);
        Counter = AnswerPads.Counter(Screen.Side, CountRules.MostCount, Enter);
    }

    protected override void Build(JsonMap question)
    {
        Refresh();
        var stack = CountStack.Read(question);
        var colour = CubeColours.OfDifficulty(question.Int("sortingnum"));
        // A stack one cube high gets a headroom of 2, one of four cubes gets 0.
        Plate.Fit(stack, headroom: Math.Max(0, FramedLayers - stack.Size.Y));
        foreach (var cube in stack.Cubes)
        {
            // Cubes get lighter with height: the share is 2/5 for the lowest layer and 5/5 for the
            // fourth.
            var shade = CubeColours.AtHeight(colour, (cube.Y + 2f) / (CountStack.Layers + 1));
            var node = Make.Cubes(Plate.Floor, Meshes.Cube, shade, cube.Centre).Node;
            node.Tag = "Cube";
            cubes.Add(node);
        }
        Plate.Floor.ScaleYTo(1, 0.35f).From(0.7f).Ease(Ease.OutBack);
        turning.Enabled = true;
    }

    protected override async Task Reveal(string answer)
    {
        turning.Enabled = false;
        // The highest go first, so that no cube has to pass through one standing on it.
        var flying = cubes.Where(cube => cube.Y < CountStack.Layers).OrderByDescending(cube => cube.Y).ToList();
        Node? tag = null;
        foreach (var (counted, cube) in flying.Index())
        {
            Play("move_cube");
            // Each number gives way to the next; the last one is left and grows below as the
            // total. With no cubes there is no tag at all.
            tag?.FadeTo(0, SecondsPerCube);
            tag = CountTag.Show(tags, cube, counted + 1);
            cube.MoveYTo(FlightHeight, FlightSeconds).Ease(Ease.OutExpo);
            // Much shorter than a flight, so about ten cubes are in the air at once.
            await Wait.Seconds(SecondsPerCube);
        }
        tag?.ScaleTo(2.5f, SecondsPerCube).Ease(Ease.OutBack);
        if (answer == RightAnswer)
            hippo.Cheer();
        else
            hippo.Startle();
    }

    protected override string? AnswerData(string answer) => answer;

    private void Refresh()
    {
        // The nodes and the list that holds them are emptied together, or RightCount would still
        // count the cubes of the last round.
        Plate.Floor.DestroyChildren();
        // Undoes the child's turning, so that each stack is first seen from the same side.
        Plate.Root.Rotation = Quaternion.Identity;
        tags.DestroyChildren();
        cubes.Clear();
        hippo.Calm();
    }
}
