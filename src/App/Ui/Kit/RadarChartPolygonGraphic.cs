namespace Brelvox;

/// <summary>The filled shape of a radar chart. The first corner points up, the others follow clockwise; a volume of 1 reaches the edge of the box.</summary>
public sealed class RadarChartPolygonGraphic : MeshGraphic
{
    public int VerticesCount { get; set; } = 5;
    public float MaxVolume { get; set; } = 1;

    /// <summary>One for each corner; a missing one is 0.</summary>
    public float[] Volumes
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    } = [];

    protected override void Build(FlatMesh mesh)
    {
        var box = Node.Box;
        mesh.Add(box.Centre);
        for (var corner = 0; corner < VerticesCount; corner++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * corner / VerticesCount);
            mesh.Add(
                box.Centre + new Vector2(sin, cos) * box.Size / 2 * MathF.Min(Volumes.ElementAtOrDefault(corner), MaxVolume)
            );
        }
        for (var corner = 1; corner <= VerticesCount; corner++)
            mesh.Triangle(0, corner, corner % VerticesCount + 1);
    }
}
