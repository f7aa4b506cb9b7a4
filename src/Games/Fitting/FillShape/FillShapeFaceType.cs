/*
 * Keeps five palettes of three base colours and works out the other tints from them whenever they
 * are read, so that a palette is stated by its water, wall and bubble alone.
 */
namespace Games.FillShape;

/// <summary>The colours of one bath: its water, its wall and its bubbles.</summary>
public sealed record FillShapeFaceType(Colour mainBackGroundColor, Colour Wall, Colour Bubble)
{
    /// <summary>
    /// Three strings make each of these calls pick the private constructor below, which reads them
    /// as hex colours.
    /// </summary>
    public static readonly ColourBands<FillShapeFaceType> allFaceTypes = new(
        (1, new("#3f9fe0", "#c9f0ff", "#ffb3d4")),
        (11, new("#22a7a5", "#d2f7e6", "#ffe070")),
        (21, new("#7a68d8", "#e6dcff", "#9ff0d4")),
        (41, new("#d9608f", "#ffe0e6", "#b3e6ff")),
        (61, new("#2f56ad", "#c4d6ff", "#ffc48a"))
    );

    private FillShapeFaceType(string water, string wall, string bubble)
        : this(Colour.Hex(water), Colour.Hex(wall), Colour.Hex(bubble)) { }

    public Colour connectBubbleColor => MazeColours.Shade(Bubble, 0.1f);
    public Colour answerBackGroundColor => mainBackGroundColor;
    public Colour faceBubbleColor => MazeColours.Shade(Bubble, 0.95f);
    public Colour backgroundShadowColor => MazeColours.Shade(mainBackGroundColor, 0.45f);
}
