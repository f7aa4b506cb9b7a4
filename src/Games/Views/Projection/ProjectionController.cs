/*
 * Plays a yes-or-no question: a stack of cubes is pushed at a wall after the child has said
 * whether it will pass. Furnish sets up the space, the seal and the buttons, Build turns the
 * question into a LevelData that both factories draw, and a pressed button sends its truth value
 * as text to Answer. Reveal slides the stack on from where CreateBoxes put it, so it relies on
 * Build having run. Where the stack stops depends on the blocked cubes alone, not on the answer.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.Projection;

/// <summary>Will the stack pass the hole? Whatever the child says, it is pushed at the wall.</summary>
[Game("projection")]
public sealed class ProjectionController : ChoiceGame
{
    private const float distanceToBlocks = 5,
        Speed = 10,
        SlideSeconds = 1;

    /// <summary>Between the middles of a cube and the tile that it touches.</summary>
    private const float Contact = (1 + HoleWall.Thickness) / 2;

    private const float SealSize = 220;

    private LevelData levelData;
    private Diorama gameCamera = null!;
    private ProjectionTileFactory tileFactory = null!;
    private Onlooker seal = null!;
    private (TrueFalseButton Yes, TrueFalseButton No) buttons;

    public ProjectionBlockFactory blockFactory { get; private set; } = null!;

    public override IReadOnlyList<ShownAnswer> Shown =>
        [new(bool.TrueString, buttons.Yes.Node), new(bool.FalseString, buttons.No.Node)];

    /// <summary>
    /// A question without a fake panel is one that the stack passes. The bool prints as "True" or
    /// "False", which matches the names in Shown and the text from OnQuestionAnswered.
    /// </summary>
    protected override string RightAnswer => $"{levelData.IsBlockCanThoughQuestion()}";

    /// <summary>Where the stack's front comes to rest when nothing is in its way.</summary>
    private float EndZ => Speed * SlideSeconds - levelData.HolePosition.X;

    public override void Furnish()
    {
        Furnish(GameScreen.Create(Node));
        Screen.AddLandscape(Colour.Hex("#ffc93c"), Art("circus"));
        gameCamera = Make.Space(Screen.Board, Screen.Board.Size, default, ProjectionRules.CameraAngles, fieldOfView: 0);
        gameCamera.Light = Vector3.Normalize(new Vector3(0.55f, -0.6f, 0.65f));
        tileFactory = new ProjectionTileFactory(gameCamera.Node);
        blockFactory = new ProjectionBlockFactory(gameCamera.Node);
        var corner = Screen.Panel.Size / 2 - new Vector2(SealSize * 0.62f, 24);
        seal = new Onlooker(this, Screen.Panel, "seal", SealSize, corner with { Y = -corner.Y });
        buttons = AnswerPads.TrueFalse(Screen.Side, OnQuestionAnswered);
    }

    /// <param name="right">The child says that the stack passes.</param>
    public void OnQuestionAnswered(bool right) => Answer($"{right}");

    protected override void Build(JsonMap question)
    {
        seal.Calm();
        // LevelData throws on a question it cannot read; the space then stays hidden instead of
        // showing the previous level.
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
        // Cubes further back have a lower z and meet the wall later: one at z = -2 lets the stack
        // go 2 units further than one at z = 0. EndZ gives Min a value when nothing is blocked,
        // and limits the slide to SlideSeconds.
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
        seal.Startle();
        tileFactory.Wall.Knock();
        blockFactory.Bump(blocked);
        // Fills up what an early hit leaves of SlideSeconds, so that hitting takes as long as
        // passing.
        await Wait.Seconds(SlideSeconds - seconds);
    }

    /// <summary>Joy about a stack that the child had held back would read as praise.</summary>
    private void ShowPassed(bool isExpected)
    {
        if (!isExpected)
        {
            seal.Startle();
            return;
        }
        seal.Cheer();
        Effects.Stars(blockFactory.Marker);
    }
}
