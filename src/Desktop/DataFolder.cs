using Brelvox.Engine.Storage;

namespace Brelvox.Desktop;

/// <summary>Where this run keeps what it saves. Scripts and measurements start with an empty folder of their own, which goes with them.</summary>
internal static class DataFolder
{
    public static string Open(Options options)
    {
        if (options.DataFolder is null && (options.Script is not null || options.Bench))
        {
            var passing = Directory.CreateTempSubdirectory("brelvox-").FullName;
            AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove(passing);
            return passing;
        }
        var folder =
            options.DataFolder
            ?? Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
                "Brelvox"
            );
        try
        {
            return Directory.CreateDirectory(folder).FullName;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"The data folder {folder} can't be made: {e.Message}");
        }
    }

    private static void Remove(string folder)
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (IOException e)
        {
            Log.Info($"{folder} stays behind: {e.Message}");
        }
    }
}
