namespace Games.Kit;

/// <summary>A few beats and a pause, again and again: something wants to be noticed.</summary>
/// <param name="Swell">The scale at the height of a beat.</param>
/// <param name="Seconds">Of the way there, and again of the way back.</param>
/// <param name="Rest">After each way.</param>
public sealed record Heartbeat(Vector2 Swell, float Seconds, int Beats, float Pause, Ease Ease, float Rest = 0)
{
    public Tween Start(Node node)
    {
        var beats = Tween.Sequence(node);
        for (var beat = 0; beat < Beats; beat++)
            beats
                .Append(node.ScaleTo(new Vector3(Swell, 1), Seconds).Ease(Ease))
                .Wait(Rest)
                .Append(node.ScaleTo(1, Seconds).Ease(Ease))
                .Wait(Rest);
        return beats.Wait(Pause).Loop();
    }

    /// <summary>Ends a beat, if there is one, and lets its object sink back to its size.</summary>
    public static void Calm(Tween? beat, Node node)
    {
        const float CalmSeconds = 0.5f;
        if (beat is null || beat.IsOver)
            return;
        beat.Kill();
        node.ScaleTo(1, CalmSeconds);
    }
}
