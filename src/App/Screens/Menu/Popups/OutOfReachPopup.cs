/*
 * Shows a rocket and a planet hovering side by side, with a message and a button that closes the
 * popup. The generic Create builds the scene and puts both nodes into floating, from where Show
 * starts their movement at each opening. The two sealed classes only choose the planet's picture
 * and the message.
 */
namespace Brelvox.UI.Menu;

/// <summary>The rocket hovers before a planet on which it cannot land now.</summary>
public abstract class OutOfReachPopup : InfoPopup
{
    private const float RestY = -15;

    /// <summary>
    /// Empty until Create has filled the panel; both nodes in it must rest at RestY, as Show puts
    /// them there.
    /// </summary>
    private Node[] floating = [];

    public override void Show()
    {
        base.Show();
        foreach (var node in floating)
        {
            node.KillTweens();
            // The last hovering may have been stopped at any height. Starting again from RestY
            // keeps the nodes from drifting a little further with each opening.
            node.Anchored = node.Anchored with { Y = RestY };
            node.Hover(30, 2, Ease.InOutQuad);
        }
    }

    protected static T Create<T>(Node parent, string planet, string message)
        where T : OutOfReachPopup, new() =>
        Create<T>(
            parent,
            (popup, panel) =>
            {
                var view = Porthole(panel);
                var globe = Make.Picture(view, "planets/" + planet, new Vector2(290), new Vector2(190, RestY));
                // The rocket's shape and colour are read here, when the popup is built, and not at
                // each Show.
                var ship = RocketPicture.Create(
                    view,
                    240,
                    new Vector2(-210, RestY),
                    BaseResponse.RocketId,
                    BaseResponse.RocketColorId
                );
                ship.HasFlame = true;
                ship.Node.Angle = -70;
                popup.floating = [globe.Node, ship.Node];
                Body(panel, LocalText.Get(message));
                AddButton(panel, "orange", "閉じる", 0, popup.Hide, SEType.Cancel);
            }
        );
}

public sealed class RivozoraNotHeldPopup : OutOfReachPopup
{
    public static RivozoraNotHeldPopup Create(Node parent) =>
        Create<RivozoraNotHeldPopup>(parent, "planet_contest", "宇宙/たいかいはおやすみ");
}

public sealed class DungeonUndiscoveredPopup : OutOfReachPopup
{
    public static DungeonUndiscoveredPopup Create(Node parent) =>
        Create<DungeonUndiscoveredPopup>(parent, "planet_undiscovered", "宇宙/まだみつかっていない");
}
