using System.Data.Common;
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

    /// <summary>
    /// Opens the data of a folder. The last good copy takes the place of a file that is damaged, emptied, missing or knows less of the family.
    /// Of what is damaged, the rows that can still be read are kept. The log says so.
    /// </summary>
    public static Store Open(string folder, TimeProvider clock, Action<string> log)
    {
        var files = new StoreFiles(folder, clock, log);
        var store = files.IsGone ? null : TryOpen(files, files.Current);
        if (store == null || files.CopyKnowsMoreThan(EverMade.In(store)))
        {
            store?.Dispose();
            PutTogether(files, isWhole: store != null, log);
            store = TryOpen(files, files.Current) ?? throw new IOException($"The server cannot keep its data in {folder}.");
        }
        // Also with the copy: it may be older than the device's account.
        if (files.LostData)
            store.Run($"insert or ignore into note (name) values ('accounts lost')");
        if (files.CopyIsDue)
            store.RenewCopy();
        return store;
    }

    public static Store OpenToRead(string file) => new(file, SqliteOpenMode.ReadOnly);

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
            Files?.ReplaceCopy(target => Run($"vacuum into {target}"));
    }

    /// <summary>The disk is full, read-only or failing, or another program holds the file; nothing is wrong with the request or the data.</summary>
    public static bool IsDiskTrouble(Exception error) =>
        error is IOException or UnauthorizedAccessException or SqliteException { SqliteErrorCode: 5 or 6 or 8 or 10 or 13 or 14 };

    /// <summary>The file is broken, no database, or has other tables than the game's.</summary>
    public static bool IsDamage(SqliteException error) => error.SqliteErrorCode is 1 or Damage or 26;

    public void Dispose() => connection.Dispose();

    /// <summary>Makes the data file anew from what it and its copy still know. Both stay where they are until this is done.</summary>
    private static void PutTogether(StoreFiles files, bool isWhole, Action<string> log)
    {
        int rows = 0;
        bool isCopyWhole;
        try
        {
            var draft = files.HasCopy ? OpenDraft(files, files.Copy) : null;
            isCopyWhole = draft != null;
            draft ??= OpenDraft(files, isWhole ? files.Current : null)!;
            using (draft)
            {
                if (!isCopyWhole)
                    rows += TakeReadable(draft, files.Copy);
                if (!isWhole)
                    rows += TakeReadable(draft, files.Current);
                if (rows > 0)
                    Salvage.ReplaceLostOwners(draft);
                // Closing it would not tell that the disk is full.
                draft.Run($"pragma wal_checkpoint(truncate)");
            }
            if (isCopyWhole || !isWhole || rows > 0)
                files.ReplaceByDraft();
        }
        finally
        {
            StoreFiles.Remove(files.Draft);
        }
        if (isCopyWhole)
            log($"Server: went back to the copy of {File.GetLastWriteTime(files.Copy):yyyy-MM-dd HH:mm}.");
        else if (files.HasCopy)
            files.SetCopyAside("is damaged");
        if (rows > 0)
            log($"Server: of what is damaged, {rows} rows could still be read and are in use again.");
    }

    private static Store? OpenDraft(StoreFiles files, string? source)
    {
        files.BeginDraft(source);
        return TryOpen(files, files.Draft);
    }

    private static int TakeReadable(Store draft, string damaged) =>
        StoreFiles.HasContent(damaged) && EverMade.In(damaged)?.HoldsAll(EverMade.In(draft)) != false
            ? Salvage.Take(draft, damaged)
            : 0;

    private static Store? TryOpen(StoreFiles files, string file)
    {
        bool isNew = !File.Exists(file);
        Store? store = null;
        try
        {
            store = new Store(file) { Files = files };
            store.MakeReady(isNew);
            return store;
        }
        catch (SqliteException error) when (IsDamage(error))
        {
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
        if (raw.sqlite3_db_readonly(connection.Handle, "main") == 1)
            throw new SqliteException("The file can't be written to.", ReadOnlyFile);
        Run($"pragma journal_mode = wal");
        Run($"pragma synchronous = full");
        if (Rows($"pragma quick_check", row => row.GetString(0)) is not ["ok"])
            throw new SqliteException("The check found damage.", Damage);
        if (!isNew && Number($"select count(*) from sqlite_master") == 0)
            throw new SqliteException("The file was emptied.", Damage);
        InOneGo(() => Schema.Update(this));
        if (!Schema.IsComplete(this))
            throw new SqliteException("Tables are missing.", Damage);
        connection.DefaultTimeout = usualPatience;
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
