namespace Games.ShapeDrop;

/// <summary>A cell of water whose waves go to and fro. It is a flat picture behind the tray, so its waves don't make the whole tray be drawn again.</summary>
public sealed class ShapeDropWaterTile : Component
{
    private static readonly (string[] Frames, float Seconds) ToAndFro = (["water_2", "water_1"], 0.5f),
        Flowing = (["water_1", "water_2", "water_3"], 0.2f);

    /// <summary>A hair larger than its cell, so that no seam shows in a pond.</summary>
    private const float Width = 1.02f;

    /// <summary>False lets the waves flow one way, and faster.</summary>
    public bool aniType { get; init; } = true;

    public static void Create(Node parent, Vector3 floor, bool aniType = true)
    {
        var node = new Node("water", parent)
        {
            Size = new Vector2(CellField.UsualCell),
            Zoom = Width / CellField.UsualCell,
            Position = floor with { Y = ShapeDropTray.WaterLevel },
            Angles = new Vector3(90, 0, 0),
        };
        node.Add(new DrawOrder { Order = -1 });
        node.Add(new ShapeDropWaterTile { aniType = aniType });
    }

    protected override void OnCreated()
    {
        var (frames, seconds) = aniType ? ToAndFro : Flowing;
        GameArt.Loop(this, Node.Add(new Image { CatchesPointer = false }), seconds, frames);
    }
}
