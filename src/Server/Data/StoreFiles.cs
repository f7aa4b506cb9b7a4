using System.Data.Common;

namespace Brelvox.Server.Data;

/// <summary>The database file, its copy, and the damaged ones set aside.</summary>
internal sealed class StoreFiles
{
    private const string Journal = "-wal",
        Index = "-shm";
    private const int PageSize = 4096;

    private readonly DateTime now;
    private readonly Action<string> log;

    public StoreFiles(string folder, TimeProvider clock, Action<string> log)
    {
        OwnerOnly.MakeFolder(folder);
        Current = Path.Combine(folder, "server.db");
        Copy = Path.Combine(folder, "server-copy.db");
        Draft = Path.Combine(folder, "server-draft.db");
        now = clock.GetLocalNow().DateTime;
        this.log = log;
        KeepJournalOfEmptiedFile();
    }

    public string Current { get; }

    public string Copy { get; }

    /// <summary>What is to take the place of the data file.</summary>
    public string Draft { get; }

    public bool HasCopy => HasContent(Copy);

    /// <summary>Emptied, or missing beside its copy. SQLite would take either for a new database.</summary>
    public bool IsGone => !HasContent(Current) && (File.Exists(Current) || HasCopy);

    public bool CopyIsDue => !File.Exists(Copy) || File.GetLastWriteTime(Copy).Date != now.Date;

    public static bool HasContent(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    /// <summary>Removes a database with the two files that belong to it.</summary>
    public static void Remove(string file)
    {
        foreach (string part in new[] { "", Journal, Index })
            File.Delete(file + part);
    }

    public void ReplaceByDraft()
    {
        if (!File.Exists(Current))
        {
            log("Server: the data file is missing.");
            File.Move(Draft, Current);
            return;
        }
        string aside = Dated("server-damaged");
        // Else the new file would meet the journal of the old one.
        if (File.Exists(Current + Journal))
            File.Move(Current + Journal, aside + Journal);
        File.Delete(Current + Index);
        File.Replace(Draft, Current, aside);
        log($"Server: the data file is made anew, and the old one is set aside as {aside}.");
    }

    public void SetCopyAside()
    {
        string aside = Dated("server-copy");
        File.Move(Copy, aside);
        log($"Server: the copy of the data is made anew, and the old one is set aside as {aside}.");
    }

    /// <summary>A false alarm costs a second: the repair takes the best of both.</summary>
    public bool CopyMayKnowMoreThan(Store store)
    {
        try
        {
            var data = EverMade.In(store);
            return EverMade.In(Copy) is not { } copy || copy.IsMoreThan(data) || copy.IsOfAnotherFamily(data);
        }
        catch (DbException error)
        {
            log($"Server: the copy of the data can't be read: {error.Message}");
            return false;
        }
    }

    public void ReplaceCopy(Action<string> write)
    {
        string fresh = Copy + ".new";
        try
        {
            // One that is out of reach stays.
            if (HasCopy)
                File.OpenRead(Copy).Dispose();
            File.Delete(fresh);
            write(fresh);
            File.Move(fresh, Copy, overwrite: true);
            File.SetLastWriteTime(Copy, now);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or DbException)
        {
            log($"Server: no new copy of the data could be made, so the old one stays: {error.Message}");
        }
    }

    /// <summary>After a run that broke off, the journal may hold all there is. SQLite throws it away with an empty database, but not with a blank page.</summary>
    private void KeepJournalOfEmptiedFile()
    {
        if (HasContent(Current + Journal) && !HasContent(Current))
            File.WriteAllBytes(Current, new byte[PageSize]);
    }

    private string Dated(string name)
    {
        string dated = Path.Combine(Path.GetDirectoryName(Current)!, $"{name}-{now:yyyyMMdd-HHmmss}"),
            free = dated + ".db";
        for (int number = 2; File.Exists(free); number++)
            free = $"{dated}-{number}.db";
        return free;
    }
}
