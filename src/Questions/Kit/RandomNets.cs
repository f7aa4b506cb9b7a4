using System.Numerics;
using Games.Kit.Dots;
using Games.Nets;

namespace Brelvox.Questions;

/// <summary>Draws nets for the makers. Their cells begin at the grid's corner, and a triangle points up where column plus row is even.</summary>
public static class RandomNets
{
    public static int SidesOf(Shape shape) =>
        shape switch
        {
            Shape.Cube => 6,
            Shape.Tetrahedron => 4,
            _ => 8,
        };

    /// <summary>Equal faces without a ring, from a base by lot. Whether it closes is left to chance.</summary>
    public static Net Draw(Random random, Shape shape, int count)
    {
        List<Dot> cells = [new(0, 0)];
        while (cells.Count < count)
        {
            var free = Neighbours(random.OneOf(cells), shape);
            var next = random.OneOf(free);
            if (!cells.Contains(next) && Neighbours(next, shape).Count(cells.Contains) == 1)
                cells.Add(next);
        }
        var (left, top) = (cells.Min(cell => cell.X), cells.Min(cell => cell.Y));
        if (shape != Shape.Cube && (left + top) % 2 != 0)
            left--;
        cells = cells.ConvertAll(cell => new Dot(cell.X - left, cell.Y - top));
        var face = shape == Shape.Cube ? FaceShape.Square : FaceShape.Triangle;
        var baseCell = cells[random.Next(count)];
        var heading = shape != Shape.Cube && PointsUp(baseCell) ? Net.Up : Net.Down;
        return new Net(shape, (cell, _) => cells.Contains(cell) ? face : null).Grow(baseCell, face, heading);
    }

    /// <summary>The same net of squares, for a box that is twice as long one way.</summary>
    public static Net Stretched(Random random, Net net)
    {
        var axis = new[] { Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ }[random.Next(3)];
        FaceShape ShapeOf(NetFace face)
        {
            bool Runs(Vector3 way) => MathF.Abs(Vector3.Dot(Vector3.TransformNormal(way, face.Pose(net.FoldAngle)), axis)) > 0.5f;
            return Runs(Vector3.UnitX) ? FaceShape.Rect
                : Runs(Vector3.UnitY) ? FaceShape.LongRect
                : FaceShape.Square;
        }
        var first = net.Faces[0];
        return new Net(Shape.Cube, (cell, _) => net.At(cell) is { } face ? ShapeOf(face) : null).Grow(
            first.Cell,
            ShapeOf(first),
            first.Heading
        );
    }

    /// <summary>The codes of the faces row by row, and an empty text between them.</summary>
    /// <param name="isSquare">The grid has as many rows as columns.</param>
    public static List<List<string>> Rows(Net net, Func<NetFace, string> codeOf, bool isSquare)
    {
        var (columns, rows) = (net.Faces.Max(face => face.Cell.X) + 1, net.Faces.Max(face => face.Cell.Y) + 1);
        if (isSquare)
            columns = rows = Math.Max(columns, rows);
        return
        [
            .. from y in Enumerable.Range(0, rows)
            select Enumerable.Range(0, columns).Select(x => net.At(new Dot(x, y)) is { } face ? codeOf(face) : "").ToList(),
        ];
    }

    private static bool PointsUp(Dot cell) => (cell.X + cell.Y) % 2 == 0;

    private static Dot[] Neighbours(Dot cell, Shape shape)
    {
        int[] headings =
            shape == Shape.Cube
                ? [Net.Up, Net.Down, FaceShape.Left, FaceShape.Right]
                : [PointsUp(cell) ? Net.Down : Net.Up, FaceShape.Left, FaceShape.Right];
        return Array.ConvertAll(headings, heading => Net.Beside(cell, heading));
    }
}
