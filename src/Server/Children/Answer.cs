using System.Text.Json;
using Brelvox.Server.Web;

namespace Brelvox.Server.Children;

/// <summary>One question of a finished play, as the client reports it.</summary>
public sealed record Answer(string Name, int Status, double Seconds)
{
    private const int Incorrect = 0,
        Correct = 1;
    private const double LongestSeconds = 24 * 60 * 60;

    public bool IsCorrect => Status == Correct;

    /// <summary>Whether the child answered at all; the others were skipped, stopped, or open when the time was up.</summary>
    public bool IsGiven => Status is Incorrect or Correct;

    public static List<Answer> AllOf(Call call)
    {
        try
        {
            using var document = JsonDocument.Parse(call.Text("answers", ServerRules.LargestRequest));
            return document
                .RootElement.EnumerateArray()
                .Select(answer => new Answer(
                    answer.GetProperty("name").GetString() ?? "",
                    answer.GetProperty("status").GetInt32(),
                    SecondsOf(answer)
                ))
                .ToList();
        }
        catch (Exception error)
            when (error is JsonException or InvalidOperationException or KeyNotFoundException or FormatException)
        {
            throw Refusal.BadInput("answers cannot be read");
        }
    }

    private static double SecondsOf(JsonElement answer) =>
        answer.GetProperty("second").GetDouble() is var seconds and >= -LongestSeconds and <= LongestSeconds
            ? seconds
            : throw Refusal.BadInput("an answer's time cannot be true");
}
