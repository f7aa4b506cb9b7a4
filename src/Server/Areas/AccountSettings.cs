/*
 * Changes what is stored for the signed-in account: its e-mail notice bits, the devices registered
 * for push notices, and its linked e-mail address. A handler that writes does so before it builds
 * its reply, so the game gets back the state after the change. Mail settings and sign-in services
 * answer with the account record of Accounts, the push routes with whether the sending device is
 * registered.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Areas;

/// <summary>What the parents choose for the account: its e-mail and push notices, and the sign-in services linked to it.</summary>
internal static class AccountSettings
{
    public static void Map(Routes routes)
    {
        routes.Post("/accounts/email_settings", ChangeMailNotices);
        routes.Post(
            "/accounts/add_social",
            call => Accounts.ToJson(call, message: Tables.Text("no social sign-in", call.Language))
        );
        routes.Post("/accounts/remove_social", RemoveSocial);
        routes.Post("/accounts/get_notice", PushNotice);
        routes.Post(
            "/accounts/set_notice",
            call =>
            {
                call.Store.Run($"insert or ignore into push (account, code) values ({call.Account}, {Device(call)})");
                return PushNotice(call);
            }
        );
        routes.Post(
            "/accounts/del_notice",
            call =>
            {
                call.Store.Run($"delete from push where account = {call.Account} and code = {Device(call)}");
                return PushNotice(call);
            }
        );
    }

    private static JsonObject ChangeMailNotices(Call call)
    {
        for (int notice = 1; notice <= Accounts.MailNotices; notice++)
        {
            string name = "email_notice" + notice;
            // A notice the request leaves out keeps its stored value, so a request may carry a
            // single switch.
            if (call.Find(name) == null)
                continue;
            // Notice 1 has the bit value 2 and notice 5 has 32. Accounts.ToJson reads with the
            // same shift, so both must change together.
            int bit = 1 << notice;
            if (call.Flag(name))
                call.Store.Run($"update account set notices = notices | {bit} where id = {call.Account}");
            else
                call.Store.Run($"update account set notices = notices & ~{bit} where id = {call.Account}");
        }
        return Accounts.ToJson(call);
    }

    private static JsonObject RemoveSocial(Call call)
    {
        // Any other type changes nothing and just gets the account record back.
        if (call.Text("type") == Accounts.ByMail)
            MailSignIn.RemoveAddress(call);
        return Accounts.ToJson(call);
    }

    private static string Device(Call call) => call.Text("reg_code", 500);

    private static JsonObject PushNotice(Call call) =>
        new()
        {
            ["notice"] =
                call.Store.Number($"select count(*) from push where account = {call.Account} and code = {Device(call)}") > 0,
        };
}
