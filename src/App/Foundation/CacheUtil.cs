using Brelvox.Engine.Art;
using Brelvox.Engine.Storage;
using Brelvox.Engine.Time;

namespace Brelvox.Utils;

/// <summary>Downloaded pictures, kept in memory and as PNG files in the cache folder. Both go by the last part of the picture's address.</summary>
public static class CacheUtil
{
    private static readonly Dictionary<string, PixelPicture> dictCachedSprites = [];

    public static string GetFileName(string url) => url[(url.LastIndexOf('/') + 1)..];

    /// <returns>False when it couldn't be written; the log says why.</returns>
    public static bool SavePNG(PixelPicture texture, string url) => DataFiles.Cache.Write(GetFileName(url), texture.ToPng());

    /// <returns>Null when it isn't in the cache.</returns>
    public static PixelPicture? LoadPNG(string url)
    {
        var name = GetFileName(url);
        if (dictCachedSprites.GetValueOrDefault(name).OrNull() is { } known)
            return known;
        if (DataFiles.Cache.Read(name) is not { } file || PixelPicture.Read(file, name) is not { } picture)
            return null;
        return dictCachedSprites[name] = picture;
    }

    /// <summary>Frees the picture in memory; the file stays.</summary>
    public static void RemoveFromCache(string url)
    {
        if (dictCachedSprites.Remove(GetFileName(url), out var picture))
            picture.Release();
    }

    public static bool IsCached(string filename) => dictCachedSprites.ContainsKey(filename) || DataFiles.Cache.Has(filename);

    /// <summary>Frees all pictures in memory; the files stay.</summary>
    public static void ClearCache()
    {
        foreach (var picture in dictCachedSprites.Values)
            picture.Release();
        dictCachedSprites.Clear();
    }

    public static bool IsSpriteValid(PixelPicture? sprite, string filename) => sprite.OrNull()?.Name == filename;
}
