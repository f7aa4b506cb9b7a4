/*
 * Makes the card of one event, with title, period and a badge while it is new. With an address the
 * card can be pressed: a tap hides the badge, logs, waits for the read request and then opens the
 * page. The request comes from the creator of the card, which also keeps the event's read state.
 */
namespace Brelvox.UI;

/// <summary>One event. If it has a page of its own, a tap marks it as read and opens that.</summary>
public sealed class EventNewsElement(int eventNewsId, string url) : Component
{
    private Node newBadge = null!;
    private Func<Task>? readRequest;

    public static EventNewsElement Create(Node list, EventNewsResponse.EventNews item, Func<Task> readRequest)
    {
        var width = list.Size.X;
        var card = Make.Picture(list, Make.Art("panels/panel_cream"), "event", new Vector2(width, 160)).Node;
        Make.Picture(card, ParentParts.Art("calendar"), "icon", new Vector2(104), new Vector2(84 - width / 2, 6));
        // Leaves 160 free on either side: on the left the icon ends at 136, on the right the badge
        // and the arrow lie between 28 and 156 from the edge.
        var line = new Vector2(width - 320, 54);
        Make.Text(card, item.title, 38, line, new Vector2(0, 30), Make.Ink).AlignLeft().Plain();
        Make.Text(card, item.event_period, 30, line, new Vector2(0, -22), Make.Brown, bold: false).AlignLeft().Plain();
        var element = new EventNewsElement(item.id, item.url)
        {
            readRequest = readRequest,
            newBadge = Make.Ornament(card, "icons/new", 64, new Vector2(width / 2 - 124, 6)).Node,
        };
        element.newBadge.SetActive(item.is_new);
        if (item.url != "")
        {
            Make.Ornament(card, "icons/talk_next", 56, new Vector2(width / 2 - 56, 6)).Node.Angle = 90;
            card.Press(() => element.Run(element.OnClickedOpenLink)).AnimatedScale = 1;
        }
        return card.Add(element);
    }

    private async Task OnClickedOpenLink()
    {
        newBadge.SetActive(false);
        AnalyticsManager.Instance?.LogEvent("on_clicked_event_open_url", "event_news_id", $"{eventNewsId}");
        if (readRequest is { } read)
        {
            // Cleared before the wait, so a second tap during or after the request doesn't send it
            // again but goes on to the page.
            readRequest = null;
            await read();
        }
        OutsideLink.Open(url);
    }
}
