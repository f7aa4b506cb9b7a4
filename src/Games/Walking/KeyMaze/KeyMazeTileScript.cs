/*
 * Shows one gate as two pictures laid over each other, locked and open, and fades between them.
 * Initialize has to run first, since it makes both pictures and leaves the gate locked.
 */
namespace Games.KeyMaze;

/// <summary>A cell with a gate, which shows the shape of its key.</summary>
public sealed class KeyMazeTileScript : Component
{
    private Image locked = null!,
        open = null!;

    public KeyObjectClass KeyClass { get; private set; } = null!;

    public void Initialize(KeyObjectClass key)
    {
        KeyClass = key;
        open = Make.Picture(Node, KeyMazeParameter.PictureOf(this, "gate_open", key.Type), "open", Node.Size);
        locked = Make.Picture(Node, KeyMazeParameter.PictureOf(this, "gate", key.Type), "locked", Node.Size);
        open.Alpha = 0;
    }

    /// <param name="trigger">True locks it.</param>
    /// <param name="force">At once.</param>
    public Tween GateTriggerLocked(bool trigger, bool force)
    {
        // With force the fades last 0 seconds. Otherwise both take the same time, so one picture
        // comes in as the other goes out.
        var seconds = force ? 0 : KeyMazeParameter.KeyUnlockedDuration;
        return Tween
            .Sequence(this)
            .Append(locked.FadeTo(trigger ? 1 : 0, seconds).Ease(Ease.Linear))
            .Join(open.FadeTo(trigger ? 0 : 1, seconds).Ease(Ease.Linear));
    }

    public void Rattle() => Node.PunchAngles(new Vector3(0, 0, 6), 0.3f);
}
