namespace Brelvox.Models;

/// <summary>What the game learns at its start: the promotion under way, and the words that no child's name may hold.</summary>
public sealed class InitResponse
{
    private static JsonMap? blackList;
    private static string[] whitelist = [];

    /// <summary>Number of the promotion that runs now.</summary>
    public int boxcampaign;

    public InitResponse? NewResponse { get; private set; }

    /// <summary>Refused words under "en_US" and "ja_JP": those that came with the game and those of the server. Null until the server has answered once.</summary>
    public static JsonMap? GetBlackList() => blackList;

    /// <summary>Names that are fine although they hold a refused word. Null when there are none.</summary>
    public static List<string>? GetWhitelist() => whitelist.Length == 0 ? null : [.. whitelist];

    public async Task<bool> GetContents()
    {
        if (await HTTP.WWWManager.Instance.SendData(null, Urls.INIT) is not { } reply)
            return false;
        NewResponse = JsonRecord.Read<InitResponse>(reply);
        blackList = MergeJsonNode(BuiltInJson.Read("blacklist") ?? [], reply.Map("blacklist"));
        whitelist = [.. reply.Texts("whitelist")];
        return true;
    }

    /// <summary>The game's own words first, each once. Without an answer for a language its own words stay as they are.</summary>
    public static JsonMap MergeJsonNode(JsonMap local, JsonMap? server)
    {
        var merged = new JsonMap();
        foreach (var language in (string[])["en_US", "ja_JP"])
        {
            if (server == null)
                Log.Info($"node[{language}] no black list entries found!");
            var own = local.Texts(language);
            var more = server?.Texts(language) ?? [];
            merged[language] = (more.Count == 0 ? own : own.Union(more)).Select(word => (object?)word).ToList();
        }
        return merged;
    }
}
