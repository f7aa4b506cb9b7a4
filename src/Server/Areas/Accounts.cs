using System.Text.Json.Nodes;
using Brelvox.Server.Children;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>Sign-up and sign-in: accounts, their devices, and the session tokens that stand for them.</summary>
internal static class Accounts
{
    /// <summary>The sign-in service "e-mail", the only one there is.</summary>
    public const string ByMail = "5";

    public const int MailNotices = 5;

    /// <summary>Stands in place of a number. No device belongs to it, so nobody can sign in by it.</summary>
    public const string Developers = "developers";

    public static void Map(Routes routes)
    {
        routes.Open("POST", "/sign_up", SignUp);
        routes.Open("POST", "/sign_in", SignIn);
    }

    /// <summary>The account a request's session token stands for.</summary>
    public static long OfSession(Call call) => OfToken(call, call.Token);

    public static long OfToken(Call call, string token) =>
        call.Store.Number($"select account from session where hash = {Secrets.OfToken(token)}") is > 0 and var account
            ? account
            : throw Refusal.NotSignedIn();

    public static bool IsTestAccount(Call call) =>
        call.Store.Number($"select count(*) from account where id = {call.Account} and number = {Developers}") > 0;

    /// <summary>The account record. The device number is known only while it is typed or made: just a hash of it is kept.</summary>
    public static JsonObject ToJson(Call call, string password = "", string? token = null, string message = "") =>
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
                    ["token"] = token ?? call.Token,
                    ["social"] = new JsonObject
                    {
                        ["facebook"] = false,
                        ["google"] = false,
                        ["line"] = false,
                        ["apple"] = false,
                        ["email"] = email.Length > 0,
                    },
                    ["message"] = message,
                    ["questionnaire_answered"] = !call.Options.AsksSurvey || row.Get<bool>("survey_answered"),
                };
                for (int notice = 1; notice <= MailNotices; notice++)
                    account["email_notice" + notice] = (row.Get<int>("notices") & (1 << notice)) != 0;
                return account;
            }
        )!;

    public static string NewDeviceNumber() => Secrets.Digits(10);

    public static int AddDevice(Store store, long account, string number)
    {
        byte[] salt = Secrets.Salt();
        return store.Run(
            $"insert into device (account, salt, hash) values ({account}, {salt}, {Secrets.OfPassword(number, salt)})"
        );
    }

    private static JsonObject SignUp(Call call)
    {
        string number;
        do number = "1" + Secrets.Digits(7);
        while (call.Store.Number($"select count(*) from account where number = {number}") > 0);
        return NewAccount(call, number, NewDeviceNumber());
    }

    private static JsonObject SignIn(Call call)
    {
        if (call.Find("type") is { } type)
        {
            call.Account = type == ByMail ? MailSignIn.AccountOf(call) : throw Refusal.WrongCredentials();
            return SignInNewDevice(call, NewDeviceNumber());
        }

        string number = call.Text("id"),
            password = call.Text("num");
        if (number == call.TestAccount && password == call.TestAccount)
            return SignInForTests(call);
        call.Account = call.Store.Number($"select id from account where number = {number}");
        if (call.Account == 0 && IsLostAccount(call, number, password))
            return NewAccount(call, number, password);

        var devices = call.Store.Rows(
            $"select salt, hash from device where account = {call.Account}",
            row => (Salt: row.Get<byte[]>("salt"), Hash: row.Get<byte[]>("hash"))
        );
        if (!devices.Any(device => Secrets.Same(device.Hash, Secrets.OfPassword(password, device.Salt))))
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
    /// the family could not start the game otherwise. Where children are left, the game offers them instead.
    /// </summary>
    private static bool IsLostAccount(Call call, string number, string password) =>
        number.Length > 0
        && number.All(char.IsAsciiDigit)
        && password.Length > 0
        && Family.Find(call.Store) == null
        && call.Store.Run($"delete from note where name = 'accounts lost'") > 0;

    private static JsonObject NewAccount(Call call, string number, string password)
    {
        call.Account = call.Store.Add($"insert into account (number) values ({number})");
        return SignInNewDevice(call, password);
    }

    private static JsonObject SignInNewDevice(Call call, string password)
    {
        AddDevice(call.Store, call.Account, password);
        return ToJson(call, password, NewSession(call));
    }

    private static string NewSession(Call call)
    {
        string token = Secrets.Token();
        call.Store.Run($"insert into session (hash, account) values ({Secrets.OfToken(token)}, {call.Account})");
        call.Store.Run(
            $"""
            delete from session where account = {call.Account} and rowid not in
            (select rowid from session where account = {call.Account} order by rowid desc limit {ServerRules.SessionsPerAccount})
            """
        );
        return token;
    }
}
