/*
 * Shows the captain in a beam of light above a projector, and fades him in and out. OnCreated
 * builds the parts hidden, Show brings them up one by one from nothing in a joined fade, and Hide
 * fades the node as a whole.
 */
namespace Brelvox.UI.Challenge;

/// <summary>The captain as a hologram, beside the popups that greet the child.</summary>
public sealed class ChallengeMenuCharacterPanel : Component
{
    private const float Seconds = 0.4f;

    private Image imageLight = null!,
        imageCharacter = null!,
        imageProjector = null!;

    public static ChallengeMenuCharacterPanel Create(Node parent) =>
        Make.Box(parent, "hologram", new Vector2(400, 640), new Vector2(-520, -100)).Add<ChallengeMenuCharacterPanel>();

    public void Show(Action? callback)
    {
        // The node starts hidden and Hide leaves its alpha at 0, so without this line the parts
        // would fade in unseen.
        Node.Group().Alpha = 1;
        Tween
            .Sequence(this)
            .Append(imageLight.FillTo(1, Seconds).From(0))
            .Join(imageCharacter.FadeTo(1, Seconds).From(0))
            .Join(imageProjector.FadeTo(1, Seconds).From(0))
            .Ease(Ease.InOutQuad)
            .OnComplete(() => callback?.Invoke());
    }

    /// <summary>
    /// This fades the group and leaves the parts at full strength; the From(0) in Show sets them
    /// back for the next time.
    /// </summary>
    public void Hide(Action? callback) => Node.FadeTo(0, Seconds).Ease(Ease.InOutQuad).OnComplete(() => callback?.Invoke());

    protected override void OnCreated()
    {
        Node.Reveal(false);
        imageProjector = Props.Picture(Node, "projector", new Vector2(280, 112), new Vector2(0, -270));
        imageLight = Props.Picture(Node, "beam", new Vector2(400, 580), new Vector2(0, 45));
        imageLight.FillWay = FillWay.Up;
        imageCharacter = Props.Picture(Node, "captain_wave", new Vector2(370), new Vector2(0, 30));
        imageCharacter.Node.Hover();
    }
}
