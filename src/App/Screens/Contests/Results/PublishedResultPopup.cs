namespace Brelvox.UI.Rivozora;

/// <summary>
/// A child's result in a whole contest, for any screen. It starts closed, can be shown again and again, and leaves the back key alone.
/// </summary>
public abstract class PublishedResultPopup : Component
{
    protected const float panelOpenDuration = 0.2f;

    private const float panelCloseDuration = 0.2f;

    protected PublishedResultPopup(Node parent)
    {
        Make.Cover(parent, GetType().Name).Add(this);
        // Taps stop here from the first frame on, not only when the dim layer has faded in.
        Node.Add<HitArea>();
        Node.SetActive(false);
    }

    /// <summary>After every closing.</summary>
    public Action? onPopupClosed { get; set; }

    protected abstract Node Panel { get; }
    protected abstract PopupBackground Dim { get; }

    public void SetOnPopupClosed(Action? callback) => onPopupClosed = callback;

    /// <summary>A reveal under way ends where it stands.</summary>
    public virtual void Hide()
    {
        if (!Node.ActiveSelf)
            return;
        Node.StartAfresh();
        SetInteractable(false);
        Dim.Hide();
        Panel.ScaleTo(0, panelCloseDuration).Ease(Ease.InBack).RealTime().OnComplete(CloseImmediate);
    }

    public virtual void CloseImmediate()
    {
        Node.StartAfresh();
        Node.SetActive(false);
        onPopupClosed?.Invoke();
    }

    protected abstract void SetInteractable(bool enable);

    /// <summary>Ends the last showing and begins with nothing but the dim layer.</summary>
    protected void BeginShowing()
    {
        Node.StartAfresh();
        Node.SetActive(true);
        SetInteractable(false);
        Panel.Zoom = 0;
        Dim.flasher?.SetActive(false);
        Dim.Show(ResultFrame.Dimness);
    }

    /// <summary>Only the end of a reveal lets the child out, so one that fails gives way to the plain result.</summary>
    protected void Reveal(Func<Task> reveal, Action showPlainly) =>
        Run(async () =>
        {
            try
            {
                await reveal();
            }
            catch (Exception error)
            {
                Log.Error("The reveal of a contest's result failed", error);
                AudioManager.Instance?.StopSE();
                showPlainly();
            }
        });
}
