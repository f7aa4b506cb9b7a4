using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>Moving an account to another device: its e-mail address, and the letters with a code to type and a link to follow.</summary>
internal static class MailSignIn
{
    public static void Map(Routes routes)
    {
        routes.Post("/accounts/email_regist2", Register);
        routes.Open("GET", "/accounts/email_connect2", SendCode);
    }

    /// <summary>The account that a typed code or the token of a link stands for. Both are used up by it.</summary>
    public static long AccountOf(Call call)
    {
        DropOldLetters(call);
        long account = call.Find("token") is { } token ? OfToken(call, token) : OfCode(call);
        call.Store.Run($"delete from mail_code where account = {account}");
        return account;
    }

    public static void RemoveAddress(Call call)
    {
        DropLetters(call);
        call.Store.Run($"update account set email = '', email_since = null where id = {call.Account}");
    }

    /// <summary>A letter that is still under way to the address before, which may have been a stranger's, must not sign anyone in.</summary>
    private static void DropLetters(Call call) => call.Store.Run($"delete from mail_code where account = {call.Account}");

    /// <summary>Also those that live longer than any: they were written before the clock was set back.</summary>
    private static void DropOldLetters(Call call) =>
        call.Store.Run(
            $"delete from mail_code where until not between {call.UtcNow} and {call.UtcNow + ServerRules.MailCodeLife}"
        );

    /// <summary>The e-mail counts at once: there is no mail service here that could ask back. The letter in the outbox tells of it.</summary>
    private static JsonObject Register(Call call)
    {
        string email = call.Text("email", 254);
        if (!IsAddress(email))
            throw Refusal.BadInput("email is no address");
        if (OfAddress(call, email) is not 0 and var owner && owner != call.Account)
            throw Refusal.AddressTaken();
        DropLetters(call);
        call.Store.Run($"update account set email = {email}, email_since = {call.UtcNow} where id = {call.Account}");
        Outbox.Write(
            call,
            email,
            Tables.Text("mail/registered/subject", call.Language),
            Tables.Text("mail/registered/body", call.Language)
        );
        return new JsonObject();
    }

    /// <summary>Answers the same for a known and an unknown address, so that nobody can try out addresses.</summary>
    private static JsonObject SendCode(Call call)
    {
        string email = call.Text("email", 254);
        long account = OfAddress(call, email);
        if (account == 0)
            return new JsonObject();

        string passcode = Secrets.Digits(6),
            token = Secrets.Token();
        byte[] salt = Secrets.Salt();
        var until = call.UtcNow + ServerRules.MailCodeLife;
        call.Store.Run($"delete from mail_code where account = {account}");
        call.Store.Run(
            $"""
            insert into mail_code (account, salt, passcode_hash, token_hash, until)
            values ({account}, {salt}, {Secrets.OfPassword(passcode, salt)}, {Secrets.OfToken(token)}, {until})
            """
        );
        long seconds = new DateTimeOffset(until).ToUnixTimeSeconds();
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

    private static bool IsAddress(string email)
    {
        int at = email.IndexOf('@');
        return at > 0 && !email.EndsWith('@') && !email.Any(letter => char.IsControl(letter) || char.IsWhiteSpace(letter));
    }

    private static long OfAddress(Call call, string email) =>
        email.Length == 0
            ? 0
            : call.Store.Number($"select id from account where email = {email} collate nocase order by email_since limit 1");

    private static long OfToken(Call call, string token)
    {
        long account = call.Store.Number($"select account from mail_code where token_hash = {Secrets.OfToken(token)}");
        return account != 0 ? account : throw Refusal.WrongCredentials();
    }

    private static long OfCode(Call call)
    {
        long account = OfAddress(call, call.Text("mail"));
        if (account == 0 || !HasTriesLeft(call, account))
            throw Refusal.WrongCredentials();
        if (IsRight(call, account, call.Text("passcode")))
            return account;
        call.Store.Run($"insert into wrong_code (account, at) values ({account}, {call.UtcNow})");
        throw Refusal.WrongCredentials().ButKeepChanges();
    }

    /// <summary>Counted for the account, so that asking for a new code brings no new tries. Tries of the future were made before the clock was set back.</summary>
    private static bool HasTriesLeft(Call call, long account)
    {
        call.Store.Run($"delete from wrong_code where at <= {call.UtcNow.AddHours(-1)} or at > {call.UtcNow}");
        return call.Store.Number($"select count(*) from wrong_code where account = {account}") < ServerRules.MailCodeTriesPerHour;
    }

    private static bool IsRight(Call call, long account, string passcode) =>
        call.Store.Rows(
            $"select salt, passcode_hash from mail_code where account = {account}",
            row => Secrets.Same(row.Get<byte[]>("passcode_hash"), Secrets.OfPassword(passcode, row.Get<byte[]>("salt")))
        )
            is [true];
}
