namespace Brelvox.UI.Challenge;

/// <summary>The pictures that a school edition brings for this planet. The set that was made last counts.</summary>
public sealed class ChallengeMenuSchoolAssets
{
    private static ChallengeMenuSchoolAssets? _instance;

    private readonly IReadOnlyList<Picture> listSprites;

    public ChallengeMenuSchoolAssets(IReadOnlyList<Picture> sprites)
    {
        listSprites = sprites;
        _instance = this;
    }

    public static Picture? GetSprite(string name) => _instance?.listSprites.FirstOrDefault(sprite => sprite.Name == name);
}
