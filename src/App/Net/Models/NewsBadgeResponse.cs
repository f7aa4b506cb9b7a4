namespace Brelvox.Models;

/// <summary>Whether there is unread news.</summary>
public sealed class NewsBadgeResponse
{
    public bool news_flg;

    /// <summary>The last answer about the parents' news, for screens that don't ask themselves.</summary>
    public static bool ExistsNewAccountNews { get; set; }

    public NewsBadgeResponse? NewResponse { get; private set; }

    /// <summary>Fails without a dialog.</summary>
    public Task<bool> IsNewAccountNews() =>
        Ask.For<NewsBadgeResponse>(Urls.ACCOUNT_INFOS_FLG, TakeAccountFlag, showErrorPopup: false);

    public Task<bool> IsNewUserNews(int userId) =>
        Ask.For<NewsBadgeResponse>(Urls.USER_INFOS_FLG.ForUser(userId), reply => NewResponse = reply);

    private void TakeAccountFlag(NewsBadgeResponse reply)
    {
        NewResponse = reply;
        ExistsNewAccountNews = reply.news_flg;
    }
}
