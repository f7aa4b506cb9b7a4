using Brelvox.HTTP;
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>The requests of the records. Each answers null when it was cancelled.</summary>
internal static class PlayerGradesHTTP
{
    public static async Task<PlayerGradesTopResponse?> RequestGetPlayerGradesTopResponse()
    {
        var request = new PlayerGradesTopResponse();
        return await request.GetTopData() ? request.NewResponse : null;
    }

    public static async Task<PlayerGradesResponse?> RequestGetPlayerGradesResponse(Planet planet)
    {
        var request = new PlayerGradesResponse();
        return await request.GetPlayerGrades((int)planet) ? request.NewResponse : null;
    }

    /// <summary>With the child's medals.</summary>
    public static async Task<ChallengeMenuResponse?> RequestGetChallengeMenuResponse()
    {
        var request = new ChallengeMenuResponse();
        return await request.GetCometQuestions() && await request.NewResponse!.GetUserCometMedals() ? request.NewResponse : null;
    }

    /// <summary>From the cache; else from the server, and into the cache.</summary>
    public static async Task<PixelPicture?> RequestGetSprite(string url)
    {
        if (CacheUtil.LoadPNG(url) is { } cached)
            return cached;
        var sprite = await WWWManager.Instance.RequestSprite(url);
        if (sprite is not null)
            CacheUtil.SavePNG(sprite, url);
        return sprite;
    }
}
