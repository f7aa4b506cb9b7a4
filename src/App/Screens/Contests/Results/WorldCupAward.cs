namespace Brelvox.UI.Rivozora;

/// <summary>The awards of a world cup, best first: six titles, ten master's degrees counted down, ten pupil's classes counted up.</summary>
public static class WorldCupAward
{
    private const int FirstDegree = 7,
        FirstClass = 17,
        Steps = 10;

    private static readonly string[] awardProperties =
    [
        "でんせつ",
        "うちゅうチャンピオン",
        "ぎんがチャンピオン",
        "グランドマスター",
        "マスター",
        "たつじん",
        .. Enumerable.Repeat("だん", Steps),
        .. Enumerable.Repeat("きゅう", Steps),
    ];

    private static readonly string[] beltColorsEng =
    [
        "Black",
        "Red",
        "Brown",
        "Purple",
        "Blue",
        "Green",
        "Orange",
        "Yellow",
        "White",
        "Beginner",
    ];

    /// <param name="grade">One beyond the list gets the nearest award.</param>
    public static string GetAwardText(int grade)
    {
        grade = Math.Clamp(grade, 1, awardProperties.Length);
        var step = grade switch
        {
            < FirstDegree => "",
            < FirstClass => StringConverter.ConvertNumber($"{FirstClass - grade}"),
            _ when LocalText.Language is "Japanese" or "Chinese" => $"{grade - FirstClass + 1}",
            _ => beltColorsEng[grade - FirstClass],
        };
        return LocalText.Get("diziz/ワールドカップ/" + awardProperties[grade - 1], step);
    }
}
