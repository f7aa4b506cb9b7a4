using Brelvox.Engine.Storage;
using Games.DiskMaze;
using Games.Kit;
using Games.RotateMaze;

namespace Brelvox.Questions.Falling;

/// <param name="Walls">In the outermost lane that has any; the lanes within have fewer.</param>
/// <param name="Decoys">Holes without a partner on the other side.</param>
public sealed record DiskMazeRecipe(int Rings, int Walls, int Decoys);

/// <summary>
/// The twins make the two halves of the disk one, so all angles here run to 180. Puts up walls, opens pairs of holes so that
/// one way leads to each sector, and then single holes, which only look like a way.
/// </summary>
public sealed class DiskMazeMaker() : BoardMaker<DiskMazeRecipe>(new DiskMazeRules())
{
    /// <summary>Along a ring, between the middles of two things.</summary>
    private const float HoleToWall = 34,
        HoleToHole = 95,
        WallToWall = 90;

    public override int ThinkingSeconds => 12;

    protected override int Choice => 1;

    protected override IReadOnlyList<Stretch<DiskMazeRecipe>> Stretches { get; } =
    [
        new(1, 1, 2, 2, new(2, 0, 0)),
        new(2, 3, 2, 2, new(2, 0, 1)),
        new(4, 5, 2, 2, new(2, 1, 0)),
        new(6, 10, 3, 3, new(3, 1, 1)),
        new(11, 14, 4, 4, new(4, 2, 3)),
        new(15, 29, 5, 5, new(5, 3, 8)) { FewestBlindPresses = 32 },
        new(30, 59, 5, 6, new(5, 3, 8)) { FewestBlindPresses = 34 },
        new(60, 79, 5, 6, new(5, 4, 4)) { FewestBlindPresses = 35 },
        new(80, 100, 6, 10, new(6, 5, 6)) { FewestBlindPresses = 42 },
    ];

    protected override JsonMap? Draw(DiskMazeRecipe recipe, Random random)
    {
        var rings = Enumerable.Range(0, recipe.Rings).ToList();
        var walls = rings.ConvertAll(ring => DrawWalls(ring, recipe.Walls * ring / (recipe.Rings - 1.0), random));
        walls.Add([]);
        var holes = rings.ConvertAll(_ => new List<int>());
        var slots = rings.SelectMany(ring => Enumerable.Range(0, Ring.SlotsOf(ring)).Select(slot => (ring, slot))).ToArray();
        random.Shuffle(slots);
        var tree = new SectorTree(walls, AngleOf);
        bool Fits(int ring, int slot) =>
            IsClear(ring, slot, ring, walls[ring], HoleToWall)
            && IsClear(ring, slot, ring + 1, walls[ring + 1], HoleToWall)
            && IsClear(ring, slot, ring, holes[ring], HoleToHole);

        // The ways in and to the centre come last, or most would lead straight through.
        foreach (var (ring, slot) in slots.OrderBy(place => place.ring == 0 || place.ring == recipe.Rings - 1))
        {
            if (!Fits(ring, slot) || !tree.Join(ring, slot))
                continue;
            // Where the slots are odd in number, two of them share the opposite place.
            var count = Ring.SlotsOf(ring);
            holes[ring].AddRange(new[] { slot, (slot + count / 2) % count, (slot + (count + 1) / 2) % count }.Distinct());
        }
        var decoys = 0;
        foreach (var (ring, slot) in slots.Where(place => Fits(place.ring, place.slot)).Take(recipe.Decoys))
        {
            holes[ring].Add(slot);
            decoys++;
        }
        if (decoys * 2 < recipe.Decoys)
            return null;
        return new JsonMap { ["holes"] = RingMazeMaker.Written(holes), ["walls"] = RingMazeMaker.Written(walls[..^1]) };
    }

    private static float AngleOf(int ring, int slot) => slot * 360f / Ring.SlotsOf(ring) % 180;

    private static bool IsClear(int ring, int slot, int otherRing, List<int> others, float distance) =>
        others.TrueForAll(other =>
            float.DegreesToRadians(Polar.Between(2 * AngleOf(ring, slot), 2 * AngleOf(otherRing, other)) / 2)
                * Ring.RadiusOf(ring)
            > distance
        );

    private static List<int> DrawWalls(int ring, double wanted, Random random)
    {
        var walls = new List<int>();
        foreach (var slot in Enumerable.Range(0, Ring.SlotsOf(ring)).Shuffled(random))
        {
            if (walls.Count < Math.Round(wanted) && IsClear(ring, slot, ring, walls, WallToWall))
                walls.Add(slot);
        }
        return walls;
    }
}
