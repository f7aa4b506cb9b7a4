namespace Brelvox.UI.Rivozora;

/// <summary>The filled shape of a chart with nine axes. The first points to the upper left, the second up, and so on clockwise.</summary>
public sealed class WorldCupRadarChartGraphic : MeshGraphic
{
    public const int ChartValueCount = 9;

    private const float FirstAxisDegrees = 130,
        AxisStepDegrees = 360f / ChartValueCount;

    private static readonly Vector2 Middle = new(0.5f);

    private readonly float[] values = new float[ChartValueCount];
    private float revealProgress = 1;

    /// <summary>The value that reaches the edge.</summary>
    public float MaxValue { get; init; } = 1;

    public static Vector2 WayOf(int axis)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(FirstAxisDegrees - AxisStepDegrees * axis));
        return new Vector2(cos, sin);
    }

    /// <param name="sourceValues">From 0 to 1; missing ones are 0.</param>
    public void SetValues(IReadOnlyList<float>? sourceValues)
    {
        for (var axis = 0; axis < ChartValueCount; axis++)
            values[axis] = Math.Clamp(sourceValues?.ElementAtOrDefault(axis) ?? 0, 0, 1);
        Rebuild();
    }

    public void ClearValues() => SetValues(null);

    /// <summary>From 0 to 1 the shape grows out of the middle.</summary>
    public void SetRevealProgress(float value)
    {
        revealProgress = Math.Clamp(value, 0, 1);
        Rebuild();
    }

    /// <returns>In shares of the box, from its lower left.</returns>
    public Vector2 CornerOf(int axis) =>
        Middle + WayOf(axis) / 2 * Math.Min(values[axis] / Math.Max(MaxValue, 0.01f), 1) * revealProgress;

    protected override void Build(FlatMesh mesh)
    {
        var box = Node.Box;
        mesh.Add(box.Centre, Middle);
        for (var axis = 0; axis < ChartValueCount; axis++)
            mesh.Add(box.Min + box.Size * CornerOf(axis), CornerOf(axis));
        for (var corner = 1; corner <= ChartValueCount; corner++)
            mesh.Triangle(0, corner, corner % ChartValueCount + 1);
    }
}
