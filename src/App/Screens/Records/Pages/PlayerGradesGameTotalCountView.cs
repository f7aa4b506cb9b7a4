/*
 * Shows one of two figures on a single panel. The owner sets the counts once, when it creates the
 * object, and then calls ChangeDetection or ChangeStar; each passes its text and icon to Change,
 * which replaces title, number and icon together. Until the first of these calls the title and
 * number are empty.
 */
namespace Brelvox.UI.PlayerGrades;

/// <summary>The sum beside a planet's tiles: games found, or stars.</summary>
internal sealed class PlayerGradesGameTotalCountView
{
    private readonly Label title,
        number;
    private readonly Image icon;

    public PlayerGradesGameTotalCountView(Node parent, Vector2 at)
    {
        var panel = Make.Picture(parent, "panels/panel_cream", new Vector2(330, 365), at).Node;
        title = Make.Text(panel, "", 34, new Vector2(290, 56), new Vector2(0, 132), Make.Brown).OneLine();
        icon = Make.Picture(panel, null, "icon", new Vector2(150), new Vector2(0, 25));
        number = Make.Text(panel, "", 84, new Vector2(290, 124), new Vector2(0, -102), Make.Ink).OneLine();
    }

    public int TotalQuestionCount { get; init; }
    public int DetectionCount { get; init; }
    public int StarCount { get; init; }

    /// <summary>
    /// With 12 found of 40 it reads 12/40, the second part at half the size of the first.
    /// </summary>
    public void ChangeDetection() =>
        Change("collected_problems", $"{DetectionCount}<size=42>/{TotalQuestionCount}</size>", RecordsLook.Art("found_games"));

    public void ChangeStar() => Change("collected_stars", $"{StarCount}", Make.Art("icons/star_happy"));

    private void Change(string key, string count, Picture picture) =>
        (title.Text, number.Text, icon.Picture) = (LocalText.Get("記録/planet_info/game/" + key), count, picture);
}
