namespace Brelvox.Engine.Storage;

/// <summary>The preferences as one JSON file, read at the first use.</summary>
internal sealed class PreferenceFile(DataFiles files)
{
    private const string Name = "preferences.json";
    private JsonMap? values;
    private bool changed;

    public JsonMap Values => values ??= Load();

    public void Set(string key, object value)
    {
        Values[key] = value;
        changed = true;
    }

    public void Delete(string key) => changed |= Values.Remove(key);

    public void Save()
    {
        if (changed && files.WriteText(Name, Json.Write(Values, indented: true))) changed = false;
    }

    private JsonMap Load()
    {
        if (!files.Has(Name)) return [];
        if (Json.TryParseMap(files.ReadText(Name)) is { } stored) return stored;
        files.SetAside(Name);
        return [];
    }
}
