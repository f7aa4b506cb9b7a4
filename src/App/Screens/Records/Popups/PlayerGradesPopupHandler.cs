/*
 * Opens the popups and remembers how to close the current one. Each Show method stores the popup's
 * Hide in CloseOpenPopup, and the popup calls OnPopupClosed when it closes, which clears it again.
 * The two game popups are built with the handler; the contest popups are created at their first
 * use and then kept.
 */
using Brelvox.UI.Rivozora;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The popups of the planets' pages. One is open at a time.</summary>
internal sealed class PlayerGradesPopupHandler
{
    private readonly Node rootPopups;
    private readonly PlayerGradesGradesPopup gradePopup;
    private readonly PlayerGradesVazirorerezPopup vazirorerezPopup;
    private RivozoraPartnerMessagePopup? rivozoraPartnerMessagePopup;
    private MonthlyResultPopup? monthlyResultPopup;
    private WorldCupResultPopup? worldCupResultPopup;

    public PlayerGradesPopupHandler(Node parent)
    {
        rootPopups = Make.Cover(parent, "popups");
        // The game popups get their callback once, here; the others have it set at each showing.
        gradePopup = new PlayerGradesGradesPopup(rootPopups, OnPopupClosed);
        vazirorerezPopup = new PlayerGradesVazirorerezPopup(rootPopups, OnPopupClosed);
    }

    /// <summary>For the back key; null while none is open.</summary>
    public Action? CloseOpenPopup { get; private set; }

    public void ShowGradePopup(ZuvaruvideResponse.Content content)
    {
        // Hide does nothing until the window has landed, so an early call leaves both the popup
        // and this property as they are.
        CloseOpenPopup = gradePopup.Hide;
        gradePopup.SetValues(content, isGreyScaled: !content.can_play);
    }

    public void ShowVazirorerezPopup(ZuvaruvideResponse.Content content)
    {
        CloseOpenPopup = vazirorerezPopup.Hide;
        vazirorerezPopup.Show(content);
    }

    public void ShowRivozoraPartnerMessagePopup(string message)
    {
        // Both are set before Show, so that a close finds its callback in place.
        var popup = rivozoraPartnerMessagePopup ??= RivozoraPartnerMessagePopup.Create(rootPopups);
        (CloseOpenPopup, popup.onPopupClosed) = (popup.Hide, OnPopupClosed);
        popup.Show(BaseResponse.PartnerId, [message]);
    }

    /// <summary>
    /// Takes the first category alone, or the default value when the list is empty, whereas the
    /// world cup popup gets them all.
    /// </summary>
    public void ShowMonthlyResultPopup(RivozoraResponse.Taikai taikai) =>
        Watch(monthlyResultPopup ??= new MonthlyResultPopup(rootPopups))
            .Show(
                taikai.title,
                taikai.subtitle,
                taikai.start_date,
                taikai.end_date,
                taikai.categories.FirstOrDefault(),
                taikai.results
            );

    public void ShowWorldCupResultPopup(RivozoraResponse.Taikai taikai) =>
        Watch(worldCupResultPopup ??= new WorldCupResultPopup(rootPopups))
            .ShowWithPlayerGradesAnimation(
                new(
                    BaseResponse.UserId,
                    BaseResponse.Nickname,
                    taikai.subtitle,
                    taikai.start_date,
                    taikai.end_date,
                    taikai.categories,
                    taikai.results
                )
            );

    /// <summary>
    /// Returns the popup so that the caller can go straight on to its own Show method, whose
    /// arguments differ between the two types.
    /// </summary>
    private T Watch<T>(T popup)
        where T : PublishedResultPopup
    {
        (CloseOpenPopup, popup.onPopupClosed) = (popup.Hide, OnPopupClosed);
        return popup;
    }

    /// <summary>
    /// Clears without asking which popup closed, which holds as long as one is open at a time.
    /// </summary>
    private void OnPopupClosed() => CloseOpenPopup = null;
}
