/*
 * Feeds the parents' hub with made-up news and events and checks what is shown and which pages
 * open. Each test registers its answers with Answer before Open, because the scene asks for them
 * as it starts. Taps then lead to the lists, and the results are read from the texts on screen,
 * the pages in opened and the notes the server took.
 */
using Brelvox.Constants;
using Brelvox.Tests.Screens;

namespace Brelvox.Tests.Parents;

/// <summary>News and events that the game's own server never has.</summary>
public sealed class NewsWindowTests : ScreenTest
{
    private const string Events = "保護者モード/トップ/イベント";

    /// <summary>
    /// Collects the pages the game opens, in order, so a test can compare the whole list and notice
    /// a page that should have stayed closed.
    /// </summary>
    private readonly OpenedPages opened = [];

    public NewsWindowTests()
        : base(SceneName.SCENE_PARENT)
    {
        // The scene needs an account before it shows anything. The same one answers both signing
        // up and signing in, whichever the game asks for.
        var account = new
        {
            id = "1",
            num = "2",
            token = "t",
            questionnaire_answered = true,
        };
        Answer("/sign_up", account);
        Answer("/sign_in", account);
    }

    /// <summary>
    /// Up to 34 letters are shown whole, and a 35th makes the line end in dots after the 34th. A
    /// line break becomes a space, so the news stays on one line.
    /// </summary>
    [Theory]
    [InlineData(34, "", 34, "")]
    [InlineData(34, "x", 34, "...")]
    [InlineData(1, "\nx", 1, " x")]
    public async Task The_news_line_is_one_short_line(int letters, string end, int shownLetters, string shownEnd)
    {
        Answer("/account_infos_first", new { news = new[] { new { title = new string('あ', letters) + end } } });
        await Open(SceneName.SCENE_PARENT);
        Assert.Contains(new string('あ', shownLetters) + shownEnd, Texts);
    }

    [Fact]
    public async Task A_body_has_paragraphs_and_names_and_only_a_link_to_the_web_opens()
    {
        var news = new
        {
            news = new[]
            {
                new
                {
                    title = "A",
                    display_date = "2026-04-01",
                    body = "p$$$n¥¥¥0123456789",
                    url = "https://example.org/a",
                },
                new
                {
                    title = "B",
                    display_date = "some day",
                    body = "",
                    url = "file:///bin/sh",
                },
            },
        };
        // The hub's line and the full list ask different addresses, so both need the same news.
        Answer("/account_infos_first", news);
        Answer("/account_infos", news);
        await Open(SceneName.SCENE_PARENT);
        await Tap("news line");
        // The marks $$$ and ¥¥¥ split the body into separate texts and are not shown themselves.
        // The last, of ten characters, is cut to seven and dots. A date loses its leading zeros,
        // and one that cannot be read, "some day", is shown as it came.
        Assert.Subset(Texts.ToHashSet(), new HashSet<string> { "2026.4.1", "p", "n", "0123456...", "some day" });
        await Tap("https://example.org/a");
        await Tap("file:///bin/sh");
        // Both links were tapped, but the one with the file scheme must open nothing.
        Assert.Equal(["https://example.org/a"], opened);
    }

    /// <summary>
    /// Three events fit without a button, so 3 is the last count without one and 4 the first with
    /// it. With 0 a text says that there are none.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(3, false)]
    [InlineData(4, true)]
    public async Task Events_beyond_the_third_come_on_request(int count, bool hasMore)
    {
        const string More = "保護者モード/イベント/もっと見る";
        Answer("/event_news", new { event_news = Enumerable.Range(1, count).Select(id => new { id, title = $"event {id}" }) });
        await Open(SceneName.SCENE_PARENT);
        // No news was answered in this test, so the hub has no line for it.
        Assert.False(Shows("news line"));
        await Tap(Events);
        Assert.Equal((hasMore, false, count == 0), (Shows(More), Shows("event 4"), Shows("保護者モード/イベント/なし")));
        if (hasMore)
            await Tap(More);
        // After the tap the button is gone and the fourth event is there. With three or fewer,
        // neither was ever shown.
        Assert.Equal((false, hasMore), (Shows(More), Shows("event 4")));
        await PressBackKey();
        Assert.True(Hand.CanTouch(Events));
    }

    [Fact]
    public async Task A_new_event_is_marked_as_read_once_before_its_page_opens()
    {
        var events = Enumerable
            .Range(1, 2)
            .Select(id => new
            {
                id,
                title = $"event {id}",
                url = $"https://example.org/{id}",
                is_new = id == 1,
            });
        Answer("/event_news", new { event_news = events });
        await Open(SceneName.SCENE_PARENT);
        // The new event is opened twice with another between. That makes three pages but a single
        // read note, so the mark has to be dropped in the game after the first tap. Event 2 was
        // not new and sends none.
        foreach (var thing in (string[])[Events, "event 1", "event 2", "event 1"])
            await Tap(thing);
        Assert.Equal(3, opened.Count);
        Assert.Equal("POST /event_news/1/read is_new=false", Assert.Single(Server.Notes, note => note.Contains("/read")));
        await PressBackKey();
        Assert.True(Hand.CanTouch(Events));
    }
}
