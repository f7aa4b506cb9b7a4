using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Brelvox.Server.Data;

/// <summary>
/// The server's one database file. Statements are interpolated strings whose holes become parameters,
/// so no text of a request can ever change what a statement does.
/// </summary>
public sealed class Store : IDisposable
{
    private readonly SqliteConnection connection;
    private readonly StoreFiles files;
    private readonly Lock turn = new();

    private Store(SqliteConnection connection, StoreFiles files)
    {
        this.connection = connection;
        this.files = files;
    }

    /// <summary>
    /// Opens the data of a folder. A damaged, emptied or missing file is named in the log; the last good copy takes its place, or an empty file.
    /// </summary>
    public static Store Open(string folder, TimeProvider clock, Action<string> log)
    {
        var files = new StoreFiles(folder, clock, log);
        var store = files.IsGone ? null : TryOpen(files);
        if (store == null)
        {
            files.SetDamagedAside();
            store = files.BringBackCopy() ? TryOpen(files) : null;
        }
        if (store == null)
        {
            files.Remove();
            store = TryOpen(files) ?? throw new IOException($"The server cannot keep its data in {folder}.");
        }
        // Also with the copy: it may be older than the device's account.
        if (files.LostData)
            store.Run($"insert or ignore into note (name) values ('accounts lost')");
        if (files.CopyIsDue)
            store.RenewCopy();
        return store;
    }

    /// <summary>Runs the work alone and in one transaction: all of it is kept, or nothing.</summary>
    public T InOneGo<T>(Func<T> work)
    {
        lock (turn)
        {
            using var transaction = connection.BeginTransaction();
            T result = work();
            transaction.Commit();
            return result;
        }
    }

    /// <summary>Runs a statement and tells how many rows it changed.</summary>
    public int Run(FormattableString sql)
    {
        using var command = Prepare(sql);
        return command.ExecuteNonQuery();
    }

    /// <summary>Adds a row and tells its number.</summary>
    public long Add(FormattableString sql)
    {
        Run(sql);
        return Number($"select last_insert_rowid()");
    }

    /// <summary>The first value of the first row as a whole number; 0 when there is none.</summary>
    public long Number(FormattableString sql)
    {
        using var command = Prepare(sql);
        return command.ExecuteScalar() as long? ?? 0;
    }

    public List<T> Rows<T>(FormattableString sql, Func<DbDataReader, T> read)
    {
        using var command = Prepare(sql);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public T? Row<T>(FormattableString sql, Func<DbDataReader, T> read)
        where T : class => Rows(sql, read).FirstOrDefault();

    /// <summary>Replaces the copy that stands in for a damaged file, unless the copy knows more of the family.</summary>
    public void RenewCopy()
    {
        lock (turn)
            files.ReplaceCopy(target => Run($"vacuum into {target}"), HoldsLess);
    }

    /// <summary>The disk is full, read-only or failing; nothing is wrong with the request or the data.</summary>
    public static bool IsDiskTrouble(Exception error) =>
        error is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 8 or 10 or 13 or 14 };

    public void Dispose() => connection.Dispose();

    private static bool HoldsLess(string file, string other) =>
        EverMade(file).Zip(EverMade(other)).Any(pair => pair.First < pair.Second);

    /// <summary>How many accounts, children and plays a file has seen. Deleting a child lowers none of them; a damaged file has seen none.</summary>
    private static long[] EverMade(string file)
    {
        var source = new SqliteConnectionStringBuilder
        {
            DataSource = file,
            Pooling = false,
            Mode = SqliteOpenMode.ReadOnly,
        };
        using var connection = new SqliteConnection(source.ToString());
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = """
                select (select count(*) from account),
                    (select coalesce(max(seq), 0) from sqlite_sequence where name = 'child'),
                    (select coalesce(max(seq), 0) from sqlite_sequence where name = 'play')
                """;
            using var row = command.ExecuteReader();
            row.Read();
            return [row.GetInt64(0), row.GetInt64(1), row.GetInt64(2)];
        }
        catch (SqliteException)
        {
            return [0, 0, 0];
        }
    }

    private static Store? TryOpen(StoreFiles files)
    {
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = files.Current,
                Pooling = false,
                ForeignKeys = true,
            }.ToString()
        );
        try
        {
            connection.Open();
            var store = new Store(connection, files);
            store.Run($"pragma journal_mode = wal");
            store.Run($"pragma synchronous = full");
            if (store.Rows($"pragma quick_check", row => row.GetString(0)) is not ["ok"])
                throw new SqliteException("The check found damage.", 11);
            store.InOneGo(() => Schema.Update(store));
            return store;
        }
        catch (SqliteException error) when (error.SqliteErrorCode is 11 or 26)
        {
            connection.Dispose();
            return null;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private SqliteCommand Prepare(FormattableString sql)
    {
        var command = connection.CreateCommand();
        object[] names = new object[sql.ArgumentCount];
        for (int i = 0; i < names.Length; i++)
        {
            names[i] = "$" + i;
            command.Parameters.AddWithValue("$" + i, sql.GetArgument(i) ?? DBNull.Value);
        }
        command.CommandText = string.Format(null, sql.Format, names);
        return command;
    }
}
