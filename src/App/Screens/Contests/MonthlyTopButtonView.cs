/*
 * Wraps a blinking button and adds a beckoning loop on its root node. Hiding, binding and starting
 * the loop anew all pass through StopLoop, so at most one loop runs and the button returns to full
 * size.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>A button of either contest's screen. It can beckon, and be unlocked before the child's eyes.</summary>
public sealed class MonthlyTopButtonView(Node parent, string colour, string textKey, Vector2 size, Vector2 at)
{
    private readonly RivozoraBlinkButtonView blinkButtonView = new(parent, colour, textKey, size, at);
    private Tween? loopTween;

    private Node AnimationTarget => blinkButtonView.rootObject;

    public void SetVisible(bool visible)
    {
        if (!visible)
            StopLoop();
        blinkButtonView.SetVisible(visible);
    }

    public void Bind(bool enabled, Action? onClick, bool showGrow)
    {
        // Comes before the binding, so that the button is bound at its resting size and not in the
        // middle of a beckon.
        StopLoop();
        blinkButtonView.Bind(enabled, onClick, showGrow);
        var target = $"animationTarget={AnimationTarget.Name} defaultButtonScale={AnimationTarget.Scale}";
        Log.Info($"[MonthlyTopButtonView] Bind enabled={enabled} showGrow={showGrow} {target}");
        if (!enabled)
            Log.Info($"[MonthlyTopButtonView] ResetButtonScale {target}");
    }

    /// <summary>Beckons until it is bound again or hidden.</summary>
    public void PlayLoopAnimation()
    {
        StopLoop();
        loopTween = AnimationTarget.Beckon();
    }

    public async Task PlayUnlockFlowAsync(Action? onClick)
    {
        // The button takes its action at once, before the sound and the beckoning. This binds the
        // inner button directly, so a loop already running ends only in PlayLoopAnimation, a frame
        // later.
        blinkButtonView.Bind(true, onClick);
        AudioManager.Instance?.PlaySE(AudioName.SE_GET_BADGE_B);
        await Wait.Frame();
        PlayLoopAnimation();
    }

    private void StopLoop()
    {
        loopTween?.Kill();
        // Killing the tween leaves the node at whatever size it had reached.
        AnimationTarget.Zoom = 1;
    }
}
