using Games.Kit.Dragging;

namespace Games.DivideSame;

/// <summary>One patch of the figure. Each colour has a print of its own, so that pieces differ in more than their colour.</summary>
public sealed class DivideSameBlock : Component
{
    private const float SlashSeconds = 0.4f;

    private static readonly Vector2 SlashStart = new(-100, 100),
        SlashEnd = new(190, -190);

    private static readonly Colour defaultColor = Colour.Hex("#fff1dc");

    private static readonly Colour[] blockColors = Array.ConvertAll(
        ["#ff6f7d", "#45b1f5", "#ffc52e", "#62cf62", "#b184f5", "#ff9447", "#2fcfc0", "#ff96d2", "#6279e8", "#b07a4f", "#ffffff"],
        Colour.Hex
    );

    private Image image = null!;
    private Image print = null!;
    private Picture? barePrint;

    /// <param name="printSize">What is left for a print or a face in the middle of the picture.</param>
    /// <param name="barePrint">The print of a patch without a colour, if it has any.</param>
    public static DivideSameBlock Create(
        Node parent,
        Vector2 at,
        Picture picture,
        float size,
        float printSize,
        Picture? barePrint = null
    )
    {
        var block = new Node("block", parent) { Anchored = at }.Add<DivideSameBlock>();
        block.image = Make.Picture(block.Node, picture, "image", new Vector2(size));
        block.barePrint = barePrint;
        block.print = Make.Picture(block.Node, null, "print", new Vector2(printSize));
        block.Dye(null);
        return block;
    }

    public void SetBlockRectRotation(float degrees) => image.Node.Angle = degrees;

    /// <param name="color">Its place in the palette; null for the bare patch.</param>
    public void Dye(int? color)
    {
        image.Colour = color is { } index ? blockColors[index] : defaultColor;
        print.Picture =
            color is null ? barePrint
            : color < DivideSameBoard.White ? GameArt.Get(this, $"print_{color}")
            : null;
        print.Node.SetActive(print.Picture is not null);
    }

    /// <summary>The new colour jumps out at the child.</summary>
    public void Paint(int? color)
    {
        Dye(color);
        Node.KillTweens();
        Node.ScaleTo(1, 0.22f).From(0.78f).Ease(Ease.OutBack);
    }

    /// <summary>A gleam runs over it.</summary>
    public void AnimateSlash()
    {
        var window = Make.Box(Node, "window", image.Node.Size * 0.92f);
        window.Add<ClipBox>();
        var slash = Make.Picture(window, GameArt.Get(this, "slash"), "slash", image.Node.Size, SlashStart).Node;
        slash.AnchoredTo(SlashEnd, SlashSeconds).Ease(Ease.Linear);
    }

    /// <summary>Its piece comes alive.</summary>
    public void Smile()
    {
        print.Node.SetActive(false);
        DragFace.Create(Node, null, print.Node.Size.X * 1.6f).Cheer();
    }
}
