/*
 * Raises onClicked when tapped, unless it is disabled. The base class switches it on with each
 * question and off when an answer is committed or the play ends; Switch keeps the click guard and
 * the button's PressEffect in agreement.
 */
namespace Brelvox.UI.InGame;

/// <summary>Commits an answer.</summary>
public class GoButton : ControllerBound, IPointerClick
{
    private bool disabled;

    public SoundClip? submit { get; set; }

    /// <summary>The answer itself.</summary>
    public event Action? onClicked;

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (disabled)
            return;
        Play(submit);
        onClicked?.Invoke();
    }

    public override void Reset() => Switch(true);

    public override void Disable() => Switch(false);

    public void GoButtonSetLefty()
    {
        // Mirrors the panel by its sign, so X 300 becomes -300; a second call would undo it.
        if (Node.Parent is { } panel)
            panel.Anchored = panel.Anchored with { X = -panel.Anchored.X };
    }

    protected override void LayOutPanel(bool isLefty)
    {
        if (isLefty)
            GoButtonSetLefty();
    }

    protected override void OnStart()
    {
        base.OnStart();
        LayOutOnce();
    }

    private void Switch(bool on)
    {
        disabled = !on;
        Node.Get<PressEffect>()?.Interactable(on);
    }
}
