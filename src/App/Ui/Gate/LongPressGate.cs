/*
 * Asks for a number written as a word and takes an answer by holding one of ten numbered buttons.
 * Create builds the parts, but the texts stay empty until MakeQuestion is called. A press stores
 * its label in pressingObj, OnFrame counts the frames it is held and fills the gauge, and
 * CheckAnswer compares the label's text with questionNum. A wrong answer leads to a new question
 * by itself. After a right one the gate takes no more answers until the owner calls MakeQuestion
 * again.
 */
namespace Brelvox.UI;

/// <summary>The question for grown-ups: a number is written as a word, and its button must be held for two seconds.</summary>
public sealed class LongPressGate : Component
{
    private const int NecessaryPressTime = 2,
        Columns = 5;
    private const float ButtonSize = 160;

    private static readonly string[] TranslateToKanji = ["一", "二", "三", "四", "五", "六", "七", "八", "九", "十"];

    private readonly List<Label> buttonNums = [];
    private Slider imageGauge = null!;
    private Node rectPopupPanel = null!;
    private Label textQuestion = null!;
    private Label? pressingObj;
    private bool isAnswering;
    private int pressedFrames,
        questionNum = -1;

    public Action? onCorrected { get; set; }

    /// <param name="shaken">Shakes on a wrong answer.</param>
    public static LongPressGate Create(Node parent, Node shaken, Vector2 at) =>
        Make.Box(parent, "question", new Vector2(1080, 640), at).Add(new LongPressGate { rectPopupPanel = shaken }).Build();

    public void SetOnCorrected(Action? action) => onCorrected = action;

    public void MakeQuestion()
    {
        StopAllRoutines();
        ResetPressingTime();
        // The number has to be drawn before the question's text, which is made from it.
        MakeRandomNumber();
        SetQuestionText();
        SetChoiceButtons();
    }

    protected override void OnFrame()
    {
        if (pressingObj is not { } held || isAnswering)
            return;
        // Time is counted in frames. With a step of 1/60 second, 2 seconds make 120 frames, and
        // the answer is taken on the 121st.
        var necessaryFrames = MathF.Round(NecessaryPressTime / GameTime.FrameStep);
        imageGauge.Share = ++pressedFrames / necessaryFrames;
        if (pressedFrames <= necessaryFrames)
            return;
        // Stops OnFrame from scheduling a second check during the short delay, and LetGo from
        // resetting the gauge when the finger lifts just then.
        isAnswering = true;
        After(0.05, () => CheckAnswer(held.Text));
    }

    /// <summary>Never the same number twice in a row.</summary>
    private void MakeRandomNumber()
    {
        var previous = questionNum;
        // The loop runs at least once because both values start out equal. It ends only because
        // there is more than one number to draw from.
        while (questionNum == previous)
            questionNum = Chance.Below(TranslateToKanji.Length) + 1;
    }

    private void SetQuestionText() =>
        textQuestion.Text = LocalText.Get(
            "保護者モード/ペアレンタルゲート問題文",
            LocalText.Get(TranslateToKanji[questionNum - 1]),
            NecessaryPressTime
        );

    private void SetChoiceButtons()
    {
        var numbers = Enumerable.Range(1, TranslateToKanji.Length).ToList();
        foreach (var button in buttonNums)
        {
            // Each drawn number leaves the list, so the ten buttons carry 1 to 10 once each and
            // the right answer is among them. Drawing position 2 first gives 3, and position 2
            // again gives 4.
            var drawn = Chance.Below(numbers.Count);
            button.Text = $"{numbers[drawn]}";
            numbers.RemoveAt(drawn);
        }
    }

    private void CheckAnswer(string number)
    {
        if (number == $"{questionNum}")
        {
            AudioManager.Instance?.PlaySE(AudioName.SE_CORRECT);
            onCorrected?.Invoke();
            return;
        }
        GateRefusal.Play(rectPopupPanel);
        // Also forgets the held button, so a finger still resting on it has to press again.
        MakeQuestion();
    }

    /// <summary>
    /// The first button pressed keeps the hold; a second finger on another button doesn't replace
    /// it.
    /// </summary>
    private void Hold(Label number) => pressingObj ??= number;

    private void LetGo()
    {
        if (!isAnswering)
            ResetPressingTime();
    }

    private void ResetPressingTime()
    {
        pressingObj = null;
        isAnswering = false;
        pressedFrames = 0;
        imageGauge.Share = 0;
    }

    private LongPressGate Build()
    {
        textQuestion = Make.Text(Node, "", 48, new Vector2(1080, 140), new Vector2(0, 250), Make.Ink);
        imageGauge = Make.Progress(Node, new Vector2(920, 52), new Vector2(0, 130));
        for (var i = 0; i < TranslateToKanji.Length; i++)
        {
            // Five columns centred on x 0, with whole-number division giving the row. Button 7 is
            // in column 2 of row 1, so it lies at (0, -210).
            var at = new Vector2((i % Columns - 2) * (ButtonSize + 36), -20 - i / Columns * (ButtonSize + 30));
            var button = Make.Picture(Node, "panels/round_blue", new Vector2(ButtonSize), at).Node;
            // Declared inside the loop, so each button's handler holds its own label.
            var number = Make.Text(button, "", 72, button.Size, new Vector2(0, 6), Make.InkOn("blue"));
            buttonNums.Add(number);
            button.Add(new PointerDownEventListener { SE = SEType.Select }).OnPointerDownFinished += () => Hold(number);
            button.Add(new Release(LetGo));
        }
        return this;
    }

    private sealed class Release(Action onRelease) : Component, IPointerUp, IPointerExit
    {
        public void OnPointerUp(PointerEvent e) => onRelease();

        /// <summary>
        /// Sliding off a button counts as letting go, so the two seconds start over.
        /// </summary>
        public void OnPointerExit(PointerEvent e) => onRelease();
    }
}
