/*
 * Moves two sets of specks outward frame by frame and lets tweens carry larger pictures from the
 * middle to fixed targets. OnCreated measures the area, scatters specks over it and starts the
 * tweens, which then run without further calls. OnFrame steps each speck along its own direction
 * and returns it to the middle once it leaves movingArea. That area must be set before Scatter,
 * which uses it for both places and directions.
 */
namespace Brelvox.UI;

/// <summary>The feeling of flying through space: stars stream out from the middle, and planets, treasure and partners drift by.</summary>
public sealed class BackgroundPassingStars : Component
{
    private const int StarCount = 26,
        DustCount = 70;

    /// <summary>From this distance on a speck of dust has its full size.</summary>
    private const float FullSizeDistance = 500;

    /// <summary>
    /// The index also picks the picture, partner_1_drone for index 0, so a further target needs a
    /// picture with the next number.
    /// </summary>
    private static readonly Vector2[] PartnerTargets = [new(1175.3f, -367.3f), new(-708.3f, 832), new(798.2f, 649.46f)];

    private (Node Node, Vector2 Way)[] stars = [],
        starDusts = [];
    private Vector2 movingArea;

    /// <summary>Over the whole of its parent, with the sky behind it.</summary>
    public static BackgroundPassingStars Create(Node parent) => Make.Cover(parent, "passing stars").Add<BackgroundPassingStars>();

    protected override void OnCreated()
    {
        Node.Group().CatchesPointer = false;
        Make.Sky(Node);
        // Half the canvas plus a margin of 10, but at least 1228 by 572. A canvas of 1920 by 1080
        // gives 970 by 550, so the minimum applies in both directions.
        movingArea = Vector2.Max(World.Current.CanvasSize / 2 + new Vector2(10), new Vector2(1228, 572));
        starDusts = Scatter(DustCount, "effects/glow", 26);
        stars = Scatter(StarCount, "effects/sparkle", 34);
        // Scatter makes dust at full zoom; zero hides it until the first OnFrame sizes it by
        // distance.
        foreach (var dust in starDusts)
            dust.Node.Zoom = 0;
        LetPlanetsPass();
        for (var i = 0; i < PartnerTargets.Length; i++)
            LetPartnerPass(i);
    }

    protected override void OnFrame()
    {
        foreach (var (star, way) in stars)
            Stream(star, way);
        foreach (var (dust, way) in starDusts)
        {
            Stream(dust, way);
            // Measured after the step, so dust just sent back to the middle has zoom 0 at once; at
            // distance 250 it has half its size.
            dust.Zoom = MathF.Min(dust.Anchored.Length() / FullSizeDistance, 1);
        }
    }

    private void Stream(Node node, Vector2 way)
    {
        var at = node.Anchored;
        // The way has length 1, so a speck moves one unit per frame, whatever the frame's
        // duration.
        node.Anchored = MathF.Abs(at.X) > movingArea.X || MathF.Abs(at.Y) > movingArea.Y ? Vector2.Zero : at + way;
    }

    /// <summary>Evenly over the sky, like the seeds of a sunflower.</summary>
    private (Node, Vector2)[] Scatter(int count, string art, float size) =>
        [
            .. Enumerable
                .Range(1, count)
                .Select(i =>
                {
                    const float GoldenAngle = 2.4f;
                    // Counting from 1 keeps every place off the centre, where Normalize would have
                    // no direction to give. The square root evens out the density: a quarter of
                    // the specks lie within half the radius. Adding count turns the two sets
                    // against each other.
                    var (sin, cos) = MathF.SinCos(i * GoldenAngle + count);
                    var at = new Vector2(cos, sin) * MathF.Sqrt((float)i / count) * movingArea;
                    return (Make.Ornament(Node, art, size * (0.6f + i % 3 * 0.25f), at).Node, Vector2.Normalize(at));
                }),
        ];

    private void LetPlanetsPass()
    {
        // This tour lasts 15 + 5 + 15 + 5 = 40 seconds and has no Loop; the one below repeats.
        Tween
            .Sequence(Node)
            .Append(Pass("planets/planet_main", 900, new Vector2(-1566.5f, -755), 15, Ease.Linear))
            .Append(Pass("icons/box_closed", 300, new Vector2(-1628.8f, 194.3f), 5, Ease.Linear))
            .Append(Pass("planets/planet_premium", 900, new Vector2(1119, 732), 15, Ease.Linear))
            .Append(Pass("icons/box_gold_closed", 300, new Vector2(-778.3f, 732), 5, Ease.Linear));
        Tween
            .Sequence(Node)
            .Append(Pass("planets/satellite", 300, new Vector2(482.3f, -767.3f), 8, Ease.Linear))
            .Append(Pass("planets/ufo", 300, new Vector2(-778.3f, 732), 7, Ease.Linear))
            .Wait(2)
            .Loop();
    }

    private void LetPartnerPass(int index) =>
        Tween
            .Sequence(Node)
            .Wait(index * 4 + 0.2345f)
            .Append(Pass($"partners/partner_{index + 1}_drone", 380, PartnerTargets[index], 5.2345f, Ease.Default))
            .Wait(index + 8)
            .Delay(2)
            .Loop();

    /// <summary>Comes out of the distance in the middle, grows, and fades as it goes by.</summary>
    private Sequence Pass(string art, float size, Vector2 target, float seconds, Ease ease)
    {
        var thing = Make.Ornament(Node, art, size);
        thing.Node.Zoom = 0;
        // Growth, flight and fade share one duration. InExpo holds the fade back: halfway through,
        // only about 3 percent of the opacity is gone.
        return Tween
            .Sequence(Node)
            .Append(thing.Node.ScaleTo(1, seconds).Ease(ease))
            .Join(thing.Node.AnchoredTo(target, seconds).Ease(ease))
            .Join(thing.FadeTo(0, seconds).Ease(Ease.InExpo));
    }
}
