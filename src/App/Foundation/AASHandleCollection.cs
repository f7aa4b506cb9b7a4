namespace Brelvox.Utils;

/// <summary>Pictures that were painted or loaded for a while, in groups that are freed at once. Those of the art folders need none of this.</summary>
public static class AASHandleCollection
{
    public const string ONE_TIME_ASSET_KEY = "onetimeasset";
    public const string ASSET_IN_GAME_KEY = "assetingame";

    private static readonly Dictionary<(string Key, World? Aside), List<PixelPicture>> handles = [];

    public static void Add(string key, PixelPicture handle)
    {
        handles.TryAdd(GroupOf(key), []);
        handles[GroupOf(key)].Add(handle);
    }

    public static void Remove(string key)
    {
        if (!handles.Remove(GroupOf(key), out var group))
            return;
        foreach (var picture in group.Where(picture => picture.Alive))
            picture.Release();
    }

    /// <summary>For a window.</summary>
    public static void AddOneTimeAsset(PixelPicture handle) => Add(ONE_TIME_ASSET_KEY, handle);

    public static void RemoveOneTimeAsset() => Remove(ONE_TIME_ASSET_KEY);

    /// <summary>For a question; freed at the latest when the game goes.</summary>
    public static void AddAssetInGame(PixelPicture handle) => Add(ASSET_IN_GAME_KEY, handle);

    public static void RemoveAssetInGame() => Remove(ASSET_IN_GAME_KEY);

    /// <summary>A preview that goes must not take the pictures of the paused play with it.</summary>
    private static (string, World?) GroupOf(string key) => (key, World.IsAside ? World.Current : null);
}
