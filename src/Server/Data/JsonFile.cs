using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brelvox.Server.Data;

/// <summary>Files that people and other processes read while they are in use: each is written whole or not at all.</summary>
internal static class JsonFile
{
    private static readonly TimeSpan LongestRead = TimeSpan.FromMilliseconds(200);

    private static readonly JsonSerializerOptions Style = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        WriteIndented = true,
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    /// <returns>Null when there is no such file.</returns>
    /// <exception cref="InvalidDataException">It is damaged.</exception>
    public static T? Read<T>(string path)
        where T : class
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllText(path), Style) : null;
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{path} is damaged near line {error.LineNumber + 1}.");
        }
    }

    public static void Write<T>(string path, T content)
    {
        OwnerOnly.MakeFolder(Path.GetDirectoryName(path)!);
        string draft = $"{path}.{Environment.ProcessId}~";
        File.WriteAllText(draft, JsonSerializer.Serialize(content, Style));
        // Windows replaces no file while another process reads it, and a lesson's are read all the time.
        if (!OperatingSystem.IsWindows() || !SpinWait.SpinUntil(() => TryReplace(path, draft), LongestRead))
            File.Move(draft, path, overwrite: true);
    }

    private static bool TryReplace(string path, string draft)
    {
        try
        {
            File.Move(draft, path, overwrite: true);
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            return false;
        }
    }
}
