namespace Games.BackView;

/// <summary>Cut-outs that hang one behind the other, as they are seen from one side.</summary>
/// <param name="parts">The nearest comes first.</param>
public sealed class PaperFigure(IReadOnlyList<PaperPart> parts)
{
    public const float Span = 4.4f;

    private const int Side = 44;

    private static readonly Vector2[] Samples =
    [
        .. from y in Enumerable.Range(0, Side)
        from x in Enumerable.Range(0, Side)
        select (new Vector2(x + 0.5f, y + 0.5f) / Side - new Vector2(0.5f)) * Span,
    ];

    public IReadOnlyList<PaperPart> Parts => parts;

    public PaperFigure Mirrored => new([.. Parts.Select(part => part.Mirrored)]);

    public PaperFigure Reversed => new([.. Parts.Reverse()]);

    public PaperFigure FromBehind => Mirrored.Reversed;

    /// <summary>Half the size of the box around the origin that holds it from both sides.</summary>
    public Vector2 Reach => Parts.Select(part => Vector2.Abs(part.At) + new Vector2(part.Size / 2)).Aggregate(Vector2.Max);

    /// <summary>Holds them all.</summary>
    public static Area BoxOf(IEnumerable<PaperFigure> figures) =>
        figures
            .SelectMany(figure => figure.Parts)
            .Select(part => Area.At(part.At, new Vector2(part.Size)))
            .Aggregate((box, part) => box.Join(part));

    /// <exception cref="FormatException">There is no such figure.</exception>
    public static PaperFigure Read(JsonMap recipe, string key) =>
        recipe.Texts(key) is [_, ..] texts
            ? new PaperFigure(texts.ConvertAll(PaperPart.Parse))
            : throw new FormatException($"The puzzle has no \"{key}\".");

    public List<object?> Write() => [.. Parts.Select(part => part.ToString())];

    /// <summary>For each point of a grid of tenths the colours that lie there, the nearest first.</summary>
    public int[][] Stacks() =>
        Array.ConvertAll(Samples, point => Parts.Where(part => part.Covers(point)).Select(part => part.Colour).ToArray());

    /// <summary>For each point of that grid the colour that is seen, or -1.</summary>
    public int[] Look() => Array.ConvertAll(Samples, point => Parts.FirstOrDefault(part => part.Covers(point))?.Colour ?? -1);
}
