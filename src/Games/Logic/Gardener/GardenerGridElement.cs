/*
 * Draws one cell of the bed and swaps the pictures it shows. OnCreated makes the sprout or stone,
 * the highlight and the coin once; PopCoinAnimation then switches them on and off, going back
 * through InitializeCoinImage first, so that each call starts from the plain cell. A tap is handed
 * straight to OnClicked, and the cell itself keeps no state of the game.
 */
namespace Games.Gardener;

/// <summary>One cell of a bed: a sprout, or the coin flower that it has become. A stone marks a cell that takes no taps.</summary>
public sealed class GardenerGridElement : Component, IPointerClick
{
    public const float PopSeconds = 0.2f;

    private Node sprout = null!;
    private Image coinImage = null!,
        coinHighlightImage = null!;
    private Sequence? tapAnimSequence;

    public required bool IsInactive { get; init; }
    public required Action OnClicked { get; init; }

    public void PopCoinAnimation(bool visible)
    {
        // The reset comes before the check, so hiding the coin also kills a pop that is still
        // running, which would otherwise switch the highlight on later.
        InitializeCoinImage();
        if (!visible)
            return;
        // A stone stays in sight beside its coin, while a sprout gives way to it.
        sprout.SetActive(IsInactive);
        coinImage.Node.SetActive(true);
        coinImage.Node.Zoom = 0.3f;
        coinHighlightImage.Node.Zoom = 0.5f;
        coinHighlightImage.Alpha = 1;
        tapAnimSequence = Tween
            .Sequence(Node)
            .Append(coinImage.Node.ScaleTo(1, PopSeconds).Ease(Ease.OutBack))
            .Call(() => coinHighlightImage.Node.SetActive(true))
            .Append(coinHighlightImage.Node.ScaleTo(1, PopSeconds))
            .Append(coinHighlightImage.FadeTo(0, PopSeconds));
    }

    public void Cheer(float delay)
    {
        coinImage.Picture = GameArt.Get(this, "coin_happy");
        coinImage.Node.HopTo(Vector2.Zero, 40, 0.35f).Delay(delay);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClicked();

    protected override void OnCreated()
    {
        Node.Add<HitArea>();
        sprout = Add(IsInactive ? "stone" : "sprout", 0.85f).Node;
        coinHighlightImage = Add("highlight", 1.1f);
        coinImage = Add("coin", 0.86f);
        InitializeCoinImage();
    }

    private void InitializeCoinImage()
    {
        tapAnimSequence?.Kill();
        sprout.SetActive(true);
        coinImage.Node.SetActive(false);
        coinHighlightImage.Node.SetActive(false);
    }

    private Image Add(string art, float share)
    {
        var image = Make.Picture(Node, GameArt.Get(this, art), art, Node.Size * share);
        // The pictures let taps through to the HitArea on the cell's own node.
        image.CatchesPointer = false;
        return image;
    }
}
