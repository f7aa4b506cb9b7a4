using System.Globalization;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>What the pages of the records share.</summary>
internal static class RecordsLook
{
    /// <summary>In the order of the top page and the footer, each with the colour of its page.</summary>
    public static readonly (Planet Planet, Colour BackGroundColor)[] PlanetsSettings =
    [
        (Planet.zindo, Colour.Hex("#35c49a")),
        (Planet.premium, Colour.Hex("#f2a53a")),
        (Planet.taikai, Colour.Hex("#f0709a")),
        (Planet.dungeon, Colour.Hex("#9a72e8")),
        (Planet.challenge, Colour.Hex("#4a9cf0")),
        (Planet.vazirorerez, Colour.Hex("#38c4d6")),
    ];

    private static readonly Course[] Courses =
    [
        new("card_free", Colour.Hex("#d8f8ea"), Colour.Hex("#35d3a2"), Colour.Hex("#0f7a5a")),
        new("card_standard", Colour.Hex("#ecdfff"), Colour.Hex("#b48af5"), Colour.Hex("#6a43c4")),
        new("card_premium", Colour.Hex("#fff2cc"), Colour.Hex("#ffc63d"), Colour.Hex("#a8600d")),
    ];

    public static Picture Art(string name) => Pictures.Get("App/Screens/Records/art/" + name);

    public static Course CourseOf(string kind) => Courses[ZuvaruvideResponse.Content.GetKindIndex(kind)];

    public static Picture? Thumbnail(string qtype) => GamePreview.Thumbnail(qtype.ToLowerInvariant());

    /// <returns>Null for a text of the server that is no date.</returns>
    public static DateTime? ReadDate(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date) ? date : null;

    /// <summary>The card and the colours of a kind of game.</summary>
    public sealed record Course(string Card, Colour Light, Colour Rim, Colour Dark);
}
