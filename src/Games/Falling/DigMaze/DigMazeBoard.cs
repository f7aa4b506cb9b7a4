using Games.Heaps;

namespace Games.DigMaze;

/// <summary>The rocks and the treasure are a heap that takes no notice of the miner. He falls with it, and never goes up.</summary>
public sealed class DigMazeBoard : DigBoard
{
    private const int Treasure = 1,
        FirstRock = 2;

    private static readonly Direction[] Commands = [Direction.Left, Direction.Down, Direction.Right];

    private Heap heap;
    private Heap? restingHeap;
    private string heapKey = "";

    public DigMazeBoard(JsonMap question)
        : base(question)
    {
        var rocks = new List<short>();
        heap = new Heap(Grid, [.. Grid.Cells.Select(cell => GroupOf(Codes[cell], rocks))]);
        if (heap.CellsOf(Treasure).Count() != 1)
            throw new FormatException("A mine has one treasure.");
        Player = Grid.Cells.LastOrDefault(cell => Codes[cell] == "s");
        Begin();
    }

    public override bool IsSolved => heap[Player] == Treasure;

    public override string Key => $"{Player} {heapKey}";

    public override IEnumerable<DigTile> Tiles =>
        heap.Groups.Select(group => new DigTile(NameOf(group), StateOf(group), [.. heap.CellsOf(group)]));

    public override IEnumerable<Direction> Moves() => Commands;

    public override bool CanBreakActionTile(int cell) => heap[cell] >= FirstRock;

    /// <summary>Counts a group among those that crush the miner.</summary>
    /// <returns>False when it is broken, or was counted before.</returns>
    public bool SetFallOnPlayer(int group)
    {
        if (!heap.CellsOf(group).Any() || Crushers.Contains(NameOf(group)))
            return false;
        Crushers = [.. Crushers, NameOf(group)];
        return true;
    }

    /// <summary>What a command would meet: 2 a rock, 3 the treasure, -1 a fixed block, 0 nothing.</summary>
    public int GetStateNextTile(Direction way) =>
        Grid.Next(Player, way) is not { } next
            ? 0
            : heap[next] switch
            {
                Heap.Fixed => -1,
                Treasure => 3,
                0 => 0,
                _ => 2,
            };

    protected override bool CanMoveActionTile(int cell) => heap[cell] is 0 or Treasure;

    protected override void DestroyRock(int cell) => heap = heap.Without(heap[cell]);

    protected override void Fall()
    {
        var before = heap;
        if (heap != restingHeap)
        {
            restingHeap = heap = heap.Settled();
            heapKey = string.Join(',', heap.Groups);
        }
        Player = LandingCell(before);
        if (CanBreakActionTile(Player))
            FindCloseFallOnPlayer(before);
    }

    private static int GroupOf(string code, List<short> rocks)
    {
        if (code is "." or "s" or "g")
            return code == "g" ? Treasure : 0;
        var number = RockNumber(code);
        if (number == 0)
            return Heap.Fixed;
        if (!rocks.Contains(number))
            rocks.Add(number);
        return FirstRock + rocks.IndexOf(number);
    }

    private static string NameOf(int group) => $"r{group}";

    private static TileState StateOf(int group) =>
        group switch
        {
            Heap.Fixed => TileState.Block,
            Treasure => TileState.Goal,
            _ => TileState.Rock,
        };

    /// <summary>Nothing overtakes in a column: he lands on what was next below him, wherever that has gone, or in the treasure.</summary>
    private int LandingCell(Heap before)
    {
        var below = Player;
        while (below < Grid.Count && before[below] == 0)
            below += Grid.Columns;
        if (below >= Grid.Count)
            return below - Grid.Columns;
        var group = before[below];
        var landed = below + (heap == before ? 0 : heap.DropOf(group, before) * Grid.Columns);
        return group == Treasure ? landed : landed - Grid.Columns;
    }

    /// <summary>The rock in his cell crushes him, and so does all that has fallen onto it.</summary>
    private void FindCloseFallOnPlayer(Heap before)
    {
        var groups = new Queue<int>([heap[Player]]);
        while (groups.TryDequeue(out var group))
        {
            if (!SetFallOnPlayer(group))
                continue;
            foreach (var above in heap.CellsOf(group).Select(cell => cell - Grid.Columns).Where(cell => cell >= 0))
            {
                if (heap[above] != 0 && heap.DropOf(heap[above], before) > 0)
                    groups.Enqueue(heap[above]);
            }
        }
    }
}
