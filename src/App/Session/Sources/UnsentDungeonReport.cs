using Brelvox.HTTP;
using Brelvox.Models.Dungeon;

namespace DataController;

/// <summary>The report of a finished play in the dungeon, kept until the server has answered it: the rooms won are only in there.</summary>
public static class UnsentDungeonReport
{
    /// <summary>The server's code for a play that it doesn't wait for any more.</summary>
    private const string UnknownPlay = "3003";

    private static string Key => Const.PlayerPrefsKey.UNSENT_DUNGEON_REPORT + BaseResponse.UserId;

    public static void Keep(Form report)
    {
        var fields = new JsonMap();
        foreach (var (name, value) in report)
            fields[name] = value;
        Preferences.Set(Key, JsonRecord.Write(fields));
        Preferences.Save();
    }

    public static void Drop()
    {
        Preferences.Delete(Key);
        Preferences.Save();
    }

    /// <summary>To be done before the next play starts, for which the server gives the old one up.</summary>
    /// <returns>False when the child gave up waiting, which has led it elsewhere already.</returns>
    public static async Task<bool> SendAgain(Action<DungeonResultResponse> onResult)
    {
        if (Brelvox.Engine.Storage.Json.TryParseMap(Preferences.Text(Key)) is not { Count: > 0 } fields)
            return true;
        var report = new Form();
        foreach (var name in fields.Keys)
            report.Add(name, fields.Text(name));

        var requests = WWWManager.Instance;
        if (await requests.SendData(report, Urls.DUNGEON_FINISH, ownCode: UnknownPlay) is not { } reply)
            return requests.refusedWith == UnknownPlay;
        Drop();
        onResult(JsonRecord.Read<DungeonResultResponse>(reply));
        return true;
    }
}
