namespace Brelvox.UI.Menu;

/// <summary>The rocket hovers before a planet on which it cannot land now.</summary>
public abstract class OutOfReachPopup : InfoPopup
{
    protected static T Create<T>(Node parent, string planet, string message)
        where T : OutOfReachPopup, new() =>
        Create<T>(
            parent,
            (popup, panel) =>
            {
                var view = Porthole(panel);
                Hover(Make.Picture(view, "planets/" + planet, new Vector2(290), new Vector2(190, -15)).Node);
                var ship = RocketPicture.Create(
                    view,
                    240,
                    new Vector2(-210, -15),
                    BaseResponse.RocketId,
                    BaseResponse.RocketColorId
                );
                ship.HasFlame = true;
                ship.Node.Angle = -70;
                Hover(ship.Node);
                Body(panel, LocalText.Get(message));
                AddButton(panel, "orange", "閉じる", 0, popup.Hide, SEType.Cancel);
            }
        );

    private static void Hover(Node node) => node.Hover(30, 2, Ease.InOutQuad);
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
