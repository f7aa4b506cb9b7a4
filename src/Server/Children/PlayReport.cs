using System.Text.Json.Nodes;
using Brelvox.Server.Data;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>
/// The life of a play, the same in every area: started, then stopped or finished, each counted once.
/// A client that missed an answer asks again and gets the same answer.
/// </summary>
public sealed record PlayReport(long Id, string Area, string QType, int Stage, DateOnly Day, string State, string? Reply)
{
    public bool IsFinished => State == "finished";

    /// <summary>The newest play that was finished today, of a game or of the whole area.</summary>
    public static PlayReport? FinishedToday(Call call, Child child, string area, string? qtype = null) =>
        call.Store.Row(
            $"""
            select * from play where child = {child.Id} and day = {call.Today} and area = {area} and state = 'finished'
            and q_type = coalesce({qtype}, q_type) order by id desc limit 1
            """,
            Read
        );

    /// <summary>The score a finished play reports.</summary>
    public static int Score(Call call) => call.Number("score", 0, ServerRules.HighestScore);

    /// <summary>Starts the play a request describes. `check` refuses what the area does not allow; it is not asked when the play is already there.</summary>
    public static JsonObject Start(Call call, Child child, string area, string qtype, int stage, bool takesLife, Action check)
    {
        string token = call.Text("token");
        // The client makes it from the time of day, so that of an older play may come again. Only an open one can still be asked about.
        call.Store.Run(
            $"""
            update play set token = token || ' ' || day
            where child = {child.Id} and token = {token} and state <> 'open' and day <> {call.Today}
            """
        );
        var play = call.Store.Row($"select * from play where child = {child.Id} and token = {token}", Read);
        long id = play?.Id ?? Add(call, child, area, qtype, stage, token, takesLife && !call.EverythingOpen, check);
        return new JsonObject
        {
            ["play_id"] = id,
            ["life"] = Lives.Of(child, call).ToJson(),
            ["is_expedition"] = call.Store.Number($"select count(*) from play where id = {id} and expedition <> ''") > 0,
        };
    }

    /// <summary>The play that a stop or finish is about: started by this child, in this area, with this token.</summary>
    public static PlayReport Of(Call call, Child child, string area)
    {
        int id = call.Number("id", 1);
        return call.Store.Row(
                $"select * from play where id = {id} and child = {child.Id} and area = {area} and token = {call.Text("token")}",
                Read
            ) ?? throw Refusal.UnknownPlay("this play was never started");
    }

    public static JsonObject Stop(Call call, Child child, string area)
    {
        call.Store.Run($"update play set state = 'stopped' where id = {Of(call, child, area).Id} and state = 'open'");
        return new JsonObject();
    }

    /// <summary>Keeps a play's result. `settle` works it out; it runs only the first time.</summary>
    public static JsonObject Finish(Call call, Child child, string area, Func<PlayReport, JsonObject> settle)
    {
        var play = Of(call, child, area);
        if (play.IsFinished)
            return JsonNode.Parse(play.Reply!)!.AsObject();
        if (play.State != "open")
            throw Refusal.UnknownPlay("this play has been stopped");
        var day = play.Day > call.Today ? Calendar.NoDay : play.Day;
        call.Store.Run($"update play set state = 'finished', day = {day} where id = {play.Id}");
        var result = settle(play);
        call.Store.Run($"update play set reply = {result.ToJsonString()} where id = {play.Id}");
        return result;
    }

    /// <summary>The named parts of the result, for a screen that shows it again.</summary>
    public JsonObject Recall(params string[] parts)
    {
        var result = JsonNode.Parse(Reply!)!;
        var recalled = new JsonObject { ["q_type"] = QType, ["stage"] = Stage };
        foreach (string part in parts)
            recalled[part] = result[part]?.DeepClone();
        return recalled;
    }

    private static long Add(
        Call call,
        Child child,
        string area,
        string qtype,
        int stage,
        string token,
        bool takesLife,
        Action check
    )
    {
        check();
        var lives = Lives.Of(child, call);
        if (takesLife && !lives.HasOne)
            throw Refusal.NoLife();

        // Whoever starts a game anew has given up the play that was left open.
        call.Store.Run(
            $"update play set state = 'stopped' where child = {child.Id} and area = {area} and q_type = {qtype} and state = 'open'"
        );
        long playsSince = call.Store.Number(
            $"""
            select count(*) from play where child = {child.Id} and takes_life
            and id > (select coalesce(max(id), 0) from play where child = {child.Id} and expedition <> '')
            """
        );
        string expedition = takesLife && playsSince + 1 >= ServerRules.PlaysPerExpedition ? "away" : "";
        return call.Store.Add(
            $"""
            insert into play (child, area, q_type, stage, token, day, takes_life, expedition)
            values ({child.Id}, {area}, {qtype}, {stage}, {token}, {call.Today}, {takesLife}, {expedition})
            """
        );
    }

    private static PlayReport Read(System.Data.Common.DbDataReader row) =>
        new(
            row.Get<long>("id"),
            row.Get<string>("area"),
            row.Get<string>("q_type"),
            row.Get<int>("stage"),
            row.Get<DateOnly>("day"),
            row.Get<string>("state"),
            row.IsDBNull(row.GetOrdinal("reply")) ? null : row.Get<string>("reply")
        );
}

/// <summary>Where a play counts.</summary>
public static class PlayArea
{
    public const string Planets = "planet",
        Contests = "contest",
        Dungeon = "dungeon",
        Weekly = "weekly";
}
