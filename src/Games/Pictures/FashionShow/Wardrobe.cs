using Games.Kit.Dragging;

namespace Games.FashionShow;

/// <summary>All that the model can wear, and what it wears on each photo.</summary>
public static class Wardrobe
{
    public const int ItemsOfAKind = 8;

    /// <summary>By an item's set, from 1.</summary>
    public static readonly IReadOnlyList<string> Kinds = ["hat", "glasses", "shirt", "belt", "shoes"];

    /// <summary>Photo 1 comes first. Questions name them by number, so add new ones at the end.</summary>
    private static readonly int[][] Photos =
    [
        [101],
        [301],
        [204],
        [501],
        [405],
        [103, 302],
        [205, 308],
        [104, 502],
        [303, 408],
        [107, 203],
        [306, 506],
        [105, 307, 501],
        [207, 301, 507],
        [108, 304, 406],
        [102, 201, 401],
        [106, 208, 508],
        [305, 402, 505],
        [101, 304, 408, 504],
        [104, 205, 306, 502],
        [107, 206, 303, 403],
        [103, 202, 407, 503],
        [102, 206, 305, 407, 505],
        [108, 204, 302, 405, 504],
        [106, 203, 307, 404, 508],
    ];

    public static int PhotoCount => Photos.Length;

    public static bool Has(ItemCode item) => item.Set >= 1 && item.Set <= Kinds.Count && item.Number is >= 1 and <= ItemsOfAKind;

    public static string PictureName(ItemCode item) => $"{Kinds[item.Set - 1]}_{item.Number}";

    /// <exception cref="FormatException">There is no such photo.</exception>
    public static List<ItemCode> OutfitOn(int photoNum) =>
        photoNum >= 1 && photoNum <= PhotoCount
            ? [.. Photos[photoNum - 1].Select(code => new ItemCode(code))]
            : throw new FormatException($"There is no photo {photoNum}.");
}
