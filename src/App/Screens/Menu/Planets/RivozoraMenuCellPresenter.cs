/*
 * Marks the contest planet's menu cell according to the contest's status. Initialize runs through
 * the states once and then hands over to the base class. Open and waiting contests get a badge
 * from ShowBadge, a finished one a trophy, and an unopened one a grey planet.
 */
using Status = Brelvox.Models.SpaceResponse.TaikaiInfo.Status;

namespace Brelvox.UI.Menu;

/// <summary>The contest planet's key tells how the contest stands.</summary>
public sealed class RivozoraMenuCellPresenter : PlanetMenuCellPresenter
{
    private const float BadgeRotationDuration = 10;

    protected override void Initialize()
    {
        // Without a contest the status is null, which matches no case, so the cell stays plain.
        switch (Model.Contest?.status)
        {
            case Status.open:
                ShowBadge("flag", Colour.White);
                break;
            case Status.waitingForResult:
                ShowBadge("hourglass", Colour.Hex("#b9ffff"));
                break;
            case Status.result:
                Make.Picture(Node, "icons/trophy", Node.Size * 0.46f, Node.Size * 0.3f);
                break;
            case Status.unopened:
                Picture.Grey = 1;
                break;
        }
        base.Initialize();
    }

    private void ShowBadge(string icon, Colour colour)
    {
        var badge = Make.Box(Node, "badge", Node.Size * 0.48f, Node.Size * 0.34f);
        var rosette = Make.Picture(badge, MainMenuTemplate.Art("rosette"), "rosette", badge.Size);
        rosette.Colour = colour;
        rosette.Node.KeepTurning(BadgeRotationDuration).InSteps(5).RealTime();
        // The icon hangs on the badge and not on the rosette, so it stays upright while the
        // rosette turns.
        Make.Picture(badge, "icons/" + icon, badge.Size * 0.6f);
    }
}
