using Games.Archery;

namespace Games.BalloonsBombs;

/// <summary>A balloon of the crew. Its whole cell takes the tap, and wears a life ring once it is chosen.</summary>
public sealed class Balloon2 : Component
{
    private Node scarf = null!;
    private bool isChosen;

    public BalloonFigure Figure { get; private set; } = null!;

    public void Init(Picture picture, Colour colour, Action onTap)
    {
        Figure = BalloonFigure.Create(Node, picture, colour, Node.Size.X);
        scarf = ArcheryArt.Add(Figure.Node.Children.First(), GameArt.Get(this, "scarf"), "scarf", Node.Size.X).Node;
        Node.Add<HitArea>();
        Node.Press(onTap, SEType.None);
    }

    public void Choose()
    {
        isChosen = true;
        Figure.Show(BalloonLook.Selected);
        ArcheryArt.Add(Node, GameArt.Get(this, "ring"), "ring", Node.Size.X * 1.1f).Node.MoveFirst();
    }

    public void BangBalloon()
    {
        scarf.SetActive(false);
        Figure.Burst(isChosen ? BalloonLook.Injured : BalloonLook.Broken);
    }
}
