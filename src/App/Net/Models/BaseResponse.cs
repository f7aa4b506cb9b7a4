namespace Brelvox.Models;

/// <summary>The reply of a route that also tells how the child stands, and, for the whole run, the child who plays now.</summary>
public class BaseResponse
{
    public UserInfo? user;

    public enum PartnerStatus
    {
        Exist = 1,
        NotExist = 2,
    }

    public static int UserId { get; set; }

    /// <summary>The child's slot in the lobby.</summary>
    public static int UserOrder { get; set; }

    public static int PartnerId { get; set; } = 1;
    public static string Nickname { get; set; } = "";
    public static int RocketId { get; set; }
    public static int RocketColorId { get; set; }
    public static bool IsLefty { get; set; }
    public static bool ShowRanking { get; set; }
    public static bool IsWeekLimit { get; set; }
    public static UserInfo? CurrentUser { get; set; }
    public static string BirthYear { get; set; } = "";
    public static string BirthMonth { get; set; } = "";

    /// <summary>The stars before the last play, for the results to compare with.</summary>
    public static int PrevStarCount { get; set; }

    /// <summary>The account has an e-mail address.</summary>
    public static bool LinkedEMail { get; private set; }

    public static void SetCurrentUserInfo(UserInfo user)
    {
        CurrentUser = user;
        UserId = user.user_id;
        UserOrder = user.order;
        PartnerId = user.partner_id;
        Nickname = user.nickname;
        RocketId = user.rocket_id;
        RocketColorId = user.rocket_color_id;
        IsLefty = user.is_lefty;
        ShowRanking = user.show_ranking;
        IsWeekLimit = user.is_week_limit;
        BirthYear = user.birthYear;
        BirthMonth = user.birthMonth;
        PrevStarCount = user.star;
    }

    /// <summary>Takes over what a fresh list says of the current child; without the child in it nothing changes.</summary>
    public static void SetCurrentUserInfo(IEnumerable<UserInfo> users)
    {
        if (users.FirstOrDefault(user => user.user_id == UserId) is { user_id: not 0 } user)
            SetCurrentUserInfo(user);
    }

    /// <summary>What was gained so far has been told: the next results compare with the stars of this moment.</summary>
    public static void CountStarsFromNow() => PrevStarCount = CurrentUser?.star ?? 0;

    public static void SetAccountInfo(bool linkedEMail) => LinkedEMail = linkedEMail;

    /// <summary>A child of the account, or one of its free slots.</summary>
    public sealed class UserInfo
    {
        /// <summary>0 in a free slot.</summary>
        public int user_id;
        public int order;

        /// <summary>The slot holds a child.</summary>
        public bool is_active;
        public string nickname = "";

        /// <summary>A date, or empty.</summary>
        public string birthday = "";

        /// <summary>One entry for each life of the day: 1 can be spent.</summary>
        public int[] life = [];

        /// <summary>Plays left this week for a child under a weekly limit.</summary>
        public int week_life;
        public int star;
        public int partner_id;
        public PartnerStatus partner_status;
        public int rocket_id;
        public int rocket_color_id;
        public bool is_lefty;

        /// <summary>The parents chose a weekly limit in place of the daily lives.</summary>
        public bool is_week_limit;
        public int continuous_login_days;

        /// <summary>A number, or empty on the first visit.</summary>
        public string days_from_last_login = "";
        public bool show_ranking;

        public string birthYear => Part(0);

        public string birthMonth => Part(1);

        /// <summary>Whether a play may be started.</summary>
        public bool HasLife => Lives.HasLife(life, is_week_limit, week_life);

        private string Part(int index) =>
            birthday.Split('-', '/') is { Length: >= 2 } parts && int.TryParse(parts[index], out var number) ? $"{number}" : "";
    }
}
