using Games.ShapeDrop;

namespace Games.ExShapeDrop;

/// <summary>A block with a flower on each cell. Where it sinks, its flower bed takes its place.</summary>
public sealed class ExShapeDropMovingBlock : ShapeDropMovingBlock
{
    private const float DropSeconds = 0.05f;

    /// <summary>None is the green of the lawn or the blue of the water.</summary>
    private static readonly Colour[] Colours = Array.ConvertAll(
        ["#ff7f96", "#ffd23f", "#bb94ff", "#ff9f4d", "#fff4ea", "#f58af0", "#ff6f5e", "#d9a77c", "#8f9bff"],
        hex => Colour.Hex(hex)
    );

    private ExShapeDropGround bed = null!;

    public override ShapeDropMovingBlock Lay(Node parent, ShapeDropTray tray, Shape shape, Predicate<int> isOpenWater)
    {
        base.Lay(parent, tray, shape, isOpenWater);
        var places = Array.ConvertAll(shape.Cells, cell => tray.At(cell) - tray.At(shape.Cells[0]));
        // The first cell wears its flower with its face.
        foreach (var place in places.Skip(1))
            Make.Sprite(Node, GameArt.Get(this, "flower"), 0.6f, place with { Y = Height + 0.01f }).Node.Angles = new(90, 0, 0);
        bed = ExShapeDropGround.Create(parent, places, ColourOf(shape));
        return this;
    }

    public override void ReturnState(Shape shape)
    {
        base.ReturnState(shape);
        bed.Node.Position = Node.Position;
        bed.Node.SetActive(shape.HasSunk);
    }

    protected override Colour ColourOf(Shape shape) => Colours[shape.Id - 1];

    protected override void Sink() =>
        Node.MoveYTo(-Height, DropSeconds)
            .Ease(Ease.InCubic)
            .OnComplete(() =>
            {
                bed.Bloom(Node.Position with { Y = 0 });
                Node.SetActive(false);
            });
}
