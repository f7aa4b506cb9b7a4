/*
 * Draws a key as a tinted tile with a sign on it, chosen by the length of the key's name.
 */
namespace Games.CoinMazeBattle;

/// <summary>The picture of a key of the keyboard: a letter or an arrow.</summary>
public static class KeyCap
{
    private const float DrawnSize = 200;

    public static Image Add(Node parent, Key key, float size, Vector2 at)
    {
        var cap = Make.Ornament(parent, "panels/tile_tint", size, at);
        // Keeps the border in proportion to the cap: a size of 56 gives 0.28.
        cap.BorderScale = size / DrawnSize;
        var name = key.ToString();
        var lift = new Vector2(0, size * 0.06f);
        // W is written as a letter, while Up fetches icons/arrow_up. A key with a longer name
        // therefore needs an arrow icon of that name.
        if (name.Length == 1)
            Make.Text(cap.Node, name, size * 0.6f, cap.Node.Size, lift, Make.Ink);
        else
        {
            var sign = Make.Ornament(cap.Node, $"icons/arrow_{name.ToLowerInvariant()}", size * 0.56f, lift);
            (sign.Colour, sign.Flat) = (Make.Ink, 1);
        }
        return cap;
    }
}
