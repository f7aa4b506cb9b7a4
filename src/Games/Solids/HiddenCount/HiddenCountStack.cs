namespace Games.HiddenCount;

/// <summary>Stacks of cubes on a square board. Rows and columns count from the far corner, so the next one of each lies nearer the viewer.</summary>
/// <param name="heights">One for each tile, row by row.</param>
public sealed class HiddenCountStack(IReadOnlyList<int> heights)
{
    public const string Key = "cubelocation";

    private const int SmallestSide = 3,
        LargestSide = 5;

    public IReadOnlyList<int> Heights => heights;

    /// <summary>Tiles along an edge, and floors.</summary>
    public int Side { get; } = (int)MathF.Sqrt(heights.Count);

    public IEnumerable<int> Tiles => Enumerable.Range(0, heights.Count);

    public int HiddenCubeCount =>
        Tiles.Sum(tile => Enumerable.Range(0, heights[tile]).Count(floor => GetHiddenCubeCond(floor, tile)));

    /// <summary>Only then does the rule agree with the eye: a higher stack in front covers cubes that the rule calls visible.</summary>
    public bool FallsTowardsViewer =>
        Tiles.All(tile => heights[tile] >= HeightInNextColumn(tile) && heights[tile] >= HeightInNextRow(tile));

    /// <exception cref="FormatException">The question cannot be read.</exception>
    public static HiddenCountStack Read(JsonMap question)
    {
        var stack = new HiddenCountStack(question.List(Key).ConvertAll(Height));
        if (stack.Side is < SmallestSide or > LargestSide || stack.Side * stack.Side != stack.Heights.Count)
            throw new FormatException($"\"{Key}\" must have 9, 16 or 25 entries.");
        if (stack.Heights.Max() > stack.Side)
            throw new FormatException($"A stack is higher than the board's {stack.Side} floors.");
        return stack;
    }

    /// <summary>A cube is hidden when others touch its top and its two near sides.</summary>
    public bool GetHiddenCubeCond(int floor, int tile) =>
        heights[tile] > floor + 1 && HeightInNextColumn(tile) > floor && HeightInNextRow(tile) > floor;

    private static int Height(object? entry) =>
        entry switch
        {
            string and [>= '1' and <= '6' and var digit] => digit - '0',
            string => 0,
            _ => throw new FormatException($"The entries of \"{Key}\" must be texts."),
        };

    private int HeightInNextColumn(int tile) => tile % Side < Side - 1 ? heights[tile + 1] : 0;

    private int HeightInNextRow(int tile) => tile / Side < Side - 1 ? heights[tile + Side] : 0;
}
