namespace Brelvox.UI.Menu;

/// <summary>Space, drifting by: coloured mist, twinkling stars, far planets.</summary>
public sealed class SpaceSky : Component
{
    /// <summary>Wider than the widest screen.</summary>
    private const float PanelWidth = 2400;
    private const float DriftPerSecond = -24;
    private const float SkyPixelsPerUnit = 0.4f;
    private const int SparklesPerPanel = 22;

    private ScrollBackground strips = null!;

    public static Node Create(Node parent) => Make.Cover(parent, "space").Add<SpaceSky>().Node;

    protected override void OnCreated()
    {
        // The mist is part of the sky's picture: every layer is drawn again wherever something drifts over it.
        var sky = new SteadyPicture(Make.Art("scenery/sky_mist"), SkyPixelsPerUnit);
        Make.Picture(Node, sky, "sky", new Vector2(PanelWidth, Painter.CanvasHeight));
        var stars = Make.Cover(Node, "stars");
        strips = Node.Add<ScrollBackground>();
        for (var i = -1; i <= 1; i++)
            strips.parallaxBacks.Add(Panel(i, depth: 1));
        stars.Add(new FarStars(strips.parallaxBacks[0]));
        for (var i = -1; i <= 1; i++)
            strips.parallaxFronts.Add(Panel(i, depth: 0));
        ShootingStarGenerator.Create(Node).maxWaitTime = 8;
        Node.Group().CatchesPointer = false;
    }

    protected override void OnFrame() => strips.SetDiff(DriftPerSecond * GameTime.FrameStep);

    private Node Panel(int place, int depth)
    {
        var panel = Make.Box(Node, "panel", new Vector2(PanelWidth, Painter.CanvasHeight), new Vector2(place * PanelWidth, 0));
        if (depth == 0)
            ScatterSparkles(panel);
        foreach (var thing in PlanetPlaceInfo.PlanetPlaces.Where(thing => thing.Depth == depth))
        {
            var picture = Make.Art("planets/" + thing.Art);
            var node = Make.Picture(panel, picture, thing.Art, picture.Size * thing.Scale, thing.Position).Node;
            node.Rock(8, 5);
        }
        return panel;
    }

    /// <summary>Steps of the golden ratio spread them evenly without showing a pattern.</summary>
    private static void ScatterSparkles(Node panel)
    {
        for (var i = 0; i < SparklesPerPanel; i++)
        {
            var share = new Vector2((i + 0.5f) / SparklesPerPanel, i * 0.618f % 1);
            var sparkle = Make.Picture(
                panel,
                "effects/sparkle",
                new Vector2(18 + i % 4 * 8),
                (share - new Vector2(0.5f)) * panel.Size
            );
            sparkle.Node.Pulse(0.35f, 0.9f + i % 5 * 0.35f);
        }
    }
}
