namespace Brelvox.UI;

/// <summary>The places that a past result took, laid over its popup. A ranking without a place gets no line.</summary>
public sealed class PastRankingWindow
{
    private const float FadeTime = 0.2f;

    private readonly Node window, lines;

    public PastRankingWindow(Node panel)
    {
        window = Make.Picture(panel, Make.Art("panels/panel_popup"), "ranking", panel.Size).Node;
        Make.Ornament(window, "icons/ranking", 120, new Vector2(-240, 295));
        Make.Text(window, LocalText.Get("プレイ/ランキング"), 60, new Vector2(420, 90), new Vector2(50, 290), Make.Ink);
        lines = Make.Box(window, "lines", new Vector2(900, 420), new Vector2(0, 5));
        lines.Add(new ColumnLayout { Spacing = new Vector2(16), Align = new Vector2(0.5f) });
        Make.Button(window, "orange", LocalText.Get("閉じる"), new Vector2(400, 120), new Vector2(0, -290), Hide, SEType.Cancel);
        window.SetActive(false);
    }

    /// <param name="rankings">Among those of the same age, in the age group, among all; 0 is no place.</param>
    public void Show(IReadOnlyList<int> rankings, bool isChild)
    {
        window.KillTweens();
        lines.DestroyChildren();
        string[] keys = ["プレイ/おなじとしランキング", isChild ? "プレイ/こどもランキング" : "プレイ/おとなランキング", "プレイ/みんなのランキング"];
        foreach (var (key, rank) in keys.Zip(rankings).Where(line => line.Second > 0))
        {
            var line = Make.Picture(lines, "panels/panel_cream", new Vector2(900, 126)).Node;
            Make.Text(line, LocalText.Get(key), 46, new Vector2(540, 90), new Vector2(-130, 6), Make.Ink).AlignLeft();
            Make.Text(line, $"{rank}", 76, new Vector2(240, 110), new Vector2(290, 8), Colour.Hex("#e2446a"));
        }
        window.SetActive(true);
        window.FadeTo(1, FadeTime).From(0);
    }

    public void Hide() => window.FadeTo(0, FadeTime).OnEnd(() => window.SetActive(false));
}
