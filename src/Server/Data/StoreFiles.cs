using System.Data.Common;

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

    /// <summary>The file was damaged, gone or knew less than the copy at this start.</summary>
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
        string aside = Dated("server-damaged");
        File.Move(Current, aside, overwrite: true);
        Remove();
        log($"Server: the data file was damaged, or knew less than its copy, and is set aside as {aside}.");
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

    public bool CopyKnowsMoreThan(EverMade current)
    {
        try
        {
            var copied = EverMade.In(copy);
            return copied != current && copied.HoldsAll(current);
        }
        catch (DbException error)
        {
            log($"Server: the copy of the data can't be read: {error.Message}");
            return false;
        }
    }

    public void ReplaceCopy(Action<string> write)
    {
        string fresh = copy + ".new";
        try
        {
            File.Delete(fresh);
            write(fresh);
            EverMade present = EverMade.In(fresh),
                before = EverMade.In(copy);
            if (!present.HoldsAll(before))
            {
                if (before.HoldsAll(present))
                {
                    File.Delete(fresh);
                    log("Server: the copy holds more than the data file, so it stays.");
                    return;
                }
                KeepCopy();
            }
            File.Move(fresh, copy, overwrite: true);
            File.SetLastWriteTime(copy, now);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or DbException)
        {
            log($"Server: no new copy of the data could be made, so the old one stays: {error.Message}");
        }
    }

    /// <summary>Each of the two knows something that the other does not.</summary>
    private void KeepCopy()
    {
        string kept = Dated("server-copy");
        File.Move(copy, kept, overwrite: true);
        log($"Server: the copy knows of another family; it is kept as {kept}.");
    }

    private string Dated(string name) => Path.Combine(Path.GetDirectoryName(Current)!, $"{name}-{now:yyyyMMdd-HHmmss}.db");
}
