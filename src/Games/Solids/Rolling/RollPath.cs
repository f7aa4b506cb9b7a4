using Games.Kit.Solids;

namespace Games.Rolling;

/// <summary>The way that a cube will roll, one letter a roll: R right, B back (away from the viewer), L left, any other to the front.</summary>
public sealed class RollPath
{
    public RollPath(string instructions)
    {
        Ways = [.. instructions.Select(WayOf)];
        var cubes = new List<RollingCube> { new(0, 0, CubeTurn.None) };
        foreach (var way in Ways)
            cubes.Add(cubes[^1].Roll(way));
        var left = cubes.Min(cube => cube.X);
        var near = cubes.Min(cube => cube.Z);
        Cells = [.. cubes.Select(cube => new FloorCell(cube.X - left, cube.Z - near))];
    }

    public IReadOnlyList<Direction> Ways { get; }

    /// <summary>The start, then the cell after each roll. The lowest x and the lowest z are 0.</summary>
    public IReadOnlyList<FloorCell> Cells { get; }

    public int Width => Cells.Max(cell => cell.X) + 1;

    public int Depth => Cells.Max(cell => cell.Z) + 1;

    public bool CrossesItself => Cells.Distinct().Count() < Cells.Count;

    /// <exception cref="FormatException">The question has no such text.</exception>
    public static RollPath Read(JsonMap question) =>
        new(
            question.GetValueOrDefault("instructions") as string ?? throw new FormatException("\"instructions\" must be a text.")
        );

    /// <summary>The same for this path turned or mirrored, with what the cube has on its sides at the start.</summary>
    public string Form(params IEnumerable<(Face Side, string What)> marks) =>
        CubeForms.Standing([
            .. Cells.Select((cell, roll) => (new Cube(cell.X, 0, cell.Z), $" roll {roll}")),
            .. marks.Select(mark => (new Cube(Cells[0].X, 0, Cells[0].Z) + RollingCube.WayOf(mark.Side), $" {mark.What}")),
        ]);

    /// <summary>What it takes to follow so many rolls in one's head: each counts, and a bend counts more.</summary>
    public double Effort(int rolls) =>
        rolls + 1.5 * Ways.Take(rolls).Zip(Ways.Take(rolls).Skip(1)).Count(pair => pair.First != pair.Second);

    private static Direction WayOf(char letter) =>
        letter switch
        {
            'R' => Direction.Right,
            'B' => Direction.Up,
            'L' => Direction.Left,
            _ => Direction.Down,
        };
}
