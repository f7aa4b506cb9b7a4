/*
 * Shows the three rankings of one world cup month behind three tabs. SetContest names the child
 * and the month and drops lists that no longer fit. Open fetches the lists if none are held and
 * then selects the first tab. A tap on another tab only picks a different list out of the same
 * response, without a new request.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>
/// The values serve as indexes into TabKeys, the tabs and the place columns of WorldCupResultPage,
/// so a change of order must be made in all of them.
/// </summary>
public enum RankingCategory
{
    SameAge,
    AgeGroup,
    Total,
}

/// <summary>The ranking tab of a world cup's result: three lists, fetched once and kept until they are forgotten.</summary>
internal sealed class WorldCupRankingPage
{
    private static readonly string[] TabKeys = ["diziz/おなじとし", "こども", "diziz/みんな"];

    private readonly ResultTab[] tabs;
    private readonly WorldCupRankingGridController worldCupRankingGridController;
    private RankingResponse? rankingResponse;
    private RankingCategory rankingCategory;
    private int userId;
    private string nickName = "",
        rankingYyyymm = "";

    public WorldCupRankingPage(Node panel)
    {
        Node = Make.Cover(panel, "ranking page");
        // The middle category stands at x 0 and its neighbours at -405 and 405. The tabs get no
        // sound of their own because the click handler plays one, and only when the category
        // changes.
        tabs = Array.ConvertAll(
            Enum.GetValues<RankingCategory>(),
            category => new ResultTab(
                Node,
                TabKeys[(int)category],
                new Vector2(380, 88),
                new Vector2(((int)category - 1) * 405, 272),
                () => OnClickedRankingCategoryButton(category),
                SEType.None
            )
        );
        var well = Make.Picture(Node, "panels/panel_tint", new Vector2(1260, 616), new Vector2(0, -92));
        well.Colour = PlayLook.Mist;
        worldCupRankingGridController = new WorldCupRankingGridController(well.Node, new Vector2(1200, 550), new Vector2(0, 4));
    }

    public Node Node { get; }

    public static string AgeGroupName(bool isChild) => isChild ? LocalText.Get("こども") : LocalText.Get("おとな");

    /// <summary>The lists of another child or another month are forgotten.</summary>
    public void SetContest(int userId, string nickName, string startDate)
    {
        // Only year and month count, so two start dates within one month share the held lists. A
        // new nickname alone doesn't drop them either; it is used the next time a list is shown.
        var month = $"{ContestTexts.Day(startDate):yyyyMM}";
        if (userId != this.userId || month != rankingYyyymm)
            Forget();
        (this.userId, this.nickName, rankingYyyymm) = (userId, nickName, month);
    }

    public void Forget()
    {
        rankingResponse = null;
        worldCupRankingGridController.Clear();
    }

    public async Task Open()
    {
        // Without a month there is nothing to ask for.
        if (rankingResponse is null && rankingYyyymm != "")
        {
            var request = new RankingResponse();
            // A failed request leaves rankingResponse null, so the next Open asks again.
            if (!await BlackFader.During(() => request.GetWorldCupRanking(userId, rankingYyyymm)))
                return;
            rankingResponse = request.NewResponse;
        }
        SetRankingValues(RankingCategory.SameAge);
    }

    private void OnClickedRankingCategoryButton(RankingCategory category)
    {
        if (category == rankingCategory)
            return;
        AudioManager.Instance?.PlaySE(AudioName.SE_SELECT_PROMENU);
        SetRankingValues(category);
    }

    private void SetRankingValues(RankingCategory category)
    {
        rankingCategory = category;
        // Without lists the choice is remembered, but the tabs and rows stay as they are.
        if (rankingResponse is not { } lists)
            return;
        // Whether this tab reads as children or adults is known only from the response, so its
        // label is written here and not at construction.
        tabs[(int)RankingCategory.AgeGroup].Label.Text = AgeGroupName(lists.is_child);
        var (place, list) = category switch
        {
            RankingCategory.SameAge => (lists.age_ranking_num, lists.age_ranking),
            RankingCategory.AgeGroup => (lists.age_group_ranking_num, lists.age_group_ranking),
            _ => (lists.total_ranking_num, lists.total_ranking),
        };
        worldCupRankingGridController.SetRankingData(nickName, place, list, autoScrollToOwnRank: true);
        foreach (var (index, tab) in tabs.Index())
            tab.Set(isSelected: index == (int)category);
    }
}
