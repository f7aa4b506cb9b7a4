namespace Brelvox.Engine.Storage;

/// <summary>The preferences as one JSON file, read at the first use. They hold the key to the account, so a copy stands in when the file is damaged, emptied or missing.</summary>
internal sealed class PreferenceFile(DataFiles files, string title)
{
    private JsonMap? values;
    private bool changed;

    public JsonMap Values => values ??= Load();

    private string Name => title + ".json";

    private string CopyName => title + "-copy.json";

    public void Set(string key, object value)
    {
        Values[key] = value;
        changed = true;
    }

    public void Delete(string key) => changed |= Values.Remove(key);

    public void Save()
    {
        if (!changed)
            return;
        var text = Json.Write(Values, indented: true);
        if (!files.WriteText(Name, text))
            return;
        changed = false;
        files.WriteText(CopyName, text);
    }

    /// <exception cref="IOException">A file can't be read. Going on without it would end in writing over the key.</exception>
    private JsonMap Load()
    {
        var stored = Json.TryParseMap(files.ReadTextOrFail(Name));
        if (stored is { Count: > 0 })
            return stored;
        var copy = Json.TryParseMap(files.ReadTextOrFail(CopyName));
        if (stored is null && files.Has(Name))
            files.SetAside(Name);
        if (copy is null)
            return [];
        Log.Info($"{CopyName} takes its place.");
        files.WriteText(Name, Json.Write(copy, indented: true));
        return copy;
    }
}
