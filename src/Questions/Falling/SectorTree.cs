using Games.RotateMaze;

namespace Brelvox.Questions.Falling;

/// <summary>Knows which sectors of a ring maze the holes have joined so far, so that one way at most leads to each.</summary>
/// <param name="walls">The slots that hold a wall, for each corridor.</param>
/// <param name="angleOf">Of a ring's slot.</param>
public sealed class SectorTree(List<List<int>> walls, Func<int, int, float> angleOf)
{
    private readonly Dictionary<Sector, Sector> joinedTo = [];

    /// <returns>False when a way joins both sides of this slot already.</returns>
    public bool Join(int ring, int slot)
    {
        var (inner, outer) = (Root(ring, angleOf(ring, slot)), Root(ring + 1, angleOf(ring, slot)));
        return inner != outer && joinedTo.TryAdd(inner, outer);
    }

    private Sector Root(int corridor, float angle)
    {
        var passed = walls[corridor].Count(wall => angleOf(corridor, wall) <= angle);
        var sector = new Sector(corridor, passed % Math.Max(1, walls[corridor].Count));
        while (joinedTo.TryGetValue(sector, out var next))
            sector = next;
        return sector;
    }
}
