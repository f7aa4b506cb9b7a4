/*
 * Turns finger events into flight. OnDrag stores the finger's place in level units, and Steer
 * hands it to SkyFlight, which decides how far the plane gets; SkyView then draws the result.
 * Steer runs on each drag event and also on each frame, so the plane goes on toward a resting
 * finger. SetUpPointer must run before any of this, since it creates the flight and the view.
 */
namespace Games.JunbanPlane;

/// <summary>Steers the plane while a finger is down on the sky: at every step of the stroke, so that a quick hand cuts no corner.</summary>
public sealed class PointerObject : Component, IPointerDown, IDrag, IPointerUp
{
    /// <summary>A finger this far away after so many turns has lost its plane.</summary>
    private const int LostDistance = 5,
        LostTurns = 5;

    private const float GateSoundSeconds = 0.1f,
        HitMargin = 40;

    private JunbanPlaneController controller = null!;
    private SkyView view = null!;

    /// <summary>Where the finger is in the level; null while it is up.</summary>
    private Vector2? screenToWorldPointPosition;

    /// <summary>
    /// Cloud sounds are held back until this time, so that they do not cover a gate's sound.
    /// </summary>
    private double quietUntil;

    public SkyFlight Flight { get; private set; } = null!;

    public void SetUpPointer(JunbanPlaneController game, SkyLevel level)
    {
        controller = game;
        Flight = new SkyFlight(level);
        Node.Add(new HitArea { Margin = HitMargin });
        view = new SkyView(this, level);
    }

    public void OnPointerDown(PointerEvent e)
    {
        PlayAssist.Finish();
        view.Select(true);
        OnDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        // A finger outside the sky counts as being on its edge.
        screenToWorldPointPosition = Vector2.Clamp(Node.ToLocal(e.At), Node.Box.Min, Node.Box.Max) / SkyView.Unit;
        Steer();
    }

    public void OnPointerUp(PointerEvent e)
    {
        screenToWorldPointPosition = null;
        view.Select(false);
    }

    public void UndoBack()
    {
        Flight.UndoBack();
        view.Show(Flight);
    }

    protected override void OnFrame()
    {
        Steer();
        if (GameTime.Frame % 2 == 0 && controller.IsReady)
            view.PlaneRotationLookTowardInput();
    }

    private void Steer()
    {
        if (screenToWorldPointPosition is not { } target || !controller.IsReady)
            return;
        // Taken before Follow, to tell afterwards whether the plane moved, passed a gate or laid a
        // cloud.
        var (from, gate, turns) = (Flight.ObjPos, Flight.NextCheckPoint, Flight.Turns.Count);
        if (Vector2.Distance(from, target) > LostDistance && turns > LostTurns)
            controller.SetUndoButtonAnimation(false);
        // Comes before the flight, so that a blocked plane still turns toward the finger.
        view.Aim(target - from);
        Flight.Follow(target);
        if (Flight.ObjPos == from)
            return;
        view.Show(Flight);
        controller.ShowUndoButton();
        if (Flight.NextCheckPoint > gate)
        {
            Play("gate");
            quietUntil = GameTime.Now + GateSoundSeconds;
        }
        else if (Flight.Turns.Count > turns && GameTime.Now >= quietUntil && GameTime.Frame % 2 == 0)
        {
            Play("cloud");
            quietUntil = GameTime.Now + GameTime.FrameStep;
        }
        if (!Flight.HasArrived)
            return;
        // Reached only after a move, so the last stretch and gate are already drawn.
        view.Celebrate();
        controller.OnGoal();
    }

    private void Play(string sound) => controller.PlayAudio(GameSounds.Get(this, sound));
}
