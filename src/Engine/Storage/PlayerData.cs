namespace Brelvox.Engine.Storage;

/// <summary>Where this run of the game keeps what it saves. Without a folder everything stays in memory; runs side by side (tests) each open their own.</summary>
public static class PlayerData
{
    private const string UsualPreferences = "preferences";

    private static readonly AsyncLocal<Shelf?> Own = new();
    private static readonly Shelf Common = new(null, UsualPreferences);

    internal static Shelf Current => Own.Value ?? Common;

    /// <param name="folder">Null: in memory, starting empty.</param>
    /// <param name="preferences">The name of their file, without its ending.</param>
    public static void Open(string? folder, string preferences = UsualPreferences) => Own.Value = new Shelf(folder, preferences);

    internal sealed class Shelf
    {
        public Shelf(string? folder, string preferences)
        {
            Saved = new DataFiles(folder);
            Cache = new DataFiles(folder == null ? null : Path.Combine(folder, "cache"));
            Preferences = new PreferenceFile(Saved, preferences);
        }

        public DataFiles Saved { get; }

        public DataFiles Cache { get; }

        public PreferenceFile Preferences { get; set; }
    }
}
