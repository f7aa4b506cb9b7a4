/*
 * Runs a fixed series of piping questions without a menu or score. OnCreated builds the view with
 * input closed, and OnStart reads the questions and loads the first. A completed grid leads
 * through SubmitAnswer to the train's departure and then to Correct, which either ends the game or
 * shows a message. When that message is finished, LoadQuestion opens the next question.
 */
using Brelvox.UI.OnBoarding;
using Games.Piping;

namespace Games.OpeningPiping;

/// <summary>A new child's first game: three tracks, with a word from the partner between them.</summary>
public sealed class OpeningPipingController : OpeningPuzzle, IPlaysAlone
{
    private const int Questions = 3,
        Rindle = 1;

    /// <summary>No wider than the valley.</summary>
    private const float MostWidth = 1680;

    private List<JsonMap> questions = [];
    private PipingGameGridController grid = null!;
    private CanvasGroup gameCanvasGroup = null!;
    private RadioMessenger radioMessenger = null!;
    private Node objectCorrect = null!;
    /// <summary>
    /// Counts from 1, so the current question is at questionCount - 1.
    /// </summary>
    private int questionCount = 1;

    string IPlaysAlone.Qtype => "piping";

    JsonMap IPlaysAlone.Question => questions[questionCount - 1];

    /// <summary>
    /// Being open for input is not enough: panel 1 must also be the topmost thing under its own
    /// centre. Anything lying over it, or nothing found there, makes this false.
    /// </summary>
    bool IPlaysMoves.IsReady =>
        gameCanvasGroup.CatchesPointer
        && World.Current.Pointer.AllAt(grid.Panel(1).CanvasCentre) is [var top, ..]
        && top == grid.Panel(1);

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(grid.Panel(int.Parse(move)).CanvasCentre)];

    protected override void OnCreated()
    {
        Make.Sky(Node, nearStars: true);
        // A canvas 1920 wide gives the full 1680, one of 1600 gives 1500.
        var size = new Vector2(MathF.Min(World.Current.CanvasSize.X - 100, MostWidth), 800);
        Make.Text(
            Node,
            Buddy.Flowing(LocalText.Get("コンテンツ/ルール/piping")),
            64,
            new Vector2(size.X, 130),
            new Vector2(0, 425)
        );
        var panel = Make.Picture(Node, "panels/panel_tint", size, new Vector2(0, -70));
        panel.Colour = PipingController.FrameColour;
        var room = Make.Box(panel.Node, "board", size - new Vector2(70, 80));
        gameCanvasGroup = room.Group();
        SetInput(false);
        grid = new Node("grid", room).Add<PipingGameGridController>();
        panel.Node.AddLandscape(panel.Colour, GameArt.Get(grid, "valley"));
        grid.Completed += () => Run(SubmitAnswer);
        objectCorrect = Make.Picture(Node, $"partners/mark_correct_{Rindle}", new Vector2(560)).Node;
        objectCorrect.SetActive(false);
        radioMessenger = RadioMessenger.Create(Node);
        radioMessenger.onFinishedMessage = LoadQuestion;
    }

    protected override void OnStart()
    {
        questions = [.. BuiltInJson.Read("openingpiping")!.Maps("questions")];
        LoadQuestion();
        // Needs the loaded board. The hint points at the first move of the solution, so the first
        // question must be solvable and need at least one move.
        PlayAssist.Tap(grid.Panel(grid.Board.Solve()![0]), Vector2.Zero);
    }

    private void LoadQuestion()
    {
        grid.Load(questions[questionCount - 1]);
        SetInput(true);
    }

    private async Task SubmitAnswer()
    {
        PlayAssist.Finish();
        // Stays closed through the departure and the message, until LoadQuestion opens it again.
        SetInput(false);
        grid.Train.Departing += () => grid.Train.Body.Picture = GameArt.Get(this, "trainGo");
        await grid.Depart(GameSounds.Get(grid, "tram"));
        await Correct();
    }

    private async Task Correct()
    {
        await Wait.Seconds(0.5);
        objectCorrect.SetActive(true);
        objectCorrect.ScaleTo(1, 0.25f).From(0.4f).Ease(Ease.OutBack);
        AudioManager.Instance?.PlaySE(AudioName.SE_CORRECT);
        await Wait.Seconds(1);
        objectCorrect.SetActive(false);
        if (questionCount == Questions)
        {
            OnCompleted();
            return;
        }
        // The text is chosen by the number of the question just finished, so the count goes up
        // only afterwards. LoadQuestion then reads the new number when the message ends.
        ShowMessage();
        questionCount++;
    }

    private void ShowMessage()
    {
        radioMessenger.SetValues(
            [LocalText.Get($"オンボーディング/talk/openinggame/finish/{questionCount}")],
            Rindle,
            isSkippable: true
        );
        radioMessenger.Show();
    }

    /// <summary>
    /// Only the board's group is switched, so the message, which hangs elsewhere below Node, is not
    /// affected.
    /// </summary>
    private void SetInput(bool open) => gameCanvasGroup.Interactable = gameCanvasGroup.CatchesPointer = open;
}
