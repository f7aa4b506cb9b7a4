namespace Games.FindShape;

/// <summary>A picture hides five shapes of one kind. There is no wrong answer; the picture's <see cref="FindShapeQuestion"/> does the counting.</summary>
public sealed class FindShapeController : MiniGame, IPlaysMoves
{
    private const float FirstWait = 1.5f,
        EntryWait = 0.2f,
        EntrySeconds = 0.5f,
        PulseWait = 0.5f,
        EntryAngle = -40;

    private static readonly Vector2 Entrance = new(1700, -770);

    private Node? MainObj;
    private FindShapeQuestion? findShapeQuestion;
    private FindShapeClickController[] targets = [];
    private bool isInPlace;

    public Node canvasObject { get; set; } = null!;

    /// <summary>Where the wanted shape is shown.</summary>
    public Node SampleHolder { get; set; } = null!;

    /// <summary>The opening pulse is still to come.</summary>
    public bool isPlayFisrtAnimation { get; private set; }

    /// <summary>A shape is on its way to the gauge.</summary>
    public bool isOnAnimation { get; set; }

    public bool IsReady => isInPlace && !isOnAnimation && TakesInput;

    public override void LoadQuestion(JsonMap question)
    {
        isPlayFisrtAnimation = true;
        isOnAnimation = isInPlace = false;
        Refresh();
        base.LoadQuestion(question);

        findShapeQuestion = new FindShapePicture(this).Build(FindShapeScene.Read(question));
        targets = [.. findShapeQuestion.questions];
        MainObj = findShapeQuestion.Node;
        MainObj.Anchored = Entrance;
        MainObj.Angle = EntryAngle;
        Run(() => InsertPicAnimation(MainObj));
    }

    public IEnumerable<Gesture> Show(string move) => [Gesture.Tap(targets[int.Parse(move)].Node.CanvasCentre)];

    public async Task SubmitAnswer()
    {
        OnClickAnswer();
        Buddy.Cheer();
        await SubmitAnswer(true, null);
    }

    private void Refresh()
    {
        MainObj?.Destroy();
        MainObj = null;
        SampleHolder.DestroyChildren();
    }

    private async Task InsertPicAnimation(Node mainPic)
    {
        await Wait.Seconds(isFirstQuestion ? FirstWait + EntryWait : EntryWait);
        mainPic.TurnTo(0, EntrySeconds).Ease(Ease.Linear);
        await mainPic.MoveTo(Vector2.Zero, EntrySeconds).Ease(Ease.Linear);
        isInPlace = true;
        await Wait.Seconds(PulseWait);
        findShapeQuestion!.HelpAnimation();
        isPlayFisrtAnimation = false;
    }
}
