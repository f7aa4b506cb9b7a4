namespace Games.JrTobioriMaze;

/// <summary>
/// The bird that brings a lost walker back to the start. Its place is that of its claws.
/// The game has art/bird_0 to _2, art/carried and sounds/bird.
/// </summary>
public abstract class CarrierBird : Component
{
    private const float FrameSeconds = 0.1f,
        PauseSeconds = 0.2f;

    /// <summary>How far up a walker's picture its scruff is.</summary>
    private const float Scruff = 0.86f;

    private Flipbook passenger = null!;
    private AbstractGameController? singingIn;
    private Tween? flight;

    public enum State
    {
        Init,
        OnlyBird,
        WithPlayer,
    }

    public State state { get; private set; }

    /// <summary>Where it hovers until it is needed.</summary>
    protected Vector2 idlePos { get; private set; }

    public void Initialize(Vector2 at, float walkerSize)
    {
        Node.Anchored = idlePos = at;
        passenger = Flipbook.Create(Node, walkerSize, new Vector2(0, -walkerSize * Scruff));
        passenger.Show("carried");
        Flipbook
            .Create(Node, walkerSize, new Vector2(0, -walkerSize / 10))
            .Loop(FrameSeconds, "bird_0", "bird_1", "bird_2", "bird_1");
        StartOnlyBirdAnimation();
    }

    /// <summary>A flight that is cut off takes its song with it.</summary>
    protected override void OnDisabled() => FallSilent();

    /// <summary>Flies down, picks the walker up, carries it over and lets go.</summary>
    /// <param name="seconds">Of the way down, and of each leg with the walker.</param>
    protected async Task Carry(Node walker, Vector2 from, Vector2 to, (float Down, float Leg) seconds)
    {
        flight?.Kill();
        singingIn = Node.GetAbove<AbstractGameController>()!;
        singingIn.PlayAudioLoop(GameSounds.Get(singingIn, "bird"));
        Node.Anchored = idlePos with { X = from.X };
        await FlyTo(from, seconds.Down);
        StartBirdAndPlayerAnimation();
        walker.Group().Alpha = 0;
        await FlyTo(to with { X = from.X }, seconds.Leg);
        if (MathF.Abs(from.X - to.X) > 1)
            await FlyTo(to, seconds.Leg);
        await Wait.Seconds(PauseSeconds);
        StartOnlyBirdAnimation();
        walker.Group().Alpha = 1;
    }

    protected Tween Leave(Vector2 to, float seconds) => FlyTo(to, seconds).OnComplete(FallSilent);

    private Tween FlyTo(Vector2 place, float seconds) => flight = Node.AnchoredTo(place, seconds).Ease(Ease.Linear);

    private void StartOnlyBirdAnimation()
    {
        state = State.OnlyBird;
        passenger.Node.SetActive(false);
    }

    private void StartBirdAndPlayerAnimation()
    {
        state = State.WithPlayer;
        passenger.Node.SetActive(true);
    }

    private void FallSilent()
    {
        singingIn?.StopAudio();
        singingIn = null;
    }
}
