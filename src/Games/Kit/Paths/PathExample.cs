namespace Games.Kit.Paths;

/// <summary>A finished path on an <see cref="ExampleCard"/>.</summary>
public static class PathExample
{
    /// <returns>Where further pieces go, at their places of <paramref name="cells"/>.</returns>
    public static Node Create(Node card, CellField cells, int[] path, float lineWidth, Colour lineColour)
    {
        var example = ExampleCard.Frame(card, cells.Size);
        PathLine.Create(example, cells, lineWidth, lineColour).Show(path);
        return example;
    }
}
