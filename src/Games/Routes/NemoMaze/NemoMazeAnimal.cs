/*
 * Shows an animal as a body with a changeable face, both picked or timed by SortingNum.
 * OtterWinning hops until it is stopped, while OtterLosing plays a fixed number of sobs and ends
 * by itself. StopWaterFlow ends either one and restores the resting pose.
 */
namespace Games.NemoMaze;

/// <summary>An animal that waits for its bath. All kinds wear the same faces.</summary>
public sealed class NemoMazeAnimal : Component
{
    private const float Share = 0.9f,
        HopHeight = 14,
        HeadShake = 9;

    private static readonly ColourBands<string> Kinds = new((1, "shiba"), (20, "parrot"), (40, "otter"), (60, "dino"));

    private static readonly ColourBands<(float Winning, float Losing, int Sobs)> Timings = new(
        (1, (0.12f, 0.17f, 1)),
        (20, (0.12f, 0.12f, 2)),
        (40, (0.17f, 0.17f, 2)),
        (80, (0.12f, 0.12f, 3))
    );

    /// <summary>
    /// One sob swings the head to one side, through the middle, to the other side and back. With
    /// one sob at 0.17 seconds a pose it lasts 0.68 seconds; three at 0.12 last 1.44.
    /// </summary>
    private static readonly (int Frame, float Angle)[] Sob = [(0, HeadShake), (2, 0), (1, -HeadShake), (2, 0)];

    private Node body = null!;
    private Image face = null!;

    public required int SortingNum { get; init; }

    /// <summary>Splashes about until the water stops.</summary>
    public void OtterWinning() =>
        Run(async () =>
        {
            // Frames alternate 0, 1, 0, 1, and frame 1 is the one lifted by HopHeight. The loop
            // has no exit of its own.
            for (var frame = 0; ; frame = 1 - frame)
            {
                Pose($"winning_{frame}", 0, frame * HopHeight);
                await Wait.Seconds(Timings[SortingNum].Winning);
            }
        });

    public Routine OtterLosing() =>
        Run(async () =>
        {
            var (_, seconds, sobs) = Timings[SortingNum];
            foreach (var (frame, angle) in Enumerable.Repeat(Sob, sobs).SelectMany(frames => frames))
            {
                Pose($"losing_{frame}", angle, 0);
                await Wait.Seconds(seconds);
            }
        });

    public void StopWaterFlow()
    {
        // Routines stop first, or a running one would pose the animal again.
        StopAllRoutines();
        Pose("normal", 0, 0);
    }

    protected override void OnCreated()
    {
        body = Make.Picture(Node, GameArt.Get(this, Kinds[SortingNum]), "animal", Node.Size * Share).Node;
        face = Make.Picture(body, GameArt.Get(this, "face_normal"), "face", body.Size);
        body.Breathe(1.04f, 0.9f);
    }

    private void Pose(string mood, float angle, float height)
    {
        face.Picture = GameArt.Get(this, "face_" + mood);
        body.Angle = angle;
        body.Y = height;
    }
}
