/*
 * Builds the moving decoration inside the given sky and starts and stops it as a whole. The
 * constructor places everything by half the canvas width and leaves the root inactive. Play
 * activates the root and starts each kind of motion; Stop ends them and hides the root again. The
 * parts are kept between visits, so the two can be called in turn.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>The life above the stadium: twinkling stars, passing ships, search lights and giant balloons.</summary>
internal sealed class ContestAmbience
{
    private const int Sparkles = 22;

    private static readonly string[] Ships = ["rocket", "blimp", "comet", "saucer"];

    private readonly Node root;
    private readonly MonthlyTopSkySparkleController skySparkleController;
    private readonly MonthlyTopSpaceSpawner spaceSpawner;
    private readonly MonthlyTopRotatingLight[] rotatingLights;
    private readonly MonthlyTopBreathingObject[] breathingObjects;

    public ContestAmbience(Node sky)
    {
        root = Make.Cover(sky, "ambience");
        var half = World.Current.CanvasSize.X / 2;
        skySparkleController = root.Add(
            new MonthlyTopSkySparkleController([.. Enumerable.Range(0, Sparkles).Select(i => Sparkle(i, half))])
        );
        var space = Make.Box(root, "space", new Vector2(2 * half, 600), new Vector2(0, 240));
        spaceSpawner = space.Add(new MonthlyTopSpaceSpawner([.. Ships.Select(ContestLook.Art)]));
        // The lights mirror each other. The left one begins at -16 degrees and turns to 14, the
        // right one begins at 16 and turns to -14; the two limits are merely end points, so the
        // first may be the larger.
        rotatingLights = [Light(-0.72f * half, 14, -16), Light(0.72f * half, -14, 16)];
        // Where the screen is too narrow for them they stay outside it.
        var beside = half > 900 ? half - 190 : 2 * half;
        // The half second of rest before each breath of the second balloon keeps the two out of
        // step.
        breathingObjects = [Balloon("star_balloon", -beside, 0), Balloon("cup_balloon", beside, 0.5f)];
        root.SetActive(false);
    }

    public void Play()
    {
        // The root is active before its parts start, and Stop hides it only after they have ended.
        root.SetActive(true);
        Array.ForEach(rotatingLights, light => light.Play());
        Array.ForEach(breathingObjects, balloon => balloon.Play());
        spaceSpawner.Play();
        skySparkleController.Play();
    }

    public void Stop()
    {
        Array.ForEach(rotatingLights, light => light.Stop());
        Array.ForEach(breathingObjects, balloon => balloon.Stop());
        spaceSpawner.Stop();
        skySparkleController.Stop();
        root.SetActive(false);
    }

    /// <summary>Steps of the golden ratio scatter them evenly, and the same at every visit.</summary>
    private Node Sparkle(int number, float halfWidth)
    {
        // Number 0 gets height 200, number 1 about 398 and number 2 about 276, since only the
        // fraction of 1.236 counts. Across, each sparkle has the middle of its own strip, one 22nd
        // of the width.
        const float Golden = 0.618f;
        var at = new Vector2(
            float.Lerp(-halfWidth, halfWidth, (number + 0.5f) / Sparkles),
            float.Lerp(200, 520, number * Golden % 1)
        );
        // The sizes cycle through 26, 38 and 50.
        return Make.Ornament(root, "effects/sparkle", 26 + 12 * (number % 3), at).Node;
    }

    private MonthlyTopRotatingLight Light(float x, float minZ, float maxZ)
    {
        var beam = ContestLook.Picture(root, "beam", default);
        // The pivot at the foot lets the beam swing like a search light instead of spinning round
        // its middle.
        beam.Node.Pivot = new Vector2(0.5f, 0);
        beam.Node.Anchored = new Vector2(x, 40);
        return new MonthlyTopRotatingLight(beam.Node, beam) { MinZ = minZ, MaxZ = maxZ };
    }

    private MonthlyTopBreathingObject Balloon(string art, float x, float startDelay)
    {
        var balloon = ContestLook.Picture(root, art, default).Node;
        // Pivoted at the foot, the balloon grows upwards and its base stays in place.
        balloon.Pivot = new Vector2(0.5f, 0);
        balloon.Anchored = new Vector2(x, 90);
        return new MonthlyTopBreathingObject(balloon, startDelay);
    }
}
