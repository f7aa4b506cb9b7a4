using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Brelvox.Engine.Storage;

/// <summary>Files in one folder of the player's data. Any text can be a name: none leaves the folder, and no two share a file. Files are written whole or not at all, for their owner only.</summary>
public sealed class DataFiles(string? folder)
{
    private const int LongestName = 150,
        MostTries = 10;

    /// <summary>How Linux, macOS and Windows say it.</summary>
    private static readonly int[] HeldByAnother = [11, 35, unchecked((int)0x80070020)];

    private static readonly TimeSpan PauseBetweenTries = TimeSpan.FromMilliseconds(20);

    private readonly ConcurrentDictionary<string, byte[]>? memory = folder == null ? new() : null;

    /// <summary>What must last.</summary>
    public static DataFiles Saved => PlayerData.Current.Saved;

    /// <summary>What can be fetched or made again.</summary>
    public static DataFiles Cache => PlayerData.Current.Cache;

    /// <summary>Null when the files are kept in memory only.</summary>
    public string? Folder => folder;

    /// <summary>Whether a file could not be had because another program has it.</summary>
    public static bool IsHeldByAnother(Exception e) => HeldByAnother.Contains(e.HResult);

    public bool Has(string name) => memory?.ContainsKey(name) ?? File.Exists(PathOf(name));

    /// <returns>Null when there is no such file or it can't be read.</returns>
    public byte[]? Read(string name)
    {
        try
        {
            return ReadOrFail(name);
        }
        catch (IOException e)
        {
            Log.Error(e.Message);
            return null;
        }
    }

    /// <inheritdoc cref="Read"/>
    public string? ReadText(string name) => ToText(Read(name));

    /// <summary>For what can't be had again: only a file that is gone or damaged may be replaced.</summary>
    /// <returns>Null when there is no such file.</returns>
    /// <exception cref="IOException">It is there but can't be read, so it may be sound.</exception>
    public string? ReadTextOrFail(string name) => ToText(ReadOrFail(name));

    /// <returns>False when it couldn't be written (a full disk); the log says why, and the old file stands.</returns>
    public bool Write(string name, byte[] content)
    {
        if (memory != null)
        {
            memory[name] = content;
            return true;
        }
        try
        {
            Directory.CreateDirectory(folder!);
            var path = PathOf(name);
            var draft = path + "~";
            File.Delete(draft);
            using (var stream = OwnersFile.Open(draft, FileMode.CreateNew, FileAccess.Write))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            Replace(path, draft);
            return true;
        }
        catch (Exception e) when (IsFileTrouble(e))
        {
            Log.Error($"Can't write {PathOf(name)}: {e.Message}");
            return false;
        }
    }

    /// <inheritdoc cref="Write"/>
    public bool WriteText(string name, string text) => Write(name, Encoding.UTF8.GetBytes(text));

    /// <summary>Deletes the files written longest ago, until the others have no more than so many bytes.</summary>
    public void Shrink(long bytes)
    {
        if (memory != null)
            return;
        try
        {
            foreach (var file in new DirectoryInfo(folder!).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
                if ((bytes -= file.Length) < 0)
                    file.Delete();
        }
        catch (Exception e) when (IsFileTrouble(e))
        {
            Log.Error($"Can't clear {folder}: {e.Message}");
        }
    }

    public void Delete(string name)
    {
        try
        {
            if (memory != null)
                memory.TryRemove(name, out _);
            else if (Has(name))
                File.Delete(PathOf(name));
        }
        catch (Exception e) when (IsFileTrouble(e))
        {
            Log.Error($"Can't delete {PathOf(name)}: {e.Message}");
        }
    }

    /// <summary>Puts a damaged file out of the way, where someone can still look at it.</summary>
    public void SetAside(string name)
    {
        var aside = name + ".damaged";
        Log.Error($"{(memory == null ? PathOf(name) : name)} is damaged; it is kept as {aside}, and the game starts without it.");
        try
        {
            if (memory == null)
                File.Move(PathOf(name), PathOf(aside), overwrite: true);
            else if (memory.TryRemove(name, out var content))
                memory[aside] = content;
        }
        catch (Exception e) when (IsFileTrouble(e))
        {
            Log.Error($"Can't move {PathOf(name)}: {e.Message}");
        }
    }

    /// <summary>Windows replaces and moves no file that is open, and virus scanners open each one that was just written.</summary>
    private static void Replace(string path, string draft)
    {
        for (var tries = 1; ; tries++)
            try
            {
                File.Move(draft, path, overwrite: true);
                return;
            }
            catch (Exception e)
                when (OperatingSystem.IsWindows() && tries < MostTries && (e is UnauthorizedAccessException || IsHeldByAnother(e))
                )
            {
                Thread.Sleep(PauseBetweenTries);
            }
    }

    private static string? ToText(byte[]? bytes) => bytes is null ? null : Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');

    private byte[]? ReadOrFail(string name)
    {
        if (memory != null)
            return memory.GetValueOrDefault(name);
        var path = PathOf(name);
        try
        {
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception e) when (IsFileTrouble(e))
        {
            throw new IOException($"Can't read {path}: {e.Message}", e);
        }
    }

    private string PathOf(string name) => Path.Combine(folder!, FileName(name));

    private static string FileName(string name)
    {
        if (name.Length == 0)
            return "%";
        var safe = new StringBuilder();
        foreach (var letter in Encoding.UTF8.GetBytes(name))
        {
            var plain =
                char.IsAsciiLetterOrDigit((char)letter) || letter is (byte)'_' or (byte)'-' || (letter == '.' && safe.Length > 0);
            if (plain)
                safe.Append((char)letter);
            else
                safe.Append('%').Append(letter.ToString("X2"));
        }
        return safe.Length <= LongestName
            ? safe.ToString()
            : safe.ToString(0, LongestName - 64) + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
    }

    private static bool IsFileTrouble(Exception e) => e is IOException or UnauthorizedAccessException;
}
