namespace Brelvox.Models;

/// <summary>The ranking lists of a world cup, and the child's place in each.</summary>
public sealed class RankingResponse : BaseResponse
{
    public int age_ranking_num,
        age_group_ranking_num,
        total_ranking_num;
    public Ranking[] age_ranking = [],
        age_group_ranking = [],
        total_ranking = [];
    public bool is_child;

    public RankingResponse? NewResponse { get; private set; }

    /// <param name="yyyymm">Year and month; a month of one digit may come without its zero.</param>
    public Task<bool> GetWorldCupRanking(int userId, string yyyymm)
    {
        var month = yyyymm.Length == 5 ? yyyymm.Insert(4, "0") : yyyymm;
        return Ask.For<RankingResponse>(
            Urls.TAIKAI_RANKING.ForUser(userId).With("[YYYYMM]", month),
            reply => NewResponse = reply
        );
    }

    public sealed class Ranking
    {
        public string nickname = "";
        public int score;

        /// <summary>The place.</summary>
        public int ranking;
    }
}
