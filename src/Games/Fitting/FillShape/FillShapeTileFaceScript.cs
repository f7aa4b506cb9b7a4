/*
 * Draws two eyes and a mouth over the cheeks and moves them between four moods. A table gives the
 * pictures, heights and mouth size of each mood. A change swaps the pictures at once and slides
 * the parts into place, and the running sequence is kept so that the next change can finish it
 * first. The final animation changes to the grin and then swaps only the eye pictures, in a
 * sequence of its own.
 */
namespace Games.FillShape;

/// <summary>The face of a fixed bubble. It tells the child how the bubble's group stands.</summary>
public sealed class FillShapeTileFaceScript : Component
{
    private const float EyeSize = 36,
        EyeDistance = 32,
        ChangeSeconds = 0.125f,
        GrinSeconds = 0.05f,
        BlinkStepSeconds = 0.02f;

    /// <summary>
    /// Begins and ends with the eyes of the grin, so rounds can follow each other and leave the
    /// grin as it was.
    /// </summary>
    private static readonly string[] BlinkSteps = ["eye_grin", "blink_0", "blink_1", "blink_2", "blink_1", "blink_0", "eye_grin"];

    private static readonly Dictionary<BubbleMood, Look> Looks = new()
    {
        [BubbleMood.Normal] = new("eye", EyeY: 16, "mouth", MouthY: -22, MouthHeight: 18),
        [BubbleMood.Happy] = new("eye", EyeY: 16, "mouth", MouthY: -33, MouthHeight: 40),
        [BubbleMood.Over] = new("eye", EyeY: 16, "mouth_big", MouthY: -36, MouthHeight: 52),
        [BubbleMood.Grin] = new("eye_grin", EyeY: 22, "mouth", MouthY: -28, MouthHeight: 48),
    };

    private Image[] eyes = [];
    private Image mouthImage = null!;
    private Sequence? faceSequence;

    public BubbleMood Mood { get; private set; }

    public static FillShapeTileFaceScript Create(Node parent, Colour colour)
    {
        var face = new Node("face", parent).Add<FillShapeTileFaceScript>();
        Make.Picture(face.Node, GameArt.Get(face, "cheeks"), "cheeks", new Vector2(176));
        var look = Looks[BubbleMood.Normal];
        // Eyes and mouth take the given colour; the cheeks are made outside this helper and keep
        // their own.
        Image AddPart(string name, Vector2 size, Vector2 at)
        {
            var part = Make.Picture(face.Node, GameArt.Get(face, name), name, size, at);
            (part.Colour, part.KeepsAspect) = (colour, true);
            return part;
        }
        face.eyes = Array.ConvertAll([-EyeDistance, EyeDistance], x => AddPart(look.Eye, new(EyeSize), new(x, look.EyeY)));
        face.mouthImage = AddPart(look.Mouth, look.MouthSize, new(0, look.MouthY));
        return face;
    }

    /// <summary>
    /// Asking for the mood already shown does nothing, so a running change is not started again.
    /// </summary>
    public void Show(BubbleMood mood, float seconds = ChangeSeconds)
    {
        if (mood == Mood)
            return;
        Mood = mood;
        var look = Looks[mood];
        // Completing the old change puts all parts at their targets, so two sequences never pull
        // at the same mouth and eyes.
        faceSequence?.Kill(complete: true);
        ShowEyes(look.Eye);
        mouthImage.Picture = GameArt.Get(this, look.Mouth);
        faceSequence = Tween
            .Sequence(Node)
            .Append(mouthImage.Node.SizeTo(look.MouthSize, seconds).Ease(Ease.Linear))
            .Join(mouthImage.Node.AnchoredYTo(look.MouthY, seconds).Ease(Ease.Linear));
        // The eyes join the mouth's step, so everything arrives together.
        foreach (var eye in eyes)
            faceSequence.Join(eye.Node.AnchoredYTo(look.EyeY, seconds).Ease(Ease.Linear));
    }

    /// <summary>It grins and blinks twice.</summary>
    public Sequence GetFinalFaceAnimation()
    {
        Show(BubbleMood.Grin, GrinSeconds);
        var blink = Tween.Sequence(Node).Wait(GrinSeconds);
        // Two rounds of 7 steps at 0.02 seconds take 0.28 seconds, or 0.33 with the wait for the
        // grin.
        foreach (var eye in BlinkSteps.Concat(BlinkSteps))
            blink.Call(() => ShowEyes(eye)).Wait(BlinkStepSeconds);
        return blink;
    }

    private void ShowEyes(string name)
    {
        foreach (var eye in eyes)
            eye.Picture = GameArt.Get(this, name);
    }

    private sealed record Look(string Eye, float EyeY, string Mouth, float MouthY, float MouthHeight)
    {
        /// <summary>
        /// The width is the same for all moods; only the height comes from the table.
        /// </summary>
        public Vector2 MouthSize => new(CellField.UsualCell, MouthHeight);
    }
}
