/*
 * Drives sign-up, sign-in, restore and the handling of children through SignUpResponse, UserModel
 * and UsersResponse, and checks what stays in the preferences afterwards. A test first brings up
 * an account against the game's own server, takes a copy of Stored, makes the call in question and
 * compares Stored with the copy. Where a wrong reply is needed, Urls.SERVER_URL is pointed at a
 * NoteTaker with a canned Reply, so this must come after the calls that need the proper server.
 * Preferences, Urls, BaseResponse and WWWManager.Instance are static state that calls within a
 * test share, so the order of steps matters.
 */
using System.Text.RegularExpressions;
using Brelvox.Constants;
using Brelvox.Engine.Objects;
using Brelvox.Engine.Storage;
using Brelvox.HTTP;
using Brelvox.Managers;
using Brelvox.Models;
using Brelvox.UI;
using Brelvox.Utils;

namespace Brelvox.Tests.Net;

/// <summary>The account and its children, with the real client and the real server.</summary>
public sealed class AccountTests : IAsyncDisposable
{
    private readonly OnlineGame game = new();
    private readonly SignUpResponse account = new();

    /// <summary>
    /// Reads the preferences anew at each access and returns a value tuple, so a copy kept in a
    /// local does not change with later calls. Comparing two tuples checks id, number and token at
    /// once.
    /// </summary>
    private static (string Id, string Number, string Token) Stored =>
        (
            Preferences.Text(PlayerPrefsKey.ACCOUNT_ID),
            Preferences.Text(PlayerPrefsKey.DEVICE_ID),
            Preferences.Text(PlayerPrefsKey.TOKEN)
        );

    [Fact]
    public async Task The_first_sign_in_makes_the_account_and_later_ones_only_renew_the_token()
    {
        Assert.True(await game.Do(() => account.SignIn()));
        var first = Stored;
        Assert.True(await game.Do(() => account.SignIn()));
        Assert.Equal((first.Id, first.Number, 1), (Stored.Id, Stored.Number, Preferences.Int(PlayerPrefsKey.HAS_ACCOUNT)));
        // The id and number stay while the token changes; the list of users then shows that the
        // server takes the renewed token.
        Assert.NotEqual(first.Token, Stored.Token);
        Assert.True(await game.Do(new UsersResponse().GetUsers));
    }

    /// <summary>
    /// One token has a character outside ASCII, the other a line break. The sign-in has to succeed
    /// with either in storage and leave a token that works for the next call.
    /// </summary>
    [Theory]
    [InlineData("鍵")]
    [InlineData("one\ntwo")]
    public async Task A_stored_token_that_no_request_can_carry_is_renewed_by_the_sign_in(string token)
    {
        await game.Do(account.SignUp);
        Preferences.Set(PlayerPrefsKey.TOKEN, token);
        Assert.True(await game.Do(() => account.SignIn()));
        Assert.True(await game.Do(new UsersResponse().GetUsers));
    }

    [Fact]
    public async Task A_sign_up_that_fails_is_not_followed_by_a_sign_in()
    {
        WWWManager.Instance.EnableApiTestMode();
        game.House.Server.Faults.Set("/sign_up", "500");
        Assert.False(await game.Do(() => account.SignIn()));
        // With nothing stored, SignIn begins with a sign-up. That SIGN_UP is still the last
        // request logged shows that no sign-in went out after the failure.
        Assert.Equal((Urls.SIGN_UP, ("", "", "")), (WWWManager.Instance.GetLastRequestLog()!.Url, Stored));
    }

    [Fact]
    public async Task A_reply_without_a_token_stores_nothing_and_leads_back_to_the_start()
    {
        await game.Do(account.SignUp);
        var before = Stored;
        // Id and number are present and differ from the stored ones, so a partial store would show
        // up as "9" in the comparison below.
        await using var server = new NoteTaker { Reply = """{"id": "9", "num": "9"}""" };
        Urls.SERVER_URL = server.Address;
        Scenes.Register(SceneName.SCENE_STARTPRE, _ => { });
        var popup = ReportPopup.Create(game.World.Scene);

        Assert.False(await game.Do(() => account.SignIn(popup)));
        Assert.Equal((before, false), (Stored, WWWManager.Instance.cancelled));
        Assert.DoesNotContain("reg_code", server.Last);
        // The way back to the start hangs on closing the popup. The scene was registered with an
        // empty builder so that it can be entered, and the change is waited for.
        popup.OnClickedCloseButton();
        await game.Until(() => Scenes.Current == SceneName.SCENE_STARTPRE);
    }

    [Fact]
    public async Task A_reply_without_the_device_number_leaves_the_stored_one()
    {
        await game.Do(account.SignUp);
        var before = Stored;
        Assert.True(await game.Do(() => account.RemoveSocialMedia(5)));
        // A missing num is read as an empty string in the reply; that empty string must not
        // overwrite the stored number.
        Assert.Equal(("", before), (account.NewResponse!.num, Stored));
    }

    /// <summary>
    /// A null id makes the reply repeat the account's own id. The rows are: an id that is no
    /// number, another account's id, a number that is no number, and a well-formed number with the
    /// right id. Just the last one is stored; the token "t" is stored in all four.
    /// </summary>
    [Theory]
    [InlineData("xyz", "1234567890", false)]
    [InlineData("12345678", "1234567890", false)]
    [InlineData(null, "xyz", false)]
    [InlineData(null, "1234567890", true)]
    public async Task A_sign_in_that_is_answered_wrong_does_not_cost_the_family_its_key(string? id, string number, bool isTaken)
    {
        await game.Do(account.SignUp);
        var before = Stored;
        await using (
            var liar = new NoteTaker { Reply = $$"""{"id": "{{id ?? before.Id}}", "num": "{{number}}", "token": "t"}""" }
        )
        {
            Urls.SERVER_URL = liar.Address;
            Assert.True(await game.Do(() => account.SignIn()));
            Assert.Equal((before.Id, isTaken ? number : before.Number, "t"), Stored);
        }

        // The routes begin with a slash of their own, so a trailing one is cut from the address.
        Urls.SERVER_URL = game.House.Server.Address.ToString().TrimEnd('/');
        // In the last row the client now holds 1234567890, which this server did not give out. The
        // sign-in must still succeed and end with the earlier number.
        Assert.True(await game.Do(() => account.SignIn()));
        Assert.Equal((before.Id, before.Number), (Stored.Id, Stored.Number));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_restore_takes_over_the_other_account_also_when_the_old_one_is_out_of_reach(bool isOldOneLost)
    {
        await game.Do(account.SignUp);
        var other = Stored;
        await game.SignIn();
        // The key of an unfinished game ends in the child's id, so it is built while the old
        // account's child is still the current one.
        var resume = PlayerPrefsKey.UNFINISHED_GAME + BaseResponse.UserId;
        Preferences.Set(resume, "a play");
        LocalNotificationReminders.SetDayOneReminder();
        if (isOldOneLost)
            Preferences.Set(PlayerPrefsKey.TOKEN, "forgotten");

        Assert.True(await game.Do(() => account.Restore(other.Id, other.Number)));
        Assert.Equal((other.Id, other.Number, account.NewResponse!.token), Stored);
        // The unfinished game is gone after a normal restore but kept when the old account's token
        // no longer works. The reminders are cleared in both cases.
        Assert.Equal((false, isOldOneLost, 0), (WWWManager.Instance.cancelled, Preferences.Has(resume), ReminderBook.All.Count));
    }

    [Fact]
    public async Task A_restore_that_is_refused_or_answered_by_halves_changes_nothing()
    {
        await game.Do(account.SignUp);
        var before = Stored;
        Assert.False(await game.Do(() => account.Restore(before.Id, "wrong")));
        Assert.Equal((before, true), (Stored, WWWManager.Instance.cancelled));

        // This reply has a token but neither id nor number, and the client must not mix it with
        // the old keys.
        await using var server = new NoteTaker { Reply = """{"token": "new"}""" };
        Urls.SERVER_URL = server.Address;
        Assert.False(await game.Do(() => account.Restore("1", "2")));
        Assert.Equal((before, true), (Stored, WWWManager.Instance.cancelled));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_account_moves_to_a_new_device_by_the_mailed_code_or_link(bool byLink)
    {
        // The plus sign would turn into a space in a query if it were not escaped, and the restore
        // would then look for another address.
        const string Mail = "mum+puzzles@home.jp";
        // Has to exist before the first call, because the check at the end covers the log lines of
        // the whole move.
        using var log = new HeardLog();
        await game.Do(account.SignUp);
        var id = Stored.Id;
        await game.Do(() => account.RegisterEMainAddress(Mail));
        await game.Do(() => account.ChangeEMailNoticeEnabled(2, true));
        // Empties the stored account as on a new device; the id was kept above to recognise the
        // account when it comes back.
        PlayerPrefsKey.DeletePlayerPrefsOnRestore();

        await game.Do(() => account.RequestEMailRestore(Mail));
        var letter = game.House.Letters.Single(text => text.Contains("applink"));
        // BootFromLink leaves the link's token in RestoreFromEMail.TokenFromEmail, which the
        // restore below reads, so it must run first. The other way takes the six digits from the
        // same letter.
        if (byLink)
            Assert.True(AppLinksAction.BootFromLink(Regex.Match(letter, @"brelvox://\S+").Value));
        Assert.True(
            await game.Do(() =>
                byLink
                    ? account.RestoreWithSocialMedia(RestoreFromEMail.TokenFromEmail, 5)
                    : account.RestoreWithEmailCode(Mail, Regex.Match(letter, @"\b\d{6}\b").Value)
            )
        );
        Assert.True(await game.Do(() => account.SignIn()));
        var reply = account.NewResponse!;
        Assert.Equal((id, Mail, true, true), (Stored.Id, reply.email, reply.social.email, reply.email_notice2));

        // Joins the client's and the server's lines, since neither may show the number, the token,
        // the mail domain or the link's token.
        var said = string.Join('\n', [.. log.Lines, .. game.House.Log]);
        Assert.All(
            [Stored.Number, Stored.Token, "home.jp", Regex.Match(letter, "token=(\\w+)").Groups[1].Value],
            secret => Assert.DoesNotContain(secret, said)
        );
    }

    [Fact]
    public async Task A_child_is_made_changed_and_removed()
    {
        await game.Do(account.SignUp);
        // Brings the list of refused words, which the name check of the edit below needs.
        await game.Do(new InitResponse().GetContents);
        var model = new Node("users").Add<UserModel>();
        await game.Do(() => model.CreateUser(2, "みか"));
        var id = BaseResponse.UserId;
        Assert.Equal((2, "みか", ""), (BaseResponse.UserOrder, BaseResponse.Nickname, BaseResponse.BirthYear));
        Assert.Equal("1", AnalyticsManager.Instance!.AttributionUserProperties["created_user_count"]);

        Assert.False((await game.Do(() => model.EditUserWithValidate(id, "Stuupid", "", "", 1, 2, false, true))).valid);
        Assert.False((await game.Do(() => model.EditUserWithValidate(id, "Mika", "2016", "", 1, 2, false, true))).valid);
        // The refused word and the year without a month are both stopped before sending, so the
        // creation is still the last request.
        Assert.Equal(Urls.USER_CREATE, WWWManager.Instance.GetLastRequestLog()!.Url);
        await game.Do(() => model.EditUserWithValidate(id, "Mika", "2016", "4", 1, 3, true, true));
        Assert.Equal(
            ("Mika", "2016", "4", 3, true),
            (BaseResponse.Nickname, BaseResponse.BirthYear, BaseResponse.BirthMonth, BaseResponse.PartnerId, BaseResponse.IsLefty)
        );
        await game.Do(() => model.EditUserWithValidate(id, "Mika", "", "", 1, 3, true, true));
        Assert.Equal("", BaseResponse.BirthYear);

        var users = new UsersResponse();
        await game.Do(() => users.EditWeekLimit(id, true));
        Assert.Equal((21, true), (users.NewResponse!.GetUserById(id)!.week_life, users.NewResponse.GetUserById(id)!.HasLife));
        await game.Do(() => users.Delete(id));
        // A deleted child leaves its slot in the list, with user_id 0.
        Assert.All((await game.Do(model.GetUsersAsync))!, slot => Assert.Equal(0, slot.user_id));
    }

    [Fact]
    public async Task A_list_without_the_new_child_counts_as_a_failure()
    {
        await game.SignIn();
        var before = BaseResponse.UserId;
        // The creation is answered, but slot 2 is still empty in the list, so the new child can't
        // be found and the current one must stay selected.
        await using var server = new NoteTaker { Reply = """{"users": [{"user_id": 0, "order": 2}]}""" };
        Urls.SERVER_URL = server.Address;
        Assert.Null(await game.Do(() => new Node("users").Add<UserModel>().CreateUser(2, "Ken")));
        Assert.Equal((before, true), (BaseResponse.UserId, WWWManager.Instance.cancelled));
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();
}
