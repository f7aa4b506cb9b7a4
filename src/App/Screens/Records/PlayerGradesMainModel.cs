/*
 * Loads all data of the records in one chain and then answers lookups from memory. InitializeAsync
 * fetches the summary, then the grades planet by planet, then the challenge medals with their
 * pictures; a missing response yields false, and && keeps the later steps from starting. The
 * lookups read what that chain stored, so it must have returned true before the pages are built.
 * Dispose gives the pictures back at the end.
 */
using static Brelvox.Models.SpaceResponse.Planets;

namespace Brelvox.UI.PlayerGrades;

/// <summary>All that the records show. It is fetched once; the pages only read it.</summary>
internal sealed class PlayerGradesMainModel : IDisposable
{
    /// <summary>
    /// Upper limit for downloads running together: a batch is awaited in full before the next one
    /// starts.
    /// </summary>
    private const int PicturesAtOnce = 16;

    /// <summary>The challenge has routes of its own.</summary>
    private static readonly Planet[] PlanetsWithGrades =
    [
        Planet.zindo,
        Planet.premium,
        Planet.taikai,
        Planet.dungeon,
        Planet.vazirorerez,
    ];

    private readonly Dictionary<Planet, PlayerGradesResponse> playerGradesResponses = [];
    private readonly Dictionary<string, PixelPicture> downloadedSprites = [];
    private PlayerGradesTopResponse playerGradesTopResponse = new();

    public ChallengeMenuResponse.UsersCometMedals CometMedals { get; private set; } = new();

    /// <returns>False when a request was cancelled; the error dialog has led the child elsewhere then.</returns>
    public async Task<bool> InitializeAsync() =>
        await InitializePlayerGradesTopResponseAsync()
        && await InitializePlayerGradesResponseAsync()
        && await InitializeVizodiruAsync();

    public bool IsOpenPlanet(Planet planet) => Summary(planet).IsOpen;

    /// <summary>Plays; on the challenge planet, medals.</summary>
    public int GetResearchCount(Planet planet) => Summary(planet).Count;

    /// <summary>
    /// Throws for the challenge planet, which has no entry here, and for a planet whose grades are
    /// not loaded yet.
    /// </summary>
    public PlayerGradesResponse GetPlayerGradesResponse(Planet planet) => playerGradesResponses[planet];

    /// <returns>Null for a picture that did not arrive.</returns>
    public Picture? GetSprite(ChallengeMenuResponse.CometCachedImage? image) =>
        downloadedSprites.GetValueOrDefault(image?.url ?? "");

    /// <summary>Frees the pictures; their files stay for the next visit.</summary>
    public void Dispose()
    {
        // The dictionary keeps its entries, so GetSprite must not be used after this.
        foreach (var (url, sprite) in downloadedSprites)
        {
            CacheUtil.RemoveFromCache(url);
            sprite.OrNull()?.Release();
        }
    }

    private async Task<bool> InitializePlayerGradesTopResponseAsync()
    {
        if (await PlayerGradesHTTP.RequestGetPlayerGradesTopResponse() is not { } top)
            return false;
        playerGradesTopResponse = top;
        return true;
    }

    private async Task<bool> InitializePlayerGradesResponseAsync()
    {
        // One request at a time; the first null ends the loop, and grades stored before it stay.
        foreach (var planet in PlanetsWithGrades)
        {
            if (await PlayerGradesHTTP.RequestGetPlayerGradesResponse(planet) is not { } grades)
                return false;
            playerGradesResponses[planet] = grades;
        }
        return true;
    }

    private async Task<bool> InitializeVizodiruAsync()
    {
        // The pattern fails both for a null response and for one without medals.
        if (await PlayerGradesHTTP.RequestGetChallengeMenuResponse() is not { UserCometMedalResponse: { } medals })
            return false;
        CometMedals = medals;
        // A question with three medals gives four images, its thumbnail first. Missing images
        // become empty urls and are dropped, and Distinct keeps a shared picture from being
        // fetched twice.
        var urls = medals
            .questions.SelectMany(question =>
                question.comet_medals.Select(medal => medal?.image).Prepend(question.thumbnail_image)
            )
            .Select(image => image?.url ?? "")
            .Where(url => url != "")
            .Distinct();
        // ToList starts the whole batch before the first await; without it the lazy Select would
        // start each download after the one before had ended. 40 urls run as 16, 16 and 8.
        foreach (var batch in urls.Chunk(PicturesAtOnce))
        foreach (var download in batch.Select(Download).ToList())
            await download;
        return true;
    }

    private async Task Download(string url)
    {
        // A picture that fails is left out without failing the load, and GetSprite then returns
        // null for it.
        if (await PlayerGradesHTTP.RequestGetSprite(url) is { } sprite)
            downloadedSprites[url] = sprite;
    }

    private (bool IsOpen, int Count) Summary(Planet planet)
    {
        var top = playerGradesTopResponse;
        return planet switch
        {
            Planet.zindo => (top.is_zindo_open, top.zindo_play_count),
            Planet.premium => (top.is_premium_open, top.premium_play_count),
            Planet.taikai => (top.is_taikai_open, top.taikai_play_count),
            Planet.dungeon => (top.is_dungeon_open, top.dungeon_play_count),
            Planet.challenge => (top.is_comet_open, top.comet_medal_count),
            Planet.vazirorerez => (top.is_extra_open, top.extra_play_count),
            _ => (false, 0),
        };
    }
}
