using Brelvox.Utils.V2;

namespace Brelvox.UI;

/// <summary>Holds the pages for the parents' e-mail address above whichever screen asks for them. It goes with their end, or with that screen.</summary>
public sealed class RegisterEMailManager : SingletonComponent<RegisterEMailManager>
{
    public RestoreMailAddressRegisterPopup Popup { get; private set; } = null!;

    /// <param name="onClosed">Runs however the parents close the pages.</param>
    /// <param name="onRegistered">Gets the address once the server has taken it.</param>
    public static void Open(Action? onClosed, Action<string>? onRegistered = null)
    {
        if (Instance?.Popup is not { } popup)
            return;
        popup.SetOnPopupClosed(onClosed);
        popup.onRegistered = onRegistered;
        popup.ShowRegisterPopupDefault();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.AnchorMin = Vector2.Zero;
        Node.AnchorMax = Vector2.One;
        // Below the veils and the dialog of a failed request.
        Node.MoveFirst();
        Popup = Make.Cover(Node, "RestoreEMailAddressPopupsCanvas")
            .Add(new RestoreMailAddressRegisterPopup(onEnded: Node.Destroy));
        World.Current.SceneChanging += Node.Destroy;
    }

    protected override void OnDestroyed()
    {
        World.Current.SceneChanging -= Node.Destroy;
        base.OnDestroyed();
    }
}
