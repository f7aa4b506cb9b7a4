using Brelvox.Engine.Net;

namespace Brelvox.UI.Dungeon;

/// <summary>The server's pictures of the towers. Each is fetched once a run; one that fails is asked for again the next time.</summary>
internal static class TowerPictures
{
    private const int PatienceSeconds = 4,
        MostBytes = 4 << 20;

    private static readonly Dictionary<string, PixelPicture> thumbnails = [];

    /// <returns>Null when there is no picture to be had. No dialog tells of that.</returns>
    public static async Task<Picture?> DownloadThumbnail(string url)
    {
        if (thumbnails.TryGetValue(url, out var known))
            return known;
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return null;
        var reply = await Http.Send(new HttpCall(url) { TimeoutSeconds = PatienceSeconds });
        if (reply is not { Status: 200, Body.Length: > 0 and <= MostBytes } || PixelPicture.Read(reply.Body) is not { } picture)
            return null;
        return thumbnails[url] = picture;
    }
}
