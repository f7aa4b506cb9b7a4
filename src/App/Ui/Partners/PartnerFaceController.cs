/*
 * Puts a partner's face together from a base picture, two eyes, two pupils and a mouth. Create
 * makes eyes, pupils and mouth without pictures, so one of the expression methods has to run
 * before they show. Each expression goes through Show, which clears the old eyes, sets the new art
 * and shifts the pupils towards the gaze. Only the idle expression turns blinking on; OnFrame then
 * swaps the eye pictures by the clock until the next expression or HideAllEyes turns it off.
 */
namespace Brelvox.UI;

/// <summary>A partner with eyes that look about, blink, are surprised, embarrassed or proud.</summary>
public sealed class PartnerFaceController : Component
{
    /// <summary>Width of a partner's picture; the places of eyes and mouth are in its units.</summary>
    private const float ArtSize = 200;
    private const double BlinkSeconds = 0.13,
        ShortestGaze = 2.2,
        LongestGaze = 4.7;

    /// <summary>
    /// Indexed by the number of an EyesDirection, so both must keep the same order; up is positive.
    /// TopRight, for example, is 2 and gives (1, 1).
    /// </summary>
    private static readonly Vector2[] Ways =
    [
        new(0, 0),
        new(0, 1),
        new(1, 1),
        new(1, 0),
        new(1, -1),
        new(0, -1),
        new(-1, -1),
        new(-1, 0),
        new(-1, 1),
    ];

    private readonly Image[] eyes = new Image[2],
        pupils = new Image[2];
    private Image mouth = null!;
    private Picture openEye = null!,
        closedEye = null!;
    private int partner;
    private bool blinks;
    private double nextBlink;

    /// <summary>Its own, so that a blink never changes what chance brings in a play.</summary>
    private Random rhythm = null!;

    /// <param name="wholeFigure">False shows the head only.</param>
    public static PartnerFaceController Create(
        Node parent,
        int partner,
        float size,
        Vector2 at = default,
        bool wholeFigure = true
    )
    {
        var node = Make.Box(parent, $"partner {partner}", new Vector2(size), at);
        return node.Add<PartnerFaceController>(face =>
        {
            face.partner = partner;
            face.Build(wholeFigure ? "body" : "face", size);
        });
    }

    /// <summary>Calm and friendly.</summary>
    public void IdleAnimtion(bool blink, EyesDirection dir)
    {
        Show("normal", $"smile_{partner}", dir, straight: 4, slanted: 3);
        // Has to follow Show, which turns blinking off by way of HideAllEyes.
        blinks = blink;
        PlanBlink();
    }

    public void SuprisedAnimtion(EyesDirection dir) => Show("surprised", "surprised", dir, straight: 7, slanted: 6);

    /// <summary>Embarrassed: something went wrong.</summary>
    public void BarefacedAnimtion(EyesDirection dir) => Show("barefaced", "barefaced", dir, straight: 5, slanted: 3, flat: true);

    public void ProudAnimtion() => Show("proud", $"proud_{partner}", EyesDirection.Center, straight: 0, slanted: 0);

    public void HideAllEyes()
    {
        blinks = false;
        foreach (var eye in eyes)
            eye.Picture = null;
        foreach (var pupil in pupils)
            pupil.Picture = null;
    }

    protected override void OnFrame()
    {
        if (!blinks || GameTime.Real < nextBlink)
            return;
        // With nextBlink at 10, the eyes are closed on frames from 10 up to 10.13; the first frame
        // after that opens them and plans the next blink. A frame so late that it misses the whole
        // span just leaves them open.
        var isOver = GameTime.Real >= nextBlink + BlinkSeconds;
        OpenEyes(isOver);
        if (isOver)
            PlanBlink();
    }

    private static Vector2 EyePlace(int side) => new(side == 0 ? -22 : 22, 8);

    private void Build(string figure, float size)
    {
        // Seeded with the partner's number, so partners blink in different rhythms, and each
        // repeats its own whenever it is created.
        rhythm = new Random(partner);
        openEye = Make.Art($"partners/eye_normal_{partner}");
        closedEye = Make.Art($"partners/eye_blink_{partner}");
        // Turns art units into the size asked for: at 330 the unit is 1.65, which puts the left
        // eye at (-36.3, 13.2).
        var unit = size / ArtSize;
        Make.Picture(Node, $"partners/partner_{partner}_{figure}", new Vector2(size));
        for (var side = 0; side < 2; side++)
        {
            var place = EyePlace(side) * unit;
            eyes[side] = Make.Picture(Node, null, "eye", Vector2.Zero, place);
            // One eye picture serves both sides; the right one is turned over.
            eyes[side].Mirrored = side == 1;
            pupils[side] = Make.Picture(Node, null, "pupil", Vector2.Zero, place);
        }
        mouth = Make.Picture(Node, null, "mouth", Vector2.Zero, new Vector2(0, -10) * unit);
        // Lets a tap through to whatever takes input behind the face.
        foreach (var image in Node.AllBelow<Image>(alsoInactive: true))
            image.CatchesPointer = false;
    }

    /// <param name="straight">How far the pupils move when they look up, down or aside, and <paramref name="slanted"/> into a corner.</param>
    private void Show(string eye, string lips, EyesDirection dir, float straight, float slanted, bool flat = false)
    {
        // Also takes away the pupils of the last expression, which the proud eyes, having none,
        // would otherwise keep.
        HideAllEyes();
        var unit = Node.Size.X / ArtSize;
        var hasPupil = eye != "proud";
        for (var side = 0; side < 2; side++)
        {
            Set(eyes[side], $"eye_{eye}_{partner}", unit);
            if (!hasPupil)
                continue;
            Set(pupils[side], $"pupil_{eye}", unit);
            // The last expression may have ended in the middle of a blink, which leaves the pupils
            // transparent.
            pupils[side].Alpha = 1;
            // A value outside the enum would overrun Ways; the pupils then stay where they last
            // were.
            if (!Enum.IsDefined(dir))
                continue;
            var way = Ways[(int)dir];
            // A corner moves the pupil along both axes, so it gets the smaller step. Surprised
            // eyes go (7, 0) to the right but (6, 6) to the top right; embarrassed ones, being
            // flat, go (3, 1) there.
            var reach = way.X != 0 && way.Y != 0 ? slanted : straight;
            // Half-closed eyes leave no room up and down.
            var look = new Vector2(way.X * reach, way.Y * (flat ? 1 : reach));
            pupils[side].Node.Anchored = (EyePlace(side) + look) * unit;
        }
        Set(mouth, $"mouth_{lips}", unit);
    }

    /// <summary>
    /// Counts 2.2 to 4.7 seconds from now: from the start of the idle expression, or from the
    /// moment the eyes open again.
    /// </summary>
    private void PlanBlink() => nextBlink = GameTime.Real + double.Lerp(ShortestGaze, LongestGaze, rhythm.NextDouble());

    private void OpenEyes(bool open)
    {
        // Uses the normal eyes whatever expression is shown, which is why only the idle one may
        // blink.
        foreach (var eye in eyes)
            Set(eye, open ? openEye : closedEye, Node.Size.X / ArtSize);
        foreach (var pupil in pupils)
            pupil.Alpha = open ? 1 : 0;
    }

    private static void Set(Image image, string art, float unit) => Set(image, Make.Art("partners/" + art), unit);

    /// <summary>
    /// The size follows each picture's own, so eyes and mouths of different shapes keep their
    /// proportions to the figure.
    /// </summary>
    private static void Set(Image image, Picture picture, float unit)
    {
        image.Picture = picture;
        image.Node.Size = picture.Size * unit;
    }
}
