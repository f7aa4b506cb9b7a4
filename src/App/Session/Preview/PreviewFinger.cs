using Brelvox.UI.InGame;

namespace Core;

/// <summary>The finger that plays a preview, as it is seen. It touches nothing itself.</summary>
public sealed class PreviewFinger : Component
{
    private const float Size = 270,
        PressedZoom = 0.8f,
        UnitsPerSecond = 1300,
        ShortestWay = 0.3f,
        LongestWay = 0.6f;

    /// <summary>From where it first touches, to where it comes in.</summary>
    private static readonly Vector2 Entry = new(130, -170);

    private Image hand = null!,
        ripple = null!;
    private bool isShown,
        isDown;

    public static PreviewFinger Create(Node parent) => new Node("preview finger", parent).Add<PreviewFinger>();

    /// <summary>Glides through the air to a place of the canvas.</summary>
    public async Task Reach(Vector2 place)
    {
        if (!isShown)
            Appear(place + Entry);
        var seconds = Math.Clamp(Vector2.Distance(hand.Node.Anchored, place) / UnitsPerSecond, ShortestWay, LongestWay);
        await hand.Node.AnchoredTo(place, seconds).Ease(Ease.InOutSine);
    }

    /// <summary>Is down at this place at once.</summary>
    public void Touch(Vector2 place)
    {
        if (!isShown)
            Appear(place);
        hand.Node.Anchored = place;
        if (isDown)
            return;
        isDown = true;
        hand.Node.KillTweens();
        hand.Node.Zoom = PressedZoom;
        ripple.Node.Anchored = place;
        ripple.Node.ScaleTo(1, 0.5f).From(0.2f);
        ripple.FadeTo(0, 0.5f).From(1).Ease(Ease.InQuad);
    }

    public void Lift()
    {
        if (!isDown)
            return;
        isDown = false;
        hand.Node.ScaleTo(1, 0.3f).Ease(Ease.InQuad);
    }

    /// <summary>Gets out of the way of the solved board.</summary>
    public void Leave()
    {
        Lift();
        isShown = false;
        Node.FadeTo(0, 0.5f).Ease(Ease.InQuad);
    }

    protected override void OnCreated()
    {
        ripple = Make.Picture(Node, "icons/ripple", new Vector2(Size));
        ripple.Alpha = 0;
        hand = Make.Picture(Node, "icons/finger", new Vector2(Size));
        hand.Node.Pivot = TapAssistFinger.Tip;
        Node.Group().Alpha = 0;
    }

    private void Appear(Vector2 place)
    {
        isShown = true;
        hand.Node.Anchored = place;
        Node.FadeTo(1, 0.15f);
    }
}
