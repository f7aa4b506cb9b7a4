namespace Brelvox.Utils;

/// <summary>Downloaded pictures, kept in memory and as PNG files in the cache folder. Both go by the last part of the picture's address.</summary>
public static class CacheUtil
{
    /// <summary>Twice what the four comets on show need. Whatever is gone is fetched again.</summary>
    private const long MostBytes = 16_000_000;

    private static readonly Dictionary<string, PixelPicture> dictCachedSprites = [];

    public static string GetFileName(string url) => url[(url.LastIndexOf('/') + 1)..];

    /// <returns>False when it couldn't be written; the log says why.</returns>
    public static bool SavePNG(PixelPicture texture, string url)
    {
        var isSaved = DataFiles.Cache.Write(GetFileName(url), texture.ToPng());
        DataFiles.Cache.Shrink(MostBytes);
        return isSaved;
    }

    /// <returns>Null when it isn't in the cache.</returns>
    public static PixelPicture? LoadPNG(string url)
    {
        var name = GetFileName(url);
        if (dictCachedSprites.GetValueOrDefault(name).OrNull() is { } known)
            return known;
        if (ReadWhole(name) is { } file && PixelPicture.Read(file, name) is { } picture)
            return dictCachedSprites[name] = picture;
        // Left there, a damaged file would never be fetched again.
        DataFiles.Cache.Delete(name);
        return null;
    }

    /// <summary>Frees the picture in memory; the file stays.</summary>
    public static void RemoveFromCache(string url)
    {
        if (dictCachedSprites.Remove(GetFileName(url), out var picture))
            picture.Release();
    }

    public static bool IsCached(string filename) => dictCachedSprites.ContainsKey(filename) || ReadWhole(filename) is not null;

    /// <summary>Frees all pictures in memory; the files stay.</summary>
    public static void ClearCache()
    {
        foreach (var picture in dictCachedSprites.Values)
            picture.Release();
        dictCachedSprites.Clear();
    }

    public static bool IsSpriteValid(PixelPicture? sprite, string filename) => sprite.OrNull()?.Name == filename;

    /// <summary>Null also for a file that was cut off: it lacks the mark that ends every PNG.</summary>
    private static byte[]? ReadWhole(string name) =>
        DataFiles.Cache.Read(name) is [.., (byte)'I', (byte)'E', (byte)'N', (byte)'D', _, _, _, _] file ? file : null;
}
