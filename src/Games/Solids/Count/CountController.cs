using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Count;

/// <summary>The child turns a stack of sugar cubes and counts them. Then they fly off one by one, from the top, and each leaves its number.</summary>
public sealed class CountController : CountGame
{
    private const float FlightHeight = 10,
        FlightSeconds = 3,
        SecondsPerCube = 0.3f;

    /// <summary>A lower stack is framed as if it were so high, which keeps its plate on the table.</summary>
    private const int FramedLayers = 3;

    private readonly List<Node> cubes = [];

    public Turntable Plate { get; set; } = null!;
    public DragTurn Turning { get; set; } = null!;
    public Node Tags { get; set; } = null!;
    public Onlooker Hippo { get; set; } = null!;

    protected override int RightCount => cubes.Count;

    protected override void Build(JsonMap question)
    {
        Refresh();
        var stack = CountStack.Read(question);
        var colour = CubeColours.OfDifficulty(question.Int("sortingnum"));
        Plate.Fit(stack, headroom: Math.Max(0, FramedLayers - stack.Size.Y));
        foreach (var cube in stack.Cubes)
        {
            var shade = CubeColours.AtHeight(colour, (cube.Y + 2f) / (CountStack.Layers + 1));
            var node = Make.Cubes(Plate.Floor, Meshes.Cube, shade, cube.Centre).Node;
            node.Tag = "Cube";
            cubes.Add(node);
        }
        Plate.Floor.ScaleYTo(1, 0.35f).From(0.7f).Ease(Ease.OutBack);
        Turning.Enabled = true;
    }

    protected override async Task Reveal(string answer)
    {
        Turning.Enabled = false;
        var flying = cubes.Where(cube => cube.Y < CountStack.Layers).OrderByDescending(cube => cube.Y).ToList();
        Node? tag = null;
        foreach (var (counted, cube) in flying.Index())
        {
            Play("move_cube");
            tag?.FadeTo(0, SecondsPerCube);
            tag = CountTag.Show(Tags, cube, counted + 1);
            cube.MoveYTo(FlightHeight, FlightSeconds).Ease(Ease.OutExpo);
            await Wait.Seconds(SecondsPerCube);
        }
        tag?.ScaleTo(2.5f, SecondsPerCube).Ease(Ease.OutBack);
        if (answer == RightAnswer)
            Hippo.Cheer();
        else
            Hippo.Startle();
    }

    protected override string? AnswerData(string answer) => answer;

    private void Refresh()
    {
        Plate.Floor.DestroyChildren();
        Plate.Root.Rotation = Quaternion.Identity;
        Tags.DestroyChildren();
        cubes.Clear();
        Hippo.Calm();
    }
}
