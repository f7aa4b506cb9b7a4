/*
 * Draws a triangle crossed by a few random lines and asks how many triangles can be found in it.
 * The constructor picks lines until their number of triangles suits the step and the figure has no
 * doubtful near misses. Find then lists the triangles, each as its three corners; the length of
 * that list is the answer. The solution pages paint the same list, smallest first, one marked
 * figure for each triangle. The geometry rests on Crossing, which treats lines as segments with a
 * small tolerance.
 */
using System.Numerics;
using Brelvox.Server.Pictures;

namespace Brelvox.Server.Comets;

/// <summary>Lines run across a triangle. How many triangles are there, of any size?</summary>
public sealed class Triangles : CometPuzzle
{
    /// <summary>
    /// A longer list is halved. The highest count allowed is 36, so a half holds no more than this.
    /// </summary>
    private const int MostOnAPage = 18;

    /// <summary>Two crossings are one, or clearly apart; a line runs through a crossing, or clearly past it.</summary>
    private const float Same = 0.5f,
        Apart = 62,
        Past = 34;

    private static readonly Vector2[] Corners = [new(0, -295), new(-430, 290), new(430, 290)];
    private static readonly (int Least, int Most)[] Counts = [(5, 8), (10, 15), (17, 24), (26, 36)];

    private readonly List<Vector2[]> found;

    public Triangles(int step, Random random)
    {
        var (least, most) = Counts[step];
        // The three sides come first, then step + 2 of the fifteen cuts in random order, none
        // twice. The clearness test runs only for figures whose count fits.
        Lines = Until<(Vector2, Vector2)[]>(
            () =>
                [
                    .. Corners.Select((corner, i) => (corner, Corners[(i + 1) % 3])),
                    .. Cuts().OrderBy(_ => random.Next()).Take(step + 2),
                ],
            lines => Find(lines).Count is var count && count >= least && count <= most && IsClear(lines)
        );
        // The order gives each triangle its number on the solution pages.
        found = [.. Find(Lines).OrderBy(Area)];
    }

    public (Vector2 From, Vector2 To)[] Lines { get; }

    public override int Answer => found.Count;

    internal override Words Question => new("triangles");

    /// <summary>
    /// Numbered before being split, so the second page goes on counting. 25 triangles make pages of
    /// 13 and 12.
    /// </summary>
    internal override IReadOnlyList<SolutionPage> Solution =>
        [
            .. found
                .Index()
                .Chunk(found.Count <= MostOnAPage ? MostOnAPage : (found.Count + 1) / 2)
                .Select(page => new SolutionPage(
                    new(page[0].Index == 0 ? "triangles/small" : "triangles/large"),
                    painting => PaintEach(painting, page)
                )),
        ];

    internal override void Paint(Painting painting)
    {
        PaintFigure(painting, null, 8);
        // The round one: a three-cornered fellow would be counted too.
        painting.Fellow(0, new Vector2(-450, -130), 170).Text("?", new Vector2(-345, -220), 100, Red);
    }

    /// <summary>From a corner to the side across, or along a side.</summary>
    private static IEnumerable<(Vector2, Vector2)> Cuts()
    {
        for (int i = 0; i < 3; i++)
        {
            var (tip, left, right) = (Corners[i], Corners[(i + 1) % 3], Corners[(i + 2) % 3]);
            foreach (float share in new[] { 1 / 3f, 1 / 2f, 2 / 3f })
            {
                yield return (tip, Vector2.Lerp(left, right, share));
                // These run parallel to the side across. The share of a third gives no such line,
                // so each corner has five cuts.
                if (share > 0.4f)
                    yield return (Vector2.Lerp(tip, left, share), Vector2.Lerp(tip, right, share));
            }
        }
    }

    /// <summary>Any three lines that meet each other in three places make one.</summary>
    private static List<Vector2[]> Find((Vector2, Vector2)[] lines)
    {
        // With k < j < i each set of three lines is tried once. Three lines through one point also
        // cross in pairs, but then all the crossings coincide, so comparing two of them is enough
        // to drop the set.
        var triangles = new List<Vector2[]>();
        for (int i = 0; i < lines.Length; i++)
        for (int j = 0; j < i; j++)
        for (int k = 0; k < j; k++)
            if (
                Crossing(lines[i], lines[j]) is { } a
                && Crossing(lines[j], lines[k]) is { } b
                && Crossing(lines[k], lines[i]) is { } c
                && Vector2.Distance(a, b) > Same
            )
                triangles.Add([a, b, c]);
        return triangles;
    }

    /// <summary>
    /// A gap between the limits would look like a meeting that isn't one, or hide a tiny triangle.
    /// A point compared with itself passes as the same, and a line paired with itself yields no
    /// crossing.
    /// </summary>
    private static bool IsClear((Vector2 From, Vector2 To)[] lines)
    {
        var crossings = lines.SelectMany(one => lines.Select(other => Crossing(one, other))).OfType<Vector2>().ToList();
        return crossings.All(point =>
            crossings.All(other => Vector2.Distance(point, other) is < Same or > Apart)
            && lines.All(line => Distance(point, line.From, line.To) is < Same or > Past)
        );
    }

    private static Vector2? Crossing((Vector2 From, Vector2 To) one, (Vector2 From, Vector2 To) other)
    {
        Vector2 way = one.To - one.From,
            otherWay = other.To - other.From;
        float slant = Vector2.Cross(way, otherWay);
        // Parallel lines may not give exactly 0 after rounding.
        if (MathF.Abs(slant) < 1)
            return null;
        // For (0, 0) to (10, 0) and (4, -2) to (4, 2) the share is 16 / 40, so the point is (4,
        // 0).
        var point = one.From + way * Vector2.Cross(other.From - one.From, otherWay) / slant;
        // The point may lie on the extension of a line beyond its end. The tolerance still lets
        // lines meet that only touch at their ends, as the sides do.
        return Distance(point, one.From, one.To) < Same && Distance(point, other.From, other.To) < Same ? point : null;
    }

    /// <summary>
    /// To the nearest point of the segment, not of the endless line: from (13, 4) to the segment
    /// (0, 0) to (10, 0) it is 5, measured from the end. The two ends must differ, or it divides by
    /// zero.
    /// </summary>
    private static float Distance(Vector2 point, Vector2 from, Vector2 to) =>
        Vector2.Distance(
            point,
            Vector2.Lerp(from, to, Math.Clamp(Vector2.Dot(point - from, to - from) / (to - from).LengthSquared(), 0, 1))
        );

    /// <summary>
    /// Serves only for sorting, so the half is left out. Rounding makes triangles of equal size tie
    /// in spite of small errors, and OrderBy then keeps them in the order found.
    /// </summary>
    private static float Area(Vector2[] corners) =>
        MathF.Round(MathF.Abs(Vector2.Cross(corners[1] - corners[0], corners[2] - corners[0])) / 100);

    private void PaintEach(Painting painting, (int Index, Vector2[] Corners)[] triangles)
    {
        int rows = triangles.Length <= 8 ? 2 : 3,
            columns = (triangles.Length + rows - 1) / rows;
        var cell = Room / new Vector2(columns, rows);
        float zoom = MathF.Min(cell.X / 920, cell.Y / 680);
        foreach (var (place, (number, corners)) in triangles.Index())
        {
            var centre = cell * new Vector2(place % columns + 0.5f, place / columns + 0.5f) - Room / 2;
            // Dividing by the zoom cancels the scaling, so the lines are equally thick however
            // small the figures get.
            painting.At(centre, zoom, () => PaintFigure(painting, corners, 3 / zoom));
            painting.Text($"{number + 1}", centre + new Vector2(-290, -200) * zoom, 38, Red);
        }
    }

    /// <summary>
    /// The lines go on last, so they stay visible across the marked triangle.
    /// </summary>
    private void PaintFigure(Painting painting, Vector2[]? marked, float thickness)
    {
        painting.Fill(Shape.Polygon(Corners), 0xf2fdff, 0xb5e6ff);
        if (marked is not null)
            painting.Fill(Shape.Polygon(marked), 0xffc93c, 0xff8a3c);
        foreach (var (from, to) in Lines)
            painting.Fill(Shape.Stroke([from, to], thickness), Painting.Edge);
    }
}
