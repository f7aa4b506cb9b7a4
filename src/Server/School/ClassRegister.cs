using System.Diagnostics;
using Brelvox.Server.Data;

namespace Brelvox.Server.School;

/// <summary>
/// Who has been in class today, and how each is doing. The server keeps it in a file, where the teacher's command finds it, and the server itself
/// when it was started again in the middle of a lesson.
/// </summary>
public sealed class ClassRegister
{
    /// <summary>By account.</summary>
    public Dictionary<string, PupilStatus> Pupils { get; init; } = [];

    /// <summary>The lesson that each login has begun to play, if any. The key is the hash of its token.</summary>
    public Dictionary<string, string?> Logins { get; init; } = [];

    /// <summary>A lesson that nobody had stopped when the server ended. It is over, unless someone of that class comes back.</summary>
    public string? LeftOver { get; set; }

    public DateOnly Day { get; init; }

    /// <summary>The process that keeps this.</summary>
    public int Server { get; init; } = Environment.ProcessId;

    /// <summary>How things stand now, also when the game was killed and could not write down its end.</summary>
    public static ClassRegister Read(string folder)
    {
        var last = ReadLast(folder);
        return IsRunning(last.Server) ? last : last.AfterTheEnd(folder, last.Day);
    }

    /// <summary>For a server that starts. Yesterday's logins count no more: their class is over.</summary>
    internal static ClassRegister Open(string folder, DateOnly today) => ReadLast(folder).AfterTheEnd(folder, today);

    internal void Write(string folder) => JsonFile.Write(PathIn(folder), this);

    private static string PathIn(string folder) => Path.Combine(folder, "school-status.json");

    private static ClassRegister ReadLast(string folder)
    {
        try
        {
            return JsonFile.Read<ClassRegister>(PathIn(folder)) ?? new();
        }
        catch (Exception error) when (error is InvalidDataException || Store.IsDiskTrouble(error))
        {
            return new();
        }
    }

    private static bool IsRunning(int process)
    {
        try
        {
            using var server = Process.GetProcessById(process);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    private ClassRegister AfterTheEnd(string folder, DateOnly today) =>
        new()
        {
            Pupils = Pupils.ToDictionary(pupil => pupil.Key, pupil => pupil.Value with { Status = PupilStatus.Offline }),
            Logins = today == Day ? Logins : [],
            LeftOver = SchoolFile.TryRead(folder)?.Orders.GetValueOrDefault(SchoolFile.Lesson)?.Id,
            Day = today,
        };
}

/// <summary>What a pupil's game told last.</summary>
/// <param name="Lesson">Where the points were made.</param>
public sealed record PupilStatus(
    string Status,
    int Score = 0,
    int Questions = 0,
    int ClearedQuestions = 0,
    double Time = 0,
    string? Lesson = null
)
{
    internal const string Offline = "Offline",
        Waiting = "Waiting",
        Countdown = "Countdown",
        Playing = "Playing";
}
