namespace Games.SpinSpin;

/// <summary>Plates on a stick. Where two share a layer, the spinning figure is as wide as the wider one.</summary>
public sealed class SpinFigure(IReadOnlyList<SpinPart> parts)
{
    /// <summary>Outlines that differ by less, on average over every layer, are one to a child's eye.</summary>
    private const float PlainDifference = 0.23f;

    private const int Samples = 16;

    public IReadOnlyList<SpinPart> Parts => parts;

    public int Layers { get; } = parts.Max(part => part.Layer) + 1;

    /// <summary>The same for all figures of these plates, to whichever side they stand.</summary>
    public string Key =>
        string.Join('_', parts.Select(part => $"{part.Layer}{part.Shape}{part.Width}").Order(StringComparer.Ordinal));

    public float Bulk => Enumerable.Range(0, Layers).Sum(layer => Outline(layer).Average());

    /// <exception cref="FormatException">The recipe cannot be read.</exception>
    public static SpinFigure Read(JsonMap recipe) =>
        recipe.Texts("parts") is [_, ..] texts
            ? new(texts.ConvertAll(SpinPart.Parse))
            : throw new FormatException("The figure has no parts.");

    public JsonMap Write() => new() { ["parts"] = parts.Select(object? (part) => $"{part}").ToList() };

    /// <summary>The radius of the spinning figure.</summary>
    public float Reach(int layer, float up) =>
        parts.Where(part => part.Layer == layer).Select(part => part.Reach(up)).DefaultIfEmpty(SpinPart.StickRadius).Max();

    public bool SpinsLike(SpinFigure other) =>
        Enumerable
            .Range(0, Math.Max(Layers, other.Layers))
            .All(layer => Outline(layer).Zip(other.Outline(layer), (a, b) => MathF.Abs(a - b)).Average() < PlainDifference);

    private IEnumerable<float> Outline(int layer) => Enumerable.Range(0, Samples).Select(i => Reach(layer, (i + 0.5f) / Samples));
}
