using Brelvox.Engine.Storage;
using Games.Kit;
using Games.RotateMaze;

namespace Brelvox.Questions.Falling;

/// <summary>Of a hundred slots, about <see cref="Walls"/> hold a wall.</summary>
public sealed record RotateMazeRecipe(int Rings, int Walls);

/// <summary>
/// Puts up walls, then opens holes so that exactly one way leads to each sector, and the exit in the furthest.
/// Solutions longer than the number of rings turn back inwards.
/// </summary>
public abstract class RingMazeMaker(RotateMazeRules rules) : BoardMaker<RotateMazeRecipe>(rules)
{
    /// <summary>Along a ring, from the middle of a hole: to a wall, and to a hole of the next ring, through which the ball would drop at once.</summary>
    private const float WallDistance = 34,
        HoleDistance = 40;

    /// <summary>A way through so many doors has a save point.</summary>
    protected virtual int LongJourney => 4;

    protected override JsonMap? Draw(RotateMazeRecipe recipe, Random random)
    {
        var rings = Enumerable.Range(0, recipe.Rings).ToList();
        var walls = rings.ConvertAll(ring => DrawWalls(ring, recipe, random));
        var holes = DrawHoles(walls, random);
        var outermost = recipe.Rings - 1;
        var exits = Enumerable
            .Range(1, Ring.SlotsOf(outermost) - 2)
            .Where(slot => Fits(outermost, slot, walls, holes))
            .Shuffled(random)
            .DistinctBy(slot => walls[outermost].Count(wall => wall < slot))
            .Select(WithExit);
        if (exits.OrderByDescending(exit => exit.Way?.Count).FirstOrDefault() is not ({ } question, { } way))
            return null;
        // Half-way on longer journeys, just outside a door that has to be passed.
        var savePoints = rings.ConvertAll(_ => new List<double>());
        if (way.Count >= LongJourney && way[(way.Count - 1) / 2] is var door && door.Ring < outermost)
            savePoints[door.Ring + 1].Add(Math.Round(door.Angle / 360.0 * Ring.SlotsOf(door.Ring + 1), 1));
        question["save_point"] = Written(savePoints);
        return question;

        (JsonMap Question, IReadOnlyList<Door>? Way) WithExit(int slot)
        {
            holes[outermost] = [slot];
            var maze = new JsonMap { ["holes"] = Written(holes), ["walls"] = Written(walls) };
            return (maze, new SectorBoard(new RingMaze(maze)).Solve());
        }
    }

    internal static List<object?> Written<T>(List<List<T>> rings) => [.. rings.Select(ring => string.Join(',', ring.Order()))];

    private static float AngleOf(int ring, int slot) => slot * 360f / Ring.SlotsOf(ring);

    private static List<int> DrawWalls(int ring, RotateMazeRecipe recipe, Random random)
    {
        var walls = new List<int>();
        var slots = Ring.SlotsOf(ring);
        var wanted = ring == 0 ? 0 : slots * recipe.Walls / 100;
        while (walls.Count < wanted)
        {
            var slot = random.Next(slots);
            if (walls.TrueForAll(other => Polar.Between(AngleOf(ring, slot), AngleOf(ring, other)) > AngleOf(ring, 1) * 1.5f))
                walls.Add(slot);
        }
        return walls;
    }

    /// <summary>A hole is opened only between sectors that no way joins yet.</summary>
    private static List<List<int>> DrawHoles(List<List<int>> walls, Random random)
    {
        var holes = walls.ConvertAll(_ => new List<int>());
        var tree = new SectorTree(walls, AngleOf);
        var slots = Enumerable
            .Range(0, walls.Count - 1)
            .SelectMany(ring => Enumerable.Range(0, Ring.SlotsOf(ring)).Select(slot => (ring, slot)))
            .ToArray();
        random.Shuffle(slots);
        foreach (var (ring, slot) in slots)
        {
            if (!Fits(ring, slot, walls, holes) || !tree.Join(ring, slot))
                continue;
            holes[ring].Add(slot);
        }
        return holes;
    }

    private static bool Fits(int ring, int slot, List<List<int>> walls, List<List<int>> holes)
    {
        bool IsClear(List<List<int>> things, int ofRing, float distance) =>
            things
                .ElementAtOrDefault(ofRing)
                ?.TrueForAll(other =>
                    float.DegreesToRadians(Polar.Between(AngleOf(ring, slot), AngleOf(ofRing, other))) * Ring.RadiusOf(ring)
                    > distance
                )
            ?? true;
        // The ball lands between these two slots of the hub at the start.
        if (ring == 0 && slot is 2 or 3)
            return false;
        return IsClear(walls, ring, WallDistance)
            && IsClear(walls, ring + 1, WallDistance)
            && IsClear(holes, ring - 1, HoleDistance)
            && IsClear(holes, ring, 2 * HoleDistance)
            && IsClear(holes, ring + 1, HoleDistance);
    }
}
