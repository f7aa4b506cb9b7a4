namespace Games.BackView;

/// <summary>How does the paper figure look from behind? After the tap it swings round and shows.</summary>
[Game("backview", Preview = 10)]
public sealed class BackViewController : CardGame
{
    /// <summary>Only so many figures of a play are built up part by part.</summary>
    private const int AnimatedReveals = 10;

    private PaperTheatre theatre = null!;
    private int animCnt = AnimatedReveals;
    private bool isPlayFisrtAnimation = true;
    private string questionName = "";

    /// <summary>The figure of this question.</summary>
    public HangingFigure MainObj { get; private set; } = null!;

    protected override string RightAnswer => BackViewPuzzle.Suffixes[0];

    public override void Furnish()
    {
        Furnish(GameScreen.CreateWithLargeCards(Node, "panel_night"));
        theatre = new PaperTheatre(Make.Box(Screen.Panel, "window", Screen.Panel.Size), Art);
        Cards = new AnswerCards(Screen.Cards!, BackViewPuzzle.Suffixes.Length, OnClickedChoiceButton, Screen.CardColumns);
    }

    public void OnClickedChoiceButton(int selectedIndex) => Pick(selectedIndex);

    protected override void Build(JsonMap question)
    {
        if (isScreenshot)
            animCnt = 0;
        isPlayFisrtAnimation = true;
        theatre.Clear();
        Cards.Clear(0);
        var puzzle = BackViewPuzzle.Read(question);
        questionName = question.Text("name");
        MainObj = theatre.Hang(puzzle.Model);
        var box = PaperFigure.BoxOf(puzzle.Views);
        Deal(BackViewPuzzle.Suffixes, (card, view) => Draw(card, puzzle.Views[view], box), DrawSlots());
        Run(ShowFigure);
    }

    protected override async Task Reveal(string answer)
    {
        await Wait.Until(() => !isPlayFisrtAnimation);
        await MainObj.TurnRound(onSwing: () => Play("turn"));
        theatre.React(isRight: answer == RightAnswer);
    }

    protected override string AnswerData(string answer) => questionName + answer;

    /// <summary>For each card its view. The second view takes the upper of the two wrong cards one time in three.</summary>
    private static List<int> DrawSlots()
    {
        var correctIndex = Chance.Below(3);
        List<int> order = Chance.Below(3) == 0 ? [1, 2] : [2, 1];
        order.Insert(correctIndex, 0);
        return order;
    }

    /// <param name="box">Of all views: they get one scale and place, so that only what differs catches the eye.</param>
    private static void Draw(Node card, PaperFigure view, Area box)
    {
        var room = (card.Size + new Vector2(16)) / box.Size;
        var scale = MathF.Min(room.X, room.Y);
        foreach (var part in view.Parts.Reverse())
        {
            var image = Make.Picture(
                card,
                part.Picture,
                part.Shape,
                new Vector2(part.Size * scale),
                (part.At - box.Centre) * scale
            );
            image.Colour = PaperPart.Colours[part.Colour];
            image.Mirrored = part.IsFlipped;
        }
    }

    private async Task ShowFigure()
    {
        // The first figure waits for the end of the countdown.
        await Wait.Until(() => gameReady || !isFirstQuestion);
        var isAnimated = animCnt-- > 0;
        if (isAnimated)
            await MainObj.BuildUp(onPart: () => PlayAudio(SoundFiles.Effect(AudioName.SE_BACKVIEW_SHUTSUGEN)));
        MainObj.Join();
        if (isAnimated)
            await MainObj.Wobble();
        isPlayFisrtAnimation = false;
        if (isScreenshot)
            isFirstQuestion = false;
    }
}
