/*
 * Judges danmen questions without a scene: it works out the cut face from the solid's mesh and the
 * blade's plane, and compares it with the pictures on offer. FaceOf supplies that face to both
 * Offers and Check, and everything that needs it depends on the cut leaving exactly one rim.
 * Offers marks the pictures that show the face, Check lists what makes a question unfit, Form
 * gives equivalent cuts the same text, and Effort rates the difficulty. Pictures keeps the order
 * of answer_choices, so index 0 is the picture named as right.
 */
using Brelvox.Engine.Space;

namespace Games.DanmenKaizen;

public sealed class DanmenKaizenRules : ChoiceRules
{
    /// <summary>Anything less is lost on the screen.</summary>
    private const float LeastArea = 0.9f,
        LeastSide = 0.45f;

    /// <summary>How far an outline may lie from the rim.</summary>
    private const float Slack = 0.06f;

    public override string Qtype => "danmen";

    public override bool IsShuffled => true;

    /// <param name="entry">Of "answer_choices".</param>
    public static string AnswerName(int entry) => $"choice{entry + 1}";

    /// <returns>Null unless the cut leaves one face.</returns>
    public static (List<Vector3> Rim, Section Section)? FaceOf(SolidTemplate solid, CuttingPlane plane) =>
        MeshCutter.Rims(solid.Mesh, plane) is [var rim] ? (rim, new Section(rim.ConvertAll(plane.Flatten))) : null;

    /// <summary>0 for a plane that stands square to an axis, 1 for one that is tipped once, 2 for any other.</summary>
    public static int SlantOf(CuttingPlane plane) => LevelData.Numbers(plane.Normal).Count(part => MathF.Abs(part) > 0.01f) - 1;

    public static bool IsLargeEnough(Section face) => face.Area >= LeastArea && face.ShortestSide >= LeastSide;

    /// <summary>The line that the hint shows is the face's rim, and the dots lie on it.</summary>
    public static bool IsOutlined(LevelData level, List<Vector3> rim)
    {
        var outline = level.use_custom_line_and_dot
            ? new Outline(level.CustomPoints, level.CustomPoints)
            : Outline.Trace(
                MeshCutter.Cut(level.Solid.Mesh, BladePose.Of(level).Plane).CutVertices,
                level.precut_algo,
                level.shape_type,
                new()
            );
        List<Vector3> line = [.. outline.Line.Select(point => point * outline.LineScale + outline.LinePosition)];
        var middles = line.Select((point, i) => (point + line[(i + 1) % line.Count]) / 2);
        return rim.All(point => IsOn(line, point)) && line.Concat(middles).Concat(outline.Dots).All(point => IsOn(rim, point));
    }

    public override IReadOnlyList<Offer> Offers(JsonMap question)
    {
        var level = LevelData.ReadPuzzle(question);
        // Without a single face this is null, and no offer counts as right.
        var face = FaceOf(level.Solid, BladePose.Of(level).Plane)?.Section;
        return
        [
            .. Pictures(level)
                .Select(
                    (picture, entry) =>
                        new Offer(AnswerName(entry), face is not null && picture.Shows(face))
                        {
                            Size = picture.Section.Corners.Length,
                        }.MadeOf(Features(picture))
                ),
        ];
    }

    /// <summary>The solid, and the plane whichever way it is turned about the upright axis by quarters, or mirrored.</summary>
    public override string Form(JsonMap question)
    {
        var level = LevelData.ReadPuzzle(question);
        var plane = BladePose.Of(level).Plane;
        // A plane has two opposite normals. Taking the one that points up gives both the same
        // height below.
        var normal = plane.Normal.Y < 0 ? -plane.Normal : plane.Normal;
        var height = Vector3.Dot(plane.Point, normal);
        var size = Vector3.Abs(normal);
        // A quarter turn swaps X and Z and a mirror changes signs, so the smaller absolute value
        // stands for both. For an upright plane the normal's direction is arbitrary, hence the
        // absolute height. Normals (0.6, 0.8, 0) and (0, 0.8, -0.6) at height 1 both give "0 10
        // 13" after scaling by 13 and rounding.
        float[] marks = [MathF.Min(size.X, size.Z), size.Y, size.Y > 0.01f ? height : MathF.Abs(height)];
        return $"{level.shape_type} {level.answer_choices[0]} {string.Join(' ', marks.Select(mark => (int)MathF.Round(mark * 13)))}";
    }

    public override IEnumerable<string> Check(JsonMap question)
    {
        var level = LevelData.ReadPuzzle(question);
        var blade = BladePose.Of(level);
        if (new Ray(blade.Position, blade.Forward).ToMesh(SolidPiece.ToMesh(level.Solid.Mesh)) is null)
            yield return "has a blade that points past the solid";
        if (FaceOf(level.Solid, blade.Plane) is not var (rim, face))
        {
            yield return "leaves no cut face, or several";
            // The remaining checks need a face to compare with, so they end here.
            yield break;
        }
        var pictures = Pictures(level);
        if (!pictures[0].Shows(face))
            yield return "names a picture as right that the cut does not leave";
        // Kinds are compared by name, not by place: choices 6, 8 and 5 are two squares and a
        // triangle, only two kinds, and are turned down.
        if (
            pictures.Skip(1).Any(picture => picture.CouldPassFor(face))
            || pictures.DistinctBy(picture => picture.Kind).Count() < 3
        )
            yield return "offers pictures that are too alike";
        if (!IsLargeEnough(face))
            yield return "has a cut face or a side that is too small to see";
        // What lies in the plane belongs to side 1, so reversing the plane moves a face lying in
        // it to the other side. A cut through the inside leaves the same area either way; Slack
        // serves here as the tolerance for area.
        if (FaceOf(level.Solid, blade.Plane.Reversed()) is not { } behind || MathF.Abs(behind.Section.Area - face.Area) > Slack)
            yield return "cuts along a face of the solid";
        if (!IsOutlined(level, rim))
            yield return "has an outline that is not the rim of the cut";
    }

    /// <summary>Hardest are slanted cuts with many corners, among pictures with as many.</summary>
    protected override double Effort(JsonMap question)
    {
        var level = LevelData.ReadPuzzle(question);
        var corners = Pictures(level).ConvertAll(picture => picture.Section.Corners.Length);
        var rivals = corners.Skip(1).Count(count => Math.Abs(count - corners[0]) <= 1);
        // With one tilt, corner counts 5, 5 and 4 and shape_type 7, both wrong pictures are
        // rivals: 1 + 3 + 2 + 12 / 8 = 7.5.
        return 1 + 3 * SlantOf(BladePose.Of(level).Plane) + rivals + (corners[0] + level.shape_type) / 8.0;
    }

    private static List<ModelAnswer> Pictures(LevelData level) =>
        [.. level.answer_choices.Select(choice => DanmenParameters.modelAnswers[choice])];

    private static string[] Features(ModelAnswer picture) =>
        [picture.Kind, $"{picture.Section.Corners.Length} corners", picture.Section.IsCurved ? "curved" : "straight"];

    /// <summary>
    /// Measures the distance to the nearest place on each edge, with the last corner joined to the
    /// first. Clamping keeps that place between the edge's ends, and the floor under the divisor
    /// turns an edge of no length into a plain point instead of a division by zero.
    /// </summary>
    private static bool IsOn(List<Vector3> ring, Vector3 point) =>
        ring.Where(
                (from, i) =>
                {
                    var way = ring[(i + 1) % ring.Count] - from;
                    var share = Math.Clamp(Vector3.Dot(point - from, way) / MathF.Max(way.LengthSquared(), 1e-9f), 0, 1);
                    return Vector3.Distance(from + way * share, point) <= Slack;
                }
            )
            .Any();
}
