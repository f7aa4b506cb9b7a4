namespace Games.Kit.Paths;

/// <summary>A child who pulls one path after the other the nearest way, without looking ahead. Where one finds no room, it begins anew.</summary>
internal sealed class BlindDrawer(PathsPuzzle puzzle) : BlindChild
{
    private int[] order = InOrder(puzzle);
    private int room,
        laid;

    public override bool IsSolved => laid == puzzle.Count;

    public override string? Press(Random random)
    {
        if (laid == 0)
        {
            random.Shuffle(order);
            room = puzzle.LayBlindly(order, random);
        }
        if (laid == room)
        {
            laid = 0;
            return null;
        }
        return $"path {++laid}";
    }

    public override void BeginAnew() => (order, laid) = (InOrder(puzzle), 0);

    private static int[] InOrder(PathsPuzzle puzzle) => [.. Enumerable.Range(0, puzzle.Count)];
}
