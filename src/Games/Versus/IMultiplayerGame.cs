namespace BoardGame;

public enum PlayerIndex
{
    Player1,
    Player2,
}

/// <summary>The base of games for two children inside the usual timed play. A round ends in the game itself, and nothing is scored.</summary>
public abstract class IMultiplayerGame : SimpleGameController, IPlaysMoves
{
    private const double InstructionSeconds = 3.5;

    /// <summary>The round is over and its result is shown.</summary>
    public bool IsDecided { get; private set; }

    public abstract bool IsReady { get; }

    /// <summary>Fills the screen behind the game. The time is written on it in white.</summary>
    protected abstract Colour Background { get; }

    public static void SetCanvasGroupsVisible(CanvasGroup group, bool isVisible)
    {
        group.Alpha = isVisible ? 1 : 0;
        EnableInput(group, isVisible);
    }

    public static void EnableInput(CanvasGroup group, bool enabled) => group.CatchesPointer = group.Interactable = enabled;

    /// <summary>The button for another round. It lies where the bar was, so that the finished board stays in view.</summary>
    public static CanvasGroup CreateRetry(Node parent, Action onPress)
    {
        var text = LocalText.Get("たいせん/もういっかい");
        return Make.Button(parent, "orange", text, new Vector2(460, 124), new Vector2(0, 462), onPress).Node.Group();
    }

    /// <returns>Null in a game in which the children take turns with the mouse.</returns>
    public Key? KeyOf(PlayerIndex player, Direction way) =>
        (player, way) switch
        {
            _ when !useMultitouch => null,
            (PlayerIndex.Player1, _) => Enum.Parse<Key>(way.ToString()),
            (_, Direction.Up) => Key.W,
            (_, Direction.Left) => Key.A,
            (_, Direction.Down) => Key.S,
            _ => Key.D,
        };

    public abstract IEnumerable<Gesture> Show(string move);

    public override void LoadQuestion(JsonMap question)
    {
        base.LoadQuestion(question);
        IsDecided = false;
    }

    protected void InitRemoveDefaultCanvases()
    {
        if (restarted)
            return;
        (view as HudView)?.KeepOnlyPauseAndTimer();
        view.SetBackgroundColor(Background);
    }

    /// <summary>The time to read the instructions, counted from when the play's countdown has uncovered them. A preview needs none.</summary>
    protected async Task Introduce()
    {
        await Wait.Until(() => gameReady);
        if (!GamePreview.IsRunning)
            await Wait.Seconds(InstructionSeconds);
    }

    protected void Decide()
    {
        IsDecided = true;
        // A preview starts over only when it is handed an answer.
        if (GamePreview.IsRunning)
            Run(() => SubmitAnswer(true, null));
    }
}
