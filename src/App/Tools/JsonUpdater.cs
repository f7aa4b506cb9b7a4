using Brelvox.Engine.Net;

namespace Brelvox.Utils;

/// <summary>
/// Reads a built-in table, or for its editors the newest form of it from the spreadsheet at the setting "spreadsheet_url". Whatever goes wrong
/// is only logged.
/// </summary>
public sealed class JsonUpdater
{
    /// <summary>How the spreadsheet says that it has no such table.</summary>
    private const string ErrorWord = "エラー";

    private string text = "";

    public bool shouldUpdateJson { get; set; }

    public string GetText() => text;

    public bool ShouldUpdateJson() => shouldUpdateJson;

    public async Task UpdateJson(string file)
    {
        Log.Info($"shouldUpdateJson{shouldUpdateJson}");
        if (shouldUpdateJson)
            await RequestJson(file);
        else
            SetText(file);
    }

    public async Task RequestJson(string fileName)
    {
        var reply = await Http.Send(
            new HttpCall($"{Settings.Text("spreadsheet_url")}?file={Uri.EscapeDataString(fileName)}.json")
        );
        if (reply.Outcome != HttpOutcome.Answered)
        {
            Log.Warn(reply.Error);
            return;
        }
        // The spreadsheet puts one character before its answer.
        text = string.Concat(System.Text.Encoding.UTF8.GetString(reply.Body).Skip(1));
        if (!text.Contains(ErrorWord, StringComparison.Ordinal))
        {
            Log.Info($"JSON:{text}");
            return;
        }
        Log.Info($"NoJsonFilesToUpdate: {fileName}");
        Log.Info(text);
        SetText(fileName);
    }

    public void SetText(string file) => text = BuiltInJson.ReadText(file) ?? text;
}
