/*
 * Shows the model in the outfit to copy. Initialize dresses it and leaves it in the middle at zoom
 * 0, unseen until PhotoAnimation brings it up and pins it. MistakeAnimation counts on the pinned
 * size, so it belongs after that.
 */
namespace Games.FashionShow;

/// <summary>The photo to dress by. It is held up in the middle, then pinned beside the stage.</summary>
public sealed class FashionShowPhoto : Component
{
    private const float FirstScale = 0.95f,
        normalScale = 0.72f;

    private const int Backgrounds = 4;

    private static readonly Vector2 Pinned = new(-425, 40);

    private FashionShowPlayer playerImage = null!;

    public void Initialize(FashionShowBoard board)
    {
        // The photos take four backgrounds in turn: photo 1 gets photo_2, photo 4 gets photo_1.
        Get<Image>()!.Picture = GameArt.Get(this, $"photo_{board.photoNum % Backgrounds + 1}");
        playerImage.Dress(board.Outfit);
        Node.Zoom = Node.Angle = 0;
        Node.Anchored = Vector2.Zero;
    }

    public void PhotoAnimation() =>
        Tween
            .Sequence(this)
            .Append(Node.ScaleTo(FirstScale + 0.05f, 0.6f).Ease(Ease.InCubic))
            .Append(Node.ScaleTo(FirstScale, 0.1f).Ease(Ease.Linear))
            .Wait(0.3f)
            .Append(Node.ScaleTo(normalScale, 0.2f).Ease(Ease.Linear))
            .Join(Node.TurnTo(5, 0.2f).Ease(Ease.Linear))
            .Join(Node.AnchoredTo(Pinned, 0.4f));

    /// <summary>
    /// Four runs, up and down twice, end at the pinned size; an odd number would leave it enlarged.
    /// </summary>
    public void MistakeAnimation() => Node.ScaleTo(normalScale + 0.05f, 0.1f).Ease(Ease.InCubic).Loop(4, Loops.Yoyo);

    protected override void OnCreated()
    {
        Node.Add<Image>();
        Node.Group().CatchesPointer = false;
        playerImage = FashionShowPlayer.Create(Node, new Vector2(0, 10));
        playerImage.Node.Zoom = 0.95f;
        Node.Zoom = 0;
    }
}
