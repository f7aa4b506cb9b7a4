/*
 * Holds ready-made colours, each built once by Colors.rgb from red, green and blue parts of 0 to
 * 255. They are static readonly and not const, so they can't serve as case labels or default
 * arguments.
 */
namespace Brelvox;

/// <summary>The game's own palette.</summary>
public static class ColorPalatte
{
    public static readonly Colour LightBlue = Colors.rgb(123, 154, 208);
    public static readonly Colour DarkBlue = Colors.rgb(66, 139, 237);
    public static readonly Colour DarkRed = Colors.rgb(255, 96, 96);
    public static readonly Colour LightRed = Colors.rgb(247, 132, 132);
    public static readonly Colour LightGreen = Colors.rgb(200, 214, 39);
    public static readonly Colour DarkGreen = Colors.rgb(122, 206, 132);
    public static readonly Colour Turquoise = Colors.rgb(121, 201, 209);
    public static readonly Colour Orange = Colors.rgb(252, 168, 56);
    public static readonly Colour Pink = Colors.rgb(235, 193, 227);
    public static readonly Colour Purple = Colors.rgb(174, 141, 188);
    public static readonly Colour Yellow = Colors.rgb(252, 217, 71);
    public static readonly Colour Brown = Colors.rgb(192, 142, 71);
    /// <summary>
    /// Same numbers as BaseColors.HIGH_SCORE, but a separate value; GameFontColor and
    /// NormalViewYellow likewise repeat GAME_FONT and WARNING_TIME, so a change of shade has to be
    /// made in both classes.
    /// </summary>
    public static readonly Colour HighScoreRed = Colors.rgb(239, 114, 108);
    public static readonly Colour GameFontColor = Colors.rgb(109, 95, 84);
    public static readonly Colour Ivory = Colors.rgb(255, 255, 241);
    public static readonly Colour NormalViewYellow = Colors.rgb(250, 195, 83);
}
