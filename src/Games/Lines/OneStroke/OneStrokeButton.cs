/*
 * Draws one cell of the board as a heap with either a battery or a tinted glass on it, and
 * switches its look as play goes on. Create builds the pictures and ends in the unselected state;
 * SetSelected then follows the wire back and forth, and Light gives the final shine. A missing
 * face marks the battery, which keeps its picture throughout.
 */
using Games.Kit.Dots;

namespace Games.OneStroke;

/// <summary>A heap of snow with the battery or a fairy light on it. A light wakes when the wire comes, and shines when the wire is whole.</summary>
public sealed class OneStrokeButton : Component
{
    private const float HeapSize = 186,
        LightSize = 150;

    private static readonly Colour[] Glass =
    [
        Colour.Hex("#ff7d8e"),
        Colour.Hex("#ffd83d"),
        Colour.Hex("#6fe08c"),
        Colour.Hex("#ffa54d"),
        Colour.Hex("#d79bff"),
    ];

    private static readonly Colour Frost = Colour.Hex("#dfe6ff"),
        IdleHeap = Colour.Hex("#93a8e8");

    private Image heap = null!,
        lightImage = null!;
    /// <summary>
    /// Null for the battery only. SetSelected and Light rely on this to leave the battery's picture
    /// and colour alone.
    /// </summary>
    private Image? face;
    private Colour colour;

    /// <param name="number">Picks the colour of its glass.</param>
    public static OneStrokeButton Create(Node parent, Vector2 at, bool isStart, int number)
    {
        var button = new Node("cell", parent) { Anchored = at }.Add<OneStrokeButton>();
        // Numbers past the palette wrap round: 7 takes index 2. The number must not be negative,
        // or the index would be too.
        button.colour = Glass[number % Glass.Length];
        button.heap = Make.Picture(button.Node, GameArt.Get(button, "heap"), "heap", new Vector2(HeapSize));
        button.heap.Node.Add<DrawOrder>().Order = InkLine.Ground;
        button.lightImage = Make.Picture(
            button.Node,
            GameArt.Get(button, isStart ? "battery" : "glass_tint"),
            "Light_Image",
            new Vector2(LightSize)
        );
        if (isStart)
            button.lightImage.Node.Pulse(1.1f, 0.55f);
        else
            button.face = Make.Picture(button.lightImage.Node, null, "face", new Vector2(LightSize));
        // Must come after the face is made: the face starts without a picture and gets its first
        // one here.
        button.SetSelected(false);
        return button;
    }

    public void SetSelected(bool isSelected)
    {
        heap.Colour = isSelected || face is null ? Colour.White : IdleHeap;
        if (face is null)
            return;
        face.Picture = GameArt.Get(this, isSelected ? "light_awake" : "light_off");
        // A light off the wire is mixed further towards frost, so it looks paler than one that is
        // awake.
        lightImage.Colour = Colour.Lerp(colour, Frost, isSelected ? 0.35f : 0.72f);
    }

    public void Wiggle() => lightImage.Node.PunchAngles(new Vector3(0, 0, 14), 0.35f, 3);

    /// <summary>
    /// Adds a glow at each call, and SetSelected doesn't take it away, so this belongs after the
    /// last change of selection.
    /// </summary>
    public void Light()
    {
        heap.Colour = Colour.White;
        if (face is null)
            return;
        face.Picture = GameArt.Get(this, "light_on");
        lightImage.Colour = colour;
        var glow = Make.Ornament(Node, "effects/glow", LightSize * 2.2f);
        glow.Colour = colour;
        glow.Node.Add<DrawOrder>().Order = InkLine.Ground;
    }

    public void Hop(float delay) => lightImage.Node.HopTo(Vector2.Zero, 30, 0.35f).Delay(delay);
}
