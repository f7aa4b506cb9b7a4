using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Projection;

/// <summary>Will the stack pass the hole? Whatever the child says, it is pushed at the wall.</summary>
public sealed class ProjectionController : ChoiceGame
{
    private const float distanceToBlocks = 5,
        Speed = 10,
        SlideSeconds = 1;

    /// <summary>Between the middles of a cube and the tile that it touches.</summary>
    private const float Contact = (1 + HoleWall.Thickness) / 2;

    private LevelData levelData;

    public Diorama gameCamera { get; set; } = null!;
    public ProjectionTileFactory tileFactory { get; set; } = null!;
    public ProjectionBlockFactory blockFactory { get; set; } = null!;
    public Onlooker Seal { get; set; } = null!;
    public (TrueFalseButton Yes, TrueFalseButton No) Buttons { get; set; }

    public override IReadOnlyList<ShownAnswer> Shown =>
        [new(bool.TrueString, Buttons.Yes.Node), new(bool.FalseString, Buttons.No.Node)];

    protected override string RightAnswer => $"{levelData.IsBlockCanThoughQuestion()}";

    /// <summary>Where the stack's front comes to rest when nothing is in its way.</summary>
    private float EndZ => Speed * SlideSeconds - levelData.HolePosition.X;

    /// <param name="right">The child says that the stack passes.</param>
    public void OnQuestionAnswered(bool right) => Answer($"{right}");

    protected override void Build(JsonMap question)
    {
        Seal.Calm();
        gameCamera.Node.SetActive(false);
        levelData = new LevelData(question);
        gameCamera.Node.SetActive(true);
        blockFactory.CreateBoxes(levelData);
        gameCamera.Frame(tileFactory.CreateTiles(levelData, distanceToBlocks, EndZ), fill: 0.95f);
    }

    protected override string AnswerData(string answer) => answer;

    protected override async Task Reveal(string answer)
    {
        var blocked = levelData.Blocked();
        var stack = blockFactory.Node;
        var stop = blocked.Select(cube => distanceToBlocks - Contact - cube.Z).Append(EndZ).Min();
        var seconds = (stop - stack.Position.Z) / Speed;
        Play("slide");
        await stack.MoveZTo(stop, seconds).Ease(Ease.Linear);
        if (blocked.Count == 0)
        {
            ShowPassed(answer == RightAnswer);
            return;
        }
        Play("hit_panel");
        Seal.Startle();
        tileFactory.Wall.Knock();
        blockFactory.Bump(blocked);
        await Wait.Seconds(SlideSeconds - seconds);
    }

    /// <summary>Joy about a stack that the child had held back would read as praise.</summary>
    private void ShowPassed(bool isExpected)
    {
        if (!isExpected)
        {
            Seal.Startle();
            return;
        }
        Seal.Cheer();
        Effects.Stars(blockFactory.Marker);
    }
}
