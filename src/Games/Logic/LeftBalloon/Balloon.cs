using Games.Archery;

namespace Games.LeftBalloon;

/// <summary>A balloon that can be chosen, and burst once.</summary>
public sealed class Balloon : Component
{
    private const float PictureSize = 150;

    /// <summary>The picture has a string, so its middle lies below that of the balloon.</summary>
    private const float PictureDrop = 6;

    private bool isChosen;

    public BalloonFigure Figure { get; private set; } = null!;

    public void Init(Picture picture, Colour colour, Action onTap)
    {
        Figure = BalloonFigure.Create(Node, picture, colour, PictureSize);
        Figure.Node.Y = -PictureDrop;
        Node.Add<HitArea>();
        Node.Press(onTap, SEType.None);
    }

    public void Choose()
    {
        isChosen = true;
        Figure.Show(BalloonLook.Selected);
        ArcheryArt.Add(Node, GameArt.Get(this, "halo"), "halo", PictureSize * 1.2f).Node.MoveFirst();
    }

    public void BangBalloon()
    {
        if (Figure.IsBurst)
            return;
        Node.GetAbove<LeftBalloonController>()!.PlayAudio(ArcheryArt.Burst);
        Figure.Burst(isChosen ? BalloonLook.Injured : BalloonLook.Broken);
    }
}
