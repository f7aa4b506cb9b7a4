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

    /// <summary>A damaged file was set aside in this run.</summary>
    public bool LostData { get; private set; }

    public bool CopyIsDue => !File.Exists(copy) || File.GetLastWriteTime(copy).Date != now.Date;

    public void SetDamagedAside()
    {
        LostData = true;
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

    public void ReplaceCopy(Action<string> write)
    {
        string fresh = copy + ".new";
        try
        {
            File.Delete(fresh);
            write(fresh);
            File.Move(fresh, copy, overwrite: true);
            File.SetLastWriteTime(copy, now);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or System.Data.Common.DbException)
        {
            log($"Server: no new copy of the data could be made, so the old one stays: {error.Message}");
        }
    }
}
