namespace Games.MathMaze;

/// <summary>What a tile's sum looks like: acorns to pick up, hungry chicks to feed, or mirrors that make more of the walker.</summary>
public sealed class ItemState : Component
{
    /// <summary>From so many on, acorns lie in a heap.</summary>
    private const int Heap = 5;

    private const int MostInARow = 3;
    private const float Largest = 92;

    private readonly List<Image> things = [];
    private Picture beforePassing = null!,
        passing = null!;

    public void Initialize(char symbol, int number)
    {
        var (before, after, count) = symbol switch
        {
            '+' when number >= Heap => ("acorn_heap", "leaf", 1),
            '+' => ("acorn", "leaf", number),
            '-' => ("chick", "chick_fed", number),
            _ => ("mirror", "mirror_used", number),
        };
        (beforePassing, passing) = (GameArt.Get(this, before), GameArt.Get(this, after));
        var columns = count <= MostInARow ? Math.Max(count, 1) : (count + 1) / 2;
        var step = MathF.Min(count <= MostInARow ? Largest : Node.Size.Y * 0.6f, Node.Size.X / columns);
        var rows = Enumerable.Range(0, count).Chunk(columns).ToList();
        foreach (var (y, row) in rows.Index())
            for (var x = 0; x < row.Length; x++)
            {
                var at = new Vector2(x - (row.Length - 1) / 2f, ((rows.Count - 1) / 2f - y) * 0.85f) * step;
                things.Add(Make.Picture(Node, beforePassing, before, new Vector2(step * 1.15f), at));
            }
    }

    /// <param name="reached">The walker stands here or has been here.</param>
    public void Show(bool reached)
    {
        foreach (var thing in things)
            thing.Picture = reached ? passing : beforePassing;
    }
}
