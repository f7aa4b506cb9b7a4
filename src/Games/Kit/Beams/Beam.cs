namespace Games.Kit.Beams;

/// <summary>A line of light with a white core and a halo, as wide as suits cells of <see cref="CellField.UsualCell"/>.</summary>
public sealed class Beam : Component
{
    /// <summary>A shot takes so long from corner to corner: a tenth of a second.</summary>
    private const int FramesPerLeg = 3;

    private const float SparkSize = 130,
        SparkFrameSeconds = 0.05f;

    private const int SparkFrames = 3;

    private Line halo = null!,
        body = null!,
        core = null!;
    private Image spark = null!;

    /// <summary>Where several beams share a board, each needs its own.</summary>
    public Colour HintColour { get; set; } = Colour.White.WithAlpha(0.75f);

    /// <summary>Thin and pale: where the beam would go.</summary>
    public bool IsHint
    {
        get;
        set
        {
            field = value;
            halo.Enabled = body.Enabled = !value;
            core.Colour = value ? HintColour : Colour.White;
        }
    }

    public IReadOnlyList<Vector2> Points => [.. Enumerable.Range(0, core.Count).Select(i => core[i])];

    public static Beam Create(Node parent, Colour colour)
    {
        var beam = new Node("beam", parent).Add<Beam>();
        beam.halo = beam.AddLine(48, colour.WithAlpha(0.3f));
        beam.body = beam.AddLine(24, colour);
        beam.core = beam.AddLine(10, Colour.White);
        beam.spark = Make.Picture(beam.Node, null, "spark", new Vector2(SparkSize));
        beam.spark.Colour = Colour.Lerp(colour, Colour.White, 0.5f);
        beam.spark.CatchesPointer = beam.spark.Enabled = false;
        return beam;
    }

    public void Show(params ReadOnlySpan<Vector2> points)
    {
        halo.Set(points);
        body.Set(points);
        core.Set(points);
    }

    public void Clear()
    {
        Show();
        StopAllRoutines();
        spark.Enabled = false;
    }

    /// <param name="points">Those of the path.</param>
    /// <param name="onTurn">Hears of each cell in which the light turns, when it gets there.</param>
    public async Task Shoot(BeamPath path, IReadOnlyList<Vector2> points, Action<int>? onTurn = null)
    {
        Clear();
        for (var next = 1; next < points.Count; next++)
        {
            for (var frame = 1; frame <= FramesPerLeg; frame++)
            {
                Show([.. points.Take(next), Vector2.Lerp(points[next - 1], points[next], (float)frame / FramesPerLeg)]);
                await Wait.Frame();
            }
            if (next <= path.Turns.Count)
                onTurn?.Invoke(path.Turns[next - 1]);
        }
    }

    /// <summary>It fizzes at its end until it is cleared.</summary>
    public void Spark()
    {
        var frames = Enumerable.Range(1, SparkFrames).Select(n => Pictures.Get($"Games/Kit/Beams/art/spark_{n}")).ToArray();
        spark.Node.Anchored = core[core.Count - 1];
        spark.Enabled = true;
        Run(async () =>
        {
            for (var frame = 0; ; frame = (frame + 1) % SparkFrames)
            {
                spark.Picture = frames[frame];
                await Wait.Seconds(SparkFrameSeconds);
            }
        });
    }

    private Line AddLine(float width, Colour colour) => new Node("line", Node).Add(new Line { Width = width, Colour = colour });
}
