namespace Games.Piping;

/// <summary>A panel with its piece of track: a turntable, or a slab that is bolted down.</summary>
public sealed class PipePanelController : Component, IPointerClick
{
    private const float FlashSeconds = 0.1f,
        TurnSeconds = 0.4f;

    private Image tapActionImage = null!;
    private Node panelRect = null!;
    private Action? onClick;
    private float nowAngle;

    /// <param name="onClick">Null for a locked panel.</param>
    public void SetPanel(Angle angle, Action? onClick)
    {
        this.onClick = onClick;
        var look = onClick is null ? "_locked" : "";
        Show("panel" + look);
        panelRect = Show((angle.IsCurve() ? "curve" : "straight") + look).Node;
        panelRect.Angle = nowAngle = angle.Degrees();
        if (onClick is null)
            Show("lock").Node.Zoom = 0.3f;
        tapActionImage = Show("flash");
        tapActionImage.Alpha = 0;
        Node.Add<HitArea>();
    }

    public void OnPointerClick(PointerEvent e) => onClick?.Invoke();

    /// <summary>The picture catches up with a tap.</summary>
    public void Turn()
    {
        Tween.Sequence(this).Append(tapActionImage.FadeTo(1, FlashSeconds)).Append(tapActionImage.FadeTo(0, FlashSeconds));
        nowAngle = (nowAngle - 90) % 360;
        panelRect.TurnTo(nowAngle, TurnSeconds).Ease(Ease.OutExpo);
    }

    /// <summary>The train rolls over it and leaves a golden glow.</summary>
    public void Glow() => tapActionImage.FadeTo(0.7f, FlashSeconds);

    private Image Show(string art)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, Node.Size);
        image.CatchesPointer = false;
        return image;
    }
}
