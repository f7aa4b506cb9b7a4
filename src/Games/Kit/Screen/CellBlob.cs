using SkiaSharp;

namespace Games.Kit;

/// <summary>
/// Cells of a grid that have grown together into one soft shape: a block of several cells, the walls of a maze.
/// The middle of cell (0, 0) lies on the object's origin; rows count downwards.
/// </summary>
public sealed class CellBlob : Component
{
    // In cells.
    private const float Gap = 0.035f,
        Outline = 0.055f,
        Rounding = 0.26f,
        Bevel = 0.09f;

    private DrawnPicture? picture;

    /// <summary>A toy block or a jelly: outline and rim come from its one colour.</summary>
    public static Node Create(Node parent, IReadOnlyCollection<(int X, int Y)> cells, float cell, Colour fill) =>
        Create(parent, cells, cell, fill, MazeColours.Shade(fill, 0.85f), Colour.Lerp(fill, Colour.White, 0.6f));

    /// <param name="edge">Of the outline.</param>
    /// <param name="light">Of the rim at the upper left.</param>
    public static Node Create(
        Node parent,
        IReadOnlyCollection<(int X, int Y)> cells,
        float cell,
        Colour fill,
        Colour edge,
        Colour light
    )
    {
        var blob = new Node("blob", parent).Add<CellBlob>();
        if (cells.Count == 0)
            return blob.Node;
        var corner = new Vector2(cells.Min(at => at.X), cells.Min(at => at.Y));
        var size = new Vector2(cells.Max(at => at.X), cells.Max(at => at.Y)) - corner + Vector2.One;
        var all = cells.ToHashSet();
        blob.picture = new DrawnPicture(
            size * cell,
            canvas =>
            {
                canvas.Scale(cell);
                canvas.Translate(-corner.X, -corner.Y);
                Paint(canvas, all, fill, edge, light);
            }
        );
        var middle = (corner + (size - Vector2.One) / 2) * new Vector2(cell, -cell);
        Make.Picture(blob.Node, blob.picture, "shape", size * cell, middle).CatchesPointer = false;
        return blob.Node;
    }

    protected override void OnDestroyed() => picture?.Release();

    private static void Paint(SKCanvas canvas, HashSet<(int X, int Y)> cells, Colour fill, Colour edge, Colour light)
    {
        void Layer(float inset, float shift, Colour colour)
        {
            using var shape = Shape(cells, inset, shift);
            using var corners = SKPathEffect.CreateCorner(Rounding - inset / 2);
            using var paint = new SKPaint
            {
                IsAntialias = true,
                PathEffect = corners,
                ColorF = new SKColorF(colour.R, colour.G, colour.B, colour.A),
            };
            canvas.DrawPath(shape, paint);
        }
        Layer(Gap, 0, edge);
        Layer(Gap + Outline, 0, Colour.Lerp(fill, edge, 0.3f));
        Layer(Gap + Outline + Bevel / 2, -Bevel / 2, light);
        Layer(Gap + Outline + Bevel * 0.85f, -Bevel * 0.15f, fill);
    }

    /// <summary>Every whole block of one, two or four cells, made smaller all round: together they leave no seam between neighbours.</summary>
    private static SKPath Shape(HashSet<(int X, int Y)> cells, float inset, float shift)
    {
        const int Fineness = 1000;
        int Fine(float place) => (int)MathF.Round((place + shift) * Fineness);
        using var region = new SKRegion();
        foreach (var (x, y) in cells)
        {
            foreach (var (right, bottom) in ((int, int)[])[(x, y), (x + 1, y), (x, y + 1), (x + 1, y + 1)])
            {
                if (!cells.Contains((right, y)) || !cells.Contains((x, bottom)) || !cells.Contains((right, bottom)))
                    continue;
                region.Op(
                    new SKRectI(Fine(x + inset), Fine(y + inset), Fine(right + 1 - inset), Fine(bottom + 1 - inset)),
                    SKRegionOperation.Union
                );
            }
        }
        var shape = region.GetBoundaryPath();
        shape.Transform(SKMatrix.CreateScale(1f / Fineness, 1f / Fineness));
        return shape;
    }
}
