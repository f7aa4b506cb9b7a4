/*
 * Draws a bubble with a number in it under the miner's node, wide and with a tool beside the
 * number for a tutorial. The constructor works out both resting places, and later calls only slide
 * the bubble between them. No count is kept here, so the caller passes each new number to Show.
 */
namespace Games.DigMaze;

/// <summary>The bubble beside the miner that counts his pickaxes. On the first questions it also shows what it counts.</summary>
public sealed class PickelCounter
{
    private const float SlideSeconds = 0.15f;

    private static readonly Colour Alarm = Colour.Hex("#ff6b6b"),
        Joy = Colour.Hex("#ffe14d");

    private readonly Image pickelBubble;
    private readonly Label pickelCountText;
    private readonly Vector2 onSurface,
        underground;

    public PickelCounter(Node miner, Func<string, Picture> art, bool isTutorial)
    {
        var size = new Vector2(isTutorial ? 170 : 104, 104);
        // Half the width is added so that the inner edge stays at 104 in both sizes: the centre is
        // at 156 for a width of 104, and at 189 for 170.
        onSurface = new Vector2(104 + size.X / 2, 20);
        underground = new Vector2(40 + size.X / 2, 104);
        pickelBubble = Make.Picture(miner, MineArt.Get(isTutorial ? "bubble_wide" : "bubble"), "counter", size, onSurface);
        var textAt = new Vector2(isTutorial ? 36 : 0, 4);
        pickelCountText = Make.Text(pickelBubble.Node, "", 72, new Vector2(90, 104), textAt, Make.Ink);
        if (isTutorial)
            Make.Picture(pickelBubble.Node, art("tool"), "tool", new Vector2(76), new Vector2(-32, 2)).Node.Angle = -25;
    }

    public void Show(int count) => pickelCountText.Text = $"{count}";

    public void Hide() => pickelBubble.Node.SetActive(false);

    /// <summary>Underground it moves up into a corner, where it hides no cell.</summary>
    public void PickelBubbleChange(bool isUnderground) =>
        pickelBubble.Node.AnchoredTo(isUnderground ? underground : onSurface, SlideSeconds);

    public void PickelBubbleNone() => Flash(Alarm, times: 2);

    public void Rejoice() => Flash(Joy, times: 1);

    private void Flash(Colour colour, int times)
    {
        const float Seconds = 0.1f;
        // One flash is two legs, there and back, so the even number of loops ends on white. Two
        // flashes make 4 legs of 0.1 s, and the punch lasts the same 0.4 s.
        pickelBubble.ColourTo(colour, Seconds).From(Colour.White).Loop(2 * times, Loops.Yoyo);
        pickelBubble.Node.PunchScale(0.3f, 2 * times * Seconds, vibrations: 4);
    }
}
