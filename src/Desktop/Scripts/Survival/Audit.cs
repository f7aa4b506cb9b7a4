/*
 * Checks that a killed run lost nothing its ledger had promised. Run reduces the ledger to its
 * latest entries, and IsLost compares the number in each with what Kept still finds in the
 * preferences, the local profiles or the server's database. To these it adds open plays that have
 * no saved state to go on from, and it drops losses that belong to plays given up. The preferences
 * and profiles are read through the game's own static classes, so they must already be loaded from
 * the same folder.
 */
using System.Globalization;
using Brelvox.Constants;
using Brelvox.Engine.Storage;
using Brelvox.UI.School;
using DataController;
using Microsoft.Data.Sqlite;
using School.Sql;

namespace Brelvox.Desktop;

/// <summary>Looks in a data folder for everything that the <see cref="Ledger"/> of a killed run holds, once the game has started again.</summary>
internal sealed class Audit(string folder)
{
    /// <summary>
    /// Also a number in the ledger: a deleted child is written as "stars 3 -1", and as -1 is not
    /// less than -1, finding no such child is then no loss.
    /// </summary>
    public const int Missing = -1;

    /// <returns>Null, or what is lost.</returns>
    public string? Run()
    {
        var lines = File.ReadLines(Ledger.FileIn(folder)).Where(line => !line.StartsWith('#')).ToList();
        var givenUp = lines.Where(line => line.StartsWith(Ledger.GivenUp, StringComparison.Ordinal));
        // Kept knows no "quit" kind, so these lines come out as lost themselves; the filter below
        // drops them because each contains its own token.
        var tokens = givenUp.Select(line => line.Split(' ')[1]).ToList();
        // Groups keep file order, so Last is the newest: "stars 3 10" followed by "stars 3 -1"
        // leaves only the second.
        var entries = lines.GroupBy(SubjectOf).Select(same => same.Last()).ToList();
        var losses = entries.Where(IsLost).Concat(PlaysThatCannotGoOn()).Where(loss => !tokens.Exists(loss.Contains)).ToList();
        Console.WriteLine($"audited {entries.Count}");
        return losses.Count == 0 ? null : $"lost: {string.Join("; ", losses)}";
    }

    /// <summary>
    /// Of the lines with one subject the last counts: a script may have begun with several accounts, and children may have been deleted.
    /// </summary>
    private static string SubjectOf(string line) =>
        line.Split(' ') switch
        {
            [("account" or "pupils") and var kind, ..] => kind,
            ["stars", var child, ..] => "stars " + child,
            _ => line,
        };

    /// <summary>
    /// A line without exactly three words counts as lost. An empty subject still passes, since
    /// "pupils  1" splits into three words with an empty one in the middle.
    /// </summary>
    private bool IsLost(string entry) =>
        entry.Split(' ') is not [var kind, var subject, var number]
        || Kept(kind, subject) < long.Parse(number, CultureInfo.InvariantCulture);

    /// <summary>
    /// Gives the number that still stands, or Missing. A play that is no longer open needs no saved
    /// answers, so its "questions" arm must come first and returns a number no entry can exceed.
    /// For "pupils 0,2 1", a free slot 2 gives Missing, and -1 &lt; 1 is a loss.
    /// </summary>
    private long Kept(string kind, string subject) =>
        kind switch
        {
            "account" => Preferences.Text(PlayerPrefsKey.ACCOUNT_ID) == subject ? 1 : Missing,
            "stars" => Number("select total(stars) from child left join best on child = id where id = $it group by id", subject),
            "rooms" => Number(
                "select cleared from play join tower using (child, q_type) where token = $it and number = stage",
                subject
            ),
            "score" => Number(
                """
                select case area
                    when 'planet' then (select score from best r where (r.child, r.q_type, r.stage) = (p.child, p.q_type, p.stage))
                    when 'contest' then (select max(score) from contest_result r where (r.child, r.stage) = (p.child, p.stage))
                    when 'weekly' then (select max(score) from weekly_best r where (r.child, r.stage) = (p.child, p.stage))
                end from play p where token = $it and state = 'finished'
                """,
                subject
            ),
            "tries" => Number("select answers from comet_step where id = $it", subject),
            "medal" => Number("select answers from comet_step where id = $it and is_cleared", subject),
            "pupils" => subject
                .Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(int.Parse)
                .Any(LocalProfiles.UserAvailable)
                ? Missing
                : 1,
            "best" when subject.Split('/') is [var slot, var game] => new LocalProfile(
                int.Parse(slot, CultureInfo.InvariantCulture)
            ).BestScoreOfStage(game, Stage.easy)
                ?? Missing,
            "class" => Number("select max(score) from school_play where account || '/' || q_type || '/' || stage = $it", subject),
            "questions" when Number("select 1 from play where token = $it and state <> 'open'", subject) == 1 => long.MaxValue,
            "questions" => SavedPlay(subject)?.Maps("answers").Count() ?? Missing,
            _ => Missing,
        };

    /// <summary>The server has taken a life for them, whether the game has heard of that or not.</summary>
    private IEnumerable<string> PlaysThatCannotGoOn() =>
        Column("select token from play where state = 'open' and area in ('planet', 'weekly')", "")
            .Where(token => SavedPlay($"{token}") is null)
            .Select(token => $"the life of play {token}");

    private JsonMap? SavedPlay(string token)
    {
        var child = Number("select child from play where token = $it", token);
        var play = Json.TryParseMap(Preferences.Text(PlayerPrefsKey.UNFINISHED_GAME_DATA + child));
        // The key holds one play per child, so another token means that this play's state is gone.
        return play?.Text("token") == token ? play : null;
    }

    /// <summary>
    /// No row, several rows or a NULL, such as max over no rows, all give Missing.
    /// </summary>
    private long Number(string sql, string subject) =>
        Column(sql, subject) is [var value and not DBNull] ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : Missing;

    private List<object> Column(string sql, string subject)
    {
        // Read-only mode makes a missing database fail instead of creating an empty one; without
        // pooling the file is let go on dispose.
        var source = new SqliteConnectionStringBuilder
        {
            DataSource = Path.Combine(folder, "server", "server.db"),
            Mode = SqliteOpenMode.ReadOnly,
            Pooling = false,
        };
        using var connection = new SqliteConnection(source.ToString());
        connection.Open();
        using var command = new SqliteCommand(sql, connection);
        command.Parameters.AddWithValue("$it", subject);
        using var rows = command.ExecuteReader();
        // Copies the first column out before the reader and connection are disposed.
        return [.. rows.Cast<System.Data.IDataRecord>().Select(row => row[0])];
    }
}
