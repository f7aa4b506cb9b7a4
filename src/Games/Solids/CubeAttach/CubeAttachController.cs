/*
 * Runs the round in which two pieces join at their stickers and the child picks the shape they
 * form. Furnish has to come before Build, since it makes the scene and the cards. Build works out
 * the pieces' whole way to each other and stands them at its first pose; Reveal plays that stored
 * way and then colours the result. Choices keep the order of CubeAttachPuzzle.Keys, where index 0
 * is the right one.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeAttach;

/// <summary>Which shape do two pieces form, sticker on sticker? Whatever the child picks, they then join and show it.</summary>
[Game("cubeattach")]
public sealed class CubeAttachController : CardGame
{
    private const int OtherLevels = 99;

    private static readonly Colour Paper = Colour.Hex("#55b394");
    /// <summary>
    /// Looked up by exact level: 20 lies between two keys and gets the colour of OtherLevels.
    /// </summary>
    private static readonly Dictionary<int, Colour> Colors = new()
    {
        [5] = Colour.Hex("#7b9ad0"),
        [10] = Colour.Hex("#7b9ad0"),
        [30] = Colour.Hex("#7ace84"),
        [50] = Colour.Hex("#fcd947"),
        [70] = Colour.Hex("#ff6060"),
        [OtherLevels] = Colour.Hex("#ae8dbc"),
    };

    /// <summary>In the order of the puzzle's choices.</summary>
    private readonly MeshView[] choiceCubes = new MeshView[CubeAttachPuzzle.Keys.Length];
    private CubeScene scene = null!;
    private List<(Pose First, Pose Second)> path = [];

    public PieceView[] PieceObjects { get; private set; } = [];

    protected override string RightAnswer => CubeAttachPuzzle.Keys[0];

    public override void Furnish()
    {
        var screen = GameScreen.CreateWithLargeCards(Node);
        Furnish(screen);
        scene = new CubeScene(this, Colour.Hex("#8fdc8a"), "chameleon", CubeAttachPuzzle.View);
        Cards = new AnswerCards(screen.Cards!, CubeAttachPuzzle.Keys.Length, Pick, screen.CardColumns);
    }

    protected override void Build(JsonMap question)
    {
        scene.Clear();
        var puzzle = CubeAttachPuzzle.Read(question);
        path = puzzle.FindPath();
        var first = new PieceView(scene.Space.Node, puzzle.First, path[0].First, Art("sticker"));
        var second = new PieceView(scene.Space.Node, puzzle.Second, path[0].Second, Art("sticker"));
        PieceObjects = [first, second];
        // The view takes in the corners at each pose of the way, not just the first, so that the
        // pieces stay inside it while they join.
        scene.Frame(path.SelectMany(poses => first.Corners(poses.First).Concat(second.Corners(poses.Second))));
        Deal(
            CubeAttachPuzzle.Keys,
            (card, i) =>
                choiceCubes[i] = new FigureCard(card, puzzle.Choices[i], puzzle.Choices, CubeAttachPuzzle.View, Paper).Cubes
        );
    }

    protected override async Task Reveal(string answer)
    {
        var (first, second) = (PieceObjects[0], PieceObjects[1]);
        await Wait.Seconds(0.5);
        After(0.1, () => Play("move"));
        foreach (var poses in path)
        {
            // Frames pass in a pause too.
            await Wait.Until(() => GameTime.Scale > 0);
            (first.Pose, second.Pose) = poses;
            // One pose a frame, because Meeting.Path advances its time by one GameTime.FrameStep
            // for each.
            await Wait.Frame();
        }
        Play("match");
        // PieceView makes the pieces white, so they show this colour only once they have joined.
        // Index 0 is the true shape, which takes the colour whichever card was picked.
        first.Cubes.Colour =
            second.Cubes.Colour =
            choiceCubes[0].Colour =
                Colors.GetValueOrDefault(nextQuestion.Int("level"), Colors[OtherLevels]);
        scene.ShowVerdict(answer == RightAnswer, first.Node);
    }

    /// <summary>The server knows the wrong shapes as "-1" and "-2".</summary>
    protected override string AnswerData(string answer) => nextQuestion.Text("name") + answer.Replace("-wrong", "");
}
