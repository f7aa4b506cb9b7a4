using System.Collections.Concurrent;
using System.Text;

namespace Brelvox.Engine.Storage;

public enum LogLevel
{
    Info,
    Warning,
    Error,
    Off,
}

/// <summary>The game's log: short lines to the console and, once a folder is known, to a file. Never hand it a token, password or form value.</summary>
public static class Log
{
    /// <summary>Room for an error with all that led to it. What a server sends has no end of its own.</summary>
    private const int LongestText = 8000;

    private static readonly ConcurrentDictionary<string, bool> Said = new();
    private static readonly Lock Gate = new();
    private static FileStream? file;

    /// <summary>Each line as it is written; tests listen here.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Lines below this level stay off the console.</summary>
    public static LogLevel ConsoleLevel { get; set; } = LogLevel.Warning;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warn(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text, Exception? error = null) =>
        Write(LogLevel.Error, error is null ? text : $"{text}: {error}");

    /// <summary>For what would repeat each frame: a missing picture, an unset label.</summary>
    public static void WarnOnce(string text)
    {
        if (Said.TryAdd(text, true))
            Warn(text);
    }

    /// <param name="last">Where the lines of the last run go: they tell why it ended.</param>
    public static void OpenFile(string path, string? last = null)
    {
        lock (Gate)
        {
            file?.Dispose();
            file = null;
            if (last is not null)
                KeepLast(path, last);
            try
            {
                // No buffer: what a full disk refuses must not wait to fail again at the closing.
                file = OwnersFile.Open(path, FileMode.Create, FileAccess.Write, bufferSize: 0);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine($"No log file at {path}: {e.Message}");
            }
        }
    }

    private static void KeepLast(string path, string last)
    {
        try
        {
            if (File.Exists(path))
                File.Move(path, last, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The last log is not kept: {e.Message}");
        }
    }

    private static void Write(LogLevel level, string text)
    {
        if (text.Length > LongestText)
            text = $"{text[..LongestText]}... ({text.Length} letters)";
        lock (Gate)
        {
            try
            {
                if (level >= ConsoleLevel)
                    Console.Error.WriteLine(text);
                file?.Write(Encoding.UTF8.GetBytes($"{DateTime.Now:HH:mm:ss.fff} {level}: {text}\n"));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The line is lost. There is nowhere left to say so, and the game matters more.
            }
        }
        Written?.Invoke(level, text);
    }
}
