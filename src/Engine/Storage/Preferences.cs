namespace Brelvox.Engine.Storage;

/// <summary>Settings, flags and small facts that outlive a run. A change counts at once and reaches the disk with <see cref="Save"/>, which the program also calls when it goes to the background or closes. Save at once what must last: Windows ends the program without a word when the user signs out.</summary>
public static class Preferences
{
    private static PreferenceFile File => PlayerData.Current.Preferences;

    public static bool Has(string key) => File.Values.ContainsKey(key);

    public static int Int(string key, int fallback = 0) => File.Values.Int(key, fallback);

    public static float Float(string key, float fallback = 0) => (float)File.Values.Number(key, fallback);

    public static string Text(string key, string fallback = "") => File.Values.Text(key, fallback);

    public static void Set(string key, int value) => File.Set(key, value);

    public static void Set(string key, float value) => File.Set(key, value);

    public static void Set(string key, string value) => File.Set(key, value);

    public static void Delete(string key) => File.Delete(key);

    public static void Save() => File.Save();

    /// <summary>Puts empty ones in their place, which never reach the disk.</summary>
    /// <returns>What brings the real ones back.</returns>
    public static Action SetAside()
    {
        var shelf = PlayerData.Current;
        var real = shelf.Preferences;
        real.Save();
        shelf.Preferences = new PreferenceFile(new DataFiles(null), "passing");
        return () => shelf.Preferences = real;
    }
}
