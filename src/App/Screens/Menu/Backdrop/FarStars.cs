/*
 * Places 232 stars once, when the object is made, over the canvas size of that moment; Draw then
 * paints the same list each time. The fixed seed makes the sky come out alike on each run for a
 * given canvas.
 */
namespace Brelvox.UI.Menu;

/// <summary>Tiny stars all over the sky. They stand still: it would cost more than all the rest of the screen to let them drift.</summary>
internal sealed class FarStars : Graphic
{
    private const int Count = 232,
        Seed = 7;

    /// <summary>
    /// Repeated entries weigh the draw: full scale and opacity 0.4 each come up half the time.
    /// </summary>
    private static readonly float[] Scales = [0.6f, 0.8f, 1, 1],
        Opacities = [0.25f, 0.4f, 0.4f, 0.7f];

    private readonly Picture dot = Make.Art("scenery/star_dot");
    private readonly Star[] stars = Scatter(World.Current.CanvasSize);

    private readonly record struct Star(Vector2 Place, float Scale, float Opacity);

    public override bool Covers(Vector2 point) => false;

    public override void Draw(Painter painter)
    {
        foreach (var (place, scale, opacity) in stars)
            painter.Picture(dot, Area.At(place, dot.Size * scale), Colour.WithAlpha(opacity));
    }

    private static Star[] Scatter(Vector2 size)
    {
        var random = new Random(Seed);
        var stars = new Star[Count];
        for (var i = 0; i < Count; i++)
        {
            // Star i keeps to its own upright slice, 1/232 of the width, so no wide gap can open;
            // only the height is left wholly to chance.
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
