/*
 * Draws one line of the picture as two strokes, a dark outline and a thinner body, and can slide
 * both ends to their goals. Create makes the strokes without length, so the ends and goals have to
 * be set before ExtendLine runs. The strokes must keep the same ends, which is why these are moved
 * through the two properties.
 */
namespace Games.ExtendLine;

/// <summary>One worm. Its head is the line's end.</summary>
public sealed class LineAnimator : Component
{
    public const float Seconds = 1;

    private const float BodyShare = 0.7f,
        HeadShare = 1.9f;

    private static readonly Colour answerColor = Colour.Hex("#ffd34d"),
        Skin = Colour.Hex("#ff9cb8"),
        Edge = Colour.Hex("#4a2438");

    private Line line = null!,
        outline = null!;
    private Image? head;

    /// <summary>Where the ends go when the line extends; the zero point means none.</summary>
    public Vector2 startGoal { get; set; }
    public Vector2 endGoal { get; set; }

    public Vector2 start
    {
        get => line[0];
        set => line[0] = outline[0] = value;
    }

    public Vector2 end
    {
        get => line[1];
        set
        {
            line[1] = outline[1] = value;
            head?.Node.Anchored = value;
        }
    }

    public Colour Colour => line.Colour;

    public static LineAnimator Create(Node holder, float width)
    {
        var node = new Node("worm", holder);
        // The outline is made first, so the body is drawn over it and leaves a rim of 0.15 of the
        // width on either side.
        return node.Add(new LineAnimator { outline = Stroke(Edge, width), line = Stroke(Skin, width * BodyShare) });

        Line Stroke(Colour colour, float thickness)
        {
            var stroke = new Node("line", node).Add(new Line { Colour = colour, Width = thickness });
            stroke.Set(Vector2.Zero, Vector2.Zero);
            return stroke;
        }
    }

    /// <summary>Only on the board: on a card a head would tell nothing, and hide where the line ends.</summary>
    public void AddHead()
    {
        var size = new Vector2(outline.Width * HeadShare);
        // Placed at the present end; from then on the setter of that end carries the head along.
        head = Make.Picture(Node, GameArt.Get(this, "head_tint"), "head", size, end);
        head.Colour = Skin;
        Make.Picture(head.Node, GameArt.Get(this, "face"), "face", size * 0.8f);
    }

    public async Task ExtendLine()
    {
        if (startGoal == Vector2.Zero && endGoal == Vector2.Zero)
            return;
        Tween.To(Node, () => start, point => start = point, startGoal, Seconds).Ease(Ease.InOutBack);
        Tween.To(Node, () => end, point => end = point, endGoal, Seconds).Ease(Ease.InOutBack);
        // Both tweens last as long as this wait, so the colour changes when the ends have arrived.
        await Wait.Seconds(Seconds);
        line.Colour = answerColor;
        head?.Colour = answerColor;
    }
}
