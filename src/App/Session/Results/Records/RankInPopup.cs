namespace Core;

/// <summary>The child's places in the rankings, revealed one by one.</summary>
public sealed class RankInPopup(Node parent) : SubPopup(parent)
{
    /// <summary>Among those of the same age, in the age group, among all.</summary>
    public const int Lines = 3;

    private const float LineStep = 150;

    private static readonly string[] Medals = ["icons/medal_gold", "icons/medal_silver", "icons/medal_bronze"];

    /// <summary>A ranking without a place gets no line; without any the window does not open.</summary>
    public async Task ShowAnim(int? sameAgeRank, int? ageGroupRank, int? totalRank, bool isChild)
    {
        (string Key, int? Rank)[] all =
        [
            ("プレイ/おなじとしランキング", sameAgeRank),
            (isChild ? "プレイ/こどもランキング" : "プレイ/おとなランキング", ageGroupRank),
            ("プレイ/みんなのランキング", totalRank),
        ];
        var ranked = Array.FindAll(all, line => line.Rank is not null);
        if (ranked.Length == 0) return;

        var panel = Make.Picture(Node, "panels/panel_popup", new Vector2(1060, 190 + LineStep * ranked.Length), new Vector2(0, -10)).Node;
        var top = panel.Size.Y / 2;
        Make.Ornament(panel, "icons/ranking", 190, new Vector2(0, top + 135));
        PlayLook.Banner(panel, "gold", LocalText.Get("プレイ/ランクイン"), new Vector2(940, 160), new Vector2(0, top - 5));
        var entrance = Tween.Sequence(Node).Append(panel.PopIn(0.3f));
        for (var i = 0; i < ranked.Length; i++)
        {
            var line = AddLine(panel, ranked[i].Key, ranked[i].Rank!.Value, top - 190 - i * LineStep);
            entrance.Wait(0.2f).Call(() =>
            {
                AudioManager.Instance?.PlaySE(AudioName.SE_OTHER);
                line.SetActive(true);
            });
        }
        await Open(entrance, Ease.OutBack);
    }

    private static Node AddLine(Node panel, string titleKey, int rank, float y)
    {
        var line = PlayLook.Pill(panel, PlayLook.Mist, new Vector2(920, 126), new Vector2(0, y)).Node;
        Make.Ornament(line, Medals.ElementAtOrDefault(rank - 1) ?? "icons/star", 104, new Vector2(-385, 0));
        Make.Text(line, LocalText.Get(titleKey), 48, new Vector2(500, 90), new Vector2(-60, 2), Make.Ink).AlignLeft();
        Make.Text(line, $"{rank}", 88, new Vector2(220, 126), new Vector2(315, 5), PlayLook.Pink);
        line.SetActive(false);
        return line;
    }
}
