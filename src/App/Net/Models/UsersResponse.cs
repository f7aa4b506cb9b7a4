using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The children of the account. Every route answers the whole fresh list.</summary>
public sealed class UsersResponse : BaseResponse
{
    /// <summary>Free slots have the id 0.</summary>
    public UserInfo[] users = [];

    public UsersResponse? NewResponse { get; private set; }

    public Task<bool> GetUsers() => GetUsers(showErrorPopup: true);

    public Task<bool> Create(int order, string name, string birthday) => Post(
        Urls.USER_CREATE, new Form { { "order", order }, { "nickname", name }, { "birthday", birthday }, { "show_ranking", true } });

    public Task<bool> Edit(int user_id, string name, string birthday, int rocketId, int partnerId, bool isLefty, bool showRanking) => Post(Urls.USER_UPDATE, new Form
    {
        { "user_id", user_id }, { "nickname", name }, { "birthday", birthday }, { "rocket_id", rocketId },
        { "partner_id", partnerId }, { "is_lefty", isLefty }, { "show_ranking", showRanking },
    });

    public Task<bool> EditBirthday(int user_id, string birthday) => Post(Urls.USER_UPDATE, new Form { { "user_id", user_id }, { "birthday", birthday } });

    public Task<bool> EditWeekLimit(int user_id, bool is_week_limit) => Post(Urls.USER_UPDATE, new Form { { "user_id", user_id }, { "is_week_limit", is_week_limit } });

    public Task<bool> Delete(int user_id) => Post(Urls.USER_DELETE, new Form { { "user_id", user_id } });

    public UserInfo? GetUserById(int userId) => users.FirstOrDefault(user => user.user_id == userId);

    internal Task<bool> GetUsers(bool showErrorPopup) => Ask.For<UsersResponse>(
        Urls.SELECT.Replace("[TOKEN]", Preferences.Text(PlayerPrefsKey.TOKEN), StringComparison.Ordinal), Take, showErrorPopup: showErrorPopup);

    private Task<bool> Post(string route, Form form) => Ask.For<UsersResponse>(route, Take, form);

    private void Take(UsersResponse reply) => NewResponse = reply;
}
