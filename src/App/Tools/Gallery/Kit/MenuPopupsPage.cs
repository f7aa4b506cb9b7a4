/*
 * Puts a user menu with a weekly limit straight onto the page and offers five popups beside it.
 * Each popup is created once; the buttons wired here merely hide it, so no review or other real
 * action follows.
 */
using Brelvox.UI.Menu;

namespace Brelvox.Tools;

/// <summary>What the menu and the expedition show only on rare days.</summary>
public sealed class MenuPopupsPage : WindowsPage
{
    public override string Title => "Rare popups";

    protected override void AddWindows(Node page)
    {
        // Passing weekLife is what makes the sample user week-limited; the two empty actions leave
        // the menu's callbacks without effect.
        new UserMenu(Make.Box(page, "week", new Vector2(940, 116), new Vector2(0, 330)), () => { }, () => { }).SetLives(
            Samples.User(weekLife: 14)
        );

        var review = ReviewPopup.Create(page);
        review.SetOnReviewButtonClicked(review.Hide);
        review.SetOnCancelButtonClicked(review.Hide);
        Offer("Review", review.Show);
        Offer("Survey", TemporarySurveyPopup.Create(page).Show);
        var classic = ClassicVersionCloseAnnouncementPopup.Create(page);
        classic.SetOnClickedOkayButton(classic.Hide);
        Offer("Classic", classic.Show);

        var quiz = ReturnQuizPopup.Create(page);
        quiz.SetValues(Make.Art("icons/question"));
        OfferFind("Quiz", quiz);
        var tower = ReturnDungeonContentPopup.Create(page);
        tower.SetValues(Samples.Qtype, 2);
        OfferFind("Tower", tower);
    }

    private void OfferFind(string name, ReturnPopup popup)
    {
        // Closes by deactivating the node directly.
        popup.SetOnClickedCloseButton(() => popup.Node.SetActive(false));
        Offer(name, popup.Show);
    }
}
