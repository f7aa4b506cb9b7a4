namespace Core;

/// <summary>The stars of a stage, in an arc below the score.</summary>
public static class StageStars
{
    public const int Count = 3;

    private const float Size = 210;

    /// <returns>The stars in their empty slots, from the left, switched off.</returns>
    public static Node[] Create(Node panel) => [.. Enumerable.Range(-1, Count).Select(side => Add(panel, side))];

    private static Node Add(Node panel, int side)
    {
        var slot = Make.Ornament(panel, "icons/star_empty", Size, new Vector2(side * 225, -200 - Math.Abs(side) * 14)).Node;
        slot.Angle = side * -10;
        var star = Make.Ornament(slot, "icons/star_happy", Size).Node;
        star.SetActive(false);
        return star;
    }
}
