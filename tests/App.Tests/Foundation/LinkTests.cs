/*
 * Hands links to a running or starting game and checks the scene it ends in, what was read from
 * the link and whether the link is kept. Scenes and time come from AppTest. The last tests cover
 * the way out: OpenedPages collects the addresses that OutsideLink opens, and without it the
 * address appears as a notice.
 */
using Brelvox.Engine.Objects;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Foundation;

public sealed class LinkTests : AppTest
{
    /// <summary>
    /// The token holds an escaped plus, so it must come out as "a+b".
    /// </summary>
    private const string MailLink = "brelvox://applink/emailrestore/?token=a%2Bb&t=99&code=x";

    /// <summary>
    /// A link that arrives in _Game or _StartPre waits there, elsewhere a good one is followed at
    /// once. Links that are broken or lead to no known place leave the scene alone and are not
    /// kept.
    /// </summary>
    [Theory]
    [InlineData("_Zuvaruvide", MailLink, "_RestoreFromEMail", false)]
    [InlineData("_Game", MailLink, "_Game", true)]
    [InlineData("_StartPre", MailLink, "_StartPre", true)]
    [InlineData("_Start", "https://example.org/APPLINK/emailrestore", "_Start", false)]
    [InlineData("_Start", "brelvox://applink/shop", "_Start", false)]
    [InlineData("_Start", "applink restore", "_Start", false)]
    [InlineData("_Start", "brelvox://applink/restore/?code=broken", "_Start", false)]
    [InlineData("_Start", "brelvox://applink/restore/", "_Start", false)]
    public void A_link_is_followed_kept_for_the_next_boot_or_dropped(string scene, string link, string then, bool waits)
    {
        Open(scene);
        AppLinksAction.OnResumedFromLink(link);
        Pass(1.2);
        Assert.Equal((then, waits), (Scenes.Current, AppLinksAction.EnabledLink()));
        Assert.Equal(waits, AppLinksAction.BootFromLink());
        if (link == MailLink)
            Assert.Equal(("a+b", "99"), (RestoreFromEMail.TokenFromEmail, RestoreFromEMail.LimitUnixTime));
    }

    /// <summary>
    /// The second number begins with zeros, which would be lost if it were ever treated as a
    /// number.
    /// </summary>
    [Theory]
    [InlineData("7", "45")]
    [InlineData("10293847", "0056473829")]
    public void A_transfer_code_carries_id_and_number(string id, string number)
    {
        var code = RestoreQRCode.EncryptRestoreCode(id, number);
        // The code is five characters longer than its contents: "7" and "45" give 8.
        Assert.Equal(id.Length + number.Length + 5, code.Length);
        Assert.True(AppLinksAction.BootFromLink("brelvox://applink/restore/?code=" + code));
        Pass(1.2);
        Assert.Equal(
            ("_RestoreFromQRcode", id, number),
            (Scenes.Current, RestoreFromQRcode.IDFromQR, RestoreFromQRcode.PassFromQR)
        );
    }

    [Theory]
    [InlineData("https://example.org/a?b=1", true)]
    [InlineData("http://example.org/", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("/usr/bin/xterm", false)]
    [InlineData("market://details?id=x", false)]
    [InlineData("", false)]
    public void Only_pages_of_the_web_are_opened(string address, bool isOpened)
    {
        var opened = new OpenedPages();
        Assert.Equal(isOpened, OutsideLink.Open(address));
        Assert.Equal(isOpened ? [address] : [], opened);
        // A refused address is dropped silently, without the notice that a missing browser brings
        // up.
        Assert.Empty(Texts);
    }

    [Fact]
    public void Without_a_browser_the_address_stays_on_screen_until_it_is_tapped()
    {
        OutsideLink.Open("https://example.org/");
        Pass(30);
        Assert.Contains("https://example.org/", Texts);
        // Tap lets 0.6 s pass, which gives the notice time to go.
        Tap(World.Root.Find("notice")!);
        Assert.Empty(Texts);
    }
}
