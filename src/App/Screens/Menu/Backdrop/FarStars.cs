namespace Brelvox.UI.Menu;

/// <summary>
/// Tiny stars that drift with a panel, and come round again after its width. Each moves in steps too small to see, at moments of its own:
/// so most of the sky stays the same from one frame to the next, and need not be drawn again.
/// </summary>
internal sealed class FarStars(Node panel) : Graphic
{
    private const int Count = 290,
        Seed = 7;
    private const float Step = 0.5f;

    private static readonly float[] Scales = [0.6f, 0.8f, 1, 1],
        Opacities = [0.25f, 0.4f, 0.4f, 0.7f];

    private readonly Picture dot = Make.Art("scenery/star_dot");
    private readonly Star[] stars = Scatter(panel.Size);

    private readonly record struct Star(Vector2 Place, float Scale, float Opacity);

    public override bool Covers(Vector2 point) => false;

    public override void Draw(Painter painter)
    {
        foreach (var (place, scale, opacity) in stars)
        {
            var x = MathF.Round(MathF.IEEERemainder(place.X + panel.X, panel.Size.X) / Step) * Step;
            painter.Picture(dot, Area.At(place with { X = x }, dot.Size * scale), Colour.WithAlpha(opacity));
        }
    }

    private static Star[] Scatter(Vector2 size)
    {
        var random = new Random(Seed);
        var stars = new Star[Count];
        for (var i = 0; i < Count; i++)
        {
            var share = new Vector2((i + random.NextSingle()) / Count, random.NextSingle());
            stars[i] = new Star(
                (share - new Vector2(0.5f)) * size,
                Scales[random.Next(Scales.Length)],
                Opacities[random.Next(Opacities.Length)]
            );
        }
        return stars;
    }
}
