namespace Core;

/// <summary>The pause of a contest: the child can leaf through the games of the mix. A practice may be paused as often as the child likes.</summary>
public sealed class RivozoraViewPauseWindow : PreviewPauseWindow
{
    private const float arrowShakeDistance = 12,
        arrowShakeDuration = 0.6f;
    private const float DotStep = 48;

    private readonly bool isPractice;
    private readonly Node previousButton,
        nextButton,
        points;
    private string[] previewQtypes = [];
    private int currentPreviewIndex;

    public RivozoraViewPauseWindow(Node parent, bool isPractice)
        : base(parent)
    {
        this.isPractice = isPractice;
        previousButton = AddArrow("arrow_left", -1);
        nextButton = AddArrow("arrow_right", 1);
        points = new Node("points", Frame.Node) { Anchored = new Vector2(0, -CardSize.Y / 2 - 34) };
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
        previousButton.SetActive(currentPreviewIndex > 0);
        nextButton.SetActive(currentPreviewIndex < previewQtypes.Length - 1);
        if (previewQtypes.Length == 0)
            return;
        ShowGame(previewQtypes[currentPreviewIndex]);
        points.DestroyChildren();
        for (var i = 0; i < previewQtypes.Length; i++)
        {
            var isShown = i == currentPreviewIndex;
            var at = new Vector2((i - (previewQtypes.Length - 1) / 2f) * DotStep, 0);
            PlayLook.Pill(points, isShown ? PlayLook.Gold : PlayLook.Pale, new Vector2(isShown ? 32 : 18), at);
        }
    }

    private Node AddArrow(string sign, int way)
    {
        // A press ends all tweens of its button, so the sway moves a holder.
        var sway = Make.Cover(Frame.Node, "sway");
        var arrow = Make.RoundButton(sway, "orange", sign, 116, new Vector2(way * (CardSize.X / 2 - 10), 0), () => Leaf(way));
        sway.AnchoredXTo(way * arrowShakeDistance, arrowShakeDuration).Ease(Ease.InOutSine).Loop(Loops.Yoyo).RealTime();
        return arrow.Node;
    }

    private void Leaf(int way)
    {
        currentPreviewIndex = Math.Clamp(currentPreviewIndex + way, 0, previewQtypes.Length - 1);
        Refresh();
    }
}
