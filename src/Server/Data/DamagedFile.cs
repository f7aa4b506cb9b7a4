using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Brelvox.Server.Data;

/// <summary>A database of which any page may be damaged. Gives the rows that can still be read.</summary>
internal sealed class DamagedFile(string path) : IDisposable
{
    /// <summary>A deleted child leaves gaps of thousands between the row numbers. After a longer one comes no row.</summary>
    private const int LongestGap = 30_000;

    private readonly Store file = Store.OpenToRead(path);

    /// <returns>Whether it came through without an error.</returns>
    public bool Read(GameTable table, Action<object[]> take)
    {
        var known = new HashSet<object>();
        TryRead($"select name from pragma_table_info('{table.Name}')", row => known.Add(row[0]));
        if (known.Count == 0)
            return false;
        var columns = table.Columns.Select(column => known.Contains(column.Name) ? column.Name : column.Default);
        string rows = $"select rowid, {string.Join(", ", columns)} from {table.Name} not indexed";

        var numbers = new HashSet<long>();
        if (TryRead($"{rows} order by rowid", Take))
            return true;
        TryRead($"{rows} order by rowid desc", Take);
        // What lies between two damages. Any number that was read may be wrong, so none tells where to look.
        using var row = file.PrepareRaw($"{rows} where rowid = ?");
        for (long id = 1, last = 0; id - last <= LongestGap; id++)
        {
            if (!numbers.Contains(id) && MayBeReadable(row, id))
                TryRead($"{rows} where rowid = {id}", Take);
            if (numbers.Contains(id))
                last = id;
        }
        return false;

        void Take(object[] row)
        {
            numbers.Add((long)row[0]);
            take(row[1..]);
        }
    }

    public void Dispose() => file.Dispose();

    /// <returns>False when there is no such row, or when it is damaged.</returns>
    private static bool MayBeReadable(sqlite3_stmt row, long id)
    {
        raw.sqlite3_reset(row);
        raw.sqlite3_bind_int64(row, 1, id);
        return raw.sqlite3_step(row) is not (raw.SQLITE_DONE or raw.SQLITE_CORRUPT);
    }

    private bool TryRead(string sql, Action<object[]> take)
    {
        try
        {
            file.ForEach(
                Store.Sql(sql),
                row =>
                {
                    object[] values = new object[row.FieldCount];
                    row.GetValues(values);
                    take(values);
                }
            );
            return true;
        }
        catch (SqliteException error) when (!Store.IsDiskTrouble(error))
        {
            return false;
        }
    }
}
