/*
 * Gives each menu section its colour, tile card and name, and loads the menus' pictures from one
 * folder. ColourOf and CardOf sort the sections alike, so a change to one needs the same change in
 * the other.
 */
namespace Brelvox.UI.School;

/// <summary>The pictures and colours of the menus' sections.</summary>
internal static class MenuLook
{
    public static readonly Colour Green = Colors.rgb(142, 195, 66);
    public static readonly Colour Red = Colors.rgb(239, 114, 108);
    public static readonly Colour Yellow = Colors.rgb(250, 195, 83);

    public static Picture Art(string name) => Pictures.Get("App/Editions/School/Menu/art/" + name);

    /// <summary>
    /// Normal and Monitor both fall through to green, as would any new section.
    /// </summary>
    public static Colour ColourOf(ClassType type) =>
        type switch
        {
            ClassType.Expert => Red,
            ClassType.Junior or ClassType.ToB => Yellow,
            _ => Green,
        };

    public static Picture CardOf(ClassType type) =>
        Art(
            type switch
            {
                ClassType.Expert => "card_red",
                ClassType.Junior or ClassType.ToB => "card_yellow",
                _ => "card_green",
            }
        );

    /// <summary>
    /// The enum member's name is part of the text key, as in "PC/クラス/Expert", so renaming a member
    /// needs a matching text.
    /// </summary>
    public static string NameOf(ClassType type) => LocalText.Get($"PC/クラス/{type}");

    /// <summary>A picture that is wider than any window, which shows its middle.</summary>
    public static void Backdrop(Node parent, Picture picture) => Make.Picture(parent, picture, "backdrop", picture.Size);
}
