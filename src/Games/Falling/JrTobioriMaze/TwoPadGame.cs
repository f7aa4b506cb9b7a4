namespace Games.JrTobioriMaze;

/// <summary>A maze for the youngest, played with left and right alone. Both pads beat until one is pressed for the first time.</summary>
public abstract class TwoPadGame<TBoard> : PadMaze<TBoard>
    where TBoard : Board<Direction>
{
    private static readonly Heartbeat Pulse = new(new Vector2(1.5f), Seconds: 0.15f, Beats: 2, Pause: 0.5f, Ease.OutQuad);

    private Tween[] pulses = [];
    private bool buttonFirstFlag = true;

    public Node[] buttons { get; set; } = [];

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        foreach (var button in buttons)
        {
            button.KillTweens();
            button.Zoom = 1;
        }
        foreach (var pulse in pulses)
            pulse.Kill();
        if (buttonFirstFlag)
            Emits();
    }

    /// <summary>One pad for each hand: there is nothing to swap.</summary>
    public override void SetToLeftHandMode() { }

    public void OnClickedButton(Direction direction)
    {
        if (IsReady && buttonFirstFlag)
            KillEmits();
        Move(direction);
    }

    private void Emits() => pulses = [.. buttons.Select(Pulse.Start)];

    private void KillEmits()
    {
        buttonFirstFlag = false;
        foreach (var (pulse, button) in pulses.Zip(buttons))
            Heartbeat.Calm(pulse, button);
    }
}
