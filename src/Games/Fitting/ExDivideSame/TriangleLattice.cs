using Games.Kit.Dots;
using Games.Kit.Polyominoes;
using Games.Painting;

namespace Games.ExDivideSame;

/// <summary>Rows of equilateral triangles that point up and down in turn; the upper left one points up.</summary>
public sealed class TriangleLattice : Lattice
{
    public const float Side = 240;

    public static readonly float Height = Side * MathF.Sqrt(3) / 2;

    private const int Turns = 6;

    public static TriangleLattice Triangles { get; } = new();

    public static bool PointsUp(Dot cell) => int.IsEvenInteger(cell.X + cell.Y);

    public static Vector2 SizeOf(Polyomino shape) => new((shape.Box.Columns + 1) * Side / 2, shape.Box.Rows * Height);

    /// <summary>The centre of a triangle, seen from the middle of a shape.</summary>
    public static Vector2 PlaceIn(Polyomino shape, Dot cell) =>
        SizeOf(shape) * new Vector2(-0.5f, 0.5f)
        + new Vector2((cell.X - shape.Corner.X + 1) * Side / 2, (shape.Corner.Y - Thirds(cell) / 3f) * Height);

    public override Dot[] Neighbours(Dot cell) =>
        [new(cell.X - 1, cell.Y), new(cell.X + 1, cell.Y), new(cell.X, cell.Y + (PointsUp(cell) ? 1 : -1))];

    public override IEnumerable<Polyomino> Poses(Polyomino shape, Freedom freedom)
    {
        List<Polyomino> poses = [shape];
        while (freedom != Freedom.Fixed && poses.Count < Turns)
            poses.Add(new Polyomino(poses[^1].Squares.Select(Turned)));
        if (freedom == Freedom.TurnsAndFlips)
            poses.AddRange(poses.ConvertAll(pose => new Polyomino(pose.Squares.Select(cell => cell with { X = -cell.X }))));
        return poses.Select(pose => pose.AtCorner().Moved(PointsUp(pose.Corner) ? 0 : 1, 0)).Distinct();
    }

    protected override bool PointsAlike(Dot one, Dot other) => PointsUp(one) == PointsUp(other);

    /// <summary>How far its centre lies below the grid's top, in thirds of a row.</summary>
    private static int Thirds(Dot cell) => cell.Y * 3 + (PointsUp(cell) ? 2 : 1);

    /// <summary>By 60 degrees about the tip of the upper left triangle.</summary>
    private static Dot Turned(Dot cell) => new((cell.X - Thirds(cell)) / 2, (int)MathF.Floor((3 * cell.X + Thirds(cell)) / 6f));
}
