namespace Core;

/// <summary>The child's places in the rankings, revealed one by one.</summary>
public sealed class RankInPopup(Node parent) : SubPopup(parent)
{
    /// <summary>Among those of the same age, in the age group, among all.</summary>
    public const int Lines = 3;

    /// <summary>A ranking without a place gets no line; without any the window does not open.</summary>
    public async Task ShowAnim(int? sameAgeRank, int? ageGroupRank, int? totalRank, bool isChild)
    {
        var ranked = RankLines.Of([sameAgeRank, ageGroupRank, totalRank], isChild);
        if (ranked.Length == 0)
            return;

        var panel = Make.Picture(
            Node,
            "panels/panel_popup",
            new Vector2(1060, 190 + RankLines.Step * ranked.Length),
            new Vector2(0, -10)
        ).Node;
        var top = panel.Size.Y / 2;
        Make.Ornament(panel, "icons/ranking", 190, new Vector2(0, top + 135));
        ResultFrame.Heading(panel, "gold", LocalText.Get("プレイ/ランクイン"));
        var entrance = Tween.Sequence(Node).Append(panel.PopIn(0.3f));
        for (var i = 0; i < ranked.Length; i++)
        {
            var line = RankLines.Add(panel, ranked[i].TitleKey, ranked[i].Rank, top - 190 - i * RankLines.Step);
            line.SetActive(false);
            entrance
                .Wait(0.2f)
                .Call(() =>
                {
                    AudioManager.Instance?.PlaySE(AudioName.SE_OTHER);
                    line.SetActive(true);
                });
        }
        await Open(entrance, Ease.OutBack);
    }
}
