/*
 * Builds a popup with the partner, a request and two buttons. Each button only calls the action
 * its opener has set, so the popup itself neither knows the store nor closes.
 */
namespace Brelvox.UI.Menu;

/// <summary>Asks for a review in the store. Its opener hides it.</summary>
public sealed class ReviewPopup : InfoPopup
{
    private Action? onReviewButtonClicked,
        onCancelButtonClicked;

    public static ReviewPopup Create(Node parent) =>
        Create<ReviewPopup>(
            parent,
            (popup, panel) =>
            {
                popup.AddPartner(panel, hidden: -500, shown: -150);
                Body(panel, LocalText.Get("宇宙/レビュー/おねがい"));
                // The buttons are 420 wide and stand at -230 and 230, which leaves a gap of 40
                // between them.
                AddButton(panel, "blue", "宇宙/またこんど", -230, popup.OnClickedCancelBtn, SEType.Cancel);
                AddButton(panel, "orange", "宇宙/レビュー/する", 230, popup.OnClickedReviewBtn);
            }
        );

    public void SetOnReviewButtonClicked(Action? action) => onReviewButtonClicked = action;

    public void SetOnCancelButtonClicked(Action? action) => onCancelButtonClicked = action;

    public void OnClickedReviewBtn() => onReviewButtonClicked?.Invoke();

    public void OnClickedCancelBtn() => onCancelButtonClicked?.Invoke();
}
