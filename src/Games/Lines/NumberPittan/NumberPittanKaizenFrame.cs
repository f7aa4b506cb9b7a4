/*
 * Draws a square as a tinted tile with a label, both sized from the spacing. On a win the
 * controller swells the labels, recolours the glowing tiles one by one, then shrinks the labels
 * again. The label hangs from the tile, so the tile's punch moves the number too.
 */
namespace Games.NumberPittan;

/// <summary>One square of the board, perhaps with a number.</summary>
public sealed class NumberPittanKaizenFrame
{
    private const float TextExpandSize = 1.3f,
        AnimationSpeed = 0.2f,
        Groove = 14,
        TextShare = 0.56f;

    private static readonly Colour DefaultFrameColor = Colour.Hex("#3769ae");
    /// <summary>
    /// LevelData sends groups past the fifth back to colour 0, so its indexes stay within 0 to 4.
    /// </summary>
    private static readonly Colour[] CorrectFrameColors =
    [
        Colour.Hex("#fd959b"),
        Colour.Hex("#80f08d"),
        Colour.Hex("#80dded"),
        Colour.Hex("#ffd685"),
        Colour.Hex("#cb9add"),
    ];

    private readonly Image tile;
    private readonly Label text;

    public NumberPittanKaizenFrame(Node parent, Vector2 middle, float size, string number)
    {
        // Leaves a gap of 14 between neighbouring tiles, where the lines run.
        tile = Make.Picture(parent, "panels/tile_tint", new Vector2(size - Groove), middle);
        tile.BorderScale = size / 400;
        tile.Colour = DefaultFrameColor;
        // A frame without a number gets an empty label, so the text methods need no check.
        text = Make.Text(tile.Node, number, size * TextShare, new Vector2(size), new Vector2(0, size * 0.03f));
        text.Style = text.Style with { OutlineWidth = size * 0.04f, OutlineColour = Make.Ink };
    }

    public void ExpandText() => text.Node.Zoom = TextExpandSize;

    public void ShrinkText() => text.Node.Zoom = 1;

    /// <summary>At once, in the first colour.</summary>
    public void Light() => tile.Colour = CorrectFrameColors[0];

    public void ChangeToCorrectFrame(int colorIndex)
    {
        tile.ColourTo(CorrectFrameColors[colorIndex], AnimationSpeed);
        tile.Node.PunchScale(-0.12f, AnimationSpeed * 2, 2);
    }
}
