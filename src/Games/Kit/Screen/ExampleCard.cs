namespace Games.Kit;

/// <summary>A card below the partner on which a small solved board shows the rule to those who cannot read yet.</summary>
public static class ExampleCard
{
    /// <summary>What the partner and its speech bubble take of the side column.</summary>
    private const float BuddyHeight = 500;

    private const float MostWidth = 440,
        Margin = 60;

    /// <param name="size">Of the example, in its own units.</param>
    /// <returns>Where its pieces go.</returns>
    public static Node Create(GameScreen screen, string panel, Vector2 size)
    {
        var room = new Vector2(MathF.Min(screen.Side.Size.X - 20, MostWidth), screen.Side.Size.Y - BuddyHeight);
        var card = Make.Picture(screen.Side, "panels/" + panel, room, new Vector2(0, -BuddyHeight / 2)).Node;
        card.Group().CatchesPointer = false;
        var scale = (room - new Vector2(Margin)) / size;
        return new Node("example", card)
        {
            Zoom = MathF.Min(scale.X, scale.Y),
            Y = 6,
            OutlivesQuestions = true,
        };
    }
}
