/*
 * Shows one panel and reports taps on it through Tapped, without changing anything itself. The
 * controller makes the move and then calls PlayTapAnimation, which turns the picture by a quarter.
 */
using Games.Piping;

namespace Games.ExPiping;

/// <summary>A panel with its piece of track: a turntable, or a grey slab that is bolted down.</summary>
public sealed class ExPipingPanelController : Component, IPointerClick
{
    private const float FlashSeconds = 0.1f,
        TurnSeconds = 0.4f;

    private Image tapActionImage = null!;
    private Node piece = null!;
    private float nowAngle;

    public event Action? Tapped;

    public void SetPanel(Angle angle, bool isLocked, Season season)
    {
        Node.Add<HitArea>();
        Show(isLocked ? "slab" : "turntable").Colour = isLocked ? Colour.White : season.Panel;
        var shape =
            angle.IsCross() ? "cross"
            : angle.IsCurve() ? "curve"
            : "straight";
        // A cross uses the same picture whether it is locked or not.
        piece = Show(isLocked && !angle.IsCross() ? shape + "_locked" : shape).Node;
        piece.Angle = nowAngle = angle.Degrees();
        tapActionImage = Show("flash");
        tapActionImage.Alpha = 0;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => Tapped?.Invoke();

    /// <summary>The picture catches up with a tap.</summary>
    public void PlayTapAnimation()
    {
        Tween
            .Sequence(this)
            .Append(tapActionImage.FadeTo(1, FlashSeconds))
            .Wait(FlashSeconds)
            .Append(tapActionImage.FadeTo(0, FlashSeconds));
        // Counted from the last target and not from the angle now on screen, so that fast taps in
        // the middle of a turn still end on a whole quarter.
        nowAngle = (nowAngle - 90) % 360;
        // The turn that is still running would pull towards the old angle.
        piece.KillTweens();
        piece.TurnTo(nowAngle, TurnSeconds).Ease(Ease.OutExpo);
    }

    private Image Show(string art) => Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);
}
