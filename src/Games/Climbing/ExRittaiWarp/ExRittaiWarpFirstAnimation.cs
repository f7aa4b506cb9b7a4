namespace Games.ExRittaiWarp;

/// <summary>The right arrow beats until the view has moved for the first time: there is more to see.</summary>
public sealed class ExRittaiWarpFirstAnimation : Component
{
    private static readonly Heartbeat Beat = new(new Vector2(1.18f), 0.2f, 2, 0.7f, Ease.InOutSine);

    private Tween? beat;
    private int animationCount;

    public void KillFirstAnimation()
    {
        Log.Info($"{animationCount++}");
        if (beat is { IsOver: false })
            Heartbeat.Calm(beat, Node);
    }

    public void ResetCount() => animationCount = 0;

    protected override void OnCreated() => Node.OutlivesQuestions = true;

    protected override void OnStart() => beat = Beat.Start(Node);
}
