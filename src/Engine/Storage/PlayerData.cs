namespace Brelvox.Engine.Storage;

/// <summary>Where this run of the game keeps what it saves. Without a folder everything stays in memory; runs side by side (tests) each open their own.</summary>
public static class PlayerData
{
    private static readonly AsyncLocal<Shelf?> Own = new();
    private static readonly Shelf Common = new(null);

    internal static Shelf Current => Own.Value ?? Common;

    /// <param name="folder">Null: in memory, starting empty.</param>
    public static void Open(string? folder) => Own.Value = new Shelf(folder);

    internal sealed class Shelf
    {
        public Shelf(string? folder)
        {
            Saved = new DataFiles(folder);
            Cache = new DataFiles(folder == null ? null : Path.Combine(folder, "cache"));
            Preferences = new PreferenceFile(Saved);
        }

        public DataFiles Saved { get; }

        public DataFiles Cache { get; }

        public PreferenceFile Preferences { get; }
    }
}
