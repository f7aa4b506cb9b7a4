using Games.InGameEditor;

namespace Games.Piping;

/// <summary>The child turns pieces of track until the train can get home. There is no wrong answer.</summary>
public sealed class PipingController : SimpleGameController, IPlaysMoves
{
    public PipingGameGridController Grid { get; set; } = null!;
    public Buddy Buddy { get; set; } = null!;

    public InGameLevelEditor Editor { get; set; } = null!;

    bool IPlaysMoves.IsReady => !answering;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        PlayAssist.Finish();
        Grid.Load(question);
        if (Editor.IsLiveEditing())
            Editor.AddButton(nameof(CheckDictionary), nameof(CheckDictionary), CheckDictionary);
        if (isSortingNumOne && Grid.Board.Solve() is [var first, ..])
            PlayAssist.Tap(Grid.Panel(first), Vector2.Zero);
    }

    /// <summary>Tells the log how each piece lies.</summary>
    public void CheckDictionary()
    {
        foreach (var id in Grid.Board.Ids)
            Log.Info($"{id}:{Grid.Board[id]}");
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
