namespace Games.ShapeDrop;

/// <summary>A cell of water whose waves go to and fro. It is a flat picture behind the tray, so its waves don't make the whole tray be drawn again.</summary>
public sealed class ShapeDropWaterTile : Component
{
    private const float FrameSeconds = 0.5f;

    /// <summary>A hair larger than its cell, so that no seam shows in a pond.</summary>
    private const float Width = 1.02f;

    public static void Create(Node parent, Vector3 floor)
    {
        var node = new Node("water", parent)
        {
            Size = new Vector2(CellField.UsualCell),
            Zoom = Width / CellField.UsualCell,
            Position = floor with { Y = ShapeDropTray.WaterLevel },
            Angles = new Vector3(90, 0, 0),
        };
        node.Add(new DrawOrder { Order = -1 });
        node.Add<ShapeDropWaterTile>();
    }

    protected override void OnCreated()
    {
        var surface = Node.Add(new Image { Picture = GameArt.Get(this, "water_2"), CatchesPointer = false });
        Tween
            .Sequence(this)
            .Wait(FrameSeconds)
            .Call(() => surface.Picture = GameArt.Get(this, "water_1"))
            .Wait(FrameSeconds)
            .Call(() => surface.Picture = GameArt.Get(this, "water_2"))
            .Loop();
    }
}
