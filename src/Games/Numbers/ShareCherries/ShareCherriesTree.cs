using Games.Numbers;

namespace Games.ShareCherries;

/// <summary>The more bunches, the larger the tree.</summary>
public static class ShareCherriesTree
{
    private static readonly Vector2 Crown = new(0, 70),
        Pitch = new(166, 142);

    public static string PictureName(int bunches) => $"tree_{Math.Min((bunches - 1) / 2, 3)}";

    public static IEnumerable<Vector2> Branches(int bunches) => TreeCrown.Places(bunches, Crown, Pitch);
}
