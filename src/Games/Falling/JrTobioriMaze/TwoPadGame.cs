namespace Games.JrTobioriMaze;

/// <summary>
/// A maze for the youngest in front of the game's art/landscape, played with left and right alone.
/// Both pads beat until one is pressed for the first time.
/// </summary>
public abstract class TwoPadGame<TBoard> : PadMaze<TBoard>
    where TBoard : Board<Direction>
{
    private const float PadHeight = 190,
        PadWidth = 0.31f;

    private static readonly Heartbeat Pulse = new(new Vector2(1.5f), Seconds: 0.15f, Beats: 2, Pause: 0.5f, Ease.OutQuad);

    private Tween[] pulses = [];
    private bool buttonFirstFlag = true;

    public Node[] buttons { get; private set; } = [];

    protected abstract Colour Frame { get; }

    protected override CommitTime Commits => CommitTime.AtWinningMove;

    public override void Furnish()
    {
        var screen = GameScreen.Create(Node);
        // In the landscape's window, so that what juts out goes behind the frame.
        Field = new Node("field", screen.AddLandscape(Frame, Art("landscape")).Node.Parent);
        Furnish(screen);
        buttons = [Pad(Direction.Left), Pad(Direction.Right)];
    }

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

    private Node Pad(Direction way)
    {
        var side = Screen.Side;
        var at = new Vector2(CellField.Way(way).X * side.Size.X / 4, PadHeight - side.Size.Y / 2);
        var icon = "arrow_" + way.ToString().ToLowerInvariant();
        var pad = GamePads.Hold(side, "pad_blue", icon, side.Size.X * PadWidth, at, () => OnClickedButton(way)).StandFor(way);
        pad.LeastHold = float.PositiveInfinity;
        return pad.Node;
    }

    private void Emits() => pulses = [.. buttons.Select(Pulse.Start)];

    private void KillEmits()
    {
        buttonFirstFlag = false;
        foreach (var (pulse, button) in pulses.Zip(buttons))
            Heartbeat.Calm(pulse, button);
    }
}
