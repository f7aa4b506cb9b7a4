namespace Brelvox.UI;

/// <summary>The places that a past result took, laid over its popup. A ranking without a place gets no line.</summary>
public sealed class PastRankingWindow
{
    private const float FadeTime = 0.2f;

    private readonly Node window,
        lines;

    public PastRankingWindow(Node panel)
    {
        window = Make.Picture(panel, Make.Art("panels/panel_popup"), "ranking", panel.Size).Node;
        Make.Ornament(window, "icons/ranking", 120, new Vector2(-240, 285));
        Make.Text(window, LocalText.Get("プレイ/ランキング"), 60, new Vector2(420, 90), new Vector2(50, 280), Make.Ink);
        lines = new Node("lines", window) { Anchored = new Vector2(0, -15) };
        Make.Button(window, "orange", LocalText.Get("閉じる"), new Vector2(400, 120), new Vector2(0, -325), Hide, SEType.Cancel);
        window.SetActive(false);
    }

    /// <param name="rankings">Among those of the same age, in the age group, among all; 0 is no place.</param>
    public void Show(IReadOnlyList<int> rankings, bool isChild)
    {
        window.KillTweens();
        lines.DestroyChildren();
        var ranked = RankLines.Of(rankings.Select(rank => rank > 0 ? rank : (int?)null), isChild);
        foreach (var (index, (titleKey, rank)) in ranked.Index())
            RankLines.Add(lines, titleKey, rank, ((ranked.Length - 1) / 2f - index) * RankLines.Step);
        window.SetActive(true);
        window.FadeTo(1, FadeTime).From(0);
    }

    public void Hide() => window.FadeTo(0, FadeTime).OnEnd(() => window.SetActive(false));

    public void HideImmediate() => window.SetActive(false);
}
