using Brelvox.Server.Data;

namespace Brelvox.Server.School;

/// <summary>What a pupil's game told last. The server keeps these in a file, where the teacher's command finds them.</summary>
public sealed record PupilStatus(string Status, int Score = 0, int Questions = 0, int ClearedQuestions = 0, double Time = 0)
{
    /// <summary>By account.</summary>
    public static Dictionary<string, PupilStatus> ReadAll(string folder) =>
        JsonFile.Read<Dictionary<string, PupilStatus>>(PathIn(folder)) ?? [];

    internal static string PathIn(string folder) => Path.Combine(folder, "school-status.json");
}
