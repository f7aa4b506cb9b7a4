namespace Games.Kit;

/// <summary>Pictures of a game, found by the folder that its code stands in.</summary>
public static class GameArt
{
    /// <param name="asking">Any component of the game.</param>
    public static Picture Get(Component asking, string name) => Pictures.Get($"{GameFolders.Of(asking.GetType())}/art/{name}");

    /// <summary>Shows several pictures in turn, each for so many seconds, until it is killed or the image is gone.</summary>
    public static Tween Loop(Component asking, Image image, float seconds, params string[] names)
    {
        var frames = Array.ConvertAll(names, name => Get(asking, name));
        image.Picture = frames[0];
        var show = Tween.Sequence(image);
        foreach (var frame in frames)
            show.Call(() => image.Picture = frame).Wait(seconds);
        return show.Loop();
    }
}

/// <summary>Sounds of a game, found the same way.</summary>
public static class GameSounds
{
    private static readonly Dictionary<string, SoundClip?> Loaded = [];

    /// <returns>Null when it is missing, which is logged once.</returns>
    public static SoundClip? Get(Component asking, string name)
    {
        var path = $"{GameFolders.Of(asking.GetType())}/sounds/{name}.txt";
        if (!Loaded.TryGetValue(path, out var clip))
            Loaded[path] = clip = SoundClip.FromFile(Path.Combine(Content.Root, path));
        return clip;
    }
}
