using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>A database of which any page may be damaged. Gives the rows that can still be read.</summary>
internal sealed class DamagedFile(string path) : IDisposable
{
    /// <summary>A longer one between two readable rows comes from a row number that reads wrong.</summary>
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

        long front = 0,
            back = long.MaxValue;
        if (TryRead($"{rows} order by rowid", row => front = Take(row)))
            return true;
        TryRead($"{rows} where rowid > {front} order by rowid desc", row => back = Take(row));
        for (long id = front + 1; id < back && id - front <= LongestGap; id++)
            TryRead($"{rows} where rowid = {id}", row => Take(row));
        return false;

        long Take(object[] row)
        {
            take(row[1..]);
            return (long)row[0];
        }
    }

    public void Dispose() => file.Dispose();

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
