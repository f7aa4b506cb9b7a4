/*
 * Stacks the sky from back to front and moves it in small steps. OnCreated adds the mist, the far
 * strip, the tiny stars, the near strip and the shooting stars, and hands the panels to
 * ScrollBackground. OnFrame gathers the drift and passes it on only when a step is due.
 */
namespace Brelvox.UI.Menu;

/// <summary>Space, drifting by: coloured mist, twinkling stars, far planets.</summary>
public sealed class SpaceSky : Component
{
    /// <summary>Wider than the widest screen.</summary>
    private const float PanelWidth = 2400;
    private const float DriftPerSecond = -8;
    private const int StepsPerSecond = 5;
    private const float SkyPixelsPerUnit = 0.4f;
    private const int SparklesPerPanel = 22;

    /// <summary>Only some twinkle at a time.</summary>
    private const int TwinkleGroups = 5;

    private ScrollBackground strips = null!;
    private float drift;

    /// <summary>With the mist in it: every layer is drawn again wherever something moves over it.</summary>
    private Picture picture = null!;

    /// <param name="picture">Null for the usual sky.</param>
    public static Node Create(Node parent, Picture? picture = null) =>
        Make.Cover(parent, "space").Add(new SpaceSky { picture = picture ?? Make.Art("scenery/sky_mist") }).Node;

    protected override void OnCreated()
    {
        Make.Picture(Node, new SteadyPicture(picture, SkyPixelsPerUnit), "sky", new Vector2(PanelWidth, Painter.CanvasHeight));
        var stars = Make.Cover(Node, "stars");
        strips = Node.Add<ScrollBackground>();
        // ScrollBackground needs its panels from left to right, three to a strip, and reads them
        // in its OnStart, so they are filled in here in the order -2400, 0, 2400.
        for (var i = -1; i <= 1; i++)
            strips.parallaxBacks.Add(Panel(i, depth: 1));
        stars.Add(new FarStars());
        for (var i = -1; i <= 1; i++)
            strips.parallaxFronts.Add(Panel(i, depth: 0));
        ShootingStarGenerator.Create(Node);
        Node.Group().CatchesPointer = false;
    }

    protected override void OnFrame()
    {
        // At 5 steps a second about -1.6 units gather between steps, which move the near strip by
        // -0.8 and the far one by -0.4. SetDiff wants only the way since its last call, hence the
        // reset to 0.
        drift += DriftPerSecond * GameTime.FrameStep;
        if (!IdlePace.IsDue(IdlePace.FramesPerStep(StepsPerSecond)))
            return;
        strips.SetDiff(drift);
        drift = 0;
    }

    private Node Panel(int place, int depth)
    {
        var panel = Make.Box(Node, "panel", new Vector2(PanelWidth, Painter.CanvasHeight), new Vector2(place * PanelWidth, 0));
        if (depth == 0)
            ScatterSparkles(panel);
        // All three panels of a strip carry the same things, so a panel that changes ends brings
        // the same view round again.
        foreach (var thing in PlanetPlaceInfo.PlanetPlaces.Where(thing => thing.Depth == depth))
        {
            var picture = Make.Art("planets/" + thing.Art);
            var node = Make.Picture(panel, picture, thing.Art, picture.Size * thing.Scale, thing.Position).Node;
            node.Rock(8, 5);
        }
        return panel;
    }

    private static void Twinkle(Node star, int group)
    {
        const float Blink = 0.9f;
        // A blink down and back takes 1.8 s and the wait 7.2 s, a round of 9 s. Group 3 starts
        // after 5.4 s, just as group 2 ends, so the groups take turns.
        Tween
            .Sequence(star)
            .Append(star.ScaleTo(0.35f, Blink).Ease(Ease.InOutSine).Loop(2, Loops.Yoyo))
            .Wait(2 * Blink * (TwinkleGroups - 1))
            .Delay(2 * Blink * group)
            .Loop()
            .InSteps();
    }

    /// <summary>Steps of the golden ratio spread them evenly without showing a pattern.</summary>
    private static void ScatterSparkles(Node panel)
    {
        for (var i = 0; i < SparklesPerPanel; i++)
        {
            // The first three shares are (0.02, 0), (0.07, 0.618) and (0.11, 0.236): even steps
            // across, golden steps in height.
            var share = new Vector2((i + 0.5f) / SparklesPerPanel, i * 0.618f % 1);
            var sparkle = Make.Picture(
                panel,
                "effects/sparkle",
                new Vector2(18 + i % 4 * 8),
                (share - new Vector2(0.5f)) * panel.Size
            );
            Twinkle(sparkle.Node, i % TwinkleGroups);
        }
    }
}
