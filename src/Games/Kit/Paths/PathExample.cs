namespace Games.Kit.Paths;

/// <summary>A small solved board on the card below the partner: the rule for those who cannot read yet.</summary>
public static class PathExample
{
    private const float Margin = 50;

    /// <returns>Where the pieces go, at their places of <paramref name="cells"/>.</returns>
    public static Node Create(Node card, CellField cells, int[] path, float lineWidth, Colour lineColour)
    {
        var example = Frame(card, cells);
        PathLine.Create(example, cells, lineWidth, lineColour).Show(path);
        return example;
    }

    /// <summary>The same without a path, for a game that draws its own.</summary>
    public static Node Frame(Node card, CellField cells)
    {
        var room = (card.Size - new Vector2(Margin)) / cells.Size;
        var example = new Node("example", card)
        {
            Zoom = MathF.Min(room.X, room.Y),
            Y = 6,
            OutlivesQuestions = true,
        };
        example.Add<Layer>();
        return example;
    }
}
