/*
 * Builds a popup with the partner, a text and one button, which only calls the action set by
 * SetOnClickedOkayButton, so hiding the popup is up to that action.
 */
namespace Brelvox.UI.Menu;

/// <summary>Tells that the classic version has ended. No screen opens it at present.</summary>
public sealed class ClassicVersionCloseAnnouncementPopup : InfoPopup
{
    private Action? onClickedOkayButton;

    public static ClassicVersionCloseAnnouncementPopup Create(Node parent) =>
        Create<ClassicVersionCloseAnnouncementPopup>(
            parent,
            (popup, panel) =>
            {
                popup.AddPartner(panel, hidden: -480, shown: -180);
                Body(panel, LocalText.Get("宇宙/クラシックおわり"));
                // The button is bound to the method and not to the field, so an action set after
                // Create is still found.
                AddButton(panel, "orange", "宇宙/わかった", 0, popup.OnClickedOkayButton);
            }
        );

    public void SetOnClickedOkayButton(Action? action) => onClickedOkayButton = action;

    public void OnClickedOkayButton() => onClickedOkayButton?.Invoke();
}
