using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>Takes over the rows of a damaged file that can still be read.</summary>
internal static class Salvage
{
    /// <summary>Rows that the draft has already are replaced. Close it afterwards: it may hold rows that have lost those they belong to.</summary>
    /// <returns>How many were taken; none from a file of another family.</returns>
    public static int Take(Store draft, string damaged)
    {
        draft.Run($"pragma foreign_keys = off");
        // Each row for itself: after its first bad page SQLite reads nothing more of a file within the same transaction.
        draft.Run($"pragma synchronous = off");
        int rows = IfReadable(() =>
        {
            draft.Run($"attach {damaged} as damaged");
            int taken = IfReadable(() => IsOfSameFamily(draft) ? TakeTables(draft) : 0);
            draft.Run($"detach damaged");
            return taken;
        });
        draft.Run($"pragma synchronous = full");
        return rows;
    }

    /// <summary>An account that began anew has the old number, but not the salt that was drawn for its device.</summary>
    private static bool IsOfSameFamily(Store draft) =>
        draft.Number($"select count(*) from child") == 0
        || draft.Number($"select count(*) from device where salt in (select salt from damaged.device)") > 0;

    private static int TakeTables(Store draft) =>
        draft
            .Rows(
                $"select name from main.sqlite_master where type = 'table' and name not like 'sqlite_%'",
                row => row.GetString(0)
            )
            .Sum(table => TakeRows(draft, table));

    private static int TakeRows(Store draft, string table)
    {
        var shared = draft.Rows(
            $"select name from pragma_table_info({table}, 'main') intersect select name from pragma_table_info({table}, 'damaged')",
            row => row.GetString(0)
        );
        string columns = string.Join(", ", shared.Prepend("rowid"));
        var readable = new HashSet<long>();
        // From both ends towards the damaged page.
        foreach (string order in new[] { "asc", "desc" })
            IfReadable(() =>
                draft
                    .Rows(
                        Sql($"select rowid from damaged.{table} not indexed order by rowid {order}"),
                        row => readable.Add(row.GetInt64(0))
                    )
                    .Count
            );
        return readable.Sum(id =>
            IfReadable(() =>
                draft.Run(
                    Sql(
                        $"insert or replace into main.{table} ({columns}) select {columns} from damaged.{table} where rowid = {id}"
                    )
                )
            )
        );
    }

    /// <summary>Names of tables and columns can't be parameters. These are the game's own.</summary>
    private static FormattableString Sql(string text) => FormattableStringFactory.Create(text);

    private static int IfReadable(Func<int> work)
    {
        try
        {
            return work();
        }
        catch (SqliteException error) when (!Store.IsDiskTrouble(error))
        {
            return 0;
        }
    }
}
