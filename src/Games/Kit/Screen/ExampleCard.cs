namespace Games.Kit;

/// <summary>A card below the partner on which a small solved board shows the rule to those who cannot read yet, or a model what to copy.</summary>
public static class ExampleCard
{
    /// <summary>What the partner and its speech bubble take of the side column.</summary>
    private const float BuddyHeight = 500;

    private const float MostWidth = 440,
        Margin = 60;

    /// <param name="size">Of the example, in its own units.</param>
    /// <returns>Where its pieces go.</returns>
    public static Node Create(GameScreen screen, string panel, Vector2 size) => Frame(Empty(screen, panel), size);

    /// <param name="isModel">A model is looked at as often as the board, so its card takes all the room that a small partner leaves.</param>
    public static Node Empty(GameScreen screen, string panel, bool isModel = false)
    {
        var above = isModel ? Buddy.SmallHeight : BuddyHeight;
        var size = screen.Side.Size - new Vector2(20, above);
        if (!isModel)
            size.X = MathF.Min(size.X, MostWidth);
        var card = Make.Picture(screen.Side, "panels/" + panel, size, new Vector2(0, -above / 2)).Node;
        card.Group().CatchesPointer = false;
        return card;
    }

    /// <summary>Room for an example that fills its card.</summary>
    /// <param name="size">In the example's own units.</param>
    public static Node Frame(Node card, Vector2 size)
    {
        var scale = (card.Size - new Vector2(Margin)) / size;
        var example = new Node("example", card)
        {
            Zoom = MathF.Min(scale.X, scale.Y),
            Y = 6,
            OutlivesQuestions = true,
        };
        example.Add<Layer>();
        return example;
    }
}
