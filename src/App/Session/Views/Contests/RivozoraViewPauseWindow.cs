using Brelvox.UI.Rivozora;

namespace Core;

/// <summary>The pause of a contest: the child can leaf through the games of the mix. A practice may be paused as often as the child likes.</summary>
public sealed class RivozoraViewPauseWindow : PreviewPauseWindow
{
    private readonly bool isPractice;
    private readonly PageArrows arrows;
    private readonly PageDots points;
    private string[] previewQtypes = [];
    private int currentPreviewIndex;

    public RivozoraViewPauseWindow(Node parent, bool isPractice)
        : base(parent)
    {
        this.isPractice = isPractice;
        arrows = new PageArrows(imageAnimFrame.Node, new Vector2(CardSize.X / 2 - 10, 0), () => Leaf(-1), () => Leaf(1));
        points = new PageDots(imageAnimFrame.Node, new Vector2(0, -CardSize.Y / 2 - 34));
    }

    protected override bool IsEndless => isPractice || isGameDebug;

    protected override bool AsksBeforeQuitting => base.AsksBeforeQuitting && !isPractice;

    protected override string QuitQuestionKey => "プレイ/ワールドカップ中断確認メッセージ";

    protected override string Home => SceneName.SCENE_RIVOZORA;

    /// <param name="qtype">The game on screen: the window opens at its page.</param>
    public void SetValues(string qtype, IEnumerable<string> mixQtypes)
    {
        previewQtypes = [.. mixQtypes.Append(qtype).Where(name => name != "").Select(name => name.ToLowerInvariant()).Distinct()];
        currentPreviewIndex = Math.Max(0, Array.IndexOf(previewQtypes, qtype.ToLowerInvariant()));
    }

    /// <summary>Without a pause left the window would end the contest for the child, so the play goes on instead.</summary>
    public override void OnBackground()
    {
        if (pauseCount > 0)
            base.OnBackground();
    }

    protected override void Show()
    {
        base.Show();
        Refresh();
    }

    /// <summary>The server has never heard of a practice. The game stays frozen until the next scene.</summary>
    protected override async Task StopPlay()
    {
        if (isPractice)
            await Wait.Frame();
        else
            await ReportStop();
    }

    private void Refresh()
    {
        arrows.Show(currentPreviewIndex, previewQtypes.Length);
        points.Show(currentPreviewIndex, previewQtypes.Length);
        if (previewQtypes.ElementAtOrDefault(currentPreviewIndex) is { } qtype && !ShowGame(qtype))
            Log.Warn($"ERROR: {qtype} が見つかりませんでした！！");
    }

    private void Leaf(int way)
    {
        currentPreviewIndex = Math.Clamp(currentPreviewIndex + way, 0, previewQtypes.Length - 1);
        Refresh();
    }
}
