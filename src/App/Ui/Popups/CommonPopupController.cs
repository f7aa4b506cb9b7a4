namespace Brelvox.UI;

/// <summary>A window with a close and an action button; the callbacks decide what happens.</summary>
public class CommonPopupController : Popup
{
    public Action? onClickedCloseButton { get; set; }
    public Action? onClickedInvokeButton { get; set; }

    public void SetOnClickedCloseButton(Action? action) => onClickedCloseButton = action;

    public void SetOnClickedInvokeButton(Action? action) => onClickedInvokeButton = action;

    public void OnClickedCloseButton() => onClickedCloseButton?.Invoke();

    public void OnClickedInvokeButton() => onClickedInvokeButton?.Invoke();
}
