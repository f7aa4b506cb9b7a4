namespace Games.FindSquare;

/// <summary>A place on the board that can be tapped. It takes taps a whole step wide, whatever it shows.</summary>
public sealed class ShapeDot : Component, IPointerClick
{
    private const float PictureSize = 116,
        PopSeconds = 0.2f;

    private Image image = null!;
    private Action? onTap;

    public Picture? Picture => image.Picture;

    public static ShapeDot Create(Node parent, Vector2 at, Picture picture, Action? onTap = null)
    {
        var node = Make.Box(parent, "dot", new Vector2(DotLattice.Step), at);
        node.Add(new Fill { Colour = Colour.Clear });
        var image = Make.Picture(node, picture, "look", new Vector2(PictureSize));
        image.CatchesPointer = false;
        return node.Add(new ShapeDot { image = image, onTap = onTap });
    }

    public void OnPointerClick(PointerEvent e) => onTap?.Invoke();

    /// <summary>Pops into another look.</summary>
    public void Show(Picture picture)
    {
        if (picture == image.Picture)
            return;
        image.Picture = picture;
        image.Node.KillTweens();
        image.Node.ScaleTo(1, PopSeconds).From(0.7f).Ease(Ease.OutBack);
    }
}
