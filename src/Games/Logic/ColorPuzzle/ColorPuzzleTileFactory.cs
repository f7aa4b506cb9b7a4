/*
 * Converts lattice points into positions around the parent's middle and creates the views there.
 * The constructor gathers the drawn tiles' corner points and derives the scale, middle and size
 * from them; CreateSlices and GenerateTile then place everything through At, so slices and tile
 * corners coincide.
 */
namespace Games.ColorPuzzle;

/// <summary>Lays a board's tiles, and the slices at their corners, about the middle of an object.</summary>
public sealed class ColorPuzzleTileFactory
{
    private const float SquareCellSize = 300,
        TriangleCellSize = 350;

    private readonly ColorPuzzleBoard board;
    private readonly Node parent;
    private readonly List<(int X, int Y)> points;
    private readonly Vector2 step,
        middle;

    public ColorPuzzleTileFactory(ColorPuzzleBoard board, Node parent)
    {
        (this.board, this.parent) = (board, parent);
        // A triangle's side is two steps across and its height one step down: (175, 303) for a
        // side of 350.
        step =
            board.Data.QuestionType == TileShape.Square
                ? new Vector2(SquareCellSize)
                : new Vector2(1, MathF.Sqrt(3)) * TriangleCellSize / 2;
        // Corners shared by several tiles are kept once, which gives one slice per point.
        points = [.. board.DrawnTiles.SelectMany(board.Corners).Distinct()];
        var first = new Vector2(points.Min(point => point.X), points.Min(point => point.Y));
        var last = new Vector2(points.Max(point => point.X), points.Max(point => point.Y));
        middle = (first + last) / 2;
        // Half a slice sticks out beyond the outermost points on every side.
        Size = (last - first) * step + new Vector2(ColorPuzzleAnimationObject.Size);
    }

    public Vector2 Size { get; }

    public List<ColorPuzzleAnimationObject> CreateSlices()
    {
        var guides = board.Guides();
        return points.ConvertAll(point =>
            Make.Box(parent, "slice", new Vector2(ColorPuzzleAnimationObject.Size), At(point))
                .Add(new ColorPuzzleAnimationObject { Point = point, Guide = guides.GetValueOrDefault(point, TileBase.NoColor) })
        );
    }

    public ColorPuzzleTile GenerateTile(TileBase tile, Action<int> onPressed)
    {
        var corners = Array.ConvertAll(board.Corners(tile), At);
        // The mean of the corners is the point that a tile turns about. For a triangle it lies a
        // third of the way up, not at half height.
        var centre = corners.Aggregate(Vector2.Add) / corners.Length;
        var view = Make.Box(parent, $"{tile.TileId}", Vector2.Zero, centre).Add<ColorPuzzleTile>();
        view.Initialize(tile, Array.ConvertAll(corners, corner => corner - centre), onPressed);
        return view;
    }

    /// <summary>
    /// Y is flipped, as the lattice counts downward. On squares with points from 1 to 3 both ways
    /// the middle is 2, so (1, 1) lands at (-300, 300).
    /// </summary>
    private Vector2 At((int X, int Y) point) => new Vector2(point.X - middle.X, middle.Y - point.Y) * step;
}
