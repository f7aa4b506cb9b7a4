namespace Core;

/// <summary>A child's places in the rankings, one line each.</summary>
public static class RankLines
{
    public const float Step = 150;

    private static readonly string[] Medals = ["icons/medal_gold", "icons/medal_silver", "icons/medal_bronze"];

    /// <param name="ranks">Among those of the same age, in the age group, among all. A ranking without a place gets no line.</param>
    public static (string TitleKey, int Rank)[] Of(IEnumerable<int?> ranks, bool isChild)
    {
        string[] titles =
        [
            "プレイ/おなじとしランキング",
            isChild ? "プレイ/こどもランキング" : "プレイ/おとなランキング",
            "プレイ/みんなのランキング",
        ];
        return [.. titles.Zip(ranks).Where(line => line.Second is not null).Select(line => (line.First, line.Second!.Value))];
    }

    public static Node Add(Node panel, string titleKey, int rank, float y)
    {
        var line = PlayLook.Pill(panel, PlayLook.Mist, new Vector2(920, 126), new Vector2(0, y)).Node;
        Make.Ornament(line, Medals.ElementAtOrDefault(rank - 1) ?? "icons/star", 104, new Vector2(-385, 0));
        Make.Text(line, LocalText.Get(titleKey), 48, new Vector2(500, 90), new Vector2(-60, 2), Make.Ink).AlignLeft();
        Make.Text(line, $"{rank}", 88, new Vector2(220, 126), new Vector2(315, 5), PlayLook.Pink);
        return line;
    }
}
