/*
 * Checks the geometry under the cutting game without starting the game: cutting a mesh,
 * recognising the cut face, laying a picture like the cut, and tracing the outline of a cut. Most
 * tests take a solid by name, cut it by a plane and measure the pieces against sums that can be
 * done by hand. The outline tests feed flat point lists from AtX straight to the tracing methods.
 * In a cut result piece 0 lies against the plane's normal, piece 1 along it, and submesh 1 of a
 * piece is its cut face.
 */
using System.Numerics;
using Games.DanmenKaizen;
using Games.Kit.Solids;
using static Games.DanmenKaizen.FlatShapes;

namespace Brelvox.Tests.Views;

public class DanmenKaizenGeometryTests
{
    /// <summary>
    /// Taken from the templates themselves, so a solid added there is tested without a change here.
    /// </summary>
    public static TheoryData<string> Solids => [.. DanmenParameters.solidTemplates.Select(solid => solid.Name)];

    [Theory]
    [MemberData(nameof(Solids))]
    public void Both_pieces_are_closed_and_add_up_to_the_solid(string name)
    {
        var solid = Solid(name).Mesh;
        // The fixed seed gives the same planes in each run, so a failure can be repeated.
        var random = new Random(3);
        Vector3 Somewhere() => new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) - new Vector3(0.5f);
        // Planes through the origin, where a cut can run exactly along edges or through corners: x
        // + z = 0 holds two opposite edges of the cube.
        Vector3[] exact = [Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, new(1, 0, 1), new(1, 1, 1)];
        // Seventeen planes for each solid: five exact ones, eight at random, and four through one
        // of the solid's own vertices, where rounding could put a point on the wrong side.
        var planes = exact
            .Select(normal => Plane(Vector3.Zero, normal))
            .Concat(Enumerable.Range(0, 8).Select(_ => Plane(Somewhere(), Somewhere())))
            .Concat(Enumerable.Range(0, 4).Select(_ => Plane(random.GetItems(solid.Positions, 1)[0], Somewhere())));
        foreach (var plane in planes)
        {
            var pieces = MeshCutter.Cut(solid, plane).Pieces;
            Assert.All(pieces, piece => Assert.True(IsClosed(piece), $"{plane}"));
            Assert.Equal(solid.Volume, pieces[0].Volume + pieces[1].Volume, 0.002f);
            // There is no tolerance here: a vertex made by the cut may lie on the plane but not
            // beyond it, not even by a rounding error.
            Assert.All(pieces[0].Positions, point => Assert.True(plane.HeightOf(point) <= 0));
            Assert.All(pieces[1].Positions, point => Assert.True(plane.HeightOf(point) >= 0));
        }
    }

    /// <summary>
    /// The cube reaches from -1 to 1. Cut at x = 0.5, it leaves a face of 2 × 2 = 4 and a piece of
    /// 1.5 × 4 = 6. Height 0.57735 is 1/√3, the plane x + y + z = 1: it takes off a corner with
    /// legs of 2, so 8 - 8/6 = 6.667 remains.
    /// </summary>
    [Theory]
    [InlineData("Cube", 1, 0, 0, 0.5f, 4, 6, "square")]
    [InlineData("Cube", 1, 0, 1, 0, 5.657f, 4, "rectangle")]
    [InlineData("Cube", 1, 1, 1, 0, 5.196f, 4, "hexagon")]
    [InlineData("Cube", 1, 1, 1, 0.57735f, 3.464f, 6.667f, "triangle")]
    [InlineData("Cylinder", 1, 1, 0, 0, 4.425f, 3.754f, "oval")]
    [InlineData("Trough", 1, 0, 0, 0, 3.2f, 3.2f, "trough")]
    [InlineData("Trough", 0, 1, 0, 0.5f, 2.4f, 5.2f, null)]
    public void A_cut_leaves_the_face_that_geometry_says(
        string name,
        float x,
        float y,
        float z,
        float height,
        float area,
        float volume,
        string? kind
    )
    {
        // With a normal of length 1, height is the plane's distance from the origin.
        var normal = Vector3.Normalize(new Vector3(x, y, z));
        var plane = new CuttingPlane(normal * height, normal);
        var piece = MeshCutter.Cut(Solid(name).Mesh, plane).Pieces[0];
        var cap = piece.GetSubmesh(1)!;
        // The corners are flattened into the plane's own two coordinates, and the triangle areas
        // are added without their signs.
        var areas = cap.Triangles.Select(corners => Rings.Area([.. corners.Select(i => plane.Flatten(cap.Positions[i]))]));
        Assert.Equal(area, areas.Sum(MathF.Abs), 0.01f);
        Assert.Equal(volume, piece.Volume, 0.01f);
        // The face of piece 0 looks out of the piece, which is the way the plane's normal points.
        Assert.Equal(normal, cap.Normals[0]);
        var face = DanmenKaizenRules.FaceOf(Solid(name), plane)?.Section;
        // SingleOrDefault throws when two pictures show the same face, so this also proves that
        // the pictures exclude each other. A null kind means that none of them fits.
        Assert.Equal(kind, DanmenParameters.modelAnswers.SingleOrDefault(picture => face != null && picture.Shows(face))?.Kind);
    }

    /// <summary>
    /// A turn of 1.5 is only 0.07 short of a quarter turn and has to become exactly π/2; the other
    /// turns stay as they are.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(0.8f, 1, 0.8f)]
    [InlineData(2.5f, -1, 2.5f)]
    [InlineData(-1.3f, -1, -1.3f)]
    [InlineData(1.5f, 1, MathF.PI / 2)]
    public void A_card_lies_as_the_cut_does_but_never_almost_straight(float turn, float mirror, float shown)
    {
        // The four sides differ in length, so no other turn or mirroring lays the picture onto
        // itself and only one lie can pass.
        Vector2[] picture = FlatShapes.Points(0, 0, 3, 0, 2.5f, 1, 0.5f, 2);
        Vector2[] Lying(float angle) =>
            Array.ConvertAll(
                picture,
                point => Vector2.Transform(point, Matrix3x2.CreateScale(1, mirror) * Matrix3x2.CreateRotation(angle))
            );
        var found = new Section(Lying(turn)).LieOf(new Section(picture));
        Assert.All(
            picture.Zip(Lying(shown)),
            pair => Assert.True(Vector2.Distance(Vector2.Transform(pair.First, found), pair.Second) < 0.03f)
        );
    }

    /// <summary>
    /// At 110 vertices the outline still has its 4 corners, at 111 it becomes a round line of 100
    /// points. Shape 1 and HalfCircle get a round line with only 4 vertices.
    /// </summary>
    [Theory]
    [InlineData(PrecutAlgorithm.Automatic, 0, 110, 4)]
    [InlineData((PrecutAlgorithm)6, 0, 111, 100)]
    [InlineData((PrecutAlgorithm)(-1), 1, 4, 100)]
    [InlineData(PrecutAlgorithm.HalfCircle, 0, 4, 101)]
    public void Many_vertices_or_the_round_solid_get_a_round_outline(
        PrecutAlgorithm algorithm,
        int shape,
        int vertices,
        int points
    )
    {
        var diamond = AtX(1, 0, 0, 1, -1, 0, 0, -1);
        // Repeating the same four corners raises the vertex count without changing the shape.
        var repeated = Enumerable.Range(0, vertices).Select(i => diamond[i % 4]).ToList();
        Assert.Equal(points, Outline.Trace(repeated, (int)algorithm, shape, new()).Line.Count);
    }

    [Theory]
    [InlineData(1, 0, 3, 101)]
    [InlineData(0, 1, 4, 100)]
    public void The_dome_gets_a_half_or_a_whole_ellipse_along_its_rim(float x, float y, int dots, int points)
    {
        var plane = Plane(Vector3.Zero, new Vector3(x, y, 0));
        var outline = Outline.Trace(MeshCutter.Cut(Solid("Dome").Mesh, plane).CutVertices, 0, 1, new());
        Assert.Equal((dots, points), (outline.Dots.Count, outline.Line.Count));
        // The rim lies 1.4 from the middle of the dome's base, in both cuts. The half outline's
        // 101st point is left out of this.
        Assert.All(outline.Line.Take(100), point => Assert.Equal(1.4f, Vector3.Distance(point, new(0, -0.7f, 0)), 0.02f));
    }

    [Fact]
    public void The_polygon_outlines_differ_in_what_they_find()
    {
        // (2, 1.6) does not touch the box, (1, 0) lies on a side, and (0.8, 1.5) is a dent.
        var rim = AtX(0, 0, 1, 0, 3, 0, 2, 1.6f, 0.9f, 2, 0.8f, 1.5f);
        Assert.Equal(AtX(0, 0, 3, 0, 2, 1.6f, 0.9f, 2), PolygonOutlines.PrecutPolygonConvexHullType2(rim).Line);
        Assert.Equal(AtX(0, 0, 3, 0, 0.9f, 2), PolygonOutlines.PrecutPolygonConvexHull(rim).Line);
        // Nearest neighbour keeps the dent and the point on the side. From (1, 0) it goes to (0.8,
        // 1.5), 1.51 away, rather than to (2, 1.6), 1.89 away. The rim is passed twice to show
        // that duplicates drop out.
        Assert.Equal(
            AtX(0, 0, 1, 0, 0.8f, 1.5f, 0.9f, 2, 2, 1.6f, 3, 0),
            PolygonOutlines.PrecutPolygonNearestNeighbor([.. rim, .. rim]).Line
        );
        // The hull comes as pairs of end points, one pair for each side, so three points give six
        // entries.
        Assert.Equal(
            AtX(0, 0, 1, 0, 1, 0, 0, 1, 0, 0, 0, 1),
            PolygonOutlines.ComputeConvexHull(Vector3.UnitX, AtX(0, 1, 0, 0, 1, 0))
        );
        // A normal that lies along no axis gives an empty hull instead of an exception.
        Assert.Empty(PolygonOutlines.ComputeConvexHull(new Vector3(0.7f, 0.7f, 0), rim));
        // The result holds points, not indexes; of three points less than 0.1 apart only the first
        // remains.
        Assert.Equal(AtX(0, 0), PolygonOutlines.GetCollinearAndDuplicateIndexes(AtX(0, 0, 0.07f, 0, 0.15f, 0)));
    }

    [Fact]
    public void A_submesh_keeps_its_own_vertices_in_the_order_of_their_use()
    {
        var mesh = new SolidMesh { Positions = [.. AtX(0, 0, 1, 0, 2, 0, 3, 0)], Colours = [10, 11, 12, 13] };
        mesh.Submeshes.AddRange([0, 1, 2], [3, 1, 3]);
        var part = mesh.GetSubmesh(1)!;
        // Corners 3, 1, 3 are numbered anew in the order they are met: 3 becomes 0 and 1 stays 1.
        // Vertices 0 and 2 are not used and drop out, and the colours move along with their
        // vertices.
        Assert.Equal([0, 1, 0], Assert.Single(part.Submeshes));
        Assert.Equal(AtX(3, 0, 1, 0), part.Positions);
        Assert.Equal([13u, 11u], part.Colours);
        Assert.Empty(part.Normals);
        // An index below or above the range gives null, which is why callers can ask for a submesh
        // that may not exist.
        Assert.Equal((null, null), (mesh.GetSubmesh(-1), mesh.GetSubmesh(2)));
    }

    private static SolidTemplate Solid(string name) => DanmenParameters.solidTemplates.Single(solid => solid.Name == name);

    /// <summary>
    /// The normal may have any length but zero, which would turn into NaN.
    /// </summary>
    private static CuttingPlane Plane(Vector3 point, Vector3 normal) => new(point, Vector3.Normalize(normal));

    /// <param name="numbers">z, y of each point.</param>
    private static List<Vector3> AtX(params float[] numbers) =>
        [.. Points(numbers).Select(point => new Vector3(0, point.Y, point.X))];

    /// <summary>Every edge is walked as often in one direction as in the other.</summary>
    private static bool IsClosed(SolidMesh mesh)
    {
        // Edges are compared by position, not by index, because faces that meet at an edge may
        // have vertices of their own there.
        var edges = mesh
            .Triangles.SelectMany(corners =>
                corners.Select((from, i) => (From: mesh.Positions[from], To: mesh.Positions[corners[(i + 1) % 3]]))
            )
            .CountBy(edge => edge)
            .ToDictionary();
        // An edge without its opposite finds 0 and fails. A triangle edge of no length is its own
        // opposite and passes.
        return edges.All(edge => edges.GetValueOrDefault((edge.Key.To, edge.Key.From)) == edge.Value);
    }
}
