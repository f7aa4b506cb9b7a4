using Brelvox.Server.Data;

namespace Brelvox.Server.School;

/// <summary>
/// Who has been in class, and how each is doing. The server keeps it in a file, where the teacher's command finds it, and the server itself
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

    public DateTimeOffset LastChange { get; set; }

    /// <summary>While the server runs.</summary>
    public static ClassRegister Read(string folder)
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

    /// <summary>Once the server has ended. If it was killed, it could not write that down.</summary>
    public static ClassRegister ReadAfterEnd(string folder)
    {
        var register = Read(folder);
        foreach (string id in register.Pupils.Keys.ToArray())
            register.Pupils[id] = register.Pupils[id] with { Status = PupilStatus.Offline };
        register.LeftOver = SchoolFile.TryRead(folder)?.Orders.GetValueOrDefault(SchoolFile.Lesson)?.Id;
        return register;
    }

    internal void Write(string folder) => JsonFile.Write(PathIn(folder), this);

    private static string PathIn(string folder) => Path.Combine(folder, "school-status.json");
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
