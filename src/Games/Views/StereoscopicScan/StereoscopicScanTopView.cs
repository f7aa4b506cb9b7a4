using Games.Kit.Solids;

namespace Games.StereoscopicScan;

/// <summary>The scanner's screen: the hidden model cut at the slider's height, seen from above.</summary>
public sealed class StereoscopicScanTopView : Component
{
    /// <summary>The height above the model's foot with the slider at its upper and at its lower end.</summary>
    public const float ScanTop = 10,
        ScanBottom = 0.1f;

    public static readonly Colour ScreenColour = Colour.Hex("#14285a");

    private const float Unit = 52,
        GlowWidth = 14;
    private static readonly Colour CutColour = Colour.Hex("#5ff0d8"),
        GlowColour = Colour.Hex("#e2fff9");

    private readonly List<(Line Glow, Polygon Fill)> shapes = [];
    private StereoscopicScanModelInfo? modelInfo;

    public void SetModel(StereoscopicScanModelInfo model)
    {
        modelInfo = model;
        OnModelMove(0);
    }

    /// <param name="ratio">From 0 above the model to 1 at its foot.</param>
    public void OnModelMove(float ratio)
    {
        var rings = modelInfo?.Slice(float.Lerp(ScanTop, ScanBottom, Math.Clamp(ratio, 0, 1))) ?? [];
        while (shapes.Count < rings.Count)
            AddShape();
        foreach (var (index, (glow, fill)) in shapes.Index())
        {
            glow.Node.SetActive(index < rings.Count);
            fill.Node.SetActive(index < rings.Count);
        }

        // From the largest to the smallest, so that a hole is painted over the shape that has it.
        foreach (var (ring, (glow, fill)) in rings.OrderByDescending(ring => MathF.Abs(Rings.Area(ring))).Zip(shapes))
        {
            Vector2[] points = [.. ring.Select(point => point * Unit)];
            var isHole = Rings.Area(ring) < 0;
            glow.Set(points);
            fill.Set(points);
            fill.Colour = isHole ? ScreenColour : CutColour;
            // Parts that touch melt into one shape, since their lines lie below all fillings.
            if (isHole)
                glow.Node.MoveLast();
            else
                glow.Node.MoveFirst();
            fill.Node.MoveLast();
        }
    }

    private void AddShape() =>
        shapes.Add(
            (
                new Node("glow", Node).Add(
                    new Line
                    {
                        Width = GlowWidth,
                        IsClosed = true,
                        Colour = GlowColour,
                    }
                ),
                new Node("cut", Node).Add(new Polygon { CatchesPointer = false })
            )
        );
}
