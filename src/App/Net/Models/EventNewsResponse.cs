/*
 * Fetches announced events and reports them as read. Each parsed reply is a new object kept in
 * NewResponse, so the list checks belong on that object, not on the one that asked. After a
 * cancelled request NewResponse keeps its earlier value.
 */
using Brelvox.HTTP;

namespace Brelvox.Models;

/// <summary>Events that the parents' pages announce.</summary>
public sealed class EventNewsResponse
{
    public EventNews[] event_news = [];
    public EventNewsMeta? meta;

    public EventNewsResponse? NewResponse { get; private set; }

    private static Form AsRead => new() { { "is_new", false } };

    public async Task<bool> GetNews(bool showErrorPopup = true)
    {
        if (!await Ask.For<EventNewsResponse>(Urls.EVENT_NEWS, reply => NewResponse = reply, showErrorPopup: showErrorPopup))
            return false;
        Log.Info(Masking.HideHeard(WWWManager.Instance.responseJson!));
        return true;
    }

    public Task<bool> Read(int eventNewsId) =>
        Ask.For<EventNewsResponse>(
            Urls.EVENT_NEWS_READ.With("[EVENT_NEWS_ID]", eventNewsId),
            reply => NewResponse = reply,
            AsRead
        );

    /// <summary>The list has been seen; each event keeps its own mark.</summary>
    public async Task<bool> WatchesInBulk()
    {
        // Only a request that went through clears the mark, and only in this object's own meta, so
        // call this on the reply that holds the list.
        if (!await Ask.Send(Urls.EVENT_NEWS_WATCHES_IN_BULK, AsRead))
            return false;
        meta?.is_new = false;
        return true;
    }

    public bool ExistsNews() => event_news.Length > 0;

    /// <summary>
    /// An empty list gives false even when meta says something is unread.
    /// </summary>
    public bool ExistsNewNews() => ExistsNews() && meta is { is_new: true };

    /// <summary>
    /// Strictly more than three: 3 events give false, 4 give true.
    /// </summary>
    public bool ExistsThreeNewsGt() => event_news.Length > 3;

    public sealed class EventNews
    {
        public int id;
        public string title = "",
            url = "",
            event_period = "";
        public bool is_new;
    }

    public sealed class EventNewsMeta
    {
        /// <summary>Some event is unread.</summary>
        public bool is_new;
    }
}
