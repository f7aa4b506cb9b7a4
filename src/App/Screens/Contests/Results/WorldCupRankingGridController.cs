/*
 * Feeds one ranking to a scrolling list and brings the child's own place into view. SetRankingData
 * stores the entries and reloads the list, which takes its rows from RowCount, RowSize and
 * ShowRow. The own row is known by place and name together, both for its colour and for the jump.
 */
namespace Brelvox.UI.Rivozora;

/// <summary>One ranking of a world cup as a list that opens at the child's own row.</summary>
public sealed class WorldCupRankingGridController : IRowSource
{
    private const float RankingRowHeight = 70;

    private readonly RowList rankingScroller;
    private RankingResponse.Ranking[] rankings = [];
    private string userNickname = "";
    private int userRankingNumber;

    public WorldCupRankingGridController(Node parent, Vector2 size, Vector2 at) =>
        rankingScroller = Make.Box(parent, "ranking list", size, at).Add<RowList>(list => list.Source = this);

    public int RowCount => rankings.Length;

    public void SetRankingData(
        string? userNickname,
        int userRankingNumber,
        RankingResponse.Ranking[]? rankings,
        bool autoScrollToOwnRank
    )
    {
        // The fields are stored before Reload because the rows are read from them, and the jump
        // comes last because it needs the new rows.
        this.userNickname = userNickname ?? "";
        this.userRankingNumber = userRankingNumber;
        this.rankings = [.. (rankings ?? []).OfType<RankingResponse.Ranking>()];
        rankingScroller.Reload();
        if (autoScrollToOwnRank && OwnRow() is { } row)
            rankingScroller.JumpTo(row);
    }

    public void Clear() => SetRankingData("", 0, [], autoScrollToOwnRank: false);

    public float RowSize(int row) => RankingRowHeight;

    public void ShowRow(RowList list, int row)
    {
        var node = list.Take(parent => new WorldCupRankingRowView(parent, list.Node.Size.X).Node);
        node.Name = $"WorldCupRankingRow_{row}";
        node.Get<WorldCupRankingRowView>()!.SetValues(rankings[row], IsOwn(rankings[row]), row);
    }

    private bool IsOwn(RankingResponse.Ranking entry) => entry.ranking == userRankingNumber && entry.nickname == userNickname;

    /// <summary>A child who has changed its name is looked for at its place.</summary>
    private int? OwnRow()
    {
        var row = Array.FindIndex(rankings, IsOwn);
        // Place 12 gives row 11, while place 0 gives -1 and so no jump. A row found this way keeps
        // the plain colour, since IsOwn still fails for it.
        if (row < 0)
            row = userRankingNumber - 1;
        return row >= 0 && row < rankings.Length ? row : null;
    }
}
