/*
 * Downloads the pictures of questions, medals and tips in lists that four routines work off
 * together. An entry passes through ShouldDownloadImage, which looks in the cache, then if needed
 * EnumLoadImage, which asks the server and saves the file, and at last its onFinished, which hands
 * the sprite to the model. Puzzle and solution pictures are stored as files ahead of time;
 * FetchPicture brings them into memory when a step is opened, and ForgetPictures drops them when
 * it is left.
 */
using Brelvox.HTTP;

namespace Brelvox.UI.Challenge;

// Brings the server's pictures into the cache. Only the tips stay in memory.
public sealed partial class ChallengeMenu
{
    private const int MostAtOnce = 4;

    /// <summary>One picture of a download list.</summary>
    /// <param name="shouldOnlyCache">It is wanted as a file, not in memory.</param>
    public sealed record ChallengeImageLoaderObj(
        PixelPicture? sprite,
        string? url,
        Action<ChallengeImageLoaderObj>? onFinished,
        bool shouldOnlyCache
    )
    {
        public PixelPicture? sprite { get; set; } = sprite;
    }

    /// <summary>
    /// More than a test: for an entry wanted in memory it also loads the cached picture into
    /// sprite, and true then means that there is none yet. An entry without a URL gives false, so
    /// EnumLoadImage can rely on having one.
    /// </summary>
    public static bool ShouldDownloadImage(ChallengeImageLoaderObj obj)
    {
        if (string.IsNullOrEmpty(obj.url))
            return false;
        if (obj.shouldOnlyCache)
            return !CacheUtil.IsCached(CacheUtil.GetFileName(obj.url));
        obj.sprite = CacheUtil.LoadPNG(obj.url) ?? obj.sprite.OrNull();
        return obj.sprite is null;
    }

    /// <summary>
    /// Changes nothing when the request yields no picture. Otherwise the picture is saved, released
    /// and, if wanted in memory, read back from the cache. If saving fails, an entry wanted in
    /// memory keeps the downloaded picture itself, while a file-only entry ends with none.
    /// </summary>
    public static async Task EnumLoadImage(ChallengeImageLoaderObj obj)
    {
        if (await WWWManager.Instance.RequestSprite(obj.url!) is not { } picture)
            return;
        var isSaved = CacheUtil.SavePNG(picture, obj.url!);
        if (!isSaved && !obj.shouldOnlyCache)
        {
            obj.sprite = picture;
            return;
        }
        // What stays in memory is the cache's own, so that it is freed with the cache.
        picture.Release();
        obj.sprite = obj.shouldOnlyCache ? null : CacheUtil.LoadPNG(obj.url!);
    }

    /// <summary>From the cache, or else from the server.</summary>
    /// <returns>Null when the request was cancelled.</returns>
    private static async Task<PixelPicture?> FetchPicture(string url)
    {
        var entry = new ChallengeImageLoaderObj(null, url, null, shouldOnlyCache: false);
        if (ShouldDownloadImage(entry))
            await EnumLoadImage(entry);
        return entry.sprite;
    }

    /// <summary>The puzzle, then the pages of its solution.</summary>
    private static IEnumerable<ChallengeMenuResponse.Image> PicturesOf(CometSubQuestion step) =>
        step
            .answer_images.Select(page => page.image)
            .Prepend(step.question_image)
            .OfType<ChallengeMenuResponse.Image>()
            .Where(image => image.url != "");

    /// <summary>
    /// The cache no longer has them after this, so the next EnumDownloadImages fetches them again
    /// if the step is still listed.
    /// </summary>
    private static void ForgetPictures(CometSubQuestion step)
    {
        foreach (var image in PicturesOf(step))
            CacheUtil.RemoveFromCache(image.url);
    }

    /// <summary>
    /// The finished entry writes its sprite back to the model. After a file-only download that is
    /// null, so the model holds no picture.
    /// </summary>
    private static ChallengeImageLoaderObj EntryFor(ChallengeMenuResponse.Image image, bool shouldOnlyCache) =>
        new(image.sprite, image.url, entry => image.sprite = entry.sprite, shouldOnlyCache);

    /// <summary>The thumbnails and medals of the questions, each once.</summary>
    private static IEnumerable<ChallengeImageLoaderObj> SmallPictures(IEnumerable<CometQuestion> questions) =>
        questions
            .SelectMany(question =>
                question
                    .comet_medals.Concat(question.sub_questions.Select(step => step.comet_medal))
                    .Select(medal => medal?.image?.url)
                    .Append(question.thumbnail_image?.url)
            )
            .Distinct()
            .Select(url => new ChallengeImageLoaderObj(null, url, null, shouldOnlyCache: true));

    /// <summary>
    /// Call it after GetUserCometMedals has returned true, as the response is taken to be present.
    /// </summary>
    private static List<ChallengeImageLoaderObj> PastPictures(ChallengeMenuResponse model) =>
        [.. SmallPictures(model.UserCometMedalResponse!.questions)];

    /// <param name="isInit">The scene is opening: the veil shows how far it has come.</param>
    private async Task EnumDownloadImages(bool isInit)
    {
        var questions = challengeMenuResponse.questions;
        if (questions.Length == 0)
            return;
        var steps = questions.SelectMany(question => question.sub_questions);
        var tips = questions.Select(question => question.tip_image).OfType<ChallengeMenuResponse.Image>();
        await MultipleDownloadImages(
            [
                .. steps.SelectMany(PicturesOf).Select(image => EntryFor(image, shouldOnlyCache: true)),
                .. SmallPictures(questions),
                .. tips.Select(tip => EntryFor(tip, shouldOnlyCache: false)),
            ],
            isInit
        );
        await Wait.Frame();
    }

    private async Task MultipleDownloadImages(List<ChallengeImageLoaderObj> listLoader, bool isInit)
    {
        var next = 0;
        await Wait.All([.. Enumerable.Range(0, MostAtOnce).Select(_ => Run(LoadOneAfterAnother))]);
        if (isInit)
            await Wait.Seconds(0.5);

        async Task LoadOneAfterAnother()
        {
            while (next < listLoader.Count)
            {
                // No await lies between the test and this step, so routines that take turns cannot
                // get the same entry.
                var place = next++;
                var entry = listLoader[place];
                if (ShouldDownloadImage(entry))
                    await EnumLoadImage(entry);
                await Wait.Frame();
                entry.onFinished?.Invoke(entry);
                // Goes by the place in the list, not by the number finished: place 1 of 8 reports
                // 0.25.
                if (isInit)
                    SceneLoader.Instance.UpdateDownloadingProgress((place + 1f) / listLoader.Count);
            }
        }
    }

    private async Task DownloadPastThumbnails()
    {
        // Held locally because the field may get another response during the await, while the
        // medals arrive in this one.
        var model = challengeMenuResponse;
        if (await model.GetUserCometMedals())
            await MultipleDownloadImages(PastPictures(model), false);
    }
}
