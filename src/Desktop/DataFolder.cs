using Brelvox.Engine.Storage;
using Brelvox.Tools;

namespace Brelvox.Desktop;

/// <summary>Where this run keeps what it saves. Scripts and measurements start with an empty folder of their own, which goes with them.</summary>
public static class DataFolder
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
                Environment.GetFolderPath(
                    Environment.SpecialFolder.LocalApplicationData,
                    Environment.SpecialFolderOption.DoNotVerify
                ),
                "Brelvox"
            );
        if (IsForTools(options))
            folder = Path.Combine(folder, "tools");
        try
        {
            var isOurs = options.DataFolder is null || !Directory.Exists(folder);
            folder = Directory.CreateDirectory(folder).FullName;
            FolderRights.TakeFromOthers(folder, isOurs);
            return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw StartTrouble.CannotSave(folder, e);
        }
    }

    /// <summary>Keeps other windows out until it is disposed of or the program ends: each would save over what the other has saved.</summary>
    /// <exception cref="StartTrouble">Another window has the folder, or nothing can be written there.</exception>
    public static IDisposable Lock(string folder)
    {
        try
        {
            return FileLock.TryTake(LockOf(folder)) ?? throw StartTrouble.FolderInUse(folder);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw StartTrouble.CannotSave(folder, e);
        }
    }

    /// <summary>Whether a window is open with it.</summary>
    public static bool IsInUse(string folder) => FileLock.IsHeld(LockOf(folder));

    /// <summary>A file that another user of this computer has written, as a start with root's rights does, is no damaged one: nothing may take its place.</summary>
    /// <exception cref="StartTrouble">One of the game's own files is there but can't be read.</exception>
    public static void CheckFiles(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.json"))
            try
            {
                new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite).Dispose();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                throw StartTrouble.CannotRead(file, e);
            }
    }

    private static string LockOf(string folder) => Path.Combine(folder, "lock");

    /// <summary>The tools sign in to accounts of their own and save scores: none of that may meet a family's or a class's data.</summary>
    private static bool IsForTools(Options options) =>
        options.Game is not null || ToolScenes.All.Contains(options.Scene) || TeacherCommand.IsForBossEvent(options.Teacher);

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
