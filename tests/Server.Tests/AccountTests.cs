/*
 * Checks the account side of the server over HTTP: signing up, signing in by id and number or by a
 * mailed code or link, parents' settings, and the slots that hold children. Each test starts its
 * own TestHouse and may look behind the replies at its data files, log and sent letters. The mail
 * tests request a letter, cut the passcode or link token out of it with the two regular
 * expressions, and post that to /sign_in with type 5. Expiry and the limit on tries are reached by
 * moving house.Clock, so the order of clock steps and requests matters.
 */
using System.Text.RegularExpressions;

namespace Brelvox.Tests;

public sealed partial class AccountTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ParentsMeetTheSurveyOnlyWhereSomebodyWantsTheAnswers(bool isAsked)
    {
        await using var house = new TestHouse { AsksSurvey = isAsked };
        var account = await new TestClient(house.Server.Address).Post(
            "/sign_up",
            ("id", ""),
            ("num", ""),
            ("apps_flyer_id", "x")
        );
        // The flag is the reverse of the setting: where the survey is not asked, a brand-new
        // account is already reported as having answered it.
        Assert.Equal(!isAsked, account.Flag("questionnaire_answered"));
    }

    [Fact]
    public async Task TheCredentialsOfSignUpSignInAndNothingElseDoes()
    {
        await using var house = new TestHouse();
        var client = new TestClient(house.Server.Address);
        var account = await client.Post("/sign_up", ("id", ""), ("num", ""), ("apps_flyer_id", "x"));
        string id = account.Text("id"),
            number = account.Text("num");
        Assert.Matches("^[0-9]{8}$", id);
        Assert.Matches("^[0-9]+$", number);

        var again = await client.Post("/sign_in", ("id", id), ("num", number), ("apps_flyer_id", "x"));
        Assert.Equal((id, number), (again.Text("id"), again.Text("num")));
        // Signing in again issues a second token and leaves the first one valid. The loop below
        // has no assert, so it depends on Get failing when a token is refused.
        Assert.NotEqual(account.Text("token"), again.Text("token"));
        foreach (string token in new[] { account.Text("token"), again.Text("token") })
            await client.Get($"/users/{token}/select");
        // A wrong number, an empty id, an id written as an SQL condition and two empty fields get
        // the same code, so the reply doesn't tell which half was wrong.
        foreach (var (badId, badNumber) in new[] { (id, "1"), ("", number), ("x' or '1'='1", number), ("", "") })
            Assert.Equal("2002", (await client.Refused(HttpMethod.Post, "/sign_in", ("id", badId), ("num", badNumber))).Code);

        // Neither the number nor a token can be read from the files.
        string files = string.Concat(Directory.GetFiles(house.DataFolder).Select(file => ReadShared(file)));
        // Finding the id proves that the account has reached the files and is readable there;
        // without this, the missing secrets below would prove nothing.
        Assert.Contains(id, files);
        Assert.All([number, account.Text("token")], secret => Assert.DoesNotContain(secret, files));
        Assert.DoesNotContain(house.Log, line => line.Contains(number));
    }

    [Fact]
    public async Task AnAccountMovesToAnotherDeviceByMail()
    {
        await using var house = new TestHouse();
        var old = await house.SignUp();
        await old.CreateChild(2, "Mika");
        await old.Post("/accounts/email_regist2", ("email", "home+games@example.org"));

        var device = new TestClient(house.Server.Address);
        // The plus sign must be sent as %2B, because a bare plus in a query is commonly read as a
        // space. The unknown address in the next request gets an ordinary reply too, but
        // LetterWithCode then finds only one letter with a code.
        await device.Get("/accounts/email_connect2?email=home%2Bgames%40example.org");
        await device.Get("/accounts/email_connect2?email=nobody%40example.org");
        string letter = LetterWithCode(house);
        string passcode = Passcode().Match(letter).Groups[1].Value,
            link = Link().Match(letter).Groups[1].Value;

        (string, string)[] code = [("type", "5"), ("mail", "home+games@example.org"), ("passcode", passcode)];
        // One wrong guess must not use up the code, since the right one has to work straight
        // afterwards.
        Assert.Equal("2002", (await device.Refused(HttpMethod.Post, "/sign_in", code[0], code[1], ("passcode", "wrong"))).Code);
        var account = await device.Post("/sign_in", code);
        Assert.True(account["social"]!.Flag("email"));
        // The child was created in slot 2, which is index 1 in the list.
        Assert.Equal("Mika", (await device.Get($"/users/{account.Text("token")}/select")).List("users")[1].Text("nickname"));
        await device.Post("/sign_in", ("id", account.Text("id")), ("num", account.Text("num")));
        // Passcode and link of one letter share a single use: after the sign-in by passcode the
        // link is refused.
        Assert.Equal("2002", (await device.Refused(HttpMethod.Post, "/sign_in", ("type", "5"), ("token", link))).Code);

        // Guessing ends after five tries, and a code ends after half an hour.
        foreach (bool late in new[] { false, true })
        {
            // The hour gives each round fresh tries. Without it the late round would be refused
            // for the five wrong guesses of the round before, and would say nothing about the age
            // of the code.
            house.Clock.Now = house.Clock.Now.AddHours(1);
            await device.Get("/accounts/email_connect2?email=home%2Bgames%40example.org");
            // Several letters with codes exist by now, so LetterWithCode would fail here; the
            // newest letter is the last one.
            letter = house.Letters[^1];
            if (late)
                house.Clock.Now = house.Clock.Now.AddMinutes(31);
            else
                for (int i = 0; i < 5; i++)
                    await device.Refused(HttpMethod.Post, "/sign_in", code[0], code[1], ("passcode", "wrong"));
            await device.Refused(
                HttpMethod.Post,
                "/sign_in",
                code[0],
                code[1],
                ("passcode", Passcode().Match(letter).Groups[1].Value)
            );
        }
    }

    [Fact]
    public async Task ANewCodeBringsNoNewTriesButTheNextHourDoes()
    {
        await using var house = new TestHouse();
        await (await house.SignUp()).Post("/accounts/email_regist2", ("email", "home@example.org"));
        var device = new TestClient(house.Server.Address);
        // Requests a new letter each time, then tries the given guess or, without one, the code
        // from the newest letter. It uses Send because both outcomes are expected and are returned
        // as a bool.
        async Task<bool> SignsIn(string? guess = null)
        {
            house.Clock.Now = house.Clock.Now.AddSeconds(1);
            await device.Get("/accounts/email_connect2?email=home%40example.org");
            string letter = house.Letters[^1];
            string code = guess ?? Passcode().Match(letter).Groups[1].Value;
            var reply = await device.Send(
                HttpMethod.Post,
                "/sign_in",
                ("type", "5"),
                ("mail", "home@example.org"),
                ("passcode", code)
            );
            return reply.Status == System.Net.HttpStatusCode.OK;
        }

        for (int i = 0; i < 5; i++)
            await SignsIn("wrong");
        // Five wrong guesses were spread over five requests, and the correct code still fails, so
        // the tries are not counted per letter.
        Assert.False(await SignsIn());
        house.Clock.Now = house.Clock.Now.AddHours(1);
        Assert.True(await SignsIn());
    }

    /// <summary>It may have been mistyped, and be a stranger's.</summary>
    [Theory]
    [InlineData("/accounts/remove_social", "type", "5")]
    [InlineData("/accounts/email_regist2", "email", "new@example.org")]
    public async Task ALetterToAnAddressThatWasGivenUpLetsNobodyIn(string route, string field, string value)
    {
        await using var house = new TestHouse();
        var parent = await house.SignUp();
        await parent.Post("/accounts/email_regist2", ("email", "old@example.org"));
        var stranger = new TestClient(house.Server.Address);
        // The letter has to be requested while the old address is still registered; otherwise
        // there would be no code to try after the change.
        await stranger.Get("/accounts/email_connect2?email=old%40example.org");
        string letter = LetterWithCode(house);

        await parent.Post(route, (field, value));

        string passcode = Passcode().Match(letter).Groups[1].Value,
            link = Link().Match(letter).Groups[1].Value;
        (string, string)[][] attempts =
        [
            [("type", "5"), ("token", link)],
            [("type", "5"), ("mail", "old@example.org"), ("passcode", passcode)],
            [("type", "5"), ("mail", "new@example.org"), ("passcode", passcode)],
        ];
        // The link, the code with the old address, and the old code with the new address must all
        // fail. The last one matters when the address was replaced: a code must not move along to
        // its successor.
        foreach (var attempt in attempts)
            Assert.Equal("2002", (await stranger.Refused(HttpMethod.Post, "/sign_in", attempt)).Code);
    }

    [Fact]
    public async Task ParentsSettingsAreKept()
    {
        await using var house = new TestHouse();
        var client = await house.SignUp();

        Assert.True((await client.Post("/accounts/email_settings", ("email_notice2", "true"))).Flag("email_notice2"));
        // Only one field is sent, and the others must keep their stored values: the second notice
        // stays on from the request before, the first was never switched on.
        var both = await client.Post("/accounts/email_settings", ("email_notice3", "true"));
        Assert.Equal((false, true, true), (both.Flag("email_notice1"), both.Flag("email_notice2"), both.Flag("email_notice3")));
        Assert.False((await client.Post("/accounts/email_settings", ("email_notice2", "false"))).Flag("email_notice2"));

        Assert.False((await client.Post("/accounts/get_notice", ("reg_code", ""))).Flag("notice"));
        Assert.True((await client.Post("/accounts/set_notice", ("reg_code", ""))).Flag("notice"));
        Assert.False((await client.Post("/accounts/del_notice", ("reg_code", ""))).Flag("notice"));

        Assert.True((await client.Get("/account_infos_flg")).Flag("news_flg"));
        // Fetching the list marks the news as seen, but this reply still shows the items as new;
        // only the next look at the flag gives false.
        Assert.All((await client.Post("/account_infos", ("", ""))).List("news"), item => Assert.True(item.Flag("is_new")));
        Assert.False((await client.Get("/account_infos_flg")).Flag("news_flg"));
    }

    [Fact]
    public async Task ChildrenAreCreatedChangedAndDeletedInTheirSlots()
    {
        await using var house = new TestHouse();
        var client = await house.SignUp();
        int child = await client.CreateChild(3, "Aoi");
        // Repeating the same creation returns the existing child, while another name for the
        // occupied slot is refused with 1001.
        Assert.Equal(child, await client.CreateChild(3, "Aoi"));
        Assert.Equal(
            "1001",
            (
                await client.Refused(
                    HttpMethod.Post,
                    "/users/create",
                    ("order", "3"),
                    ("nickname", "Ren"),
                    ("birthday", ""),
                    ("show_ranking", "true")
                )
            ).Code
        );

        var user = (
            await client.Post(
                "/users/update",
                ("user_id", $"{child}"),
                ("nickname", "青い'; drop table child; --"),
                ("birthday", "2019-4-01"),
                ("rocket_id", "1"),
                ("partner_id", "3"),
                ("is_lefty", "true"),
                ("show_ranking", "false")
            )
        ).List("users")[2];
        // The nickname must come back character for character, quotes and SQL words included. The
        // birthday was sent with a one-digit month and is stored with two.
        Assert.Equal(
            ("青い'; drop table child; --", "2019-04-01", 3),
            (user.Text("nickname"), user.Text("birthday"), user.Int("partner_id"))
        );
        Assert.Equal((true, false, false), (user.Flag("is_lefty"), user.Flag("show_ranking"), user.Flag("is_week_limit")));
        // A birthday without year and month is accepted and kept as empty text, replacing the
        // earlier one.
        Assert.Equal(
            "",
            (await client.Post("/users/update", ("user_id", $"{child}"), ("birthday", "--01"))).List("users")[2].Text("birthday")
        );

        // A stranger can't delete it; the family can, and may ask again when the answer was lost.
        await (await house.SignUp()).Post("/users/delete", ("user_id", $"{child}"));
        Assert.True((await client.Get($"/users/{client.Token}/select")).List("users")[2].Flag("is_active"));
        for (int time = 0; time < 2; time++)
            Assert.All(
                (await client.Post("/users/delete", ("user_id", $"{child}"))).List("users"),
                slot => Assert.False(slot.Flag("is_active"))
            );
        // The freed slot can be used again, but the same name gets a new id, so the deleted child
        // is not revived.
        Assert.NotEqual(child, await client.CreateChild(3, "Aoi"));
    }

    /// <summary>
    /// Letters without a code are passed over. It fails unless exactly one letter has a code, so it
    /// must be called before a second code is sent.
    /// </summary>
    private static string LetterWithCode(TestHouse house) => Assert.Single(house.Letters, text => Passcode().IsMatch(text));

    private static string ReadShared(string file)
    {
        // The server is still running and may hold the file open for writing, so the sharing flags
        // must permit that; File.ReadAllText could fail here on Windows.
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        // Latin1 turns each byte into one character, so plain ASCII text can be found inside
        // binary files too.
        return new StreamReader(stream, System.Text.Encoding.Latin1).ReadToEnd();
    }

    /// <summary>
    /// Group 1 holds the six digits alone, ready to be posted as the passcode.
    /// </summary>
    [GeneratedRegex("code: ([0-9]{6})")]
    private static partial Regex Passcode();

    /// <summary>
    /// Group 1 is the token in lowercase hex; the t parameter must be present but is not captured.
    /// </summary>
    [GeneratedRegex(@"emailrestore/\?token=([0-9a-f]+)&t=[0-9]+")]
    private static partial Regex Link();
}
