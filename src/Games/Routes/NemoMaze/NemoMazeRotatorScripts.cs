namespace Games.NemoMaze;

/// <summary>A wheel: a bar from corner to corner of its cell, which a tap turns by a quarter.</summary>
public sealed class NemoMazeRotatorScripts : Component, IPointerClick
{
    public const float RevealSeconds = 0.2f;
    private const float TurnSeconds = 0.2f;

    private Node bar = null!;

    public required bool StartsRight { get; init; }
    public required Action RotateOnClick { get; init; }

    public Tween RotateAnimation() => bar.SpinTo(bar.Angle - 90, TurnSeconds);

    void IPointerClick.OnPointerClick(PointerEvent e) => RotateOnClick();

    protected override void OnCreated()
    {
        Make.Picture(Node, GameArt.Get(this, "wheel"), "wheel", Node.Size);
        var barImg = Make.Picture(Node, GameArt.Get(this, "bar"), "bar", Node.Size);
        barImg.CatchesPointer = false;
        barImg.FadeTo(1, RevealSeconds).From(0);
        bar = barImg.Node;
        bar.Angle = StartsRight ? 0 : -90;
    }
}
