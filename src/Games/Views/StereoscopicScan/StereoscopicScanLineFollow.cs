/*
 * Draws the screen's fill and two outlines from the same five points. OnChangeCusp gives the
 * points to each layer anew when the slider moves, so fill and outlines stay together.
 */
namespace Games.StereoscopicScan;

/// <summary>The frame of the scanner's screen. Like a speech bubble it points at the height that is being scanned.</summary>
public sealed class StereoscopicScanLineFollow : Component
{
    public const float CuspYMin = 80,
        CuspYMax = -280,
        HalfSide = 280;

    private const float CuspX = 340,
        Width = 20;

    private readonly List<PointGraphic> layers = [];

    public static StereoscopicScanLineFollow Create(Node parent)
    {
        var frame = new Node("frame", parent).Add<StereoscopicScanLineFollow>();
        frame.AddLayer(new Polygon { Colour = StereoscopicScanTopView.ScreenColour, CatchesPointer = false });
        // Being 12 wider than the yellow line laid over it, this one shows as a dark rim of 6 on
        // either side.
        frame.AddLayer(
            new Line
            {
                Width = Width + 12,
                IsClosed = true,
                Colour = Make.Ink,
            }
        );
        frame.AddLayer(
            new Line
            {
                Width = Width,
                IsClosed = true,
                Colour = Colour.Hex("#ffd75e"),
            }
        );
        frame.OnChangeCusp(0);
        return frame;
    }

    /// <summary>
    /// Ratio 0 is the top and 1 the bottom: 0.4 gives 80 - 0.4 * 360 = -64. The cusp comes between
    /// the lower and the upper right corner, or the outline would cross itself.
    /// </summary>
    public void OnChangeCusp(float ratio)
    {
        var cusp = new Vector2(CuspX, float.Lerp(CuspYMin, CuspYMax, Math.Clamp(ratio, 0, 1)));
        foreach (var layer in layers)
            layer.Set(
                cusp,
                new(HalfSide, HalfSide),
                new(-HalfSide, HalfSide),
                new(-HalfSide, -HalfSide),
                new(HalfSide, -HalfSide)
            );
    }

    private void AddLayer(PointGraphic layer) => layers.Add(new Node("layer", Node).Add(layer));
}
