using System.Data.Common;
using System.Runtime.CompilerServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Brelvox.Server.Data;

/// <summary>
/// The server's one database file. Statements are interpolated strings whose holes become parameters,
/// so no text of a request can ever change what a statement does.
/// </summary>
public sealed class Store : IDisposable
{
    private const int ReadOnlyFile = 8,
        Damage = 11;

    /// <summary>A start can't wait as long as a request for another program that writes into the file.</summary>
    private const int PatienceAtStart = 5;

    private readonly SqliteConnection connection;
    private readonly Lock turn = new();

    private Store(string source, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = source,
                Mode = mode,
                Pooling = false,
                ForeignKeys = true,
            }.ToString()
        );
        try
        {
            connection.Open();
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private StoreFiles? Files { get; init; }

    private bool IsReadOnly => raw.sqlite3_db_readonly(connection.Handle, "main") == 1;

    /// <summary>
    /// Opens the data of a folder. They are made anew when they are damaged, emptied, missing or know less of the family than their copy.
    /// The log says so.
    /// </summary>
    public static Store Open(string folder, TimeProvider clock, Action<string> log)
    {
        var files = new StoreFiles(folder, clock, log);
        var store = files.IsGone ? null : TryOpen(files, log);
        if (store == null || files.CopyMayKnowMoreThan(store))
        {
            store?.Dispose();
            Repair.Run(files, log);
            store = TryOpen(files, log) ?? throw new IOException($"The server cannot keep its data in {folder}.");
            // The copy may be older than the device's account.
            store.Run($"insert or ignore into note (name) values ('accounts lost')");
        }
        if (files.CopyIsDue)
            store.RenewCopy();
        return store;
    }

    public static Store OpenToRead(string file)
    {
        var store = new Store(file, SqliteOpenMode.ReadOnly);
        // Else nothing could be read of a file whose end is missing.
        store.Run($"pragma writable_schema = on");
        // Else each of thousands of reads would lock the file anew.
        store.Run($"begin");
        return store;
    }

    /// <summary>A new file with empty tables.</summary>
    public static Store OpenNew(string file)
    {
        var store = new Store(file);
        Schema.Update(store);
        return store;
    }

    /// <summary>An empty one that is never written to a disk.</summary>
    public static Store OpenInMemory() => new(":memory:");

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
        var rows = new List<T>();
        ForEach(sql, row => rows.Add(read(row)));
        return rows;
    }

    /// <summary>The rows before an error have been given by then.</summary>
    public void ForEach(FormattableString sql, Action<DbDataReader> read)
    {
        using var command = Prepare(sql);
        using var reader = command.ExecuteReader();
        while (reader.Read())
            read(reader);
    }

    public T? Row<T>(FormattableString sql, Func<DbDataReader, T> read)
        where T : class => Rows(sql, read).FirstOrDefault();

    /// <summary>Replaces the copy that stands in for a damaged file, unless the copy knows more of the family.</summary>
    public void RenewCopy()
    {
        lock (turn)
            Files?.ReplaceCopy(target =>
            {
                CheckPages();
                Run($"vacuum into {target}");
            });
    }

    /// <summary>For names of the game's own tables and columns, which can't be parameters. Never for a text from outside.</summary>
    internal static FormattableString Sql(string text, params object[] arguments) =>
        FormattableStringFactory.Create(text, arguments);

    /// <summary>For a question that is asked thousands of times: here an error is a number, and no exception.</summary>
    internal sqlite3_stmt PrepareRaw(string sql)
    {
        raw.sqlite3_prepare_v2(connection.Handle, sql, out var statement);
        return statement;
    }

    /// <summary>The disk is full, read-only or failing, or another program holds the file; nothing is wrong with the request or the data.</summary>
    public static bool IsDiskTrouble(Exception error) =>
        error is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 5 or 6 or 8 or 10 or 13 or 14 };

    /// <summary>The file is broken, no database, or has other tables than the game's.</summary>
    public static bool IsDamage(SqliteException error) => error.SqliteErrorCode is 1 or Damage or 26;

    public void Dispose() => connection.Dispose();

    /// <returns>Null when the data are damaged.</returns>
    private static Store? TryOpen(StoreFiles files, Action<string> log)
    {
        bool isNew = !File.Exists(files.Current);
        Store? store = null;
        try
        {
            store = new Store(files.Current) { Files = files };
            store.MakeReady(isNew);
            return store;
        }
        catch (SqliteException error) when (IsDamage(error))
        {
            log($"Server: the data file is damaged: {error.Message}");
            store?.Dispose();
            return null;
        }
        catch
        {
            store?.Dispose();
            throw;
        }
    }

    private void MakeReady(bool isNew)
    {
        int usualPatience = connection.DefaultTimeout;
        connection.DefaultTimeout = PatienceAtStart;
        // SQLite would take the file of another user of this computer, and refuse the first change only.
        if (IsReadOnly)
            throw new SqliteException("The file can't be written to.", ReadOnlyFile);
        Run($"pragma journal_mode = wal");
        Run($"pragma synchronous = full");
        if (IsReadOnly)
            throw new SqliteException("The file says that it is read-only.", Damage);
        CheckPages();
        if (!isNew && Number($"select count(*) from sqlite_master") == 0)
            throw new SqliteException("The file was emptied.", Damage);
        bool fits = InOneGo(() =>
        {
            Schema.Update(this);
            return Schema.Fits(this);
        });
        if (!fits)
            throw new SqliteException("Tables are missing, or the game can't read some rows.", Damage);
        connection.DefaultTimeout = usualPatience;
    }

    private void CheckPages()
    {
        if (Rows($"pragma integrity_check", row => row.GetString(0)) is not ["ok"])
            throw new SqliteException("The check found damage.", Damage);
        if (Number($"select count(*) from pragma_foreign_key_check") > 0)
            throw new SqliteException("Rows have lost those they belong to.", Damage);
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
