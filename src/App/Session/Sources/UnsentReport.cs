using Brelvox.HTTP;

namespace DataController;

/// <summary>The report of a finished play that nobody goes on with, kept until the server has answered it: what was won is only in there.</summary>
public sealed class UnsentReport(string key, string url)
{
    public static readonly UnsentReport OfDungeon = new(Const.PlayerPrefsKey.UNSENT_DUNGEON_REPORT, Urls.DUNGEON_FINISH),
        OfContest = new(Const.PlayerPrefsKey.UNSENT_CONTEST_REPORT, Urls.TAIKAI_FINISH);

    /// <summary>The server's code for a play that it doesn't wait for any more.</summary>
    private const string UnknownPlay = "3003";

    private string Key => key + BaseResponse.UserId;

    public void Keep(Form report)
    {
        var fields = new JsonMap();
        foreach (var (name, value) in report)
            fields[name] = value;
        Preferences.Set(Key, JsonRecord.Write(fields));
        Preferences.Save();
    }

    public void Drop()
    {
        Preferences.Delete(Key);
        Preferences.Save();
    }

    /// <summary>To be done before the next play starts, for which the server gives the old one up.</summary>
    /// <returns>False when the child gave up waiting, which has led it elsewhere already.</returns>
    public async Task<bool> SendAgain(Action<JsonMap>? onResult = null)
    {
        if (Brelvox.Engine.Storage.Json.TryParseMap(Preferences.Text(Key)) is not { Count: > 0 } fields)
            return true;
        var report = new Form();
        foreach (var name in fields.Keys)
            report.Add(name, fields.Text(name));

        var requests = WWWManager.Instance;
        // A report that the server refuses would bar the way for ever.
        if (await requests.SendData(report, url, ownCode: UnknownPlay, onRefused: Drop) is not { } reply)
            return requests.refusedWith == UnknownPlay;
        Drop();
        onResult?.Invoke(reply);
        return true;
    }
}
