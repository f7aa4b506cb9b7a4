/*
 * Builds a new database in a draft file and puts it in the place of the data file only after Fill
 * has committed; an error before that skips the replacement. Fill first gathers rows of both files
 * in the in-memory found tables through Find, then moves them table by table into the draft's own
 * tables.
 */
namespace Brelvox.Server.Data;

/// <summary>
/// Makes the data file anew: the game's own tables, filled with every row that can still be read of the old file and of its copy.
/// So a false alarm costs nothing.
/// </summary>
internal sealed class Repair
{
    private readonly StoreFiles files;
    private readonly Action<string> log;
    private readonly Store draft;
    private readonly List<GameTable> tables;
    private readonly FamilyTies ties;

    private Repair(StoreFiles files, Action<string> log, Store draft)
    {
        this.files = files;
        this.log = log;
        this.draft = draft;
        tables = GameTable.AllOf(draft);
        ties = new FamilyTies(draft);
    }

    public static void Run(StoreFiles files, Action<string> log)
    {
        StoreFiles.Remove(files.Draft);
        try
        {
            using (var draft = Store.OpenNew(files.Draft))
            {
                var repair = new Repair(files, log, draft);
                draft.InOneGo(repair.Fill);
            }
            files.ReplaceByDraft();
        }
        finally
        {
            StoreFiles.Remove(files.Draft);
        }
        if (files.HasCopy)
            files.SetCopyAside();
    }

    private bool Fill()
    {
        var data = EverMade.In(files.Current);
        var damaged = Find(files.Current);
        if (data != null && !damaged.Contains("child"))
            ties.RememberDataFile(data.Children);
        // Only a clear true keeps the copy's rows out: when EverMade gives null for either file,
        // they are let in.
        if (data == null || EverMade.In(files.Copy)?.IsOfAnotherFamily(data) != true)
            Find(files.Copy);
        // Owners come before what belongs to them, since table.Fill drops rows whose owner isn't
        // in the draft yet. So ties.Mend must have its turn between account and the tables that
        // refer to it.
        foreach (var table in tables)
        {
            table.Fill();
            if (table.Name == "account")
                ties.Mend();
        }
        return true;
    }

    /// <returns>The tables of which something could not be read.</returns>
    private List<string> Find(string path)
    {
        if (!StoreFiles.HasContent(path))
            return [];
        using var file = new DamagedFile(path);
        int rows = 0;
        // ToList makes the reading happen here, before nonsense is removed and the rows are
        // logged.
        var damaged = tables
            .Where(table => !file.Read(table, row => rows += table.Find(row)))
            .Select(table => table.Name)
            .ToList();
        tables.ForEach(table => table.ForgetNonsense());
        string loss = damaged.Count == 0 ? "" : $", but not all of {string.Join(", ", damaged)}";
        log($"Server: {rows} rows of {path} could be read{loss}.");
        return damaged;
    }
}
