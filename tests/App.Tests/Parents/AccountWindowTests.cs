/*
 * Plays a parent's way through registering a mail address, changing it, and moving an account to
 * another device by QR code or mailed link. Tests go through the windows by text key or node name
 * with Enter, Tap and Hand, and then compare the screen with the saved account id and with the
 * letters the server sent. The transfer tests depend on order: a link is made while its account is
 * the present one, PlayerData.Open then switches to other saved data, and Follow starts the game
 * from the link.
 */
using Brelvox.Constants;
using Brelvox.Engine.Art;
using Brelvox.Engine.Canvas;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.Models;
using Brelvox.Tests.Start;
using Brelvox.Tools;
using Brelvox.UI;
using Brelvox.Utils;
using ZXing;

namespace Brelvox.Tests.Parents;

public sealed class AccountWindowTests : ParentsTest
{
    private const string Form = "保護者モード/register_account/popup/",
        Account = Hub + "アカウント",
        Address = "mika@example.org",
        Transfer = "データの引き継ぎ/フォーム/引き継ぐ",
        Done = "データの引き継ぎ/引き継ぎ成功",
        Expired = "データの引き継ぎ/email/restore/token_expired";

    /// <summary>
    /// Read anew from the present player data at each call, so it changes with PlayerData.Open. It
    /// is empty when there is no account.
    /// </summary>
    private static string AccountId => Preferences.Text(PlayerPrefsKey.ACCOUNT_ID);

    /// <summary>
    /// Sending needs an address, a year and consent together. The year's value is not judged here,
    /// as 2026 can be sent. An empty address draws the complaint in the row with consent and not in
    /// the one without, while "a@@" draws it even without consent.
    /// </summary>
    [Theory]
    [InlineData("a@b", "1990", true, true, false)]
    [InlineData("a@b", "2026", true, true, false)]
    [InlineData("a@b", "", true, false, false)]
    [InlineData("a@b", "1990", false, false, false)]
    [InlineData("a@@", "1990", false, false, true)]
    [InlineData("", "1951", true, false, true)]
    [InlineData("", "1990", false, false, false)]
    public async Task The_form_can_be_sent_with_an_address_a_year_and_consent(
        string address,
        string year,
        bool accepts,
        bool canSend,
        bool complains
    )
    {
        await Enter(Account);
        Fill(address, year, accepts);
        Assert.Equal((canSend, complains), (Hand.CanTouch(Form + "register"), Hand.Sees("データの引き継ぎ/メールアドレス不正")));
    }

    [Fact]
    public async Task The_policy_can_be_read_before_one_agrees_and_nothing_typed_is_lost()
    {
        await Enter(Account);
        Fill(Address, "1990");
        await Tap(Form + "read");
        Assert.True(Hand.Sees("個人情報保護方針"));
        Hand.Back();
        Assert.Equal((Address, true), (TextOf("field"), Hand.CanTouch(Form + "register")));
    }

    /// <summary>
    /// The two years lie on either side of the age limit. The form accepts both, and the difference
    /// shows after sending: the letter goes out for 2012, and 2013 leads to the age page.
    /// </summary>
    [Theory]
    [InlineData("2012", "email_sending_completed/attention_head", true)]
    [InlineData("2013", "age/head", false)]
    public async Task Only_a_parent_of_age_gets_an_address_registered_and_the_account_opened(
        string year,
        string page,
        bool isRegistered
    )
    {
        // The form is put off once and then reached again, which is why the event expected below
        // is the one ending in "again".
        await Enter(Account, Form + "later", Form + "caution/go_on");
        Fill(Address, year);
        await Tap(Form + "register");
        Assert.True(Hand.Sees(Form + page));
        Assert.Contains("on_clicked_email_register_button_again", Events);
        Assert.Equal(isRegistered, Letters.Any(letter => letter.Contains(Address)));
        // The same hub button opens the account window once an address is registered; otherwise
        // that window does not appear.
        await Tap(Close, Account);
        Assert.Equal(isRegistered, Hand.Sees(nameof(AccountWindow)));
    }

    [Fact]
    public async Task The_address_can_be_changed_but_not_to_another_familys()
    {
        var others = await Game.House.SignUp();
        // The address has to belong to the other family before this one asks for it, or the change
        // would go through.
        await others.Post("/accounts/email_regist2", ("email", "taken@example.org"));
        await OpenAccount();
        await Tap("保護者モード/アカウント/変更");
        Fill("taken@example.org", "1980");
        await Tap("保護者モード/change_email_address/popup/change");
        Assert.True(Hand.Sees(Form + "taken"));
        Hand.Back();
        // Going back from the refusal keeps the typed address, so it can be corrected in place.
        Assert.Equal("taken@example.org", TextOf("field"));
        Hand.Write("field", "new@example.org");
        await Game.Reach("保護者モード/change_email_address/popup/email_sending_completed/attention_head");
        Hand.Back();
        Assert.True(Hand.Sees("new@example.org") && Hand.CanTouch("newsletter 1"));
        Hand.Back();
        Assert.True(Hand.CanTouch(Account));
    }

    [Fact]
    public async Task Each_newsletter_has_its_own_switch()
    {
        await OpenAccount();
        // The first switch is tapped twice and ends off again, the other two once and end on.
        // Leaving and reopening the window shows that the states were kept and not merely drawn.
        await Tap("newsletter 1", "newsletter 3", "newsletter 2", "newsletter 1", "back button", Account);
        Assert.Equal([false, true, true], Enumerable.Range(1, 3).Select(number => IsOn($"newsletter {number}")));
    }

    [Fact]
    public async Task The_drawn_code_is_read_by_a_scanner_and_moves_the_account_to_another_device()
    {
        await OpenAccount();
        // Account id and link are taken before the data folder changes, because afterwards
        // AccountId belongs to the other device.
        var (account, link) = (AccountId, Scan((PixelPicture)OnScreen.Find("QR code")!.Get<Image>()!.Picture!));
        PlayerData.Open(Path.Combine(Game.House.DataFolder, "other device"));
        Follow(link);
        await Tap(Transfer);
        Assert.True(Hand.Sees(Done));
        await Tap(Close);
        AssertScene(SceneName.SCENE_STARTPRE);
        // The pass from the code must be used up, so that a later start does not begin the
        // transfer again.
        Assert.Equal((account, ""), (AccountId, RestoreFromQRcode.PassFromQR));
        Assert.Equal(["Mika", "Ken"], (await Game.Children()).Select(child => child.nickname));
    }

    [Theory]
    [InlineData("503")]
    [InlineData("garbage")]
    [InlineData("empty")]
    public async Task A_transfer_without_an_answer_keeps_the_present_account(string fault)
    {
        // Both links belong to the first account and are made before the switch, since
        // RestoreQRCode.Link speaks for the present one.
        string[] links = [await MailedLink(), RestoreQRCode.Link];
        PlayerData.Open(null);
        await SignUp();
        var own = AccountId;
        Game.House.Server.Faults.Set("/sign_in", fault);
        foreach (var link in links)
        {
            Follow(link);
            await Tap(Transfer);
            // The faults do not all end in the same dialog: some leave a button to close, others
            // one to give up. The test takes whichever can be touched.
            await Game.Until(() => Hand.CanTouch(Close) || Hand.CanTouch(GiveUp));
            Assert.False(Hand.Sees(Done));
            await Tap(Hand.CanTouch(GiveUp) ? GiveUp : Close);
            Hand.Back();
            AssertScene(SceneName.SCENE_STARTPRE);
            Assert.Equal(own, AccountId);
        }
    }

    [Fact]
    public async Task A_code_that_the_server_refuses_changes_nothing_and_can_be_left()
    {
        await SignUp();
        var own = AccountId;
        // The code is properly encrypted and names an existing account, so the refusal comes from
        // the server and not from reading the link.
        Follow("brelvox://applink/restore/?code=" + RestoreQRCode.EncryptRestoreCode(own, "123"));
        await Tap(Transfer, Close);
        Hand.Back();
        AssertScene(SceneName.SCENE_STARTPRE);
        Assert.Equal(2, (await Game.Children()).Length);
    }

    /// <summary>
    /// With an account present the link asks first, and either answer is tried. With none there is
    /// nothing to lose, so the move happens without a question.
    /// </summary>
    [Theory]
    [InlineData(true, Transfer, true)]
    [InlineData(true, "データの引き継ぎ/email/restore/keep", false)]
    [InlineData(false, null, true)]
    public async Task A_mailed_link_asks_before_it_replaces_an_account(bool hasAccount, string? answer, bool isMoved)
    {
        var link = await MailedLink();
        var mailed = AccountId;
        PlayerData.Open(null);
        if (hasAccount)
            await SignUp();
        Follow(link);
        if (answer is not null)
        {
            // Nothing may be replaced before the question is answered.
            Assert.NotEqual(mailed, AccountId);
            await Tap(answer);
        }
        if (isMoved)
            await Tap(Close);
        AssertScene(SceneName.SCENE_STARTPRE);
        // The token is cleared after a refusal as well as after a move, so the question does not
        // return at the next start.
        Assert.Equal((isMoved, ""), (mailed == AccountId, RestoreFromEMail.TokenFromEmail));
    }

    /// <summary>
    /// The first row leaves the link intact and is 30 minutes late. The next two spoil or remove
    /// its time, which counts as expired. At 29 minutes the time is still good, so the damaged
    /// token gets its own message.
    /// </summary>
    [Theory]
    [InlineData("&t=", "&t=", 30, Expired)]
    [InlineData("&t=", "&t=soon", 0, Expired)]
    [InlineData("&t=", "&u=", 0, Expired)]
    [InlineData("token=", "token=x", 29, "SNS連携/このアカウントに連携されたデータが見つかりません。")]
    public async Task A_mailed_link_that_is_old_or_damaged_says_so(string part, string damaged, int minutesLater, string message)
    {
        var link = await MailedLink();
        PlayerData.Open(null);
        // The clock moves after the letter was sent, so the link ages while its contents stay the
        // same.
        Game.House.Clock.Now += TimeSpan.FromMinutes(minutesLater);
        Follow(link.Replace(part, damaged));
        Assert.True(Hand.Sees(message));
        await Tap(Close);
        AssertScene(SceneName.SCENE_STARTPRE);
        Assert.Equal("", AccountId);
    }

    private static void Fill(string address, string year, bool accepts = true)
    {
        Hand.Write("field", address);
        if (accepts)
            Hand.Tap(Form + "accept");
        if (year == "")
            return;
        // The year is typed as keyboard input into the field just tapped, and passing a moment
        // lets the game take it in. An empty year leaves the field untouched.
        Hand.Tap("birth year");
        World.Current.Input.Typed(year);
        Hand.Pass();
    }

    private static void Follow(string link)
    {
        Assert.True(AppLinksAction.BootFromLink(link));
        // Gives the start enough time to act on the link before a test looks at the screen.
        Hand.Pass(2.5);
    }

    private static string Scan(PixelPicture picture)
    {
        using var drawn = SkiaSharp.SKBitmap.Decode(picture.ToPng());
        // One byte per pixel is what Gray8 expects. The red channel alone is enough for a picture
        // in black and white. If no code is found, Decode returns null and the test fails on Text.
        var source = new RGBLuminanceSource(
            [.. drawn.Pixels.Select(pixel => pixel.Red)],
            drawn.Width,
            drawn.Height,
            RGBLuminanceSource.BitmapFormat.Gray8
        );
        return new BarcodeReaderGeneric().Decode(source).Text;
    }

    private async Task Register()
    {
        await SignUp();
        await Game.Do(() => new SignUpResponse().RegisterEMainAddress(Address));
    }

    private async Task OpenAccount()
    {
        await Register();
        await Enter(Account);
    }

    /// <summary>
    /// Leaves the registered account as the present one, so a test that needs another device must
    /// switch data afterwards. Single demands exactly one link among all letters, so this works
    /// once per test.
    /// </summary>
    private async Task<string> MailedLink()
    {
        await Register();
        await Game.Do(() => new SignUpResponse().RequestEMailRestore(Address));
        return Letters
            .SelectMany(letter => letter.Split('\n'))
            .Single(line => line.StartsWith("brelvox://", StringComparison.Ordinal));
    }
}
