/*
 * Runs the round in which a part sinks towards a figure and the child picks what they form
 * together. Furnish makes the scene; Build clears it, sets up figure, part and cards, and starts
 * the slow sinking, except that the first question waits for OnStartedGame. Reveal stops the
 * sinking, drops the part and shows the true shape. The sinking runs as movingAnimation, which is
 * stopped before another motion of the part begins.
 */
using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.CubeCombination;

/// <summary>A part sinks slowly towards a figure: what will they look like together? With the answer it drops.</summary>
[Game("cubecombination")]
public sealed class CubeCombinationController : CardGame
{
    private static readonly Colour BoardColour = Colour.Hex("#ff9f55"),
        Paper = Colour.Hex("#fff1d2");

    /// <summary>In the order of the puzzle's choices.</summary>
    private readonly MeshView[] choiceCubes = new MeshView[CubeCombinationPuzzle.Keys.Length];
    private CubeScene scene = null!;
    private Colour currentMaterial;
    private Routine? movingAnimation;
    /// <summary>
    /// Together with isFirstQuestion it holds back the sinking in Build until OnStartedGame has
    /// started it; after that Build starts it itself.
    /// </summary>
    private bool isFirstCubeQuestion = true;

    public HangingPart? Part { get; private set; }

    protected override string RightAnswer => CubeCombinationPuzzle.Keys[0];

    public override void Furnish()
    {
        var screen = GameScreen.CreateWithLargeCards(Node);
        Furnish(screen);
        scene = new CubeScene(this, Colour.Hex("#ffc95c"), "elephant", CubeCombinationPuzzle.View);
        Cards = new AnswerCards(screen.Cards!, CubeCombinationPuzzle.Keys.Length, Pick, screen.CardColumns);
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        CubeFallingAnimationStart();
        isFirstCubeQuestion = false;
    }

    protected override void Build(JsonMap question)
    {
        scene.Clear();
        // Cleared before the question is read, so that a FormatException leaves no part of the
        // last question behind.
        Part = null;
        var puzzle = CubeCombinationPuzzle.Read(question);
        currentMaterial = CubeColours.OfDifficulty(question.Int("sortingnum"));
        CreateQuestion(puzzle);
        Deal(
            CubeCombinationPuzzle.Keys,
            (card, i) =>
                choiceCubes[i] = new FigureCard(card, puzzle.Choices[i], puzzle.Choices, CubeCombinationPuzzle.View, Paper).Cubes
        );
        foreach (var choice in choiceCubes)
            choice.Colour = currentMaterial;
        // The count-down must not bring the part nearer.
        if (!isFirstCubeQuestion || !isFirstQuestion)
            CubeFallingAnimationStart();
    }

    protected override async Task Reveal(string answer)
    {
        // While the part falls the picked shape keeps its colour; after the landing the true one
        // has it, and the others are pale.
        ReColorAnswers(answer);
        // Still running, it would go on moving the part during the drop.
        movingAnimation?.Stop();
        Play("fall");
        await Part!.Drop();
        AudioManager.Instance?.StopSE();
        Play("land");
        ReColorAnswers(RightAnswer);
        Part.Cubes.PunchScale(new Vector3(0.06f, -0.08f, 0.06f), 0.25f, 4);
        scene.ShowVerdict(answer == RightAnswer, Part.Cubes);
    }

    private void CreateQuestion(CubeCombinationPuzzle puzzle)
    {
        var gameArea = scene.Space.Node;
        var board = CubeScene.AddBoard(gameArea, puzzle.QuestionSize, BoardColour);
        CubeScene.Add(gameArea, puzzle.Figure, currentMaterial);
        Part = new HangingPart(gameArea, puzzle, currentMaterial);
        // The puzzle holds the part where it lands, so its corners are lifted to the start height
        // to have it in view from the beginning.
        var raised = puzzle.Part.Corners().Select(corner => corner + Vector3.UnitY * HangingPart.StartHeight);
        scene.Frame(board.Concat(puzzle.Figure.Corners()).Concat(raised));
    }

    private void CubeFallingAnimationStart()
    {
        movingAnimation?.Stop();
        if (isScreenshot)
            isFirstQuestion = false;
        else if (Part is not null)
            movingAnimation = Run(Part.MoveCubes);
    }

    private void ReColorAnswers(string coloured)
    {
        foreach (var (key, choice) in CubeCombinationPuzzle.Keys.Zip(choiceCubes))
            choice.Colour = key == coloured ? currentMaterial : CubeColours.Pale;
    }
}
