/*
 * Shows a given message below the contest planet. Create builds the panel with an empty text, and
 * Show fills that text in before it opens the popup with the back key.
 */
namespace Brelvox.UI.Menu;

/// <summary>A message about the contest's results, below the contest planet as it looks when they are out.</summary>
public sealed class RivozoraInfoPopup : InfoPopup
{
    private Label textBody = null!;

    public static RivozoraInfoPopup Create(Node parent) =>
        Create<RivozoraInfoPopup>(
            parent,
            (popup, panel) =>
            {
                var planet = (PlanetRivozoraController)
                    PlanetController.Create(Porthole(panel), SpaceResponse.Planets.Planet.taikai, 350);
                planet.ChangeStatus(SpaceResponse.TaikaiInfo.Status.result);
                // The planet comes from the same controller class that can take taps, but here it
                // is only a picture.
                planet.Node.TakeInput(false);
                popup.textBody = Body(panel, "");
                AddButton(panel, "orange", "閉じる", 0, popup.Hide, SEType.Cancel);
            }
        );

    public void Show(string body, Action? onClosed = null)
    {
        textBody.Text = body;
        this.ShowWithBackKey(onClosed);
    }
}
