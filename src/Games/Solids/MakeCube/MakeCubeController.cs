/*
 * Runs a question in which one of three pieces completes a figure to a full box. Build reads the
 * level, sets up the open box and deals the pieces onto cards; a tap then goes through
 * OnClickAnswerBtn to Pick, and Reveal flies the chosen piece into the box before the right card
 * is shown. Answers are known in two ways, by name in the order of MakeCubeRules.Answers and by
 * card slot after dealing, and the two must not be mixed. In tutorial mode a MakeCubeTutorial
 * brings in the box and cards instead of the plain turn.
 */
using Games.Kit.Solids;

namespace Games.MakeCube;

/// <summary>Which piece fills the figure up to a box? The tapped one flies in and shows whether it fits.</summary>
[Game("makecube")]
public sealed class MakeCubeController : CardGame
{
    private const float TurnIn = 45,
        Growth = 1.2f;

    private CubeScene scene = null!;
    private LevelData levelData = null!;
    private OpenBox questionCube = null!;
    private FigureCard[] choiceCubes = [];
    private Colour colour;
    /// <summary>
    /// Both are card slots, not positions in MakeCubeRules.Answers, so they can be compared with
    /// each other and used to index choiceCubes.
    /// </summary>
    private int ansNum,
        selectedAnswer;
    private MakeCubeTutorial? lesson;
    private RoundBox? fadeImage;

    /// <summary>Each question then shows which piece is right, and takes no other. No play asks for it.</summary>
    public bool IsTutorial
    {
        get => isTutorial;
        set => isTutorial = value;
    }

    protected override string RightAnswer => MakeCubeRules.Answers[0];

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithLargeCards(Node));
        // The shift counts twice because the reach extends equally to both sides of the panel's
        // centre. With a canvas 1000 wide and a panel 200 off centre, the far edge is 700 away,
        // which takes 1400.
        var offCentre = Vector2.Abs(Node.ToLocal(Screen.Panel.CanvasCentre));
        scene = new CubeScene(this, Colour.Hex("#bfe6ff"), "polar_bear", LevelData.View)
        {
            Reach = World.Current.CanvasSize + offCentre * 2,
        };
        Cards = new AnswerCards(Screen.Cards!, MakeCubeRules.Answers.Length, OnClickAnswerBtn, Screen.CardColumns);
        // A piece flies from its card, and over the other cards.
        Screen.Cards!.MoveFirst();
    }

    public override void OnStartedGame()
    {
        base.OnStartedGame();
        if (lesson is not null)
            Run(lesson.FirstAnimation);
    }

    public void OnClickAnswerBtn(int selectedNum)
    {
        // A tap at the wrong moment must not replace selectedAnswer, which Reveal reads again
        // after its wait.
        if (!IsReady)
            return;
        selectedAnswer = selectedNum;
        Pick(selectedNum);
    }

    protected override void Build(JsonMap question)
    {
        scene.Clear();
        // The fade hangs on the panel, not in the scene, so clearing the scene leaves it behind.
        // Resetting lesson keeps an old one from running or ending with the next question.
        fadeImage?.Node.Destroy();
        (lesson, fadeImage) = (null, null);
        question.Require(QuestionKeys.Common);
        levelData = LevelData.Read(question);
        colour = ColourOf(levelData.CubeMaxHeight);
        questionCube = new OpenBox(scene, levelData, colour);
        // Must come before PrepareTutorial, which needs the dealt cards and the right slot.
        CreateChoice();
        if (isTutorial)
            PrepareTutorial();
        else
        {
            questionCube.Node.Angles = new Vector3(0, TurnIn, 0);
            questionCube.Node.TurnTo(Vector3.Zero, 0.8f).Ease(Ease.OutCubic);
        }
    }

    protected override async Task Reveal(string answer)
    {
        lesson?.End();
        ColourOnly(selectedAnswer);
        // The name leads to the piece, the slot to the card it leaves from. If slot 0 shows
        // "choicefake1", the piece is Pieces[1] but the card is choiceCubes[0].
        var piece = levelData.Pieces[Array.IndexOf(MakeCubeRules.Answers, answer)];
        var flying = new FlyingPiece(scene, questionCube, piece, levelData.Figure, choiceCubes[selectedAnswer]);
        Play("shot");
        flying.Fly();
        // Set going before the wait, so colliding cubes scatter at 0.93 s, just before the flight
        // ends at 1 s.
        After(FlyingPiece.ImpactSeconds, flying.EnableRigidbody);
        await Wait.Seconds(FlyingPiece.FlightSeconds);
        Play("done");
        questionCube.Node.ShakePosition(new Vector3(0, 0.2f, 0.2f), 0.2f, 50);
        scene.ShowVerdict(selectedAnswer == ansNum, questionCube.Node);
        await EnumShowCorrectAnswer();
    }

    protected override string AnswerData(string answer) => $"{selectedAnswer}";

    private static Colour ColourOf(int boxHeight)
    {
        // Other heights are logged but still get the pale colour, so the question can be built.
        // MakeCubeRules.Check reports the same range.
        if (boxHeight is < 2 or > 6)
            Log.Error("size greater than 6! Unhandled case!");
        return boxHeight switch
        {
            2 => CubeColours.Yellow,
            3 => CubeColours.Pink,
            4 or 5 => CubeColours.Green,
            6 => CubeColours.Violet,
            _ => CubeColours.Pale,
        };
    }

    private void CreateChoice()
    {
        var opened = Array.ConvertAll(levelData.Pieces, piece => piece.Turned(LevelData.Opened));
        var dealt = new List<FigureCard>();
        Cards.IsOpen = true;
        Deal(
            MakeCubeRules.Answers,
            (card, piece) => dealt.Add(new(card, opened[piece], opened, LevelData.View, Colour.Hex("#d5ecff")))
        );
        // Cards are looked up by slot from here on, which relies on Deal handing them over in slot
        // order.
        choiceCubes = [.. dealt];
        ansNum = Shown.Index().First(shown => shown.Item.Name == RightAnswer).Index;
        foreach (var choice in choiceCubes)
            choice.Cubes.Colour = colour;
    }

    private void PrepareTutorial()
    {
        fadeImage = Make.Cover(Screen.Panel, "fade").Add(new RoundBox { Radius = 50, Colour = Colour.Black.WithAlpha(0) });
        lesson = new MakeCubeTutorial(questionCube, levelData.Pieces[0], fadeImage, Cards, choiceCubes, ansNum);
    }

    private async Task EnumShowCorrectAnswer()
    {
        await Wait.Seconds(0.5);
        ColourOnly(ansNum);
        // Growth stops at the card's headroom: with a headroom of 1.1 the zoom is 1.1, not 1.2.
        choiceCubes[ansNum].Node.Zoom = MathF.Min(Growth, choiceCubes[ansNum].Headroom);
    }

    private void ColourOnly(int slot)
    {
        foreach (var (i, choice) in choiceCubes.Index())
            choice.Cubes.Colour = i == slot ? colour : CubeColours.Pale;
    }
}
