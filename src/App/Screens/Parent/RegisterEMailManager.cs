using Brelvox.Utils.V2;

namespace Brelvox.UI;

/// <summary>Holds the window for the parents' e-mail address above whichever screen asks for it. It goes with that screen.</summary>
public sealed class RegisterEMailManager : SingletonComponent<RegisterEMailManager>
{
    public RestoreMailAddressRegisterPopup Popup { get; private set; } = null!;

    /// <param name="onClosed">Runs however the parents close the window.</param>
    public static void Open(Action? onClosed)
    {
        if (Instance?.Popup is not { } popup)
            return;
        popup.onPopupClosed = onClosed;
        popup.ShowRegisterPopupDefault();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.AnchorMin = Vector2.Zero;
        Node.AnchorMax = Vector2.One;
        // Below the veils and the dialog of a failed request.
        Node.MoveFirst();
        Popup = RestoreMailAddressRegisterPopup.Create(Node);
        World.Current.SceneChanging += Node.Destroy;
    }

    protected override void OnDestroyed()
    {
        World.Current.SceneChanging -= Node.Destroy;
        base.OnDestroyed();
    }
}
