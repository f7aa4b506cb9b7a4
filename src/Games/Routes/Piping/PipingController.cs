namespace Games.Piping;

/// <summary>The child turns pieces of track until the train can get home. There is no wrong answer.</summary>
public sealed class PipingController : SimpleGameController, IPlaysMoves
{
    public PipingGameGridController Grid { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    bool IPlaysMoves.IsReady => !answering;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Grid.Load(question);
        if (isSortingNumOne && Grid.Board.Solve() is [var first, ..])
            PlayAssist.Tap(Grid.Panel(first), Vector2.Zero);
    }

    public void OnTrackCompleted() => Run(SubmitAnswer);

    IEnumerable<Gesture> IPlaysMoves.Show(string move) => [Gesture.Tap(Grid.Panel(int.Parse(move)).CanvasCentre)];

    private async Task SubmitAnswer()
    {
        OnClickAnswer();
        Buddy.Cheer();
        await Grid.Depart(Grid.Train.Sound);
        await SubmitAnswer(true, null);
    }
}
