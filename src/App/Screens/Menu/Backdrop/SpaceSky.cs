namespace Brelvox.UI.Menu;

/// <summary>Space, drifting by: coloured mist, twinkling stars, far planets.</summary>
public sealed class SpaceSky : Component
{
    /// <summary>Whole tiles of the star picture, and wider than the widest screen.</summary>
    private const float PanelWidth = 2400;
    private const float DriftPerSecond = -24;
    private const int SparklesPerPanel = 22;

    private ScrollBackground strips = null!;

    public static Node Create(Node parent) => Make.Cover(parent, "space").Add<SpaceSky>().Node;

    protected override void OnCreated()
    {
        // The mist is part of the sky's picture: the stars drift, so every layer below them is drawn again in every frame.
        Make.Picture(Node, new SoftPicture(Make.Art("scenery/sky_mist")), "sky", new Vector2(PanelWidth, Painter.CanvasHeight));
        strips = Node.Add<ScrollBackground>();
        for (var i = -1; i <= 1; i++)
            strips.parallaxBacks.Add(Panel(i, depth: 1));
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
        else
            Make.Stars(panel);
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

    /// <summary>It has no edges to keep sharp, so it is not painted anew, ever larger, while space rushes towards the rocket.</summary>
    private sealed class SoftPicture(Picture picture) : Picture
    {
        private const float PixelsPerUnit = 0.4f;

        public override Vector2 Size => picture.Size;

        public override PictureRegion At(float pixelsPerUnit) => picture.At(PixelsPerUnit);
    }
}
