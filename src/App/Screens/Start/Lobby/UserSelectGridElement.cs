/*
 * Draws one slot of the lobby and plays its launch. Create builds it from the user's data: an id
 * above 0 gives the child's rocket, name and drone, anything else a plain rocket with a plus sign.
 * Both idle animations are kept in fields, so that StartLaunchAnim can stop them before the same
 * nodes fly off.
 */
using Brelvox.UI.SeasonalDesign;

namespace Brelvox.UI.Start;

/// <summary>A rocket on its pad: a child's, with its name and its partner, or the plain one of a free slot.</summary>
public sealed class UserSelectGridElement : Component
{
    private const float RocketSize = 280,
        Rise = 1080;

    public static readonly Vector2 Size = new(340, 390);

    private Node pad = null!,
        rectRocket = null!;
    /// <summary>
    /// Null on a free slot, which launches without a companion.
    /// </summary>
    private Node? rectDrone;
    private Tween? seqRocket,
        seqUfoAnim;

    public Action? onClickedOwn { get; set; }

    public static UserSelectGridElement Create(Node parent, BaseResponse.UserInfo user)
    {
        var element = Make.Box(parent, "launch site", Size).Add<UserSelectGridElement>();
        element.Build(user);
        return element;
    }

    /// <summary>It crouches, and is off; the partner hurries after it.</summary>
    public void StartLaunchAnim(Action onFinishedAnimation)
    {
        seqRocket?.Kill();
        // The caller's action hangs on the rocket alone, so it also runs where there is no drone.
        rectRocket.Get<RocketPicture>()!.LiftOff(pad).OnComplete(onFinishedAnimation);
        if (rectDrone is not { } drone)
            return;
        // The drone goes on hovering for 0.7 seconds, then tilts and climbs at the same time. Its
        // target height is worked out here, at the start of the wait, from where it hovers at that
        // moment.
        Tween
            .Sequence(Node)
            .Wait(0.7f)
            .Call(() => seqUfoAnim?.Kill())
            .Append(drone.TurnTo(-20, 0.3f).Ease(Ease.InCubic))
            .Join(drone.AnchoredYTo(drone.Anchored.Y + Rise, 0.7f).Ease(Ease.InCubic));
    }

    private void Build(BaseResponse.UserInfo user)
    {
        var existsUser = user.user_id > 0;
        // The grid sets the element's own scale, so the button that swells is one inside it.
        var button = Make.Cover(Node, existsUser ? $"slot {user.order}" : "free slot");
        button.Add<HitArea>();
        button.Press(() => onClickedOwn?.Invoke());
        pad = Scenery
            .Prop(button, Scenery.Art("launch_pad"), 270, new Vector2(0, -72))
            .InSlot(existsUser ? DesignTemplete.Target.UserBackgroundActive : DesignTemplete.Target.UserBackgroundInactive)
            .Node;
        rectRocket = RocketPicture.Create(button, RocketSize, new Vector2(0, 26)).Node;
        // Only a child has a rocket and colour of its own; a free slot keeps the picture as
        // created.
        if (existsUser)
            rectRocket.Get<RocketPicture>()!.Set(user.rocket_id, user.rocket_color_id);
        rectRocket.MovePivot(new Vector2(0.5f, 0.15f));
        seqRocket = rectRocket.Hover(5, 0.1f, Ease.Linear).InSteps();

        var name = existsUser ? user.nickname : LocalText.Get("ユーザーロビー/あたらしくはじめる");
        NameRibbon.Create(button, name, existsUser ? user.partner_id : 0, 330, new Vector2(0, -150));
        if (!existsUser)
        {
            var plus = Scenery.Prop(button, "panels/round_green", 96, new Vector2(88, 70)).Node;
            Scenery.Prop(plus, "icons/plus", 60, new Vector2(0, 3)).InSlot(DesignTemplete.Target.UserLockKeyIcon);
            // Leaves before the drone is made, and StartLaunchAnim relies on that.
            return;
        }
        Seasonal.Spot(button, DesignTemplete.Target.UserRocketIcon, 96, new Vector2(-112, 86));
        rectDrone = Scenery.Drone(button, user.partner_id, 124, new Vector2(112, 86));
        seqUfoAnim = rectDrone.Hover(20, 2, Ease.InOutQuad);
    }
}
