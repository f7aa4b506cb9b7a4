using Brelvox.Engine.Space;
using Games.Kit.Solids;

namespace Games.StereoscopicScan;

/// <summary>A model as it stands in the box: turned, on the floor and in the middle. What is shown and what is scanned are the same triangles.</summary>
public sealed class StereoscopicScanModelInfo
{
    /// <summary>Faces that meet at more than 35 degrees have a line between them.</summary>
    private const float CreaseCosine = 0.82f;

    /// <summary>Places are rounded to this part of a unit, so that triangles that meet share their corners exactly.</summary>
    private const float Grain = 4096;

    public StereoscopicScanModelInfo(Mesh[] parts, float turn)
    {
        var rotation = Turns.FromAngles(new Vector3(0, 0, turn));
        var all = parts.SelectMany(part => part.Positions).Select(place => Vector3.Transform(place, rotation)).ToList();
        var min = all.Aggregate(Vector3.Min);
        var max = all.Aggregate(Vector3.Max);
        var foot = new Vector3((min.X + max.X) / 2, min.Y, (min.Z + max.Z) / 2);
        Height = max.Y - min.Y;
        Vector3 Place(Vector3 place) => Vector3.Round((Vector3.Transform(place, rotation) - foot) * Grain) / Grain;
        Vector3 Way(Vector3 normal) => Vector3.Transform(normal, rotation);
        Parts =
        [
            .. parts.Select(part => new Mesh(
                [.. part.Positions.Select(Place)],
                [.. part.Normals.Select(Way)],
                part.Uvs,
                part.Indices,
                part.Colours
            )),
        ];
    }

    public IReadOnlyList<Mesh> Parts { get; }

    public float Height { get; }

    /// <summary>The cut at a height as seen from above, x to the right and z upwards. Lines around holes run clockwise.</summary>
    public List<List<Vector2>> Slice(float height) => [.. Parts.SelectMany(part => Rings.Join(CutEdges(part, height)))];

    /// <summary>The lines that one would draw: sharp edges, and where a round side turns away.</summary>
    /// <param name="toViewer">Zero gives the sharp edges alone.</param>
    public IEnumerable<(Vector3 From, Vector3 To)> Edges(Vector3 toViewer)
    {
        foreach (var part in Parts)
        {
            var open = new Dictionary<(Vector3, Vector3), Vector3>();
            foreach (var corners in Triangles(part))
            {
                var normal = Vector3.Normalize(Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]));
                for (var i = 0; i < 3; i++)
                {
                    var (from, to) = (corners[i], corners[(i + 1) % 3]);
                    if (!open.Remove((to, from), out var other))
                        open[(from, to)] = normal;
                    else if (
                        Vector3.Dot(normal, other) < CreaseCosine
                        || Vector3.Dot(normal, toViewer) * Vector3.Dot(other, toViewer) < 0
                    )
                        yield return (from, to);
                }
            }
        }
    }

    private static IEnumerable<Vector3[]> Triangles(Mesh part) =>
        part
            .Indices.Select(index => part.Positions[index])
            .Chunk(3)
            .Where(corners => corners[0] != corners[1] && corners[1] != corners[2] && corners[2] != corners[0]);

    /// <summary>A triangle that is cut has one side that goes up through the height and one that comes down.</summary>
    private static IEnumerable<(Vector2 From, Vector2 To)> CutEdges(Mesh part, float height)
    {
        Vector2 Crossing(Vector3 below, Vector3 above)
        {
            var point = below + (above - below) * ((height - below.Y) / (above.Y - below.Y));
            return new Vector2(point.X, point.Z);
        }

        foreach (var corners in Triangles(part))
        {
            Vector2? up = null,
                down = null;
            for (var i = 0; i < 3; i++)
            {
                var (from, to) = (corners[i], corners[(i + 1) % 3]);
                if (from.Y <= height && to.Y > height)
                    up = Crossing(from, to);
                if (from.Y > height && to.Y <= height)
                    down = Crossing(to, from);
            }
            if (up is { } start && down is { } end)
                yield return (start, end);
        }
    }
}
