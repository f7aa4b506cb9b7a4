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
        AddPartner(board);
    }

    /// <summary>It gives way to the mark of a wrong answer, as in every game.</summary>
    private static void AddPartner(Node board)
    {
        var partner = Make.Box(board, "partner", new Vector2(260), new Vector2(-330, 150));
        Make.Ornament(partner, $"partners/partner_{PartnerIds.Current}", 260);
        var bubble = Make.Picture(partner, "panels/speech_bubble", new Vector2(560, 170), new Vector2(460, 0)).Node;
        Make.Picture(bubble, "panels/speech_tail", new Vector2(60), new Vector2(-292, 4)).Node.Angle = 90;
        partner.Add(new MarkPlace { Words = bubble });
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
