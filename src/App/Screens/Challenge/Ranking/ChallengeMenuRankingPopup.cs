/*
 * Lists who has solved one step, chosen by a row of tabs for the comet and another for the step.
 * Setup takes the response, whose questions and cleared_users feed everything here; LoadRanking
 * replaces the rows, while LoadPage adds a page at either end after a pull. The rows on screen are
 * kept in rankingUsersList, since cleared_users holds only what was fetched last. While a request
 * runs, isLoading keeps the tabs from starting another, and Lock shuts off the popup while a page
 * is added.
 */
namespace Brelvox.UI.Challenge;

/// <summary>Who has solved a step, fastest first. Pulling the list beyond an end brings the next page.</summary>
public sealed class ChallengeMenuRankingPopup : Popup
{
    private const int PageSize = 20,
        Tabs = 4;

    /// <summary>How far the list must be pulled; and how far it stays out while the page loads.</summary>
    private const float PullUp = 64,
        PullDown = 128,
        IndicatorRoom = 64;

    /// <summary>
    /// In the order shown, topmost first; the first and the last tell where the next page has to go
    /// on.
    /// </summary>
    private readonly List<ChallengeMenuRankingListItem> rankingUsersList = [];
    private ScrollView scrollRankingList = null!;
    private ChallengeMenuRankingPopupToggleItem[] rankingToggleItems = [],
        difficultyTabs = [];
    private ChallengeMenuRefreshIndicator refreshPullDownIndicator = null!,
        refreshPullUpIndicator = null!;
    private Node goLoadingIndicator = null!,
        goNobody = null!,
        goClassOnlyObjects = null!,
        goClassAppstoreOnlyObjects = null!;
    private ChallengeMenuResponse challengeMenuResponse = new();
    private int currentTabIndex,
        currentDifficulty;
    private bool isLoading;

    protected override bool WaitsUntilOpen => true;

    private Node rootRankingList => scrollRankingList.Content;

    public static ChallengeMenuRankingPopup Create(Node parent) =>
        Create<ChallengeMenuRankingPopup>(parent, new Vector2(1220, 980), (popup, panel) => popup.Fill(panel));

    /// <param name="response">Null where there is no ranking, as at school.</param>
    public void Setup(ChallengeMenuResponse? response)
    {
        goClassOnlyObjects.SetActive(response is null);
        goClassAppstoreOnlyObjects.SetActive(response is not null);
        // Without a ranking only the notice is shown, and the rows and the former response aren't
        // touched.
        if (response is null)
            return;
        challengeMenuResponse = response;
        currentDifficulty = 0;
        ShowRows();
    }

    /// <summary>Opens on the newest comet, and looks up who has solved its first step.</summary>
    /// <param name="response">Its questions, oldest first.</param>
    public void ShowLatest(ChallengeMenuResponse response)
    {
        Setup(response);
        SetRankingToLatest();
        this.ShowWithBackKey();
        // Setup has shown the rows that came with the response; these are now replaced by those of
        // the first step of the tab just chosen.
        Run(() => LoadRanking(currentTabIndex, currentDifficulty));
    }

    public void SetRankingToLatest()
    {
        // Four questions give tab 3 and two give tab 1. No question gives -1, for which StepAt
        // finds nothing, so LoadRanking returns without a request.
        currentTabIndex = Math.Min(challengeMenuResponse.questions.Length, Tabs) - 1;
        ShowTabs();
    }

    public void OnClickedRankingTab(int index)
    {
        if (index == currentTabIndex || isLoading)
            return;
        // The step's row jumps back to its first tab at once; the comet's tab is marked only when
        // its ranking has come.
        currentDifficulty = 0;
        ShowTabs();
        Run(() => LoadRanking(index, 0));
    }

    public void OnClickedDiffucultyTab(int index)
    {
        if (index != currentDifficulty && !isLoading)
            Run(() => LoadRanking(currentTabIndex, index));
    }

    public override void Show()
    {
        base.Show();
        scrollRankingList.VerticalPosition = 1;
    }

    /// <summary>Closed in the middle of a request, it must not be found locked.</summary>
    protected override void OnShrunk()
    {
        isLoading = false;
        scrollRankingList.Enabled = true;
    }

    /// <summary>
    /// Null for an index outside either array, negative ones included, so callers need just one
    /// check.
    /// </summary>
    private CometSubQuestion? StepAt(int tab, int difficulty) =>
        challengeMenuResponse.questions.ElementAtOrDefault(tab)?.sub_questions.ElementAtOrDefault(difficulty);

    private async Task LoadRanking(int tab, int difficulty)
    {
        if (StepAt(tab, difficulty) is not { } step)
            return;
        ClearRows();
        goLoadingIndicator.SetActive(true);
        isLoading = true;
        var hasCome = await challengeMenuResponse.GetResultsAround(step.id, PageSize);
        isLoading = false;
        // The new tab and step become current only after a request that succeeded; otherwise
        // currentTabIndex keeps its former value.
        if (!hasCome)
            return;
        (currentTabIndex, currentDifficulty) = (tab, difficulty);
        ShowRows();
    }

    private void OnEndDrag()
    {
        // An empty list has no outermost row from which a page could go on.
        if (rankingUsersList.Count == 0 || StepAt(currentTabIndex, currentDifficulty) is not { } step)
            return;
        var y = scrollRankingList.Offset.Y;
        // How far the list scrolls in the ordinary way: 20 rows are 1800 high in a window of 585,
        // so end is 1215. Letting go beyond 1279 loads the page below and holds the list at 1279;
        // letting go above -128 loads the page before and holds it at -64.
        var end = rootRankingList.Size.Y - scrollRankingList.Node.Size.Y;
        if (y > end + PullUp)
            Run(() => LoadPage(step, isBottom: true, heldAt: Math.Max(end, 0) + IndicatorRoom));
        else if (y < -PullDown)
            Run(() => LoadPage(step, isBottom: false, heldAt: -IndicatorRoom));
    }

    private async Task LoadPage(CometSubQuestion step, bool isBottom, float heldAt)
    {
        Lock(true);
        var list = scrollRankingList;
        // Runs at the same time as the request, to keep the indicator in sight.
        var hold = Tween.To(this, () => list.Offset, offset => list.Offset = offset, new Vector2(0, heldAt), 0.2f);
        // The outermost row marks the place: its elapsed_time and answer_id are sent along, and
        // the page after or before it is asked for.
        var edge = (isBottom ? rankingUsersList[^1] : rankingUsersList[0]).GetUser();
        var hasCome = await (
            isBottom
                ? challengeMenuResponse.GetResultAfter(step.id, edge.elapsed_time, edge.answer_id, PageSize)
                : challengeMenuResponse.GetResultBefore(step.id, edge.elapsed_time, edge.answer_id, PageSize)
        );
        // The tween writes the offset at every step, so it has to be over before the list grows
        // and scrolls on.
        await hold;
        // After a failed request the rows stay as they are, and the lock is lifted all the same.
        if (hasCome)
            AddPage(isBottom);
        Lock(false);
        if (isBottom)
            _ = list.ScrollTo(list.Range, 0.2f);
    }

    private void AddPage(bool isBottom)
    {
        var page = challengeMenuResponse.cleared_users.Select(user => NewRow(user, isCurrentUser: false)).ToList();
        rankingUsersList.InsertRange(isBottom ? rankingUsersList.Count : 0, page);
        // Rows put in front shift all others, so the whole list is counted anew from the first
        // row's own index: if that is 21, the rows become 21, 22, 23 and so on. Rows added at the
        // end keep the index they came with.
        if (!isBottom)
            foreach (var (place, row) in rankingUsersList.Index())
                row.SetIndex(rankingUsersList[0].GetUser().index + place);
        PlaceRows();
    }

    private void Lock(bool isLocked)
    {
        Node.TakeInput(!isLocked);
        scrollRankingList.Enabled = !isLocked;
        // Both signs turn, whichever end is loading, as only the one at the pulled end is in view.
        refreshPullDownIndicator.SetToRefreshing(isLocked);
        refreshPullUpIndicator.SetToRefreshing(isLocked);
    }

    private void ShowRows()
    {
        // Old nodes go first, so that rows of the former step don't remain under the new ones.
        ClearRows();
        goLoadingIndicator.SetActive(false);
        foreach (var user in challengeMenuResponse.cleared_users)
            rankingUsersList.Add(NewRow(user, user.nickname == challengeMenuResponse.user?.nickname));
        goNobody.SetActive(rankingUsersList.Count == 0);
        PlaceRows();
        scrollRankingList.VerticalPosition = 1;
        ShowTabs();
    }

    private void ShowTabs()
    {
        foreach (var (place, tab) in rankingToggleItems.Index())
        {
            // There may be fewer questions than tabs; a tab without one is hidden.
            var question = challengeMenuResponse.questions.ElementAtOrDefault(place);
            tab.Node.SetActive(question is not null);
            tab.Setup($"{question?.id}", place == currentTabIndex, question?.thumbnail_image?.CachedSprite);
        }
        foreach (var (difficulty, tab) in difficultyTabs.Index())
        {
            tab.Setup(Props.NameOf((QuestionDifficulty)difficulty), difficulty == currentDifficulty);
            // The legend stays a secret until the child has opened it.
            var isLegend = difficulty == (int)QuestionDifficulty.VeryHard;
            // Where the current comet has no such step the pattern fails as well, so the tab stays
            // hidden.
            tab.Node.SetActive(!isLegend || StepAt(currentTabIndex, difficulty) is { visible: true });
        }
    }

    private ChallengeMenuRankingListItem NewRow(ChallengeMenuResponse.User user, bool isCurrentUser)
    {
        var row = ChallengeMenuRankingListItem.Create(rootRankingList, scrollRankingList.Node.Size.X);
        row.SetValues(isCurrentUser, user);
        return row;
    }

    private void ClearRows()
    {
        // Clearing the list alone would leave the rows on screen, since their nodes belong to the
        // content.
        foreach (var row in rankingUsersList)
            row.Node.Destroy();
        rankingUsersList.Clear();
        goNobody.SetActive(false);
    }

    private void PlaceRows()
    {
        // The middle of each row: the first lies at -45, the second at -135.
        foreach (var (place, row) in rankingUsersList.Index())
            row.Node.Anchored = new Vector2(0, -(place + 0.5f) * ChallengeMenuRankingListItem.Height);
        // The scroll range follows from this height, so it must be set again whenever rows come or
        // go.
        rootRankingList.Size = scrollRankingList.Node.Size with
        {
            Y = rankingUsersList.Count * ChallengeMenuRankingListItem.Height,
        };
        // Below a short list the sign waits beyond the window's edge too.
        var rest = MathF.Max(0, scrollRankingList.Node.Size.Y - rootRankingList.Size.Y);
        // Three rows are 270 high in a window of 585, so 315 are left over and the sign goes to
        // -32 - 315 = -347. Under a long list nothing is left over, and it sits at -32.
        refreshPullUpIndicator.Node.Anchored = new Vector2(0, -IndicatorRoom / 2 - rest);
    }

    private void Fill(Node panel)
    {
        Make.Text(panel, LocalText.Get("raveru/ランキング/タイトル"), 54, new Vector2(800, 80), new Vector2(0, 410), Make.Ink);
        goClassOnlyObjects = Make.Text(
            panel,
            LocalText.Get("raveru/ランキング/なし"),
            48,
            new Vector2(1000, 200),
            colour: Make.Ink
        ).Node;
        // One box around tabs and list, so that Setup can swap all of it for the notice above with
        // a single switch.
        var ranking = goClassAppstoreOnlyObjects = Make.Box(panel, "ranking", Vector2.Zero);
        rankingToggleItems = TabRow("comet tab", 315, OnClickedRankingTab);
        difficultyTabs = TabRow("step tab", 222, OnClickedDiffucultyTab);
        var window = Make.Box(ranking, "solvers", new Vector2(1100, 585), new Vector2(0, -130));
        // Fixed at its upper left corner, the content grows downwards when PlaceRows changes its
        // height.
        var content = new Node("content", window)
        {
            Anchor = new Vector2(0, 1),
            Pivot = new Vector2(0, 1),
            Size = window.Size,
        };
        scrollRankingList = window.Add(new ScrollView { Content = content });
        scrollRankingList.DragEnded += OnEndDrag;
        refreshPullDownIndicator = ChallengeMenuRefreshIndicator.Create(content, 1);
        refreshPullUpIndicator = ChallengeMenuRefreshIndicator.Create(content, -1);
        var loading = Make.Ornament(window, "effects/spinner", 120);
        loading.Colour = Make.Ink;
        goLoadingIndicator = loading.Node;
        goLoadingIndicator.KeepTurning(1);
        goLoadingIndicator.SetActive(false);
        goNobody = Make.Text(window, LocalText.Get("raveru/ランキング/まだ"), 48, window.Size, colour: Make.Ink).Node;
        Make.CloseButton(panel, Hide, SEType.None);

        // Four tabs spread evenly about the middle, at x = -405, -135, 135 and 405; each hands its
        // own place in the row, from 0, to onClick.
        ChallengeMenuRankingPopupToggleItem[] TabRow(string name, float y, Action<int> onClick) =>
            [
                .. Enumerable
                    .Range(0, Tabs)
                    .Select(tab =>
                        ChallengeMenuRankingPopupToggleItem.Create(
                            ranking,
                            $"{name} {tab + 1}",
                            new Vector2((tab - 1.5f) * 270, y),
                            () => onClick(tab)
                        )
                    ),
            ];
    }
}
