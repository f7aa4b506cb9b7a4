namespace Brelvox.Server.Data;

/// <summary>The database file, its copy, and the damaged ones set aside.</summary>
internal sealed class StoreFiles
{
    private readonly string copy;
    private readonly DateTime now;
    private readonly Action<string> log;

    public StoreFiles(string folder, TimeProvider clock, Action<string> log)
    {
        OwnerOnly.MakeFolder(folder);
        Current = Path.Combine(folder, "server.db");
        copy = Path.Combine(folder, "server-copy.db");
        now = clock.GetLocalNow().DateTime;
        this.log = log;
    }

    public string Current { get; }

    /// <summary>The file was damaged or gone at this start.</summary>
    public bool LostData { get; private set; }

    /// <summary>Emptied, or missing beside its copy. SQLite would take either for a new database.</summary>
    public bool IsGone => File.Exists(Current) ? new FileInfo(Current).Length == 0 : File.Exists(copy);

    public bool CopyIsDue => !File.Exists(copy) || File.GetLastWriteTime(copy).Date != now.Date;

    public void SetDamagedAside()
    {
        LostData = true;
        if (!File.Exists(Current))
        {
            Remove();
            log("Server: the data file is missing.");
            return;
        }
        string aside = Path.Combine(Path.GetDirectoryName(Current)!, $"server-damaged-{now:yyyyMMdd-HHmmss}.db");
        File.Move(Current, aside, overwrite: true);
        Remove();
        log($"Server: the data file was damaged and is set aside as {aside}.");
    }

    public bool BringBackCopy()
    {
        if (!File.Exists(copy))
            return false;
        File.Copy(copy, Current, overwrite: true);
        log($"Server: went back to the copy of {File.GetLastWriteTime(copy):yyyy-MM-dd HH:mm}.");
        return true;
    }

    /// <summary>Removes the database with the two files that belong to it.</summary>
    public void Remove()
    {
        foreach (string part in new[] { "", "-wal", "-shm" })
            File.Delete(Current + part);
    }

    /// <param name="holdsLess">Whether the first file knows less than the second.</param>
    public void ReplaceCopy(Action<string> write, Func<string, string, bool> holdsLess)
    {
        string fresh = copy + ".new";
        try
        {
            File.Delete(fresh);
            write(fresh);
            if (holdsLess(fresh, copy))
            {
                File.Delete(fresh);
                log("Server: the copy holds more than the data file, so it stays.");
                return;
            }
            File.Move(fresh, copy, overwrite: true);
            File.SetLastWriteTime(copy, now);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.Data.Common.DbException)
        {
            log($"Server: no new copy of the data could be made, so the old one stays: {error.Message}");
        }
    }
}
