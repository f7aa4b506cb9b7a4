namespace Games.FruitDelivery;

/// <summary>The animal's pupils. While a finger is down they look its way, in one of eight directions.</summary>
public sealed class FruitDeliveryEyesController : Component
{
    private const float Sector = MathF.PI / 4,
        Reach = 10;

    protected override void OnFrame()
    {
        var pointer = World.Current.Pointer;
        var way = pointer.IsDown ? Node.Parent!.ToLocal(pointer.At) : Vector2.One;
        var angle = MathF.Round(MathF.Atan2(way.Y, way.X) / Sector) * Sector;
        Node.Anchored = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Reach;
    }
}
