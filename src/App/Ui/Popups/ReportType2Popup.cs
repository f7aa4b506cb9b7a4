/*
 * Makes the plain question window usable: no icon, and texts passed straight to Set.
 */
namespace Brelvox.UI;

public sealed class ReportType2Popup : QuestionPopup
{
    public static ReportType2Popup Create(Node parent) => Create<ReportType2Popup>(parent, withIcon: false);

    public void SetValues(string body, string? denyButtonText, string? allowButtonText) =>
        Set(body, denyButtonText, allowButtonText);
}
