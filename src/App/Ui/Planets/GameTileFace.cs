namespace Brelvox.UI;

/// <summary>What a game's tile on a planet and its cell in the choice share: the card of its kind with thumbnail and name.</summary>
internal static class GameTileFace
{
    public static readonly Vector2 Size = new(380, 320);

    /// <summary>The middle of the thumbnail, and of the column beside it that is left for stage and stars.</summary>
    public static readonly Vector2 ThumbnailAt = new(-56, 32),
        ColumnAt = new(116, 32);

    private static readonly string[] Cards = ["card_free", "card_standard", "card_premium"];

    public static void Build(Node tile, ZuvaruvideResponse.Content content)
    {
        var key = content.q_type.ToLowerInvariant();
        Make.Picture(tile, "panels/" + Cards[ZuvaruvideResponse.Content.GetKindIndex(content.kind)], Size);
        Make.Picture(tile, GamePreview.Thumbnail(key), "thumbnail", new Vector2(220), ThumbnailAt);
        var name = Make.Text(tile, GameTexts.NameOf(key), 34, new Vector2(Size.X - 50, 50), new Vector2(0, -107), Make.Ink);
        name.OneLine();
    }

    /// <summary>Darkens the whole card.</summary>
    public static Node AddShade(Node tile)
    {
        var shade = Make.Picture(tile, "panels/card_free", Size);
        shade.Flat = 1;
        shade.Colour = Colour.Hex("#141c4a").WithAlpha(0.45f);
        return shade.Node;
    }
}
