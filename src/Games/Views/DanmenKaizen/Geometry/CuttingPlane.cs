namespace Games.DanmenKaizen;

/// <summary>Side 0 lies against the normal, side 1 along it. What lies in the plane belongs to side 1.</summary>
/// <param name="Normal">Of length 1.</param>
public readonly record struct CuttingPlane(Vector3 Point, Vector3 Normal)
{
    /// <summary>A corner this near lies in the plane: a blade that was aimed at it must not shave off a crumb.</summary>
    private const float Thickness = 0.002f;

    public CuttingPlane Reversed() => this with { Normal = -Normal };

    public float HeightOf(Vector3 point) =>
        Vector3.Dot(point - Point, Normal) is var height && MathF.Abs(height) > Thickness ? height : 0;

    public int SideOf(Vector3 point) => HeightOf(point) < 0 ? 0 : 1;

    /// <summary>Where an edge passes through. It is the same to the last bit from either end, so neighbouring triangles stay joined.</summary>
    public MeshCorner Crossing(MeshCorner one, MeshCorner other)
    {
        var (above, below) = SideOf(one.Position) == 1 ? (one, other) : (other, one);
        var height = HeightOf(above.Position);
        var share = height / (height - HeightOf(below.Position));
        return new MeshCorner(
            above.Position + (below.Position - above.Position) * share,
            Vector3.Lerp(above.Normal, below.Normal, share)
        );
    }

    /// <summary>What is left of a line on one side, if anything.</summary>
    public IEnumerable<Segment> Clip(Segment line, int side)
    {
        var (keepsStart, keepsEnd) = (SideOf(line.From) == side, SideOf(line.To) == side);
        if (keepsStart == keepsEnd)
            return keepsStart ? [line] : [];
        var crossing = Crossing(new MeshCorner(line.From, default), new MeshCorner(line.To, default)).Position;
        return [keepsStart ? line with { To = crossing } : line with { From = crossing }];
    }

    /// <summary>A point in coordinates of the plane. A face that looks along the normal runs counter-clockwise in them.</summary>
    public Vector2 Flatten(Vector3 point)
    {
        var first = Vector3.Normalize(Vector3.Cross(Normal, MathF.Abs(Normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        return new Vector2(Vector3.Dot(point - Point, first), Vector3.Dot(point - Point, Vector3.Cross(Normal, first)));
    }
}

public readonly record struct Segment(Vector3 From, Vector3 To);
