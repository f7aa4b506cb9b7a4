namespace Games.RotateMaze;

/// <summary>Draws the wheel and its maze in the maze's own units.</summary>
public static class RotateMazePictures
{
    /// <summary>From the outermost ring to the tips of the wheel's handles, as a share of that ring's radius.</summary>
    public const float WheelScale = 1.2f;

    private const float Outline = 1.3f;

    public static ColourBands<Look> Looks { get; } =
        new(
            (0, new("#bfe9ff", "#fff6dc", "#ff9d5c", "#5ab8f7", "#ffd23c")),
            (5, new("#c9f2c0", "#fffbe6", "#5cc878", "#ffb14a", "#ffd23c")),
            (10, new("#ffe9b0", "#f0faff", "#56b4f5", "#ff8080", "#ffdf5c")),
            (20, new("#ffd6e6", "#fffaf0", "#f776ab", "#5fd0c0", "#ffe14d")),
            (40, new("#d9d0ff", "#fbf7ff", "#9b7bf0", "#ffc04d", "#ffc62e")),
            (80, new("#39468f", "#eef6ff", "#5580e6", "#f7719f", "#fff06b"))
        );

    public static void Wheel(Component game, Node parent, RingMaze maze, Look look)
    {
        var steering = Make.Picture(
            parent,
            GameArt.Get(game, "wheel_tint"),
            "steering",
            new Vector2(2 * maze.Radius * WheelScale)
        );
        steering.Colour = Colour.Hex(look.Steering);
        var panel = Colour.Hex(look.Panel);
        Make.Box(parent, "panel", new Vector2(2 * maze.Radius)).Add(new RoundBox { Colour = panel });
        // Every second corridor is a little deeper, which helps the eye to follow one.
        var deeper = Colour.Lerp(panel, Colour.Hex(look.Ring), 0.14f);
        for (var ring = 1; ring < maze.Rings.Count; ring += 2)
        {
            var middle = new RingArc(Ring.RadiusOf(ring) - Ring.LineRadiusIncrement / 2, 0, 360);
            new Node("panel", parent)
                .Add(
                    new Line
                    {
                        Width = Ring.LineRadiusIncrement,
                        Colour = deeper,
                        IsClosed = true,
                    }
                )
                .Set(middle.Points());
        }
        Make.Picture(parent, GameArt.Get(game, "hub"), "hub", new Vector2(Ring.LineRadiusIncrement));
    }

    /// <summary>Layer by layer, so that what meets grows together.</summary>
    public static void Barriers(Node parent, RingMaze maze, Look look)
    {
        var colour = Colour.Hex(look.Ring);
        var lines = maze
            .Rings.SelectMany(ring => Seamless(ring.Arcs).Concat<BallBarrier>(ring.Walls))
            .Select(barrier => barrier.Points())
            .ToList();
        (float Width, Colour Colour)[] layers =
        [
            (maze.Parameters.LineWidth + Outline, MazeColours.Shade(colour, 0.85f)),
            (maze.Parameters.LineWidth - Outline, colour),
            (maze.Parameters.LineWidth / 5, Colour.Lerp(colour, Colour.White, 0.55f)),
        ];
        foreach (var layer in layers)
        {
            foreach (var points in lines)
                new Node("line", parent).Add(new Line { Width = layer.Width, Colour = layer.Colour }).Set(points);
        }
    }

    /// <summary>Where a ring's last arc runs into its first, the two are drawn as one: their ends would show.</summary>
    private static IEnumerable<RingArc> Seamless(IReadOnlyList<RingArc> arcs) =>
        arcs is [var first, .., var last] && last.To - 360 > first.From
            ? arcs.Skip(1).SkipLast(1).Append(new RingArc(first.Radius, last.From, first.To + 360))
            : arcs;

    public sealed record Look(string Background, string Panel, string Ring, string Steering, string Goal);
}
