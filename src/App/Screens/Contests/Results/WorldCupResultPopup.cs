using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>The end of a world cup: the child's result on one tab, the rankings on the other.</summary>
public sealed class WorldCupResultPopup : PublishedResultPopup
{
    private const float PanelMaxScale = 0.94f,
        tabButtonRevealDuration = 0.2f,
        closeButtonFadeDuration = 0.2f;

    private static readonly Vector2 TabSize = new(380, 104);

    private readonly Label subtitleText,
        periodText;
    private readonly Node tabs,
        closeButton;
    private readonly ResultTab resultTab,
        rankingTab;
    private readonly WorldCupResultPage resultPage;
    private readonly WorldCupRankingPage rankingPage;
    private Tween? rankingTabLoopTween;
    private bool isInteractable;

    public WorldCupResultPopup(Node parent)
        : base(parent)
    {
        Dim = ResultFrame.DimLayer(Node);
        Panel = Make.Picture(Node, "panels/panel_popup", new Vector2(1440, 900), new Vector2(0, -30)).Node;
        Make.Ornament(Panel, "icons/trophy", 76, new Vector2(-615, 368));
        subtitleText = ContestLook.Line(Panel, "", 48, 860, new Vector2(-130, 368)).AlignLeft();
        periodText = PlayLook.Period(Panel, new Vector2(480, 366));
        rankingPage = new WorldCupRankingPage(Panel);
        resultPage = new WorldCupResultPage(Panel);
        tabs = new Node("tabs", Panel) { Y = 484 };
        resultTab = new ResultTab(tabs, "diziz/けっか", TabSize, new Vector2(-210, 0), OnClickedResultTabButton);
        rankingTab = new ResultTab(tabs, "プレイ/ランキング", TabSize, new Vector2(210, 0), OnClickedRankingTabButton);
        closeButton = Make.Cover(Panel, "close holder");
        Make.CloseButton(closeButton, Hide);
    }

    protected override Node Panel { get; }
    protected override PopupBackground Dim { get; }

    public void Show(
        int userId,
        string nickName,
        string subtitle,
        string startDate,
        string endDate,
        Category[] categories,
        Result? result
    )
    {
        ShowInternal(userId, nickName, subtitle, startDate, endDate, categories, result);
        Run(PlayOpenOnlyAsync);
    }

    /// <summary>With a drum roll, one thing after another.</summary>
    public void ShowWithAnimation(
        int userId,
        string nickName,
        string subtitle,
        string startDate,
        string endDate,
        Category[] categories,
        Result? result
    )
    {
        ShowInternal(userId, nickName, subtitle, startDate, endDate, categories, result);
        resultPage.ApplyDefaultState();
        tabs.Group().Alpha = 0;
        Reveal(PlaySequenceAsync, () => Show(userId, nickName, subtitle, startDate, endDate, categories, result));
    }

    /// <summary>For the records: the numbers count up while the panel opens.</summary>
    public void ShowWithPlayerGradesAnimation(
        int userId,
        string nickName,
        string subtitle,
        string startDate,
        string endDate,
        Category[] categories,
        Result? result
    )
    {
        Show(userId, nickName, subtitle, startDate, endDate, categories, result);
        resultPage.PlayPlayerGradesSummaryAnimation();
    }

    /// <summary>While the world cup still runs: it gives nothing away, and tells when the results come.</summary>
    public void ShowChallengeScoresOnly(
        int userId,
        string nickName,
        string subtitle,
        string startDate,
        string endDate,
        string resultDate,
        Category[] categories
    )
    {
        Show(userId, nickName, subtitle, startDate, endDate, categories, null);
        resultPage.SetUnpublished(categories, resultDate);
        tabs.SetActive(false);
    }

    public override void Hide()
    {
        base.Hide();
        closeButton.SetActive(false);
        resultPage.HideChart();
    }

    public override void CloseImmediate()
    {
        rankingPage.Forget();
        base.CloseImmediate();
    }

    public void OnClickedResultTabButton() => SelectTab(isResult: true);

    public void OnClickedRankingTabButton()
    {
        StopRankingTabLoopAnimation();
        SelectTab(isResult: false);
        // It outlives the showing, since only its end lifts the veil.
        Run(rankingPage.Open, scope: null);
    }

    protected override void SetInteractable(bool enable)
    {
        isInteractable = enable;
        closeButton.TakeInput(enable);
        SelectTab(resultPage.Node.ActiveSelf);
    }

    private void ShowInternal(
        int userId,
        string nickName,
        string subtitle,
        string startDate,
        string endDate,
        Category[] categories,
        Result? result
    )
    {
        BeginShowing();
        subtitleText.Text = subtitle;
        periodText.Text = ContestTexts.FormatDateRange(startDate, endDate);
        resultPage.SetValues(categories, result);
        rankingPage.SetContest(userId, nickName, startDate);
        StopRankingTabLoopAnimation();
        SelectTab(isResult: true);
        tabs.SetActive(true);
        tabs.Group().Alpha = 1;
        closeButton.SetActive(false);
    }

    private void SelectTab(bool isResult)
    {
        resultPage.Node.SetActive(isResult);
        rankingPage.Node.SetActive(!isResult);
        resultTab.Set(isResult, isInteractable);
        rankingTab.Set(!isResult, isInteractable);
    }

    private async Task PlaySequenceAsync()
    {
        await OpenPanel();
        await resultPage.PlayScoresAnimationAsync();
        Dim.ShowFlasher();
        await resultPage.PlayAwardAnimationAsync();
        await resultPage.PlayChartAnimationAsync();
        await resultPage.RevealPanelBottomAsync();
        await tabs.FadeIn(tabButtonRevealDuration);
        await RevealCloseButtonAsync();
        rankingTabLoopTween = rankingTab.Root.Beckon();
    }

    private async Task PlayOpenOnlyAsync()
    {
        await OpenPanel();
        await RevealCloseButtonAsync();
    }

    /// <summary>Without an overshoot: it nearly fills a narrow screen.</summary>
    private Tween OpenPanel() => Panel.ScaleTo(PanelMaxScale, panelOpenDuration).Ease(Ease.OutBackBy(0)).RealTime();

    private async Task RevealCloseButtonAsync()
    {
        closeButton.SetActive(true);
        await closeButton.FadeIn(closeButtonFadeDuration);
        SetInteractable(true);
    }

    private void StopRankingTabLoopAnimation()
    {
        rankingTabLoopTween?.Kill();
        rankingTab.Root.Zoom = 1;
    }
}
