using Games.Kit.Solids;

namespace Brelvox.Questions.Solids;

/// <summary>Draws figures of cubes for the makers.</summary>
public static class RandomFigures
{
    /// <summary>Grows cube by cube inside a box of this size that begins at the origin.</summary>
    public static CubeFigure Grow(Random random, int count, Cube room)
    {
        var cubes = new List<Cube> { new(random.Next(room.X), random.Next(room.Y), random.Next(room.Z)) };
        while (cubes.Count < Math.Min(count, room.X * room.Y * room.Z))
        {
            var next = Beside(random, cubes);
            if (IsInside(next, room) && !cubes.Contains(next)) cubes.Add(next);
        }
        return new CubeFigure(cubes);
    }

    /// <summary>The same figure with one cube in another place.</summary>
    /// <returns>Null when the dice fell badly.</returns>
    public static CubeFigure? WithOneMoved(Random random, CubeFigure figure, Cube room)
    {
        var cubes = figure.Cubes.ToList();
        cubes.RemoveAt(random.Next(cubes.Count));
        var place = Beside(random, cubes);
        if (figure.Has(place) || !IsInside(place, room)) return null;
        var moved = new CubeFigure([.. cubes, place]);
        return moved.IsConnected() ? moved : null;
    }

    private static Cube Beside(Random random, List<Cube> cubes) => cubes[random.Next(cubes.Count)] + Cube.Ways[random.Next(Cube.Ways.Count)];

    private static bool IsInside(Cube cube, Cube room) => cube is { X: >= 0, Y: >= 0, Z: >= 0 } && cube.X < room.X && cube.Y < room.Y && cube.Z < room.Z;
}
