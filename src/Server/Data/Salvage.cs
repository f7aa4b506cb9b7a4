using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>Takes over the rows of a damaged file that can still be read.</summary>
internal static class Salvage
{
    private const int Unknown = -1,
        MostRowsOfAPage = 1000;

    /// <summary>Rows that the draft has already are replaced. Close it afterwards: it may hold rows that have lost those they belong to.</summary>
    /// <returns>How many were taken.</returns>
    public static int Take(Store draft, string damaged)
    {
        draft.Run($"pragma foreign_keys = off");
        // Else nothing could be read of a file whose end is missing.
        draft.Run($"pragma writable_schema = on");
        // Each row for itself: after its first bad page SQLite reads nothing more of a file within the same transaction.
        draft.Run($"pragma synchronous = off");
        int rows = IfReadable(() =>
        {
            draft.Run($"attach {damaged} as damaged");
            int taken = IfReadable(() => TakeTables(draft));
            draft.Run($"detach damaged");
            return taken;
        });
        draft.Run($"pragma synchronous = full");
        return rows;
    }

    /// <summary>Gives an account to children who have lost theirs, and a number for a name to stars that have lost their child.</summary>
    public static void ReplaceLostOwners(Store draft)
    {
        draft.Run(
            $"""
            insert or ignore into account (id, number)
            select account, 10000000 + account from (select account from child union select account from device)
            where account not in (select id from account)
            """
        );
        draft.Run(
            $"""
            insert or ignore into child (id, account, slot, nickname)
            select id, (select max(id) from account), last + row_number() over (order by id), 'No. ' || id
            from (select child id from best union select child from planet_game), (select coalesce(max(slot), 0) last from child)
            where id not in (select id from child)
            """
        );
    }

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
        int last = IfReadable(() => (int)draft.Number(Sql($"select max(rowid) from damaged.{table}")), otherwise: Unknown),
            taken = 0;
        // When the last row stands on a bad page, a long gap tells the end.
        for (int id = 1, missing = 0; last == Unknown ? missing < MostRowsOfAPage : id <= last; id++)
        {
            int rows = IfReadable(() =>
                draft.Run(
                    Sql(
                        $"insert or replace into main.{table} ({columns}) select {columns} from damaged.{table} where rowid = {id}"
                    )
                )
            );
            taken += rows;
            missing = rows > 0 ? 0 : missing + 1;
        }
        return taken;
    }

    /// <summary>Names of tables and columns can't be parameters. These are the game's own.</summary>
    private static FormattableString Sql(string text) => FormattableStringFactory.Create(text);

    private static int IfReadable(Func<int> work, int otherwise = 0)
    {
        try
        {
            return work();
        }
        catch (SqliteException error) when (!Store.IsDiskTrouble(error))
        {
            return otherwise;
        }
    }
}
