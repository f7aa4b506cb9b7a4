using System.Numerics;
using Games.Kit.Solids;

namespace Brelvox.Questions;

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
            if (IsInside(next, room) && !cubes.Contains(next))
                cubes.Add(next);
        }
        return new CubeFigure(cubes);
    }

    /// <summary>As <see cref="Grow"/>, but every cube lies on the floor or on another.</summary>
    public static CubeFigure Stack(Random random, int count, Cube room)
    {
        var cubes = new List<Cube> { new(random.Next(room.X), 0, random.Next(room.Z)) };
        while (cubes.Count < Math.Min(count, room.X * room.Y * room.Z))
        {
            var beside = Beside(random, cubes);
            var next = beside with { Y = cubes.Count(cube => cube.X == beside.X && cube.Z == beside.Z) };
            if (IsInside(next, room))
                cubes.Add(next);
        }
        return new CubeFigure(cubes);
    }

    /// <summary>A stack with one cube in another place.</summary>
    /// <returns>Null when the dice fell badly.</returns>
    public static CubeFigure? Restacked(Random random, CubeFigure stack, Cube room)
    {
        const int Tries = 10;
        return Enumerable
            .Range(0, Tries)
            .Select(_ => WithOneMoved(random, stack, room))
            .FirstOrDefault(moved => moved?.Cubes.All(cube => cube.Y == 0 || moved.Has(cube with { Y = cube.Y - 1 })) == true);
    }

    /// <summary>The same figure with one cube in another place.</summary>
    /// <returns>Null when the dice fell badly.</returns>
    public static CubeFigure? WithOneMoved(Random random, CubeFigure figure, Cube room)
    {
        var cubes = figure.Cubes.ToList();
        cubes.RemoveAt(random.Next(cubes.Count));
        var place = Beside(random, cubes);
        if (figure.Has(place) || !IsInside(place, room))
            return null;
        var moved = new CubeFigure([.. cubes, place]);
        return moved.IsConnected() ? moved : null;
    }

    /// <summary>Lying any way in which all its cubes are seen.</summary>
    /// <returns>Null when it hides a cube however it lies.</returns>
    public static CubeFigure? TurnedToView(Random random, CubeFigure figure, Vector3 toViewer)
    {
        var turns = CubeTurn.All.ToArray();
        random.Shuffle(turns);
        return turns.Select(figure.Turned).FirstOrDefault(turned => turned.ShowsAll(toViewer))?.AtCorner();
    }

    /// <summary>Lets a part fall straight down until it meets the figure or the floor.</summary>
    public static CubeFigure DroppedOn(CubeFigure figure, CubeFigure part)
    {
        var down = new Cube(0, -1, 0);
        part = part.Moved(new Cube(0, figure.Max.Y + 1 - part.Min.Y, 0));
        while (part.Min.Y > figure.Min.Y && !part.Cubes.Any(cube => figure.Has(cube + down)))
            part = part.Moved(down);
        return part;
    }

    /// <summary>As a question has it: x, y, z of one cube after the other, counted from the figure's corner.</summary>
    public static List<object?> Triples(CubeFigure figure) =>
        [.. figure.Cubes.Select(cube => cube - figure.Min).SelectMany(cube => new object?[] { cube.X, cube.Y, cube.Z })];

    private static Cube Beside(Random random, List<Cube> cubes) => random.OneOf(cubes) + random.OneOf(Cube.Ways);

    private static bool IsInside(Cube cube, Cube room) =>
        cube is { X: >= 0, Y: >= 0, Z: >= 0 } && cube.X < room.X && cube.Y < room.Y && cube.Z < room.Z;
}
