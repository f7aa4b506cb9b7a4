/*
 * Keeps one tour: the region the walker is in and a flag for each region already entered. Moves
 * offers the unused neighbours of the current region, and Apply checks a move, marks the region
 * and steps into it. Copies share the Map but have flags of their own.
 */
namespace Games.AroundTheWorld;

/// <summary>A tour that enters every region once, and the goal last. A move is the region to enter.</summary>
public sealed class AroundTheWorldBoard : Board<int>
{
    private readonly bool[] usedRegion;

    public AroundTheWorldBoard(RegionMap map)
        : this(map, new bool[map.NumRegions], RegionMap.StartId) => usedRegion[RegionMap.StartId] = true;

    private AroundTheWorldBoard(RegionMap map, bool[] used, int current) => (Map, usedRegion, Current) = (map, used, current);

    public RegionMap Map { get; }
    public int Current { get; private set; }

    /// <summary>
    /// Standing on the goal is proof enough, since Apply lets nobody in while CheckEnded is false.
    /// </summary>
    public override bool IsSolved => Current == RegionMap.GoalId;

    /// <summary>
    /// With four regions, stepping from 0 to 2 gives "2 x.x.".
    /// </summary>
    public override string Key => $"{Current} {string.Concat(usedRegion.Select(used => used ? 'x' : '.'))}";

    /// <summary>What must still be visited before the goal.</summary>
    public IEnumerable<int> Unvisited => Map.Regions.Where(region => !usedRegion[region] && region != RegionMap.GoalId);

    public bool IsUsed(int region) => usedRegion[region];

    public bool IsNext(int region) => Map.Neighbours(Current).Contains(region) && !usedRegion[region];

    public bool CheckEnded() => !Unvisited.Any();

    /// <summary>
    /// Can list the goal too early; Apply then returns false, so its result must be checked.
    /// </summary>
    public override IEnumerable<int> Moves() => Map.Neighbours(Current).Where(IsNext);

    public override bool Apply(int move)
    {
        if (!IsNext(move) || move == RegionMap.GoalId && !CheckEnded())
            return false;
        usedRegion[move] = true;
        Current = move;
        return true;
    }

    public override AroundTheWorldBoard Copy() => new(Map, [.. usedRegion], Current);
}
