using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>Accounts: sign-up, sign-in, moving to another device by e-mail, and the parents' notice settings.</summary>
internal static class Accounts
{
    private const string EmailSignIn = "5";
    private const int Notices = 5;

    /// <summary>Stands in place of a number. No device belongs to it, so nobody can sign in by it.</summary>
    private const string Developers = "developers";

    public static void Map(Routes routes)
    {
        routes.Open("POST", "/sign_up", SignUp);
        routes.Open("POST", "/sign_in", SignIn);
        routes.Open("GET", "/accounts/email_connect2", SendMailCode);
        routes.Post("/accounts/email_regist2", RegisterEmail);
        routes.Post("/accounts/email_settings", ChangeNotices);
        routes.Post("/accounts/add_social", call => ToJson(call, "", "", Tables.Text("no social sign-in", call.Language)));
        routes.Post("/accounts/remove_social", RemoveSocial);
        routes.Post("/accounts/get_notice", call => PushNotice(call));
        routes.Post(
            "/accounts/set_notice",
            call =>
            {
                call.Store.Run(
                    $"insert or ignore into push (account, code) values ({call.Account}, {call.Text("reg_code", 500)})"
                );
                return PushNotice(call);
            }
        );
        routes.Post(
            "/accounts/del_notice",
            call =>
            {
                call.Store.Run($"delete from push where account = {call.Account} and code = {call.Text("reg_code", 500)}");
                return PushNotice(call);
            }
        );
        routes.Post(
            "/contact",
            call =>
            {
                string name = Typed(call, "name", 200),
                    mail = Typed(call, "mail", 254),
                    kind = call.Text("kind"),
                    body = Typed(call, "body", 20_000);
                Outbox.Write(call, "support", $"Contact form, kind {kind}", $"From: {name} <{mail}>\n\n{body}");
                return new JsonObject();
            }
        );
    }

    /// <summary>The account a request's session token stands for.</summary>
    public static long OfSession(Call call) => OfToken(call, call.Token);

    public static long OfToken(Call call, string token) =>
        call.Store.Number($"select account from session where hash = {Secrets.OfToken(token)}") is > 0 and var account
            ? account
            : throw Refusal.NotSignedIn();

    public static bool IsTestAccount(Call call) =>
        call.Store.Number($"select count(*) from account where id = {call.Account} and number = {Developers}") > 0;

    /// <summary>A field that the form doesn't limit: too long has a code of its own, so that the parents can be told.</summary>
    private static string Typed(Call call, string name, int most) =>
        call.Find(name)?.Length > most ? throw Refusal.TooLarge() : call.Text(name, most);

    private static JsonObject SignUp(Call call)
    {
        string number;
        do number = "1" + Secrets.Digits(7);
        while (call.Store.Number($"select count(*) from account where number = {number}") > 0);
        return NewAccount(call, number, Secrets.Digits(10));
    }

    private static JsonObject SignIn(Call call)
    {
        if (call.Find("type") is { } type)
            return type == EmailSignIn ? SignInByMail(call) : throw Refusal.WrongCredentials();

        string number = call.Text("id"),
            password = call.Text("num");
        if (number == call.TestAccount && password == call.TestAccount)
            return SignInForTests(call);
        call.Account = call.Store.Number($"select id from account where number = {number}");
        if (call.Account == 0 && IsLostAccount(call, number, password))
            return NewAccount(call, number, password);

        var devices = call.Store.Rows(
            $"select salt, hash from device where account = {call.Account}",
            row => (row.Get<byte[]>("salt"), row.Get<byte[]>("hash"))
        );
        if (!devices.Any(device => Secrets.Same(device.Item2, Secrets.OfPassword(password, device.Item1))))
            throw Refusal.WrongCredentials();
        // The copy knew this device's account, so none is to be given back.
        call.Store.Run($"delete from note where name = 'accounts lost'");
        return ToJson(call, password, NewSession(call));
    }

    /// <summary>The account comes with one child, who is in no ranking.</summary>
    private static JsonObject SignInForTests(Call call)
    {
        call.Store.Run($"insert or ignore into account (number) values ({Developers})");
        call.Account = call.Store.Number($"select id from account where number = {Developers}");
        call.Store.Run(
            $"insert or ignore into child (account, slot, nickname, show_ranking) values ({call.Account}, 1, 'Tester', 0)"
        );
        return ToJson(call, "", NewSession(call));
    }

    /// <summary>
    /// After the data file was lost, the device still holds the credentials of an account nobody knows. The first one to come gets it back, empty:
    /// the family could not start the game otherwise.
    /// </summary>
    private static bool IsLostAccount(Call call, string number, string password) =>
        number.Length > 0
        && number.All(char.IsAsciiDigit)
        && password.Length > 0
        && call.Store.Run($"delete from note where name = 'accounts lost'") > 0;

    private static JsonObject SignInByMail(Call call)
    {
        if (call.Find("token") is { } token)
        {
            call.Account = call.Store.Number(
                $"select account from mail_code where token_hash = {Secrets.OfToken(token)} and until > {call.Now}"
            );
        }
        else
        {
            call.Account = AccountOfMail(call, call.Text("mail"));
            if (call.Account == 0 || !HasTriesLeft(call))
                throw Refusal.WrongCredentials();
            if (!IsMailCode(call, call.Text("passcode")))
            {
                call.Store.Run($"insert into wrong_code (account, at) values ({call.Account}, {call.Now})");
                throw Refusal.WrongCredentials().ButKeepChanges();
            }
        }
        if (call.Account == 0)
            throw Refusal.WrongCredentials();

        call.Store.Run($"delete from mail_code where account = {call.Account}");
        string password = Secrets.Digits(10);
        AddDevice(call, password);
        return ToJson(call, password, NewSession(call));
    }

    /// <summary>Counted for the account, so that asking for a new code brings no new tries.</summary>
    private static bool HasTriesLeft(Call call)
    {
        call.Store.Run($"delete from wrong_code where at <= {call.Now.AddHours(-1)}");
        return call.Store.Number($"select count(*) from wrong_code where account = {call.Account}")
            < ServerRules.MailCodeTriesPerHour;
    }

    private static bool IsMailCode(Call call, string passcode) =>
        call.Store.Rows(
            $"select salt, passcode_hash from mail_code where account = {call.Account} and until > {call.Now}",
            row => Secrets.Same(row.Get<byte[]>("passcode_hash"), Secrets.OfPassword(passcode, row.Get<byte[]>("salt")))
        )
            is [true];

    private static JsonObject NewAccount(Call call, string number, string password)
    {
        call.Account = call.Store.Add($"insert into account (number) values ({number})");
        AddDevice(call, password);
        return ToJson(call, password, NewSession(call));
    }

    private static void AddDevice(Call call, string password)
    {
        byte[] salt = Secrets.Salt();
        call.Store.Run(
            $"insert into device (account, salt, hash) values ({call.Account}, {salt}, {Secrets.OfPassword(password, salt)})"
        );
    }

    private static string NewSession(Call call)
    {
        string token = Secrets.Token();
        call.Store.Run(
            $"insert into session (hash, account, since) values ({Secrets.OfToken(token)}, {call.Account}, {call.Now})"
        );
        call.Store.Run(
            $"""
            delete from session where account = {call.Account} and rowid not in
            (select rowid from session where account = {call.Account} order by rowid desc limit {ServerRules.SessionsPerAccount})
            """
        );
        return token;
    }

    /// <summary>The e-mail counts at once: there is no mail service here that could ask back. The letter in the outbox tells of it.</summary>
    private static JsonObject RegisterEmail(Call call)
    {
        string email = call.Text("email", 254);
        if (!IsAddress(email))
            throw Refusal.BadInput("email is no address");
        if (AccountOfMail(call, email) is not 0 and var owner && owner != call.Account)
            throw Refusal.AddressTaken();
        call.Store.Run($"update account set email = {email}, email_since = {call.Now} where id = {call.Account}");
        Outbox.Write(
            call,
            email,
            Tables.Text("mail/registered/subject", call.Language),
            Tables.Text("mail/registered/body", call.Language)
        );
        return new JsonObject();
    }

    /// <summary>Answers the same for a known and an unknown address, so that nobody can try out addresses.</summary>
    private static JsonObject SendMailCode(Call call)
    {
        string email = call.Text("email", 254);
        call.Account = AccountOfMail(call, email);
        if (call.Account == 0)
            return new JsonObject();

        string passcode = Secrets.Digits(6),
            token = Secrets.Token();
        byte[] salt = Secrets.Salt();
        var until = call.Now + ServerRules.MailCodeLife;
        call.Store.Run($"delete from mail_code where account = {call.Account}");
        call.Store.Run(
            $"""
            insert into mail_code (account, salt, passcode_hash, token_hash, until)
            values ({call.Account}, {salt}, {Secrets.OfPassword(passcode, salt)}, {Secrets.OfToken(token)}, {until})
            """
        );
        long seconds = call.Options.Clock.GetUtcNow().Add(ServerRules.MailCodeLife).ToUnixTimeSeconds();
        Outbox.Write(
            call,
            email,
            Tables.Text("mail/code/subject", call.Language),
            string.Format(
                null,
                Tables.Text("mail/code/body", call.Language),
                passcode,
                $"brelvox://applink/emailrestore/?token={token}&t={seconds}"
            )
        );
        return new JsonObject();
    }

    private static long AccountOfMail(Call call, string email) =>
        email.Length == 0
            ? 0
            : call.Store.Number($"select id from account where email = {email} collate nocase order by email_since limit 1");

    private static JsonObject ChangeNotices(Call call)
    {
        for (int notice = 1; notice <= Notices; notice++)
        {
            string name = "email_notice" + notice;
            if (call.Find(name) == null)
                continue;
            int bit = 1 << notice;
            if (call.Flag(name))
                call.Store.Run($"update account set notices = notices | {bit} where id = {call.Account}");
            else
                call.Store.Run($"update account set notices = notices & ~{bit} where id = {call.Account}");
        }
        return ToJson(call, "", call.Token);
    }

    private static JsonObject RemoveSocial(Call call)
    {
        if (call.Text("type") == EmailSignIn)
            call.Store.Run($"update account set email = '', email_since = null where id = {call.Account}");
        return ToJson(call, "", call.Token);
    }

    private static JsonObject PushNotice(Call call) =>
        new()
        {
            ["notice"] =
                call.Store.Number(
                    $"select count(*) from push where account = {call.Account} and code = {call.Text("reg_code", 500)}"
                ) > 0,
        };

    /// <summary>The account record. The device number is known only while it is typed or made: just a hash of it is kept.</summary>
    private static JsonObject ToJson(Call call, string password, string token, string message = "") =>
        call.Store.Row(
            $"select number, email, notices, survey_answered from account where id = {call.Account}",
            row =>
            {
                string email = row.Get<string>("email");
                var account = new JsonObject
                {
                    ["id"] = row.Get<string>("number"),
                    ["num"] = password,
                    ["email"] = email,
                    ["token"] = token,
                    ["social"] = new JsonObject
                    {
                        ["facebook"] = false,
                        ["google"] = false,
                        ["line"] = false,
                        ["apple"] = false,
                        ["email"] = email.Length > 0,
                    },
                    ["message"] = message,
                    ["questionnaire_answered"] = row.Get<bool>("survey_answered"),
                };
                for (int notice = 1; notice <= Notices; notice++)
                    account["email_notice" + notice] = (row.Get<int>("notices") & (1 << notice)) != 0;
                return account;
            }
        )!;

    private static bool IsAddress(string email)
    {
        int at = email.IndexOf('@');
        return at > 0 && !email.EndsWith('@') && !email.Any(letter => char.IsControl(letter) || char.IsWhiteSpace(letter));
    }
}
