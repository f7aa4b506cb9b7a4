/*
 * Holds an account's list of children and sends the requests that read or change it. Reading uses
 * a route that carries the stored token; creating, editing and deleting go through Post with a
 * form. Both ways hand Take to Ask.For, so the reply lands in NewResponse while users on the
 * asking object stays as it was. A caller awaits the task and then reads the new list from
 * NewResponse.
 */
using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>The children of the account. Every route answers the whole fresh list.</summary>
public sealed class UsersResponse : BaseResponse
{
    public const string USER_ID_KEY = "user_id";
    public const string ORDER_KEY = "order";
    public const string NAME_KEY = "nickname";
    public const string BIRTHDAY_KEY = "birthday";
    public const string ROCKET_ID_KEY = "rocket_id";
    public const string PARTNER_ID_KEY = "partner_id";
    public const string WEEK_LIMIT_KEY = "is_week_limit";
    public const string LEFTY_KEY = "is_lefty";
    public const string SHOW_RANKING_KEY = "show_ranking";

    /// <summary>Free slots have the id 0.</summary>
    public UserInfo[] users = [];

    /// <summary>
    /// Null until Take has first run. Each later reply replaces it, so with two requests under way
    /// it holds the one taken last.
    /// </summary>
    public UsersResponse? NewResponse { get; private set; }

    public Task<bool> GetUsers() => GetUsers(showErrorPopup: true);

    public Task<bool> Create(int order, string name, string birthday) =>
        Post(
            Urls.USER_CREATE,
            new Form
            {
                { ORDER_KEY, order },
                { NAME_KEY, name },
                { BIRTHDAY_KEY, birthday },
                { SHOW_RANKING_KEY, true },
            }
        );

    /// <summary>
    /// Sends neither the order nor the week limit; the latter has its own call, EditWeekLimit, on
    /// the same route.
    /// </summary>
    public Task<bool> Edit(
        int user_id,
        string name,
        string birthday,
        int rocketId,
        int partnerId,
        bool isLefty,
        bool showRanking
    ) =>
        Post(
            Urls.USER_UPDATE,
            new Form
            {
                { USER_ID_KEY, user_id },
                { NAME_KEY, name },
                { BIRTHDAY_KEY, birthday },
                { ROCKET_ID_KEY, rocketId },
                { PARTNER_ID_KEY, partnerId },
                { LEFTY_KEY, isLefty },
                { SHOW_RANKING_KEY, showRanking },
            }
        );

    public Task<bool> EditBirthday(int user_id, string birthday) =>
        Post(Urls.USER_UPDATE, new Form { { USER_ID_KEY, user_id }, { BIRTHDAY_KEY, birthday } });

    public Task<bool> EditWeekLimit(int user_id, bool is_week_limit) =>
        Post(Urls.USER_UPDATE, new Form { { USER_ID_KEY, user_id }, { WEEK_LIMIT_KEY, is_week_limit } });

    public Task<bool> Delete(int user_id) => Post(Urls.USER_DELETE, new Form { { USER_ID_KEY, user_id } });

    /// <summary>
    /// Searches this object's own list; to look in a fresh one, call it on NewResponse.
    /// </summary>
    public UserInfo? GetUserById(int userId) => UserModel.FindUserById(users, userId);

    /// <summary>
    /// The token is read from the preferences at each call, not kept in this object.
    /// </summary>
    internal Task<bool> GetUsers(bool showErrorPopup) =>
        Ask.For<UsersResponse>(
            Urls.SELECT.With("[TOKEN]", Preferences.Text(PlayerPrefsKey.TOKEN)),
            Take,
            showErrorPopup: showErrorPopup
        );

    private Task<bool> Post(string route, Form form) => Ask.For<UsersResponse>(route, Take, form);

    private void Take(UsersResponse reply) => NewResponse = reply;
}
