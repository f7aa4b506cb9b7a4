/*
 * Turns points into a smooth path that is walked at even speed. The constructor samples the curve
 * between each two points and adds up the straight distances between samples; At looks up a share
 * of the total length there and interpolates between the two nearest samples.
 */
using System.Numerics;

namespace Brelvox.Engine.Tweens;

/// <summary>A smooth curve through all its points (Catmull-Rom), measured so that equal shares are equal lengths.</summary>
public sealed class CurvePath
{
    private const int StepsPerPiece = 24;

    private readonly Vector3[] spots;
    private readonly float[] distances;

    public CurvePath(params ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty)
            throw new ArgumentException("A path needs a point.", nameof(points));
        // Three points make 2 * 24 + 1 = 49 spots; a single one makes one spot and a Length of 0.
        spots = new Vector3[(points.Length - 1) * StepsPerPiece + 1];
        distances = new float[spots.Length];
        spots[0] = points[0];
        for (var i = 1; i < spots.Length; i++)
        {
            // Spot 24 is still piece 0 with t = 1, the second point itself; spot 25 opens piece 1
            // with t = 1/24.
            var piece = (i - 1) / StepsPerPiece;
            spots[i] = Between(points, piece, (i - piece * StepsPerPiece) / (float)StepsPerPiece);
            distances[i] = distances[i - 1] + Vector3.Distance(spots[i - 1], spots[i]);
        }
    }

    public Vector3 Start => spots[0];

    public Vector3 End => spots[^1];

    public float Length => distances[^1];

    public Vector3 At(float share)
    {
        if (Length == 0 || share <= 0)
            return Start;
        if (share >= 1)
            return End;
        var distance = share * Length;
        var found = Array.BinarySearch(distances, distance);
        // When the distance is not found, the complement is the index of the first larger one.
        var next = found >= 0 ? found : ~found;
        return next == 0
            ? Start
            : Vector3.Lerp(
                spots[next - 1],
                spots[next],
                (distance - distances[next - 1]) / (distances[next] - distances[next - 1])
            );
    }

    private static Vector3 Between(ReadOnlySpan<Vector3> points, int piece, float t)
    {
        var (from, to) = (points[piece], points[piece + 1]);
        if (t >= 1)
            return to;
        // The ends lack a neighbour, so one is mirrored: points 0 and 10 get -10 and 20, which
        // makes a straight line.
        var before = piece > 0 ? points[piece - 1] : from * 2 - to;
        var after = piece + 2 < points.Length ? points[piece + 2] : to * 2 - from;
        return from
            + (to - before) * (t / 2)
            + (before * 2 - from * 5 + to * 4 - after) * (t * t / 2)
            + (from * 3 - before - to * 3 + after) * (t * t * t / 2);
    }
}
