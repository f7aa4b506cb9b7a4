/*
 * Shows how one child did in one world cup, in a popup with a result tab and a ranking tab. The
 * public Show methods all pass through ShowInternal, which resets both pages and the tabs to a
 * finished state, and then differ in what they hide or animate. Input stays off until the opening
 * has run and RevealCloseButtonAsync turns it on. The ranking page gets its child and month at
 * once but fetches its lists only when its tab is tapped.
 */
using static Brelvox.Models.RivozoraResponse;

namespace Brelvox.UI.Rivozora;

/// <summary>What one child has reached in one world cup.</summary>
public sealed record WorldCupOutcome(
    int UserId,
    string NickName,
    string Subtitle,
    string StartDate,
    string EndDate,
    Category[] Categories,
    Result? Result
);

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
    /// <summary>
    /// Kept so that SelectTab can give both tabs the right state whenever the page changes, even
    /// while the popup is still opening.
    /// </summary>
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

    public void Show(WorldCupOutcome outcome)
    {
        ShowInternal(outcome);
        Run(PlayOpenOnlyAsync);
    }

    /// <summary>With a drum roll, one thing after another.</summary>
    public void ShowWithAnimation(WorldCupOutcome outcome)
    {
        ShowInternal(outcome);
        // This must follow ShowInternal, which writes the scores and sets the groups and tabs to
        // full opacity.
        resultPage.ApplyDefaultState();
        tabs.Group().Alpha = 0;
        // The second argument is a plain Show: it writes all values anew at full opacity, whatever
        // step the sequence has reached.
        Reveal(PlaySequenceAsync, () => Show(outcome));
    }

    /// <summary>For the records: the numbers count up while the panel opens.</summary>
    public void ShowWithPlayerGradesAnimation(WorldCupOutcome outcome)
    {
        // Show puts in the final values first, and the counting then starts over them, so anything
        // that isn't counted already stands right.
        Show(outcome);
        resultPage.PlayPlayerGradesSummaryAnimation();
    }

    /// <summary>While the world cup still runs: it gives nothing away, and tells when the results come.</summary>
    public void ShowChallengeScoresOnly(WorldCupOutcome outcome, string resultDate)
    {
        // The result is taken out before anything is written, so no total, award or place reaches
        // the page.
        Show(outcome with { Result = null });
        resultPage.SetUnpublished(outcome.Categories, resultDate);
        // ShowInternal switches the tabs on, so they can be hidden only after Show. Without them
        // the rankings can't be reached.
        tabs.SetActive(false);
    }

    public override void Hide()
    {
        base.Hide();
        closeButton.SetActive(false);
        // The chart is switched off on its own here; the next SetValues brings it back through
        // SetCharts.
        resultPage.HideChart();
    }

    public override void CloseImmediate()
    {
        // The lists are dropped, so the ranking tab fetches fresh ones after the popup is shown
        // again.
        rankingPage.Forget();
        base.CloseImmediate();
    }

    public void OnClickedResultTabButton() => SelectTab(isResult: true);

    public void OnClickedRankingTabButton()
    {
        // The beckoning has done its work once the tab is tapped.
        StopRankingTabLoopAnimation();
        SelectTab(isResult: false);
        // It outlives the showing, since only its end lifts the veil.
        Run(rankingPage.Open, scope: null);
    }

    protected override void SetInteractable(bool enable)
    {
        isInteractable = enable;
        closeButton.TakeInput(enable);
        // Selecting the page that is already open changes no page; it only passes the new input
        // state on to the tabs.
        SelectTab(resultPage.Node.ActiveSelf);
    }

    private void ShowInternal(WorldCupOutcome outcome)
    {
        BeginShowing();
        subtitleText.Text = outcome.Subtitle;
        periodText.Text = ContestTexts.FormatDateRange(outcome.StartDate, outcome.EndDate);
        resultPage.SetValues(outcome.Categories, outcome.Result);
        rankingPage.SetContest(outcome.UserId, outcome.NickName, outcome.StartDate);
        StopRankingTabLoopAnimation();
        // Each showing starts on the result, even if the last one ended on the rankings.
        SelectTab(isResult: true);
        tabs.SetActive(true);
        // ShowWithAnimation sets this to 0, and a sequence cut short may not have brought it back.
        tabs.Group().Alpha = 1;
        closeButton.SetActive(false);
    }

    private void SelectTab(bool isResult)
    {
        resultPage.Node.SetActive(isResult);
        rankingPage.Node.SetActive(!isResult);
        // The open tab takes no taps in either case; isInteractable decides only about the other
        // one.
        resultTab.Set(isResult, isInteractable);
        rankingTab.Set(!isResult, isInteractable);
    }

    private async Task PlaySequenceAsync()
    {
        // The awaits set the order: total before award, award before chart, and the tabs only when
        // the page is complete. The close button comes last, and with it the input.
        await OpenPanel();
        await resultPage.PlayScoresAnimationAsync();
        Dim.ShowFlasher();
        await resultPage.PlayAwardAnimationAsync();
        await resultPage.PlayChartAnimationAsync();
        await resultPage.RevealPanelBottomAsync();
        await tabs.FadeIn(tabButtonRevealDuration);
        await RevealCloseButtonAsync();
        // The tween is kept because it has to be stopped by hand, on a tap or at the next showing.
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
        // The holder was switched off by ShowInternal and must be active for its fade to be seen.
        // Input follows after the fade, for the button and the tabs together.
        closeButton.SetActive(true);
        await closeButton.FadeIn(closeButtonFadeDuration);
        SetInteractable(true);
    }

    private void StopRankingTabLoopAnimation()
    {
        rankingTabLoopTween?.Kill();
        // A tween killed halfway leaves the tab at the size it had reached, so the size is set
        // back by hand.
        rankingTab.Root.Zoom = 1;
    }
}
