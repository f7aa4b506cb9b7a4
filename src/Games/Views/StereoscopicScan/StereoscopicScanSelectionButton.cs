/*
 * Slides a card with a model up inside a clipped shaft and takes taps only once the card is fully
 * up. Create builds the nodes but leaves the card raised, so Reset has to run before a round.
 * SetClickCallback comes next and PlayUpMoveAnimation last, because the stored callback also marks
 * the hatch as in use. The light, frame and sparkle effects work on the same pictures, and Reset
 * brings all of them back.
 */
namespace Games.StereoscopicScan;

/// <summary>A hatch in which one of the choices comes up.</summary>
public sealed class StereoscopicScanSelectionButton : Component, IPointerClick
{
    private const float RiseSeconds = 0.25f,
        BlinkSeconds = 0.128f;

    /// <summary>How far each of the two sparkles rises, and for how long.</summary>
    private static readonly (float Height, float Seconds)[] Rises = [(128, 0.512f), (160, 1.024f)];

    private Node card = null!;
    private Image frameImage = null!,
        lightImage = null!;
    private Image[] correctEffects = [];
    private Action? onClick;

    public StereoscopicScanSelectionView View { get; private set; } = null!;

    public bool IsTappable { get; private set; }

    public static StereoscopicScanSelectionButton Create(Node parent, string name, Vector2 size, Vector2 at)
    {
        var node = Make.Box(parent, name, size, at);
        var button = node.Add<StereoscopicScanSelectionButton>();
        Image Picture(Node below, string art) => Make.Picture(below, GameArt.Get(button, art), art, size);
        Picture(node, "hatch");
        var shaft = Make.Box(node, "shaft", size);
        shaft.Add<ClipBox>();
        button.card = Picture(shaft, "card").Node;
        button.lightImage = Picture(button.card, "card_light");
        button.frameImage = Picture(button.card, "card_frame");
        button.View = StereoscopicScanSelectionView.Create(button.card, size - new Vector2(36, 44));
        button.View.Node.Y = 4;
        // The sparkles hang from the outer node and not from the shaft, so its clipping does not
        // cut them off as they rise.
        button.correctEffects = [.. Rises.Select(_ => Picture(node, "sparks"))];
        button.correctEffects[1].Mirrored = true;
        // They lie over the card and must let the tap through to it.
        foreach (var effect in button.correctEffects)
            effect.CatchesPointer = false;
        return button;
    }

    public void Reset()
    {
        onClick = null;
        IsTappable = false;
        // One card height down puts the card wholly below the shaft, where the clipping hides it.
        card.Y = -card.Size.Y;
        View.Node.Zoom = 1;
        frameImage.Alpha = 1;
        lightImage.Alpha = 0;
        foreach (var effect in correctEffects)
            effect.Alpha = 0;
    }

    public void SetClickCallback(Action action) => onClick = action;

    /// <summary>A hatch without a model stays shut.</summary>
    public void PlayUpMoveAnimation(bool useAnimation)
    {
        if (onClick is null)
            return;
        // Taps are let in only by the tween's completion, so the way without animation must
        // complete the tween and not merely drop it.
        var rise = card.MoveYTo(0, RiseSeconds).OnComplete(() => IsTappable = true);
        if (!useAnimation)
            rise.Kill(complete: true);
    }

    public void PlayFrameFadeOut() => frameImage.FadeTo(0, BlinkSeconds);

    public void PlayLightAnimation() => lightImage.FadeTo(1, BlinkSeconds);

    public void PlayCorrectEffect()
    {
        // Zip pairs by position: the first sparkle rises 128 in 0.512 seconds, the mirrored one
        // 160 in 1.024.
        foreach (var (effect, (height, seconds)) in correctEffects.Zip(Rises))
        {
            effect.FadeTo(0, seconds).From(1).Ease(Ease.InQuad);
            effect.Node.MoveYTo(height, seconds).From(0);
        }
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsTappable)
            return;
        View.Node.PunchScale(0.2f, 0.4f, vibrations: 8, elasticity: 0.5f);
        onClick?.Invoke();
    }
}
