/*
 * Lays the photos out side by side and swaps the pictures of their frames to make them flash.
 * CreatePicture collects the frames in pictureImages, adding to the list, so it is meant to run
 * once and before any flashing. incorrectSequence holds the latest flash, which StopFlashing ends.
 */
namespace Games.PictureDetective;

/// <summary>The photos, pegged to a line. Their frames flash when the row does not agree with them.</summary>
public sealed class PictureView : Component
{
    private const float FlashSeconds = 0.3f;

    private static readonly Vector2 FrameSize = new(300, 290),
        Window = new(256, 212);

    private readonly List<Image> pictureImages = [];
    private Tween? incorrectSequence;

    public bool IsFlashing => incorrectSequence is { IsOver: false };

    /// <param name="highest">The row's highest stack: all photos are taken from equally far.</param>
    public void CreatePicture(IReadOnlyList<Photo> photos, int highest, int sortingNum)
    {
        foreach (var (i, photo) in photos.Index())
        {
            // Centred on the node: three photos stand at -310, 0 and 310.
            var at = new Vector2((i - (photos.Count - 1) / 2f) * (FrameSize.X + 10), 0);
            var frame = Make.Picture(Node, GameArt.Get(this, "frame"), "picture", FrameSize, at);
            pictureImages.Add(frame);
            var ground = Make.Box(frame.Node, "ground", Vector2.Zero, new Vector2(0, -Window.Y / 2 - 4));
            // The longest photo and the row's highest stack set one scale for all. Three places
            // with stacks up to 2 measure 384 by 244, so the width decides, with 0.67.
            var fit = Window / BlockRow.SizeOf(photos.Max(other => other.Places.Count), highest);
            ground.Zoom = MathF.Min(fit.X, fit.Y);
            foreach (var (seat, place) in BlockRow.Create(ground, photo.Places, sortingNum).Zip(photo.Places))
            {
                if (place.IsEmpty)
                    Make.Picture(seat, GameArt.Get(this, "leaf"), "leaf", seat.Size);
                else
                    CharaFigure.Create(seat, place.CharaId);
            }
        }
        // On a width of 1240 four photos just fit at 1, and five shrink to 0.8. Without photos the
        // zoom stays 1.
        Node.Zoom = MathF.Min(1, Node.Size.X / Math.Max(1, photos.Count) / (FrameSize.X + 10));
    }

    public void PlayPictureIncorrectAnimation()
    {
        // A new wrong row starts the flash afresh: two rounds of 0.6 seconds.
        StopFlashing();
        incorrectSequence = Tween
            .Sequence(this)
            .Call(() => ChangePicturesColor("frame_wrong"))
            .Wait(FlashSeconds)
            .Call(() => ChangePicturesColor("frame"))
            .Wait(FlashSeconds)
            .Loop(2);
    }

    public void StopFlashing()
    {
        incorrectSequence?.Kill();
        // The kill may come while the wrong frames show, so the plain ones are put back here.
        ChangePicturesColor("frame");
    }

    private void ChangePicturesColor(string frame) => pictureImages.ForEach(image => image.Picture = GameArt.Get(this, frame));
}
