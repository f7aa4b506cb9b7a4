namespace Brelvox;

/// <summary>
/// Addresses and switches that whoever runs the game may set, in the file settings.json of the data folder: {"name": "value"}. Nothing set
/// means that an outside service isn't used.
/// </summary>
public static class Settings
{
    private const string FileName = "settings.json";

    public static string Text(string name, string fallback = "")
    {
        if (!DataFiles.Saved.Has(FileName))
            return fallback;
        if (Json.TryParseMap(DataFiles.Saved.ReadText(FileName)) is { } settings)
            return settings.Text(name, fallback);
        Log.WarnOnce($"{FileName} is no JSON object; its settings don't count.");
        return fallback;
    }
}
