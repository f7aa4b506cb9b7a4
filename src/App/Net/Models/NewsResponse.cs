/*
 * Fetches news lists and popup notices, all through one private Send that puts the parsed reply in
 * NewResponse. The asking object's own arrays stay untouched. Lists and popups share that one
 * slot, so a later fetch on the same object replaces the earlier reply; a cancelled one returns
 * false and leaves it.
 */
using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>News for the parents or for a child, and notices that open by themselves with a screen.</summary>
public sealed class NewsResponse
{
    public News[] news = [];
    public PopupNews[] popups = [];

    public NewsResponse? NewResponse { get; private set; }

    public Task<bool> GetAccountNews() => Send(Urls.ACCOUNT_INFOS, Form.Empty);

    public Task<bool> GetNewestAccountNews() => Send(Urls.ACCOUNT_INFOS_NEWEST, null);

    public Task<bool> GetUserNews(int userId) => Send(Urls.USER_INFOS.ForUser(userId), Form.Empty);

    /// <summary>
    /// The scene is sent without underscores and in lower case: "Main_Menu" goes out as "mainmenu".
    /// </summary>
    public Task<bool> GetAccountPopupNews(string sceneName) =>
        Send(Urls.POPUP_INFOS, new Form { { "scene", sceneName.Replace("_", "", StringComparison.Ordinal).ToLowerInvariant() } });

    /// <summary>
    /// Same route as the account's popups, but with a fixed scene and the child's id added.
    /// </summary>
    public Task<bool> GetUserPopupNews(int userId) =>
        Send(Urls.POPUP_INFOS, new Form { { "scene", "space" }, { "user_id", userId } });

    private Task<bool> Send(string route, Form? form) => Ask.For<NewsResponse>(route, reply => NewResponse = reply, form);

    public sealed class News
    {
        public int id;
        public string title = "",
            display_date = "",
            body = "",
            url = "",
            image_url = "";

        /// <summary>Not read yet.</summary>
        public bool is_new;
    }

    public sealed class PopupNews
    {
        public string title = "",
            body = "";
    }
}
