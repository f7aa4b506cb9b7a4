using Brelvox.Engine.Space;

namespace Games.HideAndSeek;

/// <summary>An owl on the island. It bobs and blinks now and then until it is found, then flaps in a burst of light and is gone.</summary>
public sealed class HideAndSeekOwl : Component, IPointerDown
{
    /// <summary>From the tap until the owl begins to vanish.</summary>
    public const float EffectSeconds = 0.6f;

    private const float Size = HideAndSeekProblem.OwlSize;

    private MeshView figure = null!;
    private SolidShape shape = null!;
    private Sequence? blinking;

    public required int OwlKindNum { get; init; }

    public required Action Touched { get; init; }

    public void OnPointerDown(PointerEvent e) => Touched();

    /// <param name="burst">A box on the canvas that lies over the owl.</param>
    public void Vanish(Node burst)
    {
        blinking?.Kill();
        shape.CatchesPointer = false;
        figure.Texture = Art("_found");
        burst.Group().CatchesPointer = false;
        var image = Make.Picture(burst, GameArt.Get(this, "burst"), "burst", new Vector2(230)).Node;
        Make.Picture(image, figure.Texture, "owl", new Vector2(160));
        Tween
            .Sequence(this)
            .Append(image.ScaleTo(1.2f, 0.1f).From(0).Ease(Ease.Linear))
            .Wait(0.1f)
            .Append(image.SpinTo(-360, 0.8f).Ease(Ease.Linear))
            .Join(image.ScaleTo(0, 0.4f).Ease(Ease.Linear));
        Node.ScaleTo(0.01f, 0.2f).Ease(Ease.Linear).Delay(EffectSeconds).OnComplete(Node.Destroy);
    }

    protected override void OnCreated()
    {
        var (awake, asleep) = (Art(""), Art("_blink"));
        var outOfStep = Chance.Share();
        figure = Make.Sprite(Node, awake, Size, facesCamera: true);
        shape = new Node("touch", Node) { Zoom = Size }.Add<SolidShape>();
        blinking = Tween
            .Sequence(this)
            .Wait(1 + 2 * outOfStep)
            // It rests in between: whatever stands near an owl that moves is drawn again with it.
            .Append(figure.Node.MoveYTo(0.08f, 0.2f).Ease(Ease.InOutSine).Loop(2, Loops.Yoyo))
            .Wait(0.6f)
            .Call(() => figure.Texture = asleep)
            .Wait(0.2f)
            .Call(() => figure.Texture = awake)
            .Loop();
    }

    private Picture Art(string look) => GameArt.Get(this, $"owl_{OwlKindNum}{look}");
}
