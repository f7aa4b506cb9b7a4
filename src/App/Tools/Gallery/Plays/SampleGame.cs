namespace Brelvox.Tools;

/// <summary>A game without a puzzle, to try the views with: it answers as its buttons say.</summary>
public sealed class SampleGame : SimpleGameController
{
    private const float MoveSeconds = 0.4f;

    /// <summary>What the view is told when the play is over.</summary>
    public required IGame Result { get; init; }

    public override async Task StartCountdown()
    {
        Load();
        await view.StartCountdown();
        model.Run(() =>
            model.StartTimer(view.OnTimeUpdate, view.OnTimesUp, view.OnCleared, (score, _) => view.OnResult(score, Result))
        );
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        useHint = useRestart = true;
        var board = Make.Picture(
            Node,
            "panels/panel_green",
            World.Current.CanvasSize - new Vector2(100, 205),
            new Vector2(0, -52)
        ).Node;
        var size = new Vector2(340, 130);
        Make.Button(board, "orange", "right", size, new Vector2(-400, -300), () => Answer(true));
        Make.Button(board, "white", "move", size, new Vector2(0, -300), Move);
        Make.Button(board, "blue", "wrong", size, new Vector2(400, -300), () => Answer(false));
    }

    private void Answer(bool correct)
    {
        OnClickAnswer();
        Run(() => SubmitAnswer(correct, ""));
    }

    private void Move()
    {
        OnClickAnswer();
        After(MoveSeconds, MoveFinished);
    }
}
