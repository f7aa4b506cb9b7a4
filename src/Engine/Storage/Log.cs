using System.Collections.Concurrent;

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
    private static readonly ConcurrentDictionary<string, bool> Said = new();
    private static readonly Lock Gate = new();
    private static StreamWriter? file;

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

    public static void OpenFile(string path)
    {
        lock (Gate)
        {
            file?.Dispose();
            file = null;
            try
            {
                file = new StreamWriter(path, append: false) { AutoFlush = true };
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Console.Error.WriteLine($"No log file at {path}: {e.Message}");
            }
        }
    }

    private static void Write(LogLevel level, string text)
    {
        lock (Gate)
        {
            if (level >= ConsoleLevel)
                Console.Error.WriteLine(text);
            file?.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}: {text}");
        }
        Written?.Invoke(level, text);
    }
}
