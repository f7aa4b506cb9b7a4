/*
 * Answers the account routes of the school editions from two sources: the school file, read anew
 * for each check, and the store's tables of sessions and plays. A login checks the password first
 * and then stores a session, whose token the later calls must bring. State and update go through
 * ForPupil, which turns the token back into an account and stops inactive ones. Login, state and
 * update all end in the same State reply, where a null "error" means success.
 */
using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.School;

/// <summary>Logins, scores and homework of the school editions. These routes say no with an "error" in an ordinary reply.</summary>
internal static class ClassAccounts
{
    /// <summary>
    /// Stages run from 0 to 3. This number both bounds what Update accepts and sizes the arrays in
    /// BestScores, so lowering it would make stored plays of higher stages fall outside the array.
    /// </summary>
    private const int Stages = 4;

    /// <summary>Shorter than a play: the same result within this time was sent again because the answer got lost.</summary>
    private static readonly TimeSpan Repeat = TimeSpan.FromSeconds(150);

    public static void Map(Routes routes)
    {
        // Shared by all logins, since it counts wrong passwords across calls; one for each call
        // would start from 0 again.
        var tries = new PasswordTries();
        routes.School("POST", "login", call => CheckLogin(call, tries));
        routes.School("POST", "login_by_google_auth", _ => Error("this server knows no outside sign-in"));
        routes.School("POST", "update", Update);
        routes.School("GET", "state", Ask);
        routes.School("GET", "logout", Logout);
    }

    /// <summary>Whose token this is. A new password ends the sessions of the old one.</summary>
    public static (string Id, ClassAccount Account)? OfToken(Call call, string token)
    {
        var sessions = call.Store.Rows(
            $"select account, salt from school_session where hash = {Secrets.OfToken(token)}",
            row => (Id: row.Get<string>("account"), Salt: row.Get<byte[]>("salt"))
        );
        if (sessions is not [var (id, salt)])
            return null;
        // Throws instead of returning null, so that a file that can't be read is not taken for an
        // ended session.
        var school = SchoolFile.TryRead(call.Options.DataFolder) ?? throw new InvalidDataException("No accounts can be read.");
        // The session holds the salt from its login, and any other salt in the file makes the
        // token void. An inactive account is still returned: callers must check Active themselves.
        return school.Accounts.TryGetValue(id, out var account) && Secrets.Same(account.Salt, salt) ? (id, account) : null;
    }

    private static async Task<Routes.Handler> CheckLogin(Call call, PasswordTries tries)
    {
        string id = call.Text("account"),
            password = call.Text("password");
        var account = SchoolFile.Read(call.Options.DataFolder).Accounts.GetValueOrDefault(id);
        // An unknown account must be sorted out first, because PasswordTries keeps a queue for
        // good for each id it gets. Both cases give the same answer.
        if (account == null || !await tries.IsRight(id, account, password, call.Gone))
            return _ => Error("unknown account or wrong password");
        // The session is written only when the returned handler runs, with the call handed to it
        // then.
        return account.Active ? later => LogIn(later, id, account) : _ => NotActive();
    }

    private static JsonObject LogIn(Call call, string id, ClassAccount account)
    {
        // Only the hash is stored; the token itself leaves in this reply and can't be read back
        // later.
        string token = Secrets.Token();
        call.Store.Run(
            $"insert into school_session (hash, account, salt) values ({Secrets.OfToken(token)}, {id}, {account.Salt})"
        );
        var reply = State(call, id, account);
        reply["access_token"] = token;
        return reply;
    }

    private static JsonObject Ask(Call call) => ForPupil(call, (id, account) => State(call, id, account));

    private static JsonObject Update(Call call) => ForPupil(call, (id, account) => Update(call, id, account));

    private static JsonObject ForPupil(Call call, Func<string, ClassAccount, JsonObject> answer) =>
        OfToken(call, call.Token) is not var (id, account) ? Error("not logged in")
        : account.Active ? answer(id, account)
        : NotActive();

    private static JsonObject Update(Call call, string id, ClassAccount account)
    {
        string qtype = call.Text("qtype", most: 50);
        int stage = call.Number("stage", 0, Stages - 1);
        int score = call.Number("score");
        // Null means no homework is set, and then the pupil's flag is ignored. A homework of 0
        // still counts as set.
        bool isHomework = call.Flag("is_homework") && account.Homework != null;
        // Looks for a repeat and inserts in one statement. A score of 80 sent again after 120
        // seconds is not stored twice, but after 180 seconds it is a new play. The homework flag
        // is not compared, and the reply is an ordinary state either way.
        call.Store.Run(
            $"""
            insert into school_play (account, q_type, stage, score, is_homework, day, at)
            select {id}, {qtype}, {stage}, {score}, {isHomework}, {call.Today}, {call.UtcNow}
            where not exists (
                select 1 from school_play
                where account = {id} and q_type = {qtype} and stage = {stage} and score = {score}
                and at between {call.UtcNow - Repeat} and {call.UtcNow})
            """
        );
        return State(call, id, account);
    }

    private static JsonObject Logout(Call call)
    {
        // An unknown token deletes nothing and still gets the reply of success, so logging out
        // twice does no harm.
        call.Store.Run($"delete from school_session where hash = {Secrets.OfToken(call.Token)}");
        return new JsonObject { ["error"] = null };
    }

    private static JsonObject State(Call call, string id, ClassAccount account) =>
        new()
        {
            ["error"] = null,
            ["account"] = id,
            ["homework_mode"] = account.Homework != null,
            ["homeworks_today"] = account.Homework ?? 0,
            ["plays_as_homework_today"] = call.Store.Number(
                $"select count(*) from school_play where account = {id} and day = {call.Today} and is_homework"
            ),
            ["games"] = BestScores(call, id),
        };

    private static JsonArray BestScores(Call call, string id)
    {
        var games = new Dictionary<string, JsonNode?[]>();
        var bests = call.Store.Rows(
            $"select q_type, stage, max(score) from school_play where account = {id} group by q_type, stage",
            row => (row.GetString(0), row.GetInt32(1), row.GetInt32(2))
        );
        foreach (var (qtype, stage, score) in bests)
        {
            // TryAdd keeps the array that an earlier stage of the same game has begun. Stages
            // never played stay null: bests of 80 at stage 0 and 50 at stage 2 give [80, null, 50,
            // null].
            games.TryAdd(qtype, new JsonNode?[Stages]);
            games[qtype][stage] = score;
        }
        return Json.List(games.Select(game => new JsonObject { ["qtype"] = game.Key, ["scores"] = Json.List(game.Value) }));
    }

    private static JsonObject NotActive() => Error("notactive");

    private static JsonObject Error(string reason) => new() { ["error"] = reason };
}
