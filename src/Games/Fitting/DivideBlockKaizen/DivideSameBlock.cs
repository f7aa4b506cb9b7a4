using Games.Kit.Dragging;
using Games.Painting;

namespace Games.DivideBlockKaizen;

/// <summary>A square of the biscuit. Each colour of icing has a topping of its own, so that pieces differ in more than their colour.</summary>
public sealed class DivideSameBlock : Component
{
    private const float IcingSize = 160,
        ToppingSize = 92,
        FaceSize = 150;

    private static readonly Colour[] blockColors = Array.ConvertAll(
        ["#ff86ad", "#5cc2f5", "#84d962", "#b58cf2", "#fff7ec", "#8a5234", "#f2545b", "#3fd6c0", "#5f7fe8", "#ffe94d"],
        Colour.Hex
    );

    private CellJoints joints = null!;
    private RoundBox image = null!;
    private Image topping = null!;
    private int? shown;

    public static DivideSameBlock Create(Node parent, Vector2 at)
    {
        var block = new Node("block", parent) { Anchored = at }.Add<DivideSameBlock>();
        Make.Picture(block.Node, GameArt.Get(block, "biscuit"), "biscuit", new Vector2(CellField.UsualCell));
        block.joints = CellJoints.Create(block.Node, IcingSize);
        block.image = Make.Box(block.Node, "icing", new Vector2(IcingSize)).Add(new RoundBox { Radius = 48 });
        block.topping = Make.Picture(block.image.Node, null, "topping", new Vector2(ToppingSize));
        block.image.Node.SetActive(false);
        return block;
    }

    /// <param name="color">Its place in the palette; null for the bare biscuit.</param>
    public void Show(int? color, Func<Direction, bool> isJoined)
    {
        joints.Show(way => color is not null && isJoined(way), blockColors[color ?? 0]);
        if (color == shown)
            return;
        shown = color;
        image.Node.SetActive(color is not null);
        if (color is not { } index)
            return;
        image.Colour = blockColors[index];
        topping.Picture = GameArt.Get(this, $"topping_{index}");
        image.Node.PunchScale(0.18f, 0.3f, 2);
    }

    /// <summary>Its piece comes alive.</summary>
    public void Smile()
    {
        topping.Node.SetActive(false);
        DragFace.Create(Node, null, FaceSize).Cheer();
    }
}
