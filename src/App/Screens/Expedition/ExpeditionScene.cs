/*
 * Sets up what both expedition scenes have in common: the back key is cleared and the sky drawn on
 * creation, while music and drone are helpers that the subclasses call in their own order.
 * CreateDrone must run before ShowDrone, which fills its box.
 */
using Brelvox.UI.Start;

namespace Brelvox.UI.Menu;

/// <summary>What an expedition's departure and return share: space, the partner on its drone, a talk, and no way back but forward.</summary>
public abstract class ExpeditionScene : Component
{
    protected const float VeilTime = 0.3f;
    private const float HoverHeight = 30,
        HoverTime = 1.5f;

    protected RadioMessenger radioMessenger = null!;
    protected Node rectDrone = null!;
    protected Tween? seqDrone;

    public static Picture Art(string name) => Pictures.Get("App/Screens/Expedition/art/" + name);

    protected override void OnCreated()
    {
        BackKey.Set(null);
        SpaceSky.Create(Node);
    }

    protected static async Task StartMusic()
    {
        await Wait.Seconds(0.2);
        AudioManager.Instance?.PlayBGM(AudioName.BGM_SPACE);
    }

    protected void CreateDrone(Vector2 at) => rectDrone = Make.Box(Node, "drone", new Vector2(400), at);

    protected void ShowDrone()
    {
        Scenery.Drone(rectDrone, PartnerIds.Current, rectDrone.Size.X);
        // Swings between the starting height and 30 above it. The tween is kept so that a subclass
        // can stop it before moving the drone.
        seqDrone = rectDrone.AnchoredYTo(rectDrone.Anchored.Y + HoverHeight, HoverTime).Ease(Ease.InOutQuad).Loop(Loops.Yoyo);
    }
}
